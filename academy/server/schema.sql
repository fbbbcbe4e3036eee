-- The academy's tables. Three kinds of values besides whole-number keys:
--   number   takes only texts that read as a number
--   text
--   date     a day number: the day of QDate::toJulianDay, the time of day as its fraction
-- An empty text is stored as NULL. A table with a RAWID has the sequence SEQ_<table>, which gives keys from 1000001 on;
-- the keys below belong to the sample academy.

create table DUAL (DUMMY text);
insert into DUAL values ('X');

-- accounts

create table MOBILE_APP (APP_NAME text primary key, APP_VERSION number);

create table ACADEMY_MST (RAWID integer primary key, USER_ID text, PASSWD text, ACADEMY_NAME text, ACADEMY_CODE text,
    PRESIDENT_NAME text, FRANCHISE_CD text, GAME_NICKNAME text, ACTION_YN text, ACADEMY_TYPE_CD text,
    USE_TORLEX_YN text, ORGANIZATION_TYPE_CD text);

create table TUTOR_MST (RAWID integer primary key, ACADEMY_RAWID number, USER_ID text, PASSWD text, TUTOR_NAME text,
    TUTOR_AUTH_CD text, GAME_NICKNAME text);

create table USER_MST (RAWID integer primary key, ACADEMY_RAWID number, USER_ID text, PASSWD text, USER_NAME text,
    DEL_YN text, USER_STATUS_CD text, SEX_CD text, KX_POINT number, GAME_NICKNAME text, TEXT_BOOK_CD text);

create table DEBUG_USER_MST (USER_ID text, USER_TYPE_CD text, DEBUG_YN text, ADMIN_YN text,
    primary key (USER_ID, USER_TYPE_CD));

create table ACADEMY_TEST_MST (ACADEMY_RAWID number, CATEGORY text, USE_YN text, primary key (ACADEMY_RAWID, CATEGORY));

create table CALL_USER_PAY_TRX (USER_RAWID number, CALL_PAY_TRX_RAWID number);
create table CALL_PAY_TRX (RAWID integer primary key, PAY_YN text, END_DT date, DEL_YN text);
create table SCALL_USER_PAY_TRX (USER_RAWID number, SCALL_PAY_TRX_RAWID number, DEL_YN text);
create table SCALL_PAY_TRX (RAWID integer primary key, PAY_YN text, END_DT date, DEL_YN text);

create table FRAUD_USER_ALLOW_MST (RAWID integer primary key, USER_RAWID number, USER_ID text, USER_TYPE_CD text,
    ALLOW_YN text);

create table DUPLICATION_LOGIN_TRX (RAWID integer primary key, ACADEMY_RAWID number, USER_RAWID number, USER_ID text,
    USER_TYPE_CD text, MAC_ADDRESS text, APP_TYPE_CD text, CREATE_DT date);

-- codes, points, logs

create table CODE_MST (RAWID integer primary key, CATEGORY text, CODE text, NAME text, CODE_ORDER number,
    DESCRIPTION text, USE_YN text);

create table USER_KX_TRX (RAWID integer primary key, KX_POINT_CD text, KX_POINT number, USER_STUDY_RAWID number,
    USER_RAWID number, CONTENTS_RAWID number, CREATE_DT date);

create table APP_LOG_TRX (RAWID integer primary key, APP_TYPE_CD text, USER_ID text, USER_TYPE_CD text, LOG text,
    CREATE_DT date);

create table USE_ACTION_TRX (RAWID integer primary key, USE_RAWID number, CONTENTS_RAWID number, USE_ACTION_CD text,
    ACTION_DATA text, QUIZ_NUM number, QUIZ_ANSWER text, USER_ANSWER text, CREATE_DT date);

-- contents

create table CONTENTS_MST (RAWID integer primary key, CATEGORY_CD text, SUB_CATEGORY_CD text, UNIT_LEVEL text,
    UNIT_ORDER text, TITLE text, STUDY_TYPE text, CONTENTS_BODY_RAWID number, TEMPLETE_RAWID number, VERSION number,
    URL text, STREAM_URL text, TEXT_TIME text, TEXT_EN text, TEXT_KR text);

create table BOOK_MST (RAWID integer primary key, BOOK_CD text, SERIES_CD text, COMPANY_CD text, BOOK_NAME text,
    CW_LEVEL_CD text);

create table CONTENTS_BODY_MST (RAWID integer primary key, BODY_XML text);
create table LEVEL_GROUP_MST (GROUP_USE_TYPE text, CW_LEVEL_CD text, LEVEL_GROUP_CD text);
create table TEMPLETE_MST (RAWID integer primary key, VERSION text, STUDY_TYPE_CD text, LEVEL_GROUP_CD text,
    TEMPLETE_XML text);

create table CONTENTS_WORD_MST (RAWID integer primary key, CONTENTS_RAWID number, VERSION number, WORD_EN text,
    WORD_KR text);
create table CT_SCRIPT_WORD_MST (RAWID integer primary key, CT_SCRIPT_RAWID number, VERSION number, WORD_EN text,
    WORD_KR text);
create table ABWORD_MST (FROMWORD text, TOWORD text, LAST_YN text);

create table CT_SCRIPT_LINK_MST (CONTENTS_RAWID number, CT_SCRIPT_RAWID number, DEL_YN text);
create table CT_SCRIPT_MST (RAWID integer primary key, COMPANY_CD text, BOOK_CD text, CHAPTER_CD text, STUDY_TYPE text,
    DESCRIPTION text, TEXT_EN text, DISP_EN text, TEXT_KR text, TEXT_TIME text, DIC_TEXT_EN text, PIC_PATH text,
    MP3_PATH text, PICTURE_YN text, LISTEN_YN text, QUIZ_FIRST_YN text, REPEAT_COUNT number, PATTERN_CD text,
    SITUATION_CD text, VERSION number);

create table CT_QUIZ_MST (RAWID integer primary key, CT_SCRIPT_RAWID number, QUIZ_NUM number, QUIZ_TYPE text,
    EXAMPLE_TYPE text, ANSWER text, QUIZ_DESC text, PIC_TYPE text, LISTEN_YN text, DISP_TYPE text,
    PARAGRAPH_INDEX number, MARK_YN text, WORD_START text, WORD_END text, DIRECTION_HIGHLIGHT text, VERSION number);
create table CT_QUIZ_OPTION_MST (CT_QUIZ_RAWID integer primary key, DIRECTION_STREAM_URL text, EXAMPLE_STREAM_URL text,
    ASSIGN_TIME text, PREPARE_TIME text);

-- classes and homework

create table CLASS_MST (RAWID integer primary key, ACADEMY_RAWID number, TUTOR_RAWID number, CLASS_NAME text,
    STUDY_OPTION text, CLASS_KIND_CD text, DEL_YN text);
create table CLASS_USER_LINK_MST (CLASS_RAWID number, USER_RAWID number);
create table CLASS_BOOK_LINK_MST (ACADEMY_RAWID number, CLASS_RAWID number, BOOK_RAWID number);

create table USER_HOMEWORK_TRX (RAWID integer primary key, CONTENTS_RAWID number, CLASS_RAWID number, CREATE_DT date,
    SUBJECT_DT date, START_DT date, END_DT date, PROGRESS number, QUIZ_MARK number, LC_STUDY_CD text, WORD_YN text,
    OPT_HOMEWORK text, DEL_YN text);

create table WRITING_USER_TRX (RAWID integer primary key, USER_HOMEWORK_RAWID number, WRITING_TITLE text, WRITING text,
    REWRITING text, WRITING_YN text, REWRITING_YN text, WRITING_DT date, WRITING_FIRST_DT date, WRITING_CHECK text,
    WRITING_CHECK_CD text, WRITING_CHECK_COMMENT text, WRITING_TUTOR1_NAME text, WRITING_TUTOR2_NAME text,
    WRITING_TYPE_CD text, ESSAY_CD text, MIN_TEXT_LENGTH number, MAX_TEXT_LENGTH number, WITH_HOMEWORK_YN text,
    SCRIPT_PICTURE_YN text, CREATE_DT date, SUBJECT_DT date, DEL_YN text);

-- study records

create table USER_STUDY_TRX (RAWID integer primary key, USER_HOMEWORK_RAWID number, USER_RAWID number, CATEGORY_CD text,
    SUB_CATEGORY_CD text, TITLE text, CLASS_RAWID number, CONTENTS_RAWID number, PROGRESS number, TOTAL_TIME number,
    STUDY_TIME number, STUDY_RATIO number, STUDY_POINT number, LC_ANSWER text, WORD_LIST text, START_DT date,
    END_DT date, DETAIL_PROGRESS text, STUDY_TMP text, STUDY_WORD_CNT number, STUDY_TEXT_CNT number,
    RECORD_SERVER_IP text, QUIZ_MARK number, STUDY_METHOD_CD text);

create table USER_POINT_TRX (RAWID integer primary key, ACADEMY_RAWID number, USER_RAWID number, CLASS_RAWID number,
    CONTENTS_RAWID number, HOMEWORK_RAWID number, COMPLETE_YN text, COMPLETE_DT date, TOTAL_POINT number,
    STUDY_POINT number, EXCEPTION_RANK_YN text, DETAIL_POINT text, MY_STAR number, MY_COMMENT text, HOMEWORK_YN text,
    HOMEWORK_SUBJECT_DT date, CREATE_DT date);

create table USER_STUDY_RPT2_TRX (RAWID integer primary key, USER_RAWID number, USER_STUDY_RAWID number,
    STUDY_STEP_CD text, STUDY_TIME number, KXPOINT number, KXPOINT_PF number, CREATE_DT date);

create table USER_QUIZ_RPT_TRX (RAWID integer primary key, USER_RAWID number, USER_STUDY_RAWID number,
    VOCA_ITEM_CNT number, VOCA_STUDY_TIME number, VOCA_ANSWER_CNT number,
    LISTENING_ITEM_CNT number, LISTENING_STUDY_TIME number, LISTENING_ANSWER_CNT number,
    DICTATION_ITEM_CNT number, DICTATION_STUDY_TIME number, DICTATION_ANSWER_CNT number,
    GRAMMA_ITEM_CNT number, GRAMMA_STUDY_TIME number, GRAMMA_ANSWER_CNT number,
    READING_ITEM_CNT number, READING_STUDY_TIME number, READING_ANSWER_CNT number,
    SPEAKING_ITEM_CNT number, SPEAKING_STUDY_TIME number, SPEAKING_ANSWER_CNT number, QUIZE_BODY text, CREATE_DT date);

-- side panels

create table DIC_EK_WORD_MST (RAWID integer primary key, EN_WORD text, DEL_YN text, CONFIRM_YN text);
create table DIC_EK_PART_MST (RAWID integer primary key, DIC_EK_WORD_RAWID number, PART_SPEECH_CD text);
create table DIC_EK_MEAN_MST (RAWID integer primary key, DIC_EK_PART_RAWID number, MAIN_MEAN text, SUB_MEAN text,
    DISP_ORDER number, DEL_YN text);

create table USER_WORD_NOTE_TRX (RAWID integer primary key, USER_RAWID number, CONTENTS_RAWID number, WORD_EN text,
    WORD_KR text, POS text, WORD_VERSION number, CREATE_DT date);
create table MAIL_BOX_TRX (RAWID integer primary key, SENDER_RAWID number, RECEIVER_RAWID number, SENDER_TYPE_CD text,
    RECEIVER_TYPE_CD text, READ_YN text, TITLE text, NOTE text, SEND_DT date, REPLY_YN text);
create table BUG_RPT (RAWID integer primary key, USER_RAWID number, USER_TYPE text, BUG text, CONTENTS_RAWID number,
    BUG_TYPE_CD text, CONFIRM_YN text, LOG text);
