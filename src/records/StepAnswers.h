#pragma once

#include "records/UserAnswer.h"

#include <memory>

/// The answers of the activities that keep more than a UserAnswer does. StepRecords says which step has which.

class GrammarUserAnswer : public UserAnswer
{
public:
    using UserAnswer::UserAnswer;

    QString answerText; ///< the right answer
    QString tryCount; ///< "1" when solved first, "2" when solved again
    QString userCorrect; ///< what the learner chose
    QString wrongIndex;

private:
    KeptFields ownFields() override
    {
        return {{"answerText", answerText}, {"tryCount", tryCount}, {"userCorrect", userCorrect},
            {"wrongIndex", wrongIndex}};
    }
};

/// One sentence of "SPSR".
class SentenceSpeakingUserAnswer : public UserAnswer
{
public:
    using UserAnswer::UserAnswer;

    QString quizNumber = "0";

private:
    KeptFields ownFields() override { return {{"quizNumber", quizNumber}}; }
};

/// One sentence of "SPSE", with the three best readings of the speech recognition.
class SpeakingSentenceUserAnswer : public UserAnswer
{
public:
    using UserAnswer::UserAnswer;

    QString qText;
    QString oneEntry, twoEntry, threeEntry;
    QString quizNumber = "0";

private:
    KeptFields ownFields() override
    {
        return {{"qText", qText}, {"oneEntry", oneEntry}, {"twoEntry", twoEntry}, {"threeEntry", threeEntry},
            {"quizNumber", quizNumber}};
    }
};

/// A sentence that is heard or read several times over.
class RepeatedUserAnswer : public UserAnswer
{
public:
    using UserAnswer::UserAnswer;

    QString tryCount;
    QString currentRepeatCount = "1"; ///< how many repeats of the sentence are done

protected:
    KeptFields ownFields() override { return {{"tryCount", tryCount}, {"currentRepeatCount", currentRepeatCount}}; }
};

class ListeningPageUserAnswer : public RepeatedUserAnswer
{
public:
    using RepeatedUserAnswer::RepeatedUserAnswer;
};

class FollowReadingUserAnswer : public RepeatedUserAnswer
{
public:
    using RepeatedUserAnswer::RepeatedUserAnswer;

    QString qText;

private:
    KeptFields ownFields() override
    {
        KeptFields fields = RepeatedUserAnswer::ownFields();
        fields.push_back({"qText", qText});
        return fields;
    }
};

class TranslationNewUserAnswer : public UserAnswer
{
public:
    using UserAnswer::UserAnswer;

    QString textEn, textKr;
    QString userTxt; ///< what the learner typed
    double userHintCount = 0;

private:
    KeptFields ownFields() override
    {
        return {{"textEn", textEn}, {"textKr", textKr}, {"userTxt", userTxt}, {"userHintCount", userHintCount}};
    }
};

/// One sentence of focus listening at the middle level.
class FLMUserAnswer : public UserAnswer
{
public:
    using UserAnswer::UserAnswer;

    QString areaRepeat; ///< "T" when the learner had the sentence repeated

private:
    KeptFields ownFields() override { return {{"areaRepeat", areaRepeat, KeptField::Always}}; }
};

/// One spoken word, with the three best readings of the speech recognition.
class VocaUserAnswer : public UserAnswer
{
public:
    using UserAnswer::UserAnswer;

    QString studyStatus = "FAIL";
    QString oneEntry, twoEntry, threeEntry;

private:
    KeptFields ownFields() override
    {
        return {{"study_status", studyStatus, KeptField::Always}, {"one_entry", oneEntry, KeptField::Always},
            {"two_entry", twoEntry, KeptField::Always}, {"three_entry", threeEntry, KeptField::Always}};
    }
};

class ReadingUserAnswer : public UserAnswer
{
public:
    using UserAnswer::UserAnswer;

    QString myTime, mp3Time;
    QString resultText;

private:
    KeptFields ownFields() override
    {
        return {{"userspeakingtime", myTime, KeptField::Always}, {"mp3soundplaytime", mp3Time, KeptField::Always},
            {"resulttext", resultText, KeptField::Always}};
    }
};

class DictationScriptSentenceUserAnswer : public UserAnswer
{
public:
    using UserAnswer::UserAnswer;

    qint32 useHintCount = 0;
    qint32 userPassRate = 0;
    qint32 userPassCount = 0;
    QString isclearSentence;

private:
    KeptFields ownFields() override
    {
        return {{"useHintCount", useHintCount}, {"userPassRate", userPassRate}, {"userPassCount", userPassCount},
            {"isclearSentence", isclearSentence}};
    }
};

class LineUpUserAnswer : public UserAnswer
{
public:
    using UserAnswer::UserAnswer;

    QString qText;
    QString clickCount;
    QString qSentenceAnswer; ///< the sentence as the learner lined it up

private:
    KeptFields ownFields() override
    {
        return {{"qText", qText}, {"clickCount", clickCount}, {"qSentenceAnswer", qSentenceAnswer}};
    }
};

/// One sentence of "LIDT".
class DictationCompositionUserAnswer : public UserAnswer
{
public:
    using UserAnswer::UserAnswer;

    double userHintCount = 0;

private:
    KeptFields ownFields() override { return {{"userHintCount", userHintCount}}; }
};
