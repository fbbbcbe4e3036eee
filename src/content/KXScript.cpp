/*
 * Turns the stored texts of one passage into lines, quizzes and sentences for dictation. initData
 * takes the row, setQuiz adds each quiz, and getScript then splits the texts, hands each quiz its
 * block and builds the lines. Reading studies take another path: their lines are cut into
 * sentences, and words of their texts may be replaced. Marks inside the stored text steer which
 * lines are kept, shown or used for dictation, and are removed on the way.
 */
#include "content/KXScript.h"

#include "content/CurrentStudy.h"
#include "content/ScriptRebuild.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/StringApi.h"
#include "foundation/UtilApi.h"

#include <algorithm>

namespace
{

constexpr QLatin1String Silent("!@#$"); ///< marks lines that are not for dictation
// parseScript leaves out a line that has this anywhere.
constexpr QLatin1String Unlisted("DD#");
// Stands between the sentences of a reading paragraph. It is removed from the shown text.
constexpr QChar SentenceMark(0x70B9);

/// Removes the first of each of these marks. All of them have a "#".
QString without(QString text, std::initializer_list<QLatin1String> marks)
{
    if (!text.contains(u'#'))
        return text;
    for (const QLatin1String mark : marks) {
        if (const auto position = text.indexOf(mark); position >= 0)
            text.remove(position, mark.size());
    }
    return text;
}

QString withoutMarks(const QString &text)
{
    return without(text, {Silent, QLatin1String("MD#"), QLatin1String("RD#"), QLatin1String("RP#")});
}

/// A marked line ahead of the title does not belong to it.
QString titleOf(const QString &subject)
{
    const QStringList lines = subject.split(ScriptText::LineEnd);
    return subject.contains(Silent) && lines.size() > 1 ? lines.at(1) : subject;
}

// The keys run from 0 without gaps, because empty pieces are skipped. When the text had marks, a
// piece that ends in a letter gets a full stop: "He came", mark, "She left." gives "He came." and
// "She left."
LinkedHashMap<int, QString> sentencesOf(const QString &text)
{
    const QStringList pieces = text.split(SentenceMark);
    LinkedHashMap<int, QString> sentences;
    for (const QString &piece : pieces) {
        QString sentence = piece.trimmed();
        // last(1) below needs at least one character.
        if (sentence.isEmpty())
            continue;
        if (pieces.size() > 1 && StringApi::isLetter(sentence.last(1)))
            sentence += u'.';
        sentences.put(int(sentences.size()), sentence);
    }
    return sentences;
}

// Decides which rules getScript follows for the text.
bool isReading(StudyTypeEnum type)
{
    using enum StudyTypeEnum;
    return type == Reading || type == PublicReading || type == PublicSpeakingRCLC || type == PublicWritingLCRC
        || type == PublicWritingRC;
}

} // namespace

void KXScript::initData(const LinkedHashMap<> &row)
{
    // The three texts are converted before use; the times are taken as they are.
    const auto readable = [&row](const QString &label) { return UtilApi::ConvertForGetting(row.text(label)); };
    scriptRawid = row.text("rawid");
    version = row.text("version");
    isQuizFirst = row.text("quiz_first_yn") == "Y";
    isDrectionPicture = row.text("picture_yn") == "Y";
    // setQuiz names the pictures with these codes, so the row must be read before any quiz is
    // added.
    m_codes = {row.text("company_cd"), row.text("book_cd"), row.text("chapter_cd"), scriptRawid};
    m_text = {readable("text_en"), readable("text_kr"), readable("disp_en"), row.text("text_time")};

    if (!m_options.isGetMP3)
        return;
    const QString sound = m_codes.fileStem() + ".mp3";
    mp3LocalPath = AppDirInfoExtend::instance().getFullPathOfScript(sound);
    // Without a local path the server path stays empty too, and no download is listed for the
    // script.
    if (!mp3LocalPath.isEmpty())
        mp3ServerPath = "/data/contents/study/SR/" + m_codes.companyCode + u'/' + sound;
}

void KXScript::setQuiz(const LinkedHashMap<> &row, int index)
{
    const auto quiz = std::make_shared<KXQuiz>();
    quiz->scriptRawid = scriptRawid;
    quiz->scriptQuizindex = index;
    quiz->isShuffle = m_options.isShuffle;
    // The row comes before the pictures, because their names and number depend on the quiz id and
    // the picture type.
    quiz->setQuiz(row);
    quiz->getQuizPicture(m_codes);
    quizList.append(quiz);
    quizDownloadList.append(quiz->quizDownloadList);
}

bool KXScript::hasWrongQuiz() const
{
    return std::any_of(quizList.begin(), quizList.end(), [](const auto &quiz) { return quiz->isUnsolved(); });
}

bool KXScript::getScript()
{
    bool isReadable = true;
    // A packed document is unpacked first, and its plain texts take the place of the stored ones,
    // so the steps below work alike for both forms. A failure is only reported by the return value
    // at the end.
    if (ScriptRebuild::isPacked(m_text)) {
        ScriptRebuild rebuild(m_options);
        isReadable = isNewVersion = rebuild.run(m_text.english);
        rebuild.replace(m_text);
        kxTextList = rebuild.lines();
    }
    // shownText and parseQuiz depend on this, so it is set before either is called.
    m_isReading = isReading(CurrentStudy::instance().studyType());
    if (m_isReading)
        subject = titleOf(m_text.takeSubject());
    displayScript = shownText(ScriptText::parts(m_text.display).first());

    const ScriptText::Times times = m_text.times();
    start = times.script.start;
    end = times.script.end;
    isCanPlay = times.script.isWhole();
    if (!m_isReading) {
        startDirection = times.direction.start;
        endDirection = times.direction.end;
    }
    parseQuiz(times.blocks);

    // Reading lines are made from the text in both forms. Other scripts keep the lines of the
    // rebuilt document, and only the older form is parsed here.
    if (m_isReading)
        parseReading();
    else if (!isNewVersion)
        parseScript();
    // reading scripts offer sentences for dictation only in the newer form
    if (!m_isReading || isNewVersion) {
        // Both lists hold the same line objects, so a later change, such as the script index set
        // by KXStudyUnit, shows in both.
        std::copy_if(kxTextList.begin(), kxTextList.end(), std::back_inserter(kxTextListDictation),
            [](const auto &line) { return line->isDictation; });
    }
    return isReadable;
}

void KXScript::parseQuiz(const QStringList &blockTimes)
{
    // Part 0 is the passage and part i belongs to quiz i - 1, whose times are in block i - 1. The
    // first quiz thus reads part 1 and time block 0. Parts beyond the last quiz are ignored.
    const QStringList english = ScriptText::parts(m_text.english);
    const QStringList korean = ScriptText::parts(m_text.korean);
    const QStringList display = ScriptText::parts(m_text.display);
    // Each round removes one mark, so up to five go from the block of a listening quiz and one
    // from that of a reading quiz.
    const auto withoutSilent = [mostMarks = m_isReading ? 1 : 5](QString text) {
        for (int i = 0; i < mostMarks; ++i)
            text = without(text, {Silent});
        return text;
    };
    for (int i = 1; i < english.size() && i <= quizCount(); ++i) {
        const QString quiz = withoutSilent(english.at(i));
        // Without a display text the English one is what the learner sees. quizStored keeps that
        // text before words are replaced, so that the quiz can still find its answer in it.
        const QString shown = display.value(i).isEmpty() ? quiz : display.at(i);
        quizList.at(i - 1)->parseQuiz({.quiz = shownText(quiz),
            .quizKr = shownText(withoutSilent(korean.value(i))),
            .quizDisp = shownText(display.value(i)),
            .quizTime = blockTimes.value(i - 1),
            .quizStored = m_isReading ? QString(shown).remove(SentenceMark) : QString()});
    }
}

/// In reading scripts a text without sentence marks has its words replaced.
QString KXScript::shownText(QString text) const
{
    if (!m_isReading)
        return text;
    if (text.contains(SentenceMark))
        return text.remove(SentenceMark);
    for (const QString &word : m_abWord.keys()) {
        // An empty word is found in every text and would put its replacement at the front. Only
        // the first place of each word is replaced, and later words also see what earlier ones put
        // in.
        if (!word.isEmpty() && text.contains(word))
            text.replace(text.indexOf(word), word.size(), m_abWord.get(word));
    }
    return text;
}

std::shared_ptr<KXText> KXScript::makeLine(const ScriptText::Line &stored, const QString &english) const
{
    auto line = std::make_shared<KXText>();
    line->textType = stored.type;
    // The number is the line's coming position in the list. A line that the caller drops uses none
    // up, as the next one gets the same number.
    line->number = int(kxTextList.size());
    line->setStartTime(stored.time.start);
    line->setEndTime(stored.time.end);
    // A span from 12.5 to 12.5 has no length and cannot be played, and neither can a line with
    // Korean in its English text.
    line->isCanPlay = stored.time.start >= 0 && stored.time.end > stored.time.start && !StringApi::isKorean(english);
    return line;
}

void KXScript::parseScript()
{
    int dictationCount = 0;
    bool isPassageHeard = false;
    for (const ScriptText::Line &stored : m_text.lines()) {
        if (m_options.leavesOut(stored.type, stored.english) || stored.english.contains(Unlisted))
            continue;
        const QString english = withoutMarks(stored.english).simplified();
        const auto line = makeLine(stored, english);
        if (m_options.isGetOnlyCanPlay && !line->isCanPlay)
            continue;
        line->setTextEN(english);
        line->setTextKR(withoutMarks(stored.korean));
        line->setExEN(KXText::withoutLetters(english));
        line->srtSentenceEN.put(0, english);
        line->srtSentenceKR.put(0, line->textKR());
        // The mark counts anywhere in the line here, but for dictation below only at its start.
        line->isComposition = !stored.english.contains(Silent);

        // questions and examples are for dictation only where no line of the passage is heard
        const bool isPassage = stored.type == KXTextTypeEnum::Script;
        isPassageHeard = isPassageHeard || (isPassage && line->isCanPlay);
        // If a question is heard before the first heard passage line, it is still for dictation;
        // questions after that line are not. Lines beyond the limit stay in the list, only without
        // dictation.
        line->isDictation = line->isCanPlay && !stored.english.startsWith(Silent) && (isPassage || !isPassageHeard)
            && dictationCount < MostDictationLines;
        dictationCount += line->isDictation;
        kxTextList.append(line);
    }
}

void KXScript::parseReading()
{
    // Without this, a rebuilt script would have its lines twice.
    kxTextList.clear(); // the lines of a rebuilt script too are read from its text
    int dictationCount = 0;
    for (const ScriptText::Line &stored : m_text.lines()) {
        if (m_options.leavesOut(stored.type, stored.english))
            continue;
        const QString english = without(stored.english, {Silent}).simplified();
        const QString korean = without(stored.korean, {Silent});
        const auto line = makeLine(stored, english);
        // makeLine has judged the stored text; the replacements affect only what is shown.
        line->setTextEN(shownText(english));
        line->setTextKR(shownText(korean));
        line->setExEN(KXText::withoutLetters(english).remove(SentenceMark));
        line->isDictation =
            line->isCanPlay && !stored.english.startsWith(Silent) && dictationCount < MostDictationLines;
        dictationCount += line->isDictation;
        if (stored.type == KXTextTypeEnum::Script) {
            // The sentences are cut from the stored text, because shownText has removed the marks
            // that separate them.
            line->srtSentenceEN = sentencesOf(english);
            line->srtSentenceKR = sentencesOf(korean);
            ++paragraphCount;
        }
        kxTextList.append(line);
    }
}
