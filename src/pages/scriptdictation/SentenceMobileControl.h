#pragma once

#include "content/KXText.h"
#include "study/WrappedWords.h"

namespace scriptdictation
{

/// One sentence with blanks. Below it, one of them at a time offers four words.
class SentenceMobileControl : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(WrappedWords *words READ words CONSTANT FINAL)
    /// What stands in the blanks, in their order.
    Q_PROPERTY(QStringList picks READ picks NOTIFY changed FINAL)
    /// The blank whose words are offered; -1 = none.
    Q_PROPERTY(int openBlank MEMBER m_openBlank NOTIFY changed FINAL)
    Q_PROPERTY(QStringList choices MEMBER m_choices NOTIFY changed FINAL)
    /// Stands in place of the choices.
    Q_PROPERTY(QString warning MEMBER m_warning NOTIFY changed FINAL)

public:
    /// `allWords`: of every sentence, from which wrong choices are taken.
    SentenceMobileControl(std::shared_ptr<KXText> text, const QStringList &allWords, QObject *page);

    WrappedWords *words() { return &m_words; }
    QStringList picks() const;
    const QStringList &choices() const { return m_choices; }

    /// Takes new blanks: so many percent of the words, or the key words. False when there are none.
    bool makeBlanks(int percent);
    int blankCount() const { return int(m_blanks.size()); }
    int checkCorrect() const;
    /// The first that holds nothing, and the first that does not hold its word; -1 = none.
    int emptyBlank() const
    {
        return first([](const Blank &blank) { return blank.pick.isEmpty(); });
    }
    int wrongBlank() const
    {
        return first([](const Blank &blank) { return !blank.isCorrect(); });
    }
    bool isOpen() const { return wrongBlank() >= 0; }

    /// Offers words for a blank; for -1 the offer ends.
    void open(int blank);
    /// What the open blank stands for.
    QString answer() const { return m_openBlank < 0 ? QString() : m_blanks.at(m_openBlank).answer; }
    /// Puts a choice into the open blank; whether it is right.
    bool choose(int choice);
    /// What is right becomes part of the sentence, and what is wrong is empty again.
    void correctUpdate();
    void showWarningText(int seconds);

    const std::shared_ptr<KXText> text;
    int wrongCount = 0; ///< wrong choices since the sentence was last recorded

Q_SIGNALS:
    void changed();

private:
    struct Blank {
        int word;
        QString answer;
        QString pick;
        bool isCorrect() const { return pick == answer; }
    };
    template <typename Condition> int first(Condition condition) const
    {
        const auto found = std::ranges::find_if(m_blanks, condition);
        return found == m_blanks.end() ? -1 : int(found - m_blanks.begin());
    }
    void showBlanks();

    const QStringList m_allWords;
    WrappedWords m_words;
    QList<Blank> m_blanks;
    int m_openBlank = -1;
    QStringList m_choices;
    QString m_warning;
};

} // namespace scriptdictation
