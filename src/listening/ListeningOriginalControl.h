#pragma once

#include "listening/QuizView.h"
#include "listening/ScriptPlayer.h"
#include "listening/ScriptViewSettings.h"
#include "study/TextListPrintControl.h"

/// All sentences of a script or text, one below the other, with what a learner or tutor does there: hear them, choose
/// how they are shown, look at the quizzes, draw, print. A page shows it and starts it on a script.
class ListeningOriginalControl : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("its page has it")
    Q_PROPERTY(ScriptPlayer *player READ player CONSTANT FINAL)
    Q_PROPERTY(QQmlListProperty<SentenceControl> sentences READ shownSentences NOTIFY started FINAL)
    /// Where the text's picture lies; empty without one.
    Q_PROPERTY(QString picture MEMBER m_picture NOTIFY started FINAL)
    /// How much of the list stays in sight below the sentence at hand.
    Q_PROPERTY(int below READ below CONSTANT FINAL)
    Q_PROPERTY(bool isAllTicked READ isAllTicked NOTIFY ticked FINAL)

    /// By which the learner picks how sentences are shown, from the top.
    Q_PROPERTY(QStringList captions READ captions CONSTANT FINAL)
    /// "ENG", "KOR", "TOTAL" (both) or "BLANK"
    Q_PROPERTY(QString caption MEMBER m_caption NOTIFY captionChanged FINAL)
    Q_PROPERTY(bool hasKeyWords READ hasKeyWords CONSTANT FINAL)
    Q_PROPERTY(bool isSpecialBlank MEMBER m_isSpecialBlank NOTIFY captionChanged FINAL)

    Q_PROPERTY(bool isOfScript READ isOfScript CONSTANT FINAL)
    Q_PROPERTY(bool hasRepeats READ hasRepeats CONSTANT FINAL)
    Q_PROPERTY(bool hasSentencePage READ hasSentencePage CONSTANT FINAL)
    Q_PROPERTY(bool canPrint READ canPrint CONSTANT FINAL)
    /// None while nothing is to be printed.
    Q_PROPERTY(TextListPrintControl *print READ print NOTIFY printChanged FINAL)
    Q_PROPERTY(QuizView *quizView READ quizView CONSTANT FINAL)
    Q_PROPERTY(Board *pictureBoard READ pictureBoard CONSTANT FINAL)
    Q_PROPERTY(Board *textBoard READ textBoard CONSTANT FINAL)

public:
    explicit ListeningOriginalControl(const ScriptViewSettings &settings);

    ScriptPlayer *player() { return &m_player; }
    const QList<SentenceControl *> &sentences() const { return m_sentences; }
    int below() const { return m_settings.below; }
    bool isAllTicked() const;
    QStringList captions() const;
    const QString &caption() const { return m_caption; }
    bool isSpecialBlank() const { return m_isSpecialBlank; }
    static bool hasKeyWords();
    static bool isOfScript();
    static bool hasRepeats();
    bool hasSentencePage() const;
    bool canPrint() const;
    TextListPrintControl *print() const { return m_print; }
    QuizView *quizView() { return &m_quizView; }
    Board *pictureBoard() { return &m_pictureBoard; }
    Board *textBoard() { return &m_textBoard; }

    /// Shows the lines and plays them soon, from the one behind the given sentence on.
    void start(const QList<StudyLine> &lines, const QString &picture = {}, int sentence = -1);
    void endStudyset();
    /// For a page that goes to another script.
    void clearBoards();
    /// All that the shell asks of the page.
    void runCommand(const SPGCommand &command);

    Q_INVOKABLE void tick(SentenceControl *sentence);
    Q_INVOKABLE void tickAll();
    Q_INVOKABLE void stop();
    Q_INVOKABLE void selectCaption(const QString &caption);
    Q_INVOKABLE void selectKeyWords(bool areBlank);
    Q_INVOKABLE void togglePrint();
    Q_INVOKABLE void goToSentencePage();
    Q_INVOKABLE void goToNextStudy();

Q_SIGNALS:
    void started();
    void ticked();
    void captionChanged();
    void printChanged();

    void searchWord(const QString &word);
    void endStudyNextStep();
    /// The page shall show the sentences one by one, from this one on.
    void changeListeningMode(int sentence);

private:
    QQmlListProperty<SentenceControl> shownSentences() { return {this, &m_sentences}; }
    void setPrint(TextListPrintControl *print);

    const ScriptViewSettings m_settings;
    ScriptPlayer m_player;
    QList<SentenceControl *> m_sentences;
    QString m_picture;
    QString m_caption = "ENG";
    bool m_isSpecialBlank = false;
    int m_fontSize = 24;
    TextListPrintControl *m_print = nullptr;
    QuizView m_quizView;
    Board m_pictureBoard, m_textBoard;
};
