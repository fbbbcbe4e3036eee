#pragma once

#include <QColor>
#include <QFont>
#include <QPointF>
#include <QQuickItem>

#include <memory>

class TypingInput;

/// Judges what is typed against a known answer, letter by letter. It types over its text, which always has the answer's
/// length: in shadow typing over all of it, else only into the blanks. Punctuation and spaces fill themselves in. Enter
/// asks for the verdict. Works without a window; a view lends it a text area to write in.
class TypingTextAreaLogic : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString originalText READ originalText WRITE setOriginalText NOTIFY originalTextChanged)
    Q_PROPERTY(QString specificText MEMBER m_specificText WRITE setSpecificText)
    Q_PROPERTY(double blankRate READ blankRate WRITE setBlankRate)
    Q_PROPERTY(QString blankUnit MEMBER blankUnit)
    Q_PROPERTY(bool isShawdowTyping READ isShawdowTyping WRITE setIsShawdowTyping)
    Q_PROPERTY(bool isAutoSkipSpace MEMBER isAutoSkipSpace)
    Q_PROPERTY(bool isSoundEffect MEMBER isSoundEffect)
    Q_PROPERTY(QColor correctColor MEMBER m_correctColor NOTIFY colorsChanged)
    Q_PROPERTY(QColor incorrectColor MEMBER m_incorrectColor NOTIFY colorsChanged)
    Q_PROPERTY(QColor blankColor MEMBER m_blankColor NOTIFY colorsChanged)
    Q_PROPERTY(QString text READ text NOTIFY textChanged)
    Q_PROPERTY(QQuickItem *textArea READ textArea WRITE setTextArea)

public:
    explicit TypingTextAreaLogic(QQuickItem *parent = nullptr);
    ~TypingTextAreaLogic() override;

    const QString &originalText() const { return m_answer; }
    /// Starts anew with new blanks, also for the same answer.
    void setOriginalText(const QString &answer);
    /// The answer with the blanks that it is to have; ignored unless it is as long.
    void setSpecificText(const QString &pattern);
    double blankRate() const { return m_blankRate; }
    void setBlankRate(double percent);
    bool isShawdowTyping() const { return m_isShadowTyping; }
    /// Discards what was typed and keeps the blanks.
    void setIsShawdowTyping(bool isShadowTyping);

    QString text() const;
    int cursor() const { return m_cursor; }
    QColor colorAt(int index) const;
    /// Whether the letter is to be found by the learner, also after he has.
    bool isBlank(int index) const;
    /// Where a learner goes on who has put his cursor there: in shadow typing before the first letter that is still
    /// grey.
    int placeFor(int cursor) const;
    /// The largest size, not above that of the font and not below 13, at which the answer stays on one line, whatever
    /// of it is blanked.
    Q_INVOKABLE static int sizeOnOneLine(const QString &answer, const QFont &font, double width);
    /// Where the text ends, at 10 pixels a character.
    Q_INVOKABLE QPointF getTextLastCharPoint() const;

    /// The learner puts `typed` in the place of `length` characters from `from` on.
    void edit(int from, int length, const QString &typed);
    /// A key has come up; Enter asks for the verdict.
    virtual void releaseKey(bool isEnter, bool withControl);

    QQuickItem *textArea() const;
    void setTextArea(QQuickItem *textArea);

    QString blankUnit = "C"; ///< "C" blanks characters, anything else words; used by the next answer
    bool isAutoSkipSpace = true;
    bool isSoundEffect = true; ///< for the owner; the area itself is silent

Q_SIGNALS:
    void finish();
    void wrong();
    void originalTextChanged();
    void textChanged();
    void colorsChanged();

protected:
    enum class Mark { Untyped, Given, FilledBlank, Wrong };
    struct Letter {
        QChar shown;
        Mark mark;
    };

    /// Whether an answer without any share of blanks still gets one.
    virtual bool alwaysBlanksFirst() const { return true; }
    /// A letter was typed where another belongs, or behind the last one.
    virtual void takeWrong(int index, QChar typed);
    /// Writes a letter, also behind the last one, and goes on to the next.
    void put(int index, const Letter &letter);
    /// Takes back a letter that was put behind the last one, and with it all that are wrong.
    void dropSurplus();

    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    void startOver();
    /// Keeps of the edited text what is right and takes the rest back.
    void rebuild(QList<Letter> edited, int cursor);
    Letter untyped(int index) const;
    Letter kept(int index, Mark mark) const;
    void typeAt(int index, QChar typed, bool isReplacement);
    void fillFrom(int index, bool withSpaces);
    void moveOn(int step);
    void eraseAt(int index);
    void checkCompleteInput();
    void show();
    void takeFocus();

    QString m_answer;
    QString m_specificText;
    QString m_display; ///< the answer with its blanks, before any typing
    QList<Letter> m_letters;
    int m_cursor = 0;
    double m_blankRate = 0;
    bool m_isShadowTyping = true;
    QColor m_correctColor = "#000000";
    QColor m_incorrectColor = "#FF0000";
    QColor m_blankColor = "#FFE400";
    std::unique_ptr<TypingInput> m_input;
};
