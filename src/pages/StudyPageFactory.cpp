/*
 * Chooses and builds the page for a study step, from the step's code, the learning options and
 * whether the learner can type. createStudyPage() is the general way in: makePage() picks the
 * page, with dictationComposition(), quizPage() and essayPage() deciding the longer cases, and a
 * step without a page gets one that says so. The pages receive settings drawn from the options
 * when they are built. Two further methods build the animated listening pages, which makePage()
 * doesn't choose, and createTypePopup() builds the popup for steps that come in several types.
 */
#include "pages/StudyPageFactory.h"

#include "pages/bingo/VocaGamePage.h"
#include "pages/devtest/XTestStudyPageGroup.h"
#include "pages/dictation/DictationComposition2Page.h"
#include "pages/dictation/DictationCompositionPage.h"
#include "pages/dictation/DictationPage.h"
#include "pages/dictation/SelectedDictationCompositionTypePopup.h"
#include "pages/essay/EssayPage.h"
#include "pages/fallback/MobileUnsupportedPage.h"
#include "pages/film/FlashMediaPage.h"
#include "pages/film/VodListeningVDPage.h"
#include "pages/focuslistening/FocusListeningPageV1.h"
#include "pages/focuslistening/ShedListeningPage.h"
#include "pages/grammarquiz/GrammarQuizPage.h"
#include "pages/lineup/ListeningLineUpPage.h"
#include "pages/listeningquiz/QuizContainerPage.h"
#include "pages/midgame/VocaGameMiddlePage.h"
#include "pages/midlistening/FocusListeningMiddlePageV1.h"
#include "pages/quiz/QuizGamePage.h"
#include "pages/quiz/ReadingQuizPage.h"
#include "pages/quiz/SelectedGameTypePopup.h"
#include "pages/reading/ReadingPage.h"
#include "pages/recording/SentenceSpeakingMobilePage.h"
#include "pages/recording/SpeakingCompositionMobile.h"
#include "pages/report/ReportPage.h"
#include "pages/script/FlashListeningOriginalPage.h"
#include "pages/script/ListeningOriginalPage.h"
#include "pages/scriptdictation/DictationScriptSentenceMobilePage.h"
#include "pages/sentencelistening/FlashListeningPage.h"
#include "pages/sentencelistening/ListeningPage.h"
#include "pages/speaking/FollowReadingMobilePage.h"
#include "pages/speaking/SpeakParagraphMobilePage.h"
#include "pages/speaking/SpeakingSentenceMobilePage.h"
#include "pages/speaking/WordSpeakMobilePage.h"
#include "pages/translation/SelectTranslationPopup.h"
#include "pages/translation/TranslationPage.h"
#include "pages/translation/TranslationPageNew.h"
#include "pages/wordcards/VocaView2.h"
#include "pages/wordcards/WordViewPage.h"
#include "pages/wordcheckup/WordCheckUpPage.h"
#include "pages/wordchoice/SelectedWordCheckupChoicePopup.h"
#include "pages/wordchoice/WordChoicePage.h"
#include "pages/wordquiz/WordEngKorQuizPage.h"
#include "pages/wordquiz/WordTypingPage.h"
#include "pages/wordstudy/WordStudyPage.h"
#include "records/LearningManager.h"

namespace
{

/// A homework that was begun with an essay may go on without it.
std::unique_ptr<StudyPageGroup> essayPage()
{
    // There may be no study, no record in it or no essay in the record. Each of these gives
    // nullptr, which createStudyPage() turns into the page for unsupported steps.
    const LearningManager *study = LearningManager::current();
    const UserStudyHomeworkInfo *record = study ? study->currentUserStudyInfo() : nullptr;
    return record && record->essayEntity ? std::make_unique<essay::EssayPage>(record->essayEntity) : nullptr;
}

} // namespace

std::unique_ptr<StudyPageGroup> StudyPageFactory::createStudyPage(StudyStepCodeEnum stepCode) const
{
    // The result is never null, so a caller can show it without a check. The step code is set on
    // the replacement page too, which thus still belongs to the step that was asked for.
    std::unique_ptr<StudyPageGroup> page = makePage(stepCode);
    if (!page)
        page = std::make_unique<fallback::MobileUnsupportedPage>();
    page->setStepCode(value(stepCode));
    return page;
}

std::unique_ptr<StudyPageGroup> StudyPageFactory::makePage(StudyStepCodeEnum stepCode) const
{
    // Returns nullptr for a step that has no page here. The steps are all named instead of being
    // caught by a default, so that a compiler can warn when a new one is added to the enumeration
    // and forgotten here.
    switch (stepCode) {
    case StudyStepCodeEnum::VocaCheckUp:
        // Only the exact value of wordCheckup leads to this page; a missing or different word_type
        // leads to the choice page below.
        if (option->getStepOptions(stepCode).get("word_type") == value(WordCheckupChoiceTypeEnum::wordCheckup))
            return std::make_unique<wordcheckup::WordCheckUpPage>(wordcheckup::WordCheckUpSettings::of(*option));
        return std::make_unique<wordchoice::WordChoicePage>(wordchoice::WordChoiceSettings::of(*option));
    case StudyStepCodeEnum::VocaView:
        return std::make_unique<wordcards::WordViewPage>(wordcards::WordViewSettings::of(*option));
    case StudyStepCodeEnum::VocaView2:
        return std::make_unique<wordcards::VocaView2>(wordcards::VocaView2Settings::of(*option));
    case StudyStepCodeEnum::VocaSpeak:
        return std::make_unique<speaking::WordSpeakMobilePage>(speaking::WordSpeakSettings::of(*option));
    case StudyStepCodeEnum::VocaMeanNSpelling:
        return std::make_unique<wordstudy::WordStudyPage>(wordstudy::WordStudySettings::of(*option));
    case StudyStepCodeEnum::Listening:
        return std::make_unique<sentencelistening::ListeningPage>(sentencelistening::ListeningSettings::of(*option));
    case StudyStepCodeEnum::Reading:
        return std::make_unique<reading::ReadingPage>(reading::ReadingSettings::of(*option));
    case StudyStepCodeEnum::LineUp:
        return std::make_unique<lineup::ListeningLineUpPage>(lineup::LineUpSettings::of(*option));
    case StudyStepCodeEnum::VDListening:
        return std::make_unique<film::VodListeningVDPage>(film::VodSettings::of(*option));
    case StudyStepCodeEnum::DictationComposition:
        return dictationComposition();
    case StudyStepCodeEnum::SpeakingParagraph:
        return std::make_unique<speaking::SpeakParagraphMobilePage>();
    case StudyStepCodeEnum::SpeakingSpeechRecognition:
        return std::make_unique<recording::SentenceSpeakingMobilePage>(
            recording::SentenceSpeakingSettings::of(*option));
    case StudyStepCodeEnum::SpeakingSentence:
        return std::make_unique<speaking::SpeakingSentenceMobilePage>(speaking::SpeakingSentenceSettings::of(*option));
    case StudyStepCodeEnum::SpeakingComposition:
        return std::make_unique<recording::SpeakingCompositionMobile>(*option);
    case StudyStepCodeEnum::Translation:
        // Both conditions are needed: without typing the learner gets the older page, even when
        // the options ask for the new translation type.
        if (canTyping
            && option->getStepOptions(stepCode).get("translation_type") == value(TranslationTypeEnum::transLationNew))
            return std::make_unique<translation::TranslationPageNew>(translation::TypingSettings::of(*option));
        return std::make_unique<translation::TranslationPage>(translation::TranslationSettings::of(*option));
    case StudyStepCodeEnum::Quiz:
        return quizPage();
    case StudyStepCodeEnum::Essay:
        // May be nullptr, unlike the other pages chosen in this switch.
        return essayPage();
    case StudyStepCodeEnum::DevTest:
        // The group gets a function that makes the report page, not the page itself, so a report
        // is built only when the function is called.
        return std::make_unique<devtest::XTestStudyPageGroup>([] { return std::make_unique<report::ReportPage>(); });
    case StudyStepCodeEnum::WritingComposition:
        // Shares its page class with the typed case of dictationComposition(), but here the type
        // is fixed to Composition and no option is asked for it.
        return std::make_unique<dictation::DictationComposition2Page>(
            dictation::TrySettings::ofPasses(*option, stepCode, canTyping),
            dictation::DictationCompositionTypeEnums::Composition);
    case StudyStepCodeEnum::ListeningQuiz:
        // The flag is all that differs from QuestionSolve, which passes true to the same settings
        // for the same page.
        return std::make_unique<listeningquiz::QuizContainerPage>(listeningquiz::QuizSettings::of(*option, false));
    case StudyStepCodeEnum::FocusListening:
        // Only a student gets the focus listening exercise; for others the step shows the original
        // text.
        if (!LearningManager::current()->isOfStudent())
            return std::make_unique<script::ListeningOriginalPage>();
        return std::make_unique<focuslistening::FocusListeningPageV1>(
            focuslistening::FocusListeningSettings::of(*option));
    case StudyStepCodeEnum::ShedListening:
        return std::make_unique<focuslistening::ShedListeningPage>();
    case StudyStepCodeEnum::Dictation:
        return std::make_unique<dictation::DictationPage>(dictation::DictationSettings::of(*option, canTyping));
    case StudyStepCodeEnum::QuestionSolve:
        return std::make_unique<listeningquiz::QuizContainerPage>(listeningquiz::QuizSettings::of(*option, true));
    case StudyStepCodeEnum::VocaGame:
        return std::make_unique<bingo::VocaGamePage>();
    case StudyStepCodeEnum::FocusListeningMiddle:
        // The blinking needs both a homework and the option "T"; outside a homework the option has
        // no effect.
        return std::make_unique<midlistening::FocusListeningMiddlePageV1>(
            option->isHomework() && option->getStepOptions(stepCode).get("special_blink") == "T");
    case StudyStepCodeEnum::DictationScrSent:
        // The same page serves the step DictationSentence; ofScripts and ofSentences make the
        // difference.
        return std::make_unique<scriptdictation::DictationScriptSentenceMobilePage>(
            scriptdictation::DictationSettings::ofScripts(*option));
    case StudyStepCodeEnum::DictationSentence:
        return std::make_unique<scriptdictation::DictationScriptSentenceMobilePage>(
            scriptdictation::DictationSettings::ofSentences(*option));
    case StudyStepCodeEnum::VocaGameMiddle:
        return std::make_unique<midgame::VocaGameMiddlePage>();
    case StudyStepCodeEnum::ListeningOriginal:
        // The exercise is for a student with a homework. A student who studies freely, and anyone
        // who is not a student, gets the original text.
        if (!LearningManager::current()->isOfStudent() || !option->isHomework())
            return std::make_unique<script::ListeningOriginalPage>();
        // The same page and settings as for the step Listening; the two differ in the step code
        // that createStudyPage() sets afterwards.
        return std::make_unique<sentencelistening::ListeningPage>(sentencelistening::ListeningSettings::of(*option));
    case StudyStepCodeEnum::FollowReading:
        return std::make_unique<speaking::FollowReadingMobilePage>(speaking::FollowReadingSettings::of(*option));
    case StudyStepCodeEnum::GrammarQuiz:
        // The step code goes into the settings, as GrammarQuestionSolve uses the same page and has
        // step options of its own.
        return std::make_unique<grammarquiz::GrammarQuizPage>(grammarquiz::GrammarQuizSettings::of(*option, stepCode));
    case StudyStepCodeEnum::GrammarQuestionSolve:
        return std::make_unique<grammarquiz::GrammarQuizPage>(grammarquiz::GrammarQuizSettings::of(*option, stepCode));
    case StudyStepCodeEnum::VocabEngKorQuiz:
        // Both directions of the quiz share page and settings; the last argument alone tells which
        // one is asked.
        return std::make_unique<wordquiz::WordEngKorQuizPage>(
            wordquiz::WordGameSettings::ofQuiz(*option), wordquiz::WordEngKorQuizPage::WordStudyType::engkor);
    case StudyStepCodeEnum::VocabKorEngQuiz:
        return std::make_unique<wordquiz::WordEngKorQuizPage>(
            wordquiz::WordGameSettings::ofQuiz(*option), wordquiz::WordEngKorQuizPage::WordStudyType::koreng);
    case StudyStepCodeEnum::VocabTyping:
        return std::make_unique<wordquiz::WordTypingPage>(wordquiz::WordGameSettings::ofTyping(*option));
    case StudyStepCodeEnum::FlashMedia:
        return std::make_unique<film::FlashMediaPage>();
    // these are studied elsewhere
    case StudyStepCodeEnum::NWQ:
    // Leaving the switch returns nullptr, and the learner sees the page for unsupported steps.
    case StudyStepCodeEnum::NSQ:
    case StudyStepCodeEnum::QNA:
    case StudyStepCodeEnum::VLP:
    case StudyStepCodeEnum::VMM:
    case StudyStepCodeEnum::STSP:
    case StudyStepCodeEnum::CRLN:
    case StudyStepCodeEnum::PE:
    case StudyStepCodeEnum::SDWR:
    case StudyStepCodeEnum::BLWR:
    case StudyStepCodeEnum::NCP:
    case StudyStepCodeEnum::MS:
    case StudyStepCodeEnum::PAWR:
    case StudyStepCodeEnum::DefaultStudyStep:
    case StudyStepCodeEnum::MFListening:
    case StudyStepCodeEnum::TSTEP:
    case StudyStepCodeEnum::TSTEP_1:
        break;
    }
    // Also reached by a number that was cast to the enumeration without being one of its values.
    return nullptr;
}

/// Without a type, and mixed, a game shares out the sentences.
std::unique_ptr<StudyPageGroup> StudyPageFactory::dictationComposition() const
{
    using namespace dictation;
    using enum DictationCompositionTypeEnums;
    constexpr auto step = StudyStepCodeEnum::DictationComposition;
    const LearningOptions::StepOptions options = option->getStepOptions(step);
    // A type other than Mix is settled here. Mix and a missing type go on to the page below, so a
    // homework with dtcp_type Mix still has its shares read from the other two options.
    if (options.containsKey("dtcp_type") && options.get("dtcp_type") != value(Mix)) {
        // A type that can't be converted counts as All, so an unknown value in the options still
        // opens a page.
        return std::make_unique<DictationComposition2Page>(TrySettings::ofPasses(*option, step, canTyping),
            Convert<DictationCompositionTypeEnums>(options.get("dtcp_type")).value_or(All));
    }
    // The shares are used only when both are given in a homework; with just one of them, or in
    // free study, the page gets DicNComp.
    const bool isShared =
        option->isHomework() && options.containsKey("composition") && options.containsKey("dictation");
    return std::make_unique<DictationCompositionPage>(TrySettings::ofMixture(*option, canTyping),
        isShared ? ConvertEnums(options.get("composition"), options.get("dictation")) : DCStudyKindEnums::DicNComp);
}

/// Who was not asked plays.
std::unique_ptr<StudyPageGroup> StudyPageFactory::quizPage() const
{
    const LearningOptions::StepOptions options = option->getStepOptions(StudyStepCodeEnum::Quiz);
    // Three ways lead on from here: no type or GameType opens the game, TestType the reading quiz,
    // and any other value the plain quiz page, which is not told whether this is a homework.
    const QString type = options.get("quiz_type");
    if (type.isEmpty() || type == value(QuizTypeEnums::GameType))
        return std::make_unique<quiz::QuizGamePage>(option->isHomework());
    if (type == value(QuizTypeEnums::TestType))
        return std::make_unique<quiz::ReadingQuizPage>(option->isHomework());
    return std::make_unique<quiz::QuizPage>();
}

// Needs no options. The page carries the step code of ListeningOriginal, although makePage()
// answers that code with other pages; a caller who wants the animated one has to call this method.
std::unique_ptr<StudyPageGroup> StudyPageFactory::createFlashListeningOriginalPage()
{
    auto page = std::make_unique<script::FlashListeningOriginalPage>();
    page->setStepCode(value(StudyStepCodeEnum::ListeningOriginal));
    return page;
}

std::unique_ptr<StudyPageGroup> StudyPageFactory::createFlashListening() const
{
    using namespace sentencelistening;
    // Takes the settings for animated sentences, while makePage() uses ListeningSettings::of for
    // the same step. The step code stays that of Listening, so what reads the code sees no
    // difference between the two.
    auto page = std::make_unique<FlashListeningPage>(ListeningSettings::ofAnimated(*option));
    page->setStepCode(value(StudyStepCodeEnum::Listening));
    return page;
}

// These are the steps whose page depends on a type in the options: word_type, dtcp_type, quiz_type
// and translation_type. A step that gains such a type in makePage() needs a case here as well if
// the learner is to choose it.
std::unique_ptr<StepTypePopup> StudyPageFactory::createTypePopup(StudyStepCodeEnum stepCode) const
{
    switch (stepCode) {
    case StudyStepCodeEnum::VocaCheckUp:
        return std::make_unique<wordchoice::SelectedWordCheckupChoicePopup>();
    case StudyStepCodeEnum::DictationComposition:
        return std::make_unique<dictation::SelectedDictationCompositionTypePopup>();
    case StudyStepCodeEnum::Quiz:
        return std::make_unique<quiz::SelectedGameTypePopup>();
    case StudyStepCodeEnum::Translation:
        return std::make_unique<translation::SelectTranslationPopup>();
    default:
        // Nothing is to be chosen for the other steps, so a caller has to expect nullptr, unlike
        // with createStudyPage().
        return nullptr;
    }
}
