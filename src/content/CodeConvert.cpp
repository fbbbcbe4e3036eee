/*
 * Translates codes of the database by tables and ranges, without any state. A study type goes
 * through two steps: the one-letter codes are widened first, then looked up as a constant. A level
 * code becomes a book level, and that a level group. Codes that match nothing do not fail but fall
 * back to a default.
 */
#include "content/CodeConvert.h"

#include "foundation/Numbers.h"

namespace
{

struct StudyTypeCodes {
    using enum StudyTypeEnum;
    // Read from code to constant, first match wins, so a constant may stand here several times but
    // a code should stand once.
    static constexpr EnumText<StudyTypeEnum> all[]{{Times, u"TM"}, {Multimedia, u"VD"}, {Multimedia, u"C"},
        {Grammar, u"GR"}, {Grammar, u"G"}, {Phonics1, u"PH"}, {Phonics1, u"P"}, {LC, u"LQ"}, {LC, u"LQSB"}, {LC, u"Q"},
        {TextReading, u"TR"}, {TextReading, u"T"}, {Vocabulary, u"VC"}, {Vocabulary, u"W"}, {Reading, u"RQ"},
        {Reading, u"R"}, {PublicReading, u"PR"}, {PublicListening, u"PL"}, {PublicListening2, u"TL"}, {TextBook, u"TB"},
        {EnglishListening, u"EL"}, {EnglishListening, u"ELSB"}, {PublicSpeakingLC, u"S1"}, {PublicSpeakingRC, u"S2"},
        {PublicSpeakingRCLC, u"S3"}, {PublicWritingLCRC, u"W1"}, {PublicWritingRC, u"W2"}, {EnglishReading, u"ER"},
        {VocabularyForSAT, u"VS"}, {LectureExplain, u"EV"}, {LectureSolution, u"SV"}, {ESPTListeningLevel1, u"ETL1"},
        {ESPTListeningLevel2, u"ETL2"}, {ESPTListeningLevel3, u"ETL3"}, {ESPTListeningLevel4, u"ETL4"},
        {ESPTSpeakingLevel1, u"ETS1"}, {ESPTSpeakingLevel2, u"ETS2"}, {ESPTSpeakingLevel3, u"ETS3"},
        {ESPTSpeakingLevel4, u"ETS4"}, {KXNewsline, u"KT"}, {PatternWriting, u"PW"}, {StoryWriting, u"SW"},
        {FlashStudy, u"FS"}, {MF, u"MF"}, {MFX, u"MFX"}, {NeatWriting, u"NTWT"}, {Neat2Writing, u"NT2WT"},
        {Neat3Writing, u"NT3WT"}, {NeatSpeaking, u"NTSP"}, {Neat2Speaking, u"NT2SP"}, {Neat3Speaking, u"NT3SP"},
        {MovieLecture, u"ML"}, {WritingStudy, u"WS"}, {TESTTX, u"TX"}, {FlashMedia, u"FM"}};
};

} // namespace

QString CodeConvert::ConvertToTitleStudyTypeCode(const QString &code)
{
    static constexpr std::pair<const char16_t *, const char16_t *> codes[]{
        {u"C", u"VD"}, {u"G", u"GR"}, {u"P", u"PH"}, {u"Q", u"LQ"}, {u"T", u"TR"}, {u"W", u"VC"}, {u"R", u"RQ"}};
    for (const auto &[letter, wide] : codes) {
        if (code == QStringView(letter))
            return QString::fromUtf16(wide);
    }
    // Codes outside the table, such as "LQSB", pass unchanged.
    return code;
}

StudyTypeEnum CodeConvert::ConvertToStudyType(const QString &code)
{
    for (const auto &entry : StudyTypeCodes::all) {
        if (code == QStringView(entry.text))
            return entry.constant;
    }
    // An unknown or empty code counts as TextReading.
    return StudyTypeEnum::TextReading;
}

BookLevelEnum CodeConvert::ConvertToBookLevel(const QString &levelCode)
{
    using enum BookLevelEnum;
    // The number is written out again and compared with the whole code, so only the exact form
    // counts: "L5" is a level, "L05" or "L5x" is not.
    const int number = leadingInteger(QStringView(levelCode).mid(1));
    const auto isLevel = [&](QChar letter, int last) {
        return number >= 1 && number <= last && levelCode == letter + QString::number(number);
    };
    if (isLevel(u'K', 3))
        return Kid;
    // Sorts out the rest first, so that 13 to 30 remain: "L18" is Middle, "L24" High and "L25"
    // Adult. "K4" or an empty code ends as Elementary.
    if (!isLevel(u'L', 30) || number <= 12)
        return Elementary;
    return number <= 18 ? Middle : number <= 24 ? High : Adult;
}

LevelCodeEnums CodeConvert::ConvertToLevelGroup(BookLevelEnum level)
{
    // There are two groups here, so High and Adult go with Middle.
    const bool elementary = level == BookLevelEnum::Kid || level == BookLevelEnum::Elementary;
    return elementary ? LevelCodeEnums::Elementary : LevelCodeEnums::Middle;
}
