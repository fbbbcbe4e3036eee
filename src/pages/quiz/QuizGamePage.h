#pragma once

#include "media/SoundPlayer.h"
#include "pages/quiz/QuizGameModule.h"
#include "pages/quiz/QuizPage.h"

#include <QPointer>

namespace quiz
{

/// English texts with their meanings; both or neither.
struct TranslatedTexts {
    void add(const QString &text, const QString &meaning)
    {
        if (text.trimmed().isEmpty() || meaning.trimmed().isEmpty())
            return;
        english.append(text);
        korean.append(meaning);
    }

    QStringList english, korean;
};

/// The quiz as a game. The game is a module of its own, which asks the questions and has the screen; it gets what is
/// asked and tells the page what was answered.
class QuizGamePage : public QuizPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    /// The game's view; none until it is there.
    Q_PROPERTY(QUrl module MEMBER m_module NOTIFY moduleChanged FINAL)

public:
    explicit QuizGamePage(bool isHomework);

    QUrl view() const override { return viewIn("quiz", "QuizGameView"); }
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;

    /// The game's view has come. Whatever lacks the game's calls is not the game.
    Q_INVOKABLE void handleApplicationComplete(QObject *application);
    Q_INVOKABLE void handleLoadError();

    /// These are for the game; without one they do nothing. The time of the first question runs.
    Q_INVOKABLE void startGame();
    /// Another question or the mark has come: what still answers the one before is to be passed over.
    Q_INVOKABLE void askNext() { newQuestion(); }
    /// A question, by its number from 1, and what its answer earns in a homework and in self-study: both above 0 if it
    /// is right. What share of the mark it has, the record knows.
    Q_INVOKABLE void updateScore(int nQuestion, int nKxpointHW, int nKxpointSS, double nQuizScorePerOne);
    /// After the last answer, in the order of the questions.
    Q_INVOKABLE void reportQuiz(const QVariantList &m_arrQuizOX, const QVariantList &m_arrQuestion,
        const QVariantList &m_arrRightAnswer, const QVariantList &m_arrUserAnswer);
    Q_INVOKABLE void endApp();
    /// One of the sounds that are fetched for the game: "snd_right".
    Q_INVOKABLE void playSound(const QString &name);

Q_SIGNALS:
    void moduleChanged();

private:
    void begin();
    void show(const QUrl &module);
    void awaitModule();
    void askForAnotherTry();
    void giveData();

    const bool m_isHomework;
    TranslatedTexts m_words, m_sentences;
    QuizGameModule m_loader;
    QUrl m_module;
    QPointer<QObject> m_objSub; ///< the game, while it may be called and may call
    Turn m_loadCheck;
    SoundPlayer m_gameSound;
};

} // namespace quiz
