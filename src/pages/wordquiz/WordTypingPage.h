#pragma once

#include "pages/wordquiz/WordGamePage.h"

namespace wordquiz
{

/// Has each word typed three times after its meaning: over its shadow, with half of its letters, and without any. Words
/// that are done gather in a list, from which the learner may take some into his word note.
class WordTypingPage : public wordquiz::WordGamePage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    /// Counts on whenever the word is to be typed anew, with this share of blanks in percent.
    Q_PROPERTY(int typingRound MEMBER m_typingRound NOTIFY typingAsked FINAL)
    Q_PROPERTY(int blankRate READ blankRate NOTIFY typingAsked FINAL)
    /// How often the word was typed.
    Q_PROPERTY(int passes MEMBER m_passes NOTIFY typingAsked FINAL)
    /// For a moment after a wrong letter.
    Q_PROPERTY(bool isHintShown MEMBER m_isHintShown NOTIFY changed FINAL)
    Q_PROPERTY(bool canGoBack READ canGoBack NOTIFY changed FINAL)
    Q_PROPERTY(bool canGoOn READ canGoOn NOTIFY changed FINAL)

    Q_PROPERTY(QStringList doneWords READ doneWords NOTIFY listed FINAL)
    Q_PROPERTY(QStringList doneMeanings READ doneMeanings NOTIFY listed FINAL)
    Q_PROPERTY(QStringList tickedWords MEMBER m_tickedWords NOTIFY ticked FINAL)
    Q_PROPERTY(bool isCheckAll MEMBER m_isCheckAll NOTIFY ticked FINAL)

public:
    explicit WordTypingPage(const WordGameSettings &settings);

    QUrl view() const override { return viewIn("wordquiz", "WordTypingView"); }

    int blankRate() const { return m_passes * 50; }
    bool canGoBack() const { return canGoOn() && m_index > 0; }
    bool canGoOn() const { return !m_settings.isHomework && m_isOpen && m_hasSounded; }
    QStringList doneWords() const { return englishOf(m_words.first(m_doneCount)); }
    QStringList doneMeanings() const;

    /// What was typed is complete.
    Q_INVOKABLE void typed(bool isRight);
    Q_INVOKABLE void typedWrongLetter();
    Q_INVOKABLE void previousWord();
    Q_INVOKABLE void nextWord();

    Q_INVOKABLE void toggle(const QString &word);
    Q_INVOKABLE void toggleAll();
    Q_INVOKABLE void saveVoca();

Q_SIGNALS:
    void typingAsked();
    void listed();
    void ticked();

protected:
    void begin(const QList<WordEntity> &words, int index) override;
    void ask() override;
    void close() override;

private:
    void askTyping();
    void goOn();
    void end();
    void showHint(bool isShown);

    int m_typingRound = 0;
    int m_passes = 0;
    bool m_isHintShown = false;
    bool m_hasSounded = false; ///< until then the word can't be left
    Turn m_hint;

    int m_doneCount = 0;
    QStringList m_tickedWords;
    QStringList m_newlyTicked; ///< since words last went into the note
    bool m_isCheckAll = false;
};

} // namespace wordquiz
