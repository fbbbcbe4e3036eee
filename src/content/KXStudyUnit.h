#pragma once

#include "content/KXScript.h"
#include "content/LCStudyCodeEnum.h"
#include "foundation/Event.h"
#include "link/QueryResultEntity.h"

/// The scripts of a contents with their quizzes, and where the learner stands among them. It loads itself once, and
/// then raises one of its two events.
class KXStudyUnit : public EventDispatcher
{
public:
    static inline const EventType<Event> SCRIPT_SETTING_COMPLETED{QStringLiteral("scriptSettingCompleted")};
    /// A reply did not come, or a script cannot be read.
    static inline const EventType<Event> SCRIPT_SETTING_FAILED{QStringLiteral("scriptSettingFailed")};

    void getStudyUnit(const QString &contentsId);

    /// Set before loading.
    bool isGetMP3 = true;
    bool isGetOnlyScript = false;
    bool isShuffle = true;

    const QList<std::shared_ptr<KXScript>> &scriptList() const { return m_scripts; }
    int scriptCount() const { return int(m_scripts.size()); }
    /// All quizzes of the contents.
    int quizCount() const { return m_quizCount; }
    /// The sounds of the first and of the other scripts, and the pictures of all quizzes.
    const QList<DownloadData> &mp3OneList() const { return m_mp3OneList; }
    const QList<DownloadData> &mp3OtherList() const { return m_mp3OtherList; }
    const QList<DownloadData> &quizDownloadList() const { return m_quizDownloadList; }

    /// The script next to the current one, with `onlyWrong` the nearest with a quiz not answered right; the current one
    /// when there is none.
    int getPreviousScriptIndex(bool onlyWrong = false) const { return neighbour(-1, onlyWrong); }
    int getNextScriptIndex(bool onlyWrong = false) const { return neighbour(1, onlyWrong); }
    int getFirstScriptIndex() const;

    bool checkQuizAllCorrectAnswer() const;
    int getWrongQuizCount() const;
    void userAnswerClear();
    /// How many lines a step studies, in the scripts up to `limit`: those for dictation, or all that are heard. Also
    /// finds `lastScriptIndex`.
    int kxTextAllCount(bool dictation, LCStudyCodeEnum lcStudyCode, int limit = -1);

    /// Under this ID a step records a sentence for dictation: "2.10" is the eleventh of the third script.
    static QString sentenceId(int script, int sentence);
    /// Of all such sentences in the scripts up to `limit`; with `onlyWrong` in those with a quiz not answered right.
    QStringList sentenceIds(bool onlyWrong, int limit = -1) const;

    int currentScriptIndex = -1;
    int lastScriptIndex = -1; ///< the last one with a quiz not answered right
    QString speakLevel = QStringLiteral("Normal"); ///< of the homework; any other than this one is easier
    bool isStudyFinishOutsideMic = false; ///< only steps that need a microphone are left

    /// What the grammar quiz keeps from one page to the next. Results are "O" or "X", one for each question.
    bool isClear() const;
    QStringList arrGrammarQuizResult;
    QStringList arrGrammarFinalResult; ///< after solving again
    int wrongStudyCount = 0; ///< how often wrong answers were solved again

private:
    using Step = void (KXStudyUnit::*)(const QueryResultEntity &);
    QueryCallback then(Step next);
    void takeWords(const QueryResultEntity &words);
    void takeQuizzes(const QueryResultEntity &quizzes);
    void takeScripts(const QueryResultEntity &scripts);
    bool addScript(const LinkedHashMap<> &row);
    void fail(const QString &reason);
    int neighbour(int direction, bool onlyWrong) const;

    QString m_contentsId;
    LinkedHashMap<QString, QString> m_abWord;
    QHash<QString, QList<LinkedHashMap<>>> m_quizRows; ///< by their script, until it has them
    QList<std::shared_ptr<KXScript>> m_scripts;
    int m_quizCount = 0;
    QList<DownloadData> m_mp3OneList, m_mp3OtherList, m_quizDownloadList;
};
