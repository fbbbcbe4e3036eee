/*
 * Checks how texts from the database turn into enum constants and back. Convert reads a text and
 * gives nullopt for an unknown one, value writes the text of a constant, and CodeConvert replaces
 * what it does not know by a default instead.
 */
#include "content/CodeConvert.h"
#include "content/StudyMenuCodeEnum.h"
#include "content/StudyStepCodeEnum.h"

#include <gtest/gtest.h>

TEST(Codes, StoredStepCodesComeBackAsTheConstantThatWroteThem)
{
    using enum StudyStepCodeEnum;
    EXPECT_EQ(Convert<StudyStepCodeEnum>(u"VCVW2"), VocaView2);
    // Two constants can be read from a text that they do not write: DTCP_deving is written back as
    // DTCP, and GQUIZ as GRQUIZ.
    EXPECT_EQ(Convert<StudyStepCodeEnum>(u"DTCP_deving"), DictationComposition);
    EXPECT_EQ(value(DictationComposition), "DTCP");
    EXPECT_EQ(Convert<StudyStepCodeEnum>(u"GQUIZ"), GrammarQuiz);
    EXPECT_EQ(value(GrammarQuiz), "GRQUIZ");
    EXPECT_EQ(value(DefaultStudyStep), "defaultStudy");
    // The default step has a text to write, yet reading that text gives nothing.
    for (const auto text : {u"defaultStudy", u"vccu", u""})
        EXPECT_EQ(Convert<StudyStepCodeEnum>(text), std::nullopt);
    EXPECT_EQ(Convert<StudyTypeEnum>(u"TR"), StudyTypeEnum::TextReading);
    // Just the stored code counts, not the name of the constant.
    EXPECT_EQ(Convert<StudyTypeEnum>(u"TextReading"), std::nullopt);
}

TEST(Codes, EveryMenuCodeConvertsBack)
{
    // Goes over the whole table, so two menu codes sharing one text would fail for one of them.
    for (const auto &entry : EnumTexts<StudyMenuCodeEnum>::all)
        EXPECT_EQ(Convert<StudyMenuCodeEnum>(entry.text), entry.constant) << value(entry.constant).toStdString();
    EXPECT_EQ(Convert<StudyMenuCodeEnum>(u"MVCVW2"), std::nullopt);
}

TEST(Codes, DatabaseCodesGiveStudyTypesAndLevels)
{
    // The stored code is first mapped and the result then converted. Q becomes LQ, the others pass
    // unchanged, and an unknown or empty code ends as TextReading.
    const struct {
        const char *stored, *code;
        StudyTypeEnum type;
    } types[]{{"Q", "LQ", StudyTypeEnum::LC}, {"LQSB", "LQSB", StudyTypeEnum::LC},
        {"ELSB", "ELSB", StudyTypeEnum::EnglishListening}, {"XYZ", "XYZ", StudyTypeEnum::TextReading},
        {"", "", StudyTypeEnum::TextReading}, {"ETS4", "ETS4", StudyTypeEnum::ESPTSpeakingLevel4}};
    for (const auto &[stored, code, type] : types) {
        EXPECT_EQ(CodeConvert::ConvertToTitleStudyTypeCode(stored), code);
        EXPECT_EQ(CodeConvert::ConvertToStudyType(code), type) << stored;
    }

    // The rows sit at the edges: L12 is still Elementary and L13 already Middle. L31, an added
    // zero, a small l and an empty code fall back to Elementary. The groups are coarser, with Kid
    // under Elementary and High and Adult under Middle.
    const struct {
        const char *code;
        BookLevelEnum level;
        LevelCodeEnums group;
    } levels[]{{"K2", BookLevelEnum::Kid, LevelCodeEnums::Elementary},
        {"L12", BookLevelEnum::Elementary, LevelCodeEnums::Elementary},
        {"L13", BookLevelEnum::Middle, LevelCodeEnums::Middle}, {"L24", BookLevelEnum::High, LevelCodeEnums::Middle},
        {"L30", BookLevelEnum::Adult, LevelCodeEnums::Middle},
        {"L31", BookLevelEnum::Elementary, LevelCodeEnums::Elementary},
        {"L013", BookLevelEnum::Elementary, LevelCodeEnums::Elementary},
        {"l13", BookLevelEnum::Elementary, LevelCodeEnums::Elementary},
        {"", BookLevelEnum::Elementary, LevelCodeEnums::Elementary}};
    for (const auto &[code, level, group] : levels) {
        EXPECT_EQ(CodeConvert::ConvertToBookLevel(code), level) << code;
        EXPECT_EQ(CodeConvert::ConvertToLevelGroup(level), group) << code;
    }
}
