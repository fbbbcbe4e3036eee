/*
 * Loads all scripts of a contents and answers questions about them across scripts. Three queries
 * run one after the other, each started by the step that takes the previous result: replaced
 * words, quizzes, scripts. Loading ends with one event, for completion or for failure. Afterwards
 * the scripts serve for moving between passages, counting wrong quizzes and numbering the
 * sentences for dictation.
 */
#include "content/KXStudyUnit.h"

#include "content/CurrentStudy.h"
#include "content/GetScriptInfoDataQuery.h"
#include "content/GetWordListDataQuery.h"
#include "foundation/UtilApi.h"

#include <algorithm>

void KXStudyUnit::getStudyUnit(const QString &contentsId)
{
    m_contentsId = contentsId;
    // The words come first because each script is given them when it is created. The quizzes come
    // before the scripts because a script needs all of its quizzes before it reads its text.
    GetWordListDataQuery::getABWordList(then(&KXStudyUnit::takeWords));
}

/// Goes on with a result, or ends loading when none came.
QueryCallback KXStudyUnit::then(Step next)
{
    return {this, [this, next](const QueryResultEntity &result) {
                // A result whose count is 0 goes on to the next step, so a contents without
                // quizzes can still be loaded.
                if (result.count != 0 && result.hasFailed())
                    fail("the server did not answer");
                else
                    (this->*next)(result);
            }};
}

void KXStudyUnit::takeWords(const QueryResultEntity &words)
{
    for (const auto &row : words.rowset) {
        // no text has its last word replaced
        if (row.text("last_yn") != "Y")
            m_abWord.put(row.text("fromword"), row.text("toword"));
    }
    GetScriptInfoDataQuery::getQuizList(then(&KXStudyUnit::takeQuizzes), m_contentsId);
}

void KXStudyUnit::takeQuizzes(const QueryResultEntity &quizzes)
{
    m_quizCount = int(quizzes.rowset.size());
    // The rows of a script keep the order of the result, which becomes the order of its quizzes.
    for (const auto &row : quizzes.rowset)
        m_quizRows[row.text("ct_script_rawid")].append(row);
    GetScriptInfoDataQuery::getScriptList(then(&KXStudyUnit::takeScripts), m_contentsId);
}

void KXStudyUnit::takeScripts(const QueryResultEntity &scripts)
{
    if (!scripts.rowset.isEmpty())
        currentScriptIndex = 0;
    for (const auto &row : scripts.rowset) {
        // The first unreadable script ends loading, and the return keeps the completion event from
        // following the failure. Scripts added until then stay in the list.
        if (!addScript(row))
            return fail("script " + row.text("rawid") + " cannot be read");
    }
    dispatchEvent(Event(SCRIPT_SETTING_COMPLETED));
}

bool KXStudyUnit::addScript(const LinkedHashMap<> &row)
{
    const ScriptOptions options{.isGetMP3 = isGetMP3, .isGetOnlyScript = isGetOnlyScript, .isShuffle = isShuffle};
    const auto script = std::make_shared<KXScript>(options, m_abWord);
    script->initData(row);
    // Taking the rows removes them from the map. The count before each call is the next free
    // place, so the quizzes get 0, 1, 2 and so on.
    for (const auto &quiz : m_quizRows.take(script->scriptRawid))
        script->setQuiz(quiz, script->quizCount());
    const bool isReadable = script->getScript();
    // The script is not in the list yet, so the count is the index it will get. Appending it
    // earlier would make this one too high.
    for (const auto &line : script->kxTextList)
        line->scriptIndex = scriptCount();

    m_quizDownloadList.append(script->quizDownloadList);
    // Only the first script finds the list empty, so its sound is kept apart from the others. This
    // too relies on the script being appended last.
    if (!script->mp3LocalPath.isEmpty()) {
        (m_scripts.isEmpty() ? m_mp3OneList : m_mp3OtherList)
            .append({script->mp3ServerPath, script->mp3LocalPath, /*IS_OVERWRITE*/ false, script->version});
    }
    m_scripts.append(script);
    return isReadable;
}

void KXStudyUnit::fail(const QString &reason)
{
    UtilApi::tracelog("ERROR", "the scripts of contents " + m_contentsId + " are not loaded: " + reason);
    dispatchEvent(Event(SCRIPT_SETTING_FAILED));
}

// The direction is 1 or -1; with 0 the search could stay at one script forever. Of four scripts
// with only number 3 wrong, going on from 1 gives 3, and going back gives 1 again, as nothing is
// found.
int KXStudyUnit::neighbour(int direction, bool onlyWrong) const
{
    for (int i = currentScriptIndex + direction; i >= 0 && i < scriptCount(); i += direction) {
        if (!onlyWrong || m_scripts.at(i)->hasWrongQuiz())
            return i;
    }
    return currentScriptIndex;
}

int KXStudyUnit::getFirstScriptIndex() const
{
    // Only the ZD study starts at a script with a wrong quiz; the others start at the first one.
    if (CurrentStudy::instance().lcStudyCode() != LCStudyCodeEnum::ZD)
        return 0;
    const auto first =
        std::find_if(m_scripts.begin(), m_scripts.end(), [](const auto &script) { return script->hasWrongQuiz(); });
    return first == m_scripts.end() ? 0 : int(first - m_scripts.begin());
}

// True as well without scripts, or when no quiz has choices, since such quizzes are never
// unsolved.
bool KXStudyUnit::checkQuizAllCorrectAnswer() const
{
    return std::none_of(m_scripts.begin(), m_scripts.end(), [](const auto &script) { return script->hasWrongQuiz(); });
}

// Counts quizzes, not scripts, and those without an answer too.
int KXStudyUnit::getWrongQuizCount() const
{
    int count = 0;
    for (const auto &script : m_scripts) {
        count += int(std::count_if(
            script->quizList.begin(), script->quizList.end(), [](const auto &quiz) { return quiz->isUnsolved(); }));
    }
    return count;
}

void KXStudyUnit::userAnswerClear()
{
    for (const auto &script : m_scripts) {
        for (const auto &quiz : script->quizList)
            quiz->userAnswerClear();
    }
}

// The limit is the index of the last script that counts, and a negative one means all: with 1,
// scripts 0 and 1 count. In the ZD study only scripts with an unsolved quiz add to the sum. The
// call also changes lastScriptIndex, so it is more than a query.
int KXStudyUnit::kxTextAllCount(bool dictation, LCStudyCodeEnum lcStudyCode, int limit)
{
    int count = 0;
    for (int i = 0; i < scriptCount(); ++i) {
        const KXScript &script = *m_scripts.at(i);
        const bool isWrong = script.hasWrongQuiz();
        if (isWrong)
            lastScriptIndex = i;
        if (limit > -1 && i > limit)
            break;
        if (lcStudyCode == LCStudyCodeEnum::ZD && !isWrong)
            continue;
        const KXTextList &lines = script.kxTextList;
        // Dictation counts the chosen sentences; otherwise each line that can be played counts,
        // whether chosen or not.
        count += dictation
            ? int(script.kxTextListDictation.size())
            : int(std::count_if(lines.begin(), lines.end(), [](const auto &line) { return line->isCanPlay; }));
    }
    return count;
}

// Script 2 and sentence 5 give "2.5". sentenceIds counts both from 0.
QString KXStudyUnit::sentenceId(int script, int sentence)
{
    return QStringLiteral("%1.%2").arg(script).arg(sentence);
}

QStringList KXStudyUnit::sentenceIds(bool onlyWrong, int limit) const
{
    QStringList ids;
    // The limit is inclusive here too. A limit of 4 with three scripts stops at min(5, 3) = 3, so
    // no missing script is read.
    for (int i = 0; i < (limit < 0 ? scriptCount() : std::min(limit + 1, scriptCount())); ++i) {
        const KXScript &script = *m_scripts.at(i);
        for (int sentence = 0; sentence < script.kxTextListDictation.size(); ++sentence) {
            if (!onlyWrong || script.hasWrongQuiz())
                ids.append(sentenceId(i, sentence));
        }
    }
    return ids;
}

bool KXStudyUnit::isClear() const
{
    // An empty result is not clear; otherwise every entry must be exactly "O".
    return !arrGrammarFinalResult.isEmpty() && arrGrammarFinalResult.count("O") == arrGrammarFinalResult.size();
}
