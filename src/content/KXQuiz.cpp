/*
 * Builds one quiz out of its database row and its text block, and judges the learner's answer. The
 * row gives the type, the answer and the pictures; the block then gives question, examples and
 * times. The right example is located and moved last, when all lists that must move with it are
 * filled. Written answers are compared as text, other answers by their position.
 */
#include "content/KXQuiz.h"

#include "content/SoundSpan.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/AsTyped.h"
#include "foundation/Numbers.h"
#include "foundation/StringApi.h"
#include "foundation/UtilApi.h"

#include <algorithm>

namespace
{

const QString LineEnd = QStringLiteral("\r\n");
const QString ExampleSeparator = QStringLiteral("#==\r\n");

// Blank lines are dropped, so a position in the result counts filled lines only.
QStringList filledLines(const QString &text)
{
    QStringList lines;
    for (const QString &line : text.split(LineEnd)) {
        if (const QString filled = line.trimmed(); !filled.isEmpty())
            lines.append(filled);
    }
    return lines;
}

} // namespace

void KXQuiz::setQuiz(const LinkedHashMap<> &row)
{
    quizRawid = row.text("rawid");
    version = row.text("version");
    quizIndex = wholeInteger(row.text("quiz_number"));
    quizType = Convert<QuizTypeEnum>(row.text("quiz_type"));
    answerText = row.text("answer");
    m_acceptedAnswers = filledLines(answerText);
    m_description = row.text("quiz_desc");
    // A picture type that is missing or unknown counts as N.
    picType = Convert<PicTypeEnum>(row.text("pic_type")).value_or(PicTypeEnum::N);
    isQuizDisplay = row.text("disp_type") == "D";
}

void KXQuiz::getQuizPicture(const ScriptCodes &script)
{
    // The number behind the picture type is how many pictures there are. Quiz 12 of a script with
    // the stem A_B_C_7 names A_B_C_7_12_EX1.jpg first.
    pictureCount = static_cast<int>(picType);
    for (int number = 1; number <= pictureCount; ++number) {
        const QString name = script.fileStem() + u'_' + quizRawid + "_EX" + QString::number(number) + ".jpg";
        const QString localPath = AppDirInfoExtend::instance().getFullPathOfScript(name);
        // An empty path is added too, so that a picture's position still matches its number.
        picList.append(localPath);
        if (!localPath.isEmpty()) {
            quizDownloadList.append({"/data/contents/study/SR/" + script.companyCode + "_PIC/" + name, localPath,
                /*IS_OVERWRITE*/ false, version});
        }
    }
}

bool KXQuiz::hasExamples() const
{
    using enum QuizTypeEnum;
    return quizType == O || quizType == OH || quizType == ST || quizType == PS || quizType == TC || quizType == PO;
}

void KXQuiz::parseQuiz(const QuizBlock &block)
{
    // A text "Who?", "#==", "Tom", "Ann" splits into the question "Who?" and one part with the two
    // examples.
    const QStringList shown = (block.quizDisp.isEmpty() ? block.quiz : block.quizDisp).split(ExampleSeparator);
    const QStringList korean = block.quizKr.split(ExampleSeparator);
    question = shown.first();
    questionKr = korean.first();
    questionSolution = UtilApi::ConvertForGetting(m_description);

    if (hasExamples()) {
        exampleListKR = filledLines(korean.value(1));
        if (shown.size() < 2) {
            UtilApi::tracelog("ERROR", "Script ID : " + scriptRawid + ", quiz " + quizRawid + " has no examples");
            return;
        }
        exampleList = filledLines(shown.at(1));
        // The answer is stored in its original words, while the shown examples may have had words
        // replaced. It is therefore looked up in the stored examples, and the shown example at the
        // same position becomes the answer text.
        const QString stored = block.quizStored.section(ExampleSeparator, 1, 1);
        const auto place = (stored.isEmpty() ? exampleList : filledLines(stored)).indexOf(answerText);
        if (place >= 0 && place < exampleList.size()) {
            answerIndex = int(place);
            answerText = exampleList.at(place);
        }
    }
    // The times must be read before the shuffle, which swaps them together with the examples.
    parseTime(block.quizTime);
    shuffle();
}

void KXQuiz::parseTime(const QString &quizTime)
{
    const QStringList parts = quizTime.split(ExampleSeparator);
    SoundSpan span;
    // The question may have several time lines; they are joined into one span.
    for (const QString &line : parts.first().split(LineEnd))
        span.extend(SoundSpan::ofLenient(line));
    start = span.start;
    end = span.end;
    isCanPlay = span.isWhole();

    for (const QString &line : parts.value(1).split(LineEnd)) {
        if (const SoundSpan example = SoundSpan::of(line); example.isWhole()) {
            exampleStart.append(example.start);
            exampleEnd.append(example.end);
        }
    }
    isExampleCanPlay = !exampleStart.isEmpty();
    // Missing times are filled with -1 up to the number of examples, or the swap in shuffle could
    // reach past the end of these lists. Four examples with three times get one -1.
    while (isExampleCanPlay && exampleStart.size() < exampleList.size()) {
        exampleStart.append(-1);
        exampleEnd.append(-1);
    }
}

/// Only the right example moves: it changes places with the one at a random position.
void KXQuiz::shuffle()
{
    using enum QuizTypeEnum;
    // Examples of the types ST, PS and TC keep their order.
    if (!isShuffle || exampleList.isEmpty() || quizType == ST || quizType == PS || quizType == TC)
        return;
    // With examples A, B, C, D, the right one at 0 and place 2, the list becomes C, B, A, D and
    // answerIndex becomes 2.
    const int place = int(UtilApi::getRandomNum(0, double(exampleList.size()) - 1));
    answerText = exampleList.at(answerIndex);
    exampleList.swapItemsAt(place, answerIndex);
    if (isExampleCanPlay) {
        exampleStart.swapItemsAt(place, answerIndex);
        exampleEnd.swapItemsAt(place, answerIndex);
    }
    // Pictures move only when there are at least two and both positions exist. A single picture
    // does not belong to one example and stays.
    if (picList.size() > std::max({1, place, answerIndex}))
        picList.swapItemsAt(place, answerIndex);
    answerIndex = place;
}

bool KXQuiz::isCorrect(const QString &value) const
{
    if (quizType == QuizTypeEnum::S) {
        // The whole answer text is accepted besides its single lines. Both sides go through
        // asTyped, so they are compared in the same form.
        return std::ranges::any_of(m_acceptedAnswers + QStringList(answerText),
            [typed = asTyped(value)](const QString &accepted) { return asTyped(accepted) == typed; });
    }
    bool isNumber = false;
    // toInt gives 0 for a text that is no number, which would match a right example at position 0
    // without the second test.
    return value.toInt(&isNumber) == answerIndex && isNumber;
}

bool KXQuiz::acceptsKorean() const
{
    return std::ranges::any_of(
        asTyped(m_acceptedAnswers.join(' ') + answerText), [](QChar sign) { return StringApi::isKorean(sign); });
}

// Afterwards a quiz with choices counts as unsolved again, since isUnsolved looks at `correct`.
void KXQuiz::userAnswerClear()
{
    userCheckIndex = -1;
    userCheckIndex2 = -1;
    correct.clear();
}
