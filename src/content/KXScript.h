#pragma once

#include "content/KXQuiz.h"
#include "content/KXText.h"
#include "content/ScriptOptions.h"
#include "content/ScriptText.h"

/// One passage of a contents with its lines and its quizzes. It is filled from its row, then from the rows of its
/// quizzes, and then reads its text. Reading studies have rules of their own for the same text.
class KXScript
{
public:
    KXScript() = default;
    /// `abWord`: words of reading scripts and what stands in their place.
    explicit KXScript(const ScriptOptions &options, const LinkedHashMap<QString, QString> &abWord = {})
        : m_options(options)
        , m_abWord(abWord)
    {
    }

    void initData(const LinkedHashMap<> &row);
    /// `index`: its place among the quizzes of this script.
    void setQuiz(const LinkedHashMap<> &row, int index);
    /// Once, after all quizzes. False when the text cannot be read; the script then has no lines.
    bool getScript();

    int quizCount() const { return int(quizList.size()); }
    /// One that is answered wrong or not at all.
    bool hasWrongQuiz() const;

    QString scriptRawid;
    QString version;
    QString mp3ServerPath, mp3LocalPath; ///< empty without a sound
    bool isQuizFirst = false; ///< the quizzes come before the passage
    bool isDrectionPicture = false;

    KXTextList kxTextList; ///< in the order of the text
    KXTextList kxTextListDictation; ///< those of them that are studied sentence by sentence
    QList<std::shared_ptr<KXQuiz>> quizList;
    QList<DownloadData> quizDownloadList; ///< their pictures

    QString displayScript; ///< the passage as it is shown
    /// Of the passage and of its directions, in seconds within the sound; -1 = not given.
    double start = -1, end = -1;
    double startDirection = -1, endDirection = -1;
    bool isCanPlay = false;
    bool isNewVersion = false; ///< the text was a packed document

    /// Of reading scripts.
    QString subject;
    int paragraphCount = 0;

private:
    static constexpr int MostDictationLines = 1024;

    void parseQuiz(const QStringList &blockTimes);
    void parseScript();
    void parseReading();
    QString shownText(QString text) const;
    std::shared_ptr<KXText> makeLine(const ScriptText::Line &stored, const QString &english) const;

    ScriptOptions m_options;
    LinkedHashMap<QString, QString> m_abWord;
    ScriptCodes m_codes;
    ScriptText m_text;
    bool m_isReading = false;
};
