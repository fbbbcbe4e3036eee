#pragma once

#include <QFont>
#include <QObject>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

/// How words stand side by side, and where they wrap.
struct WordFlow {
    double width = 400; ///< a word that would pass it begins the next line
    double start = 0; ///< of the first line
    double lineStart = 0; ///< of all others, and of every underline
    double gap = 5; ///< between words
    double lineGap = 0;
};

/// A sentence whose words stand one by one: each can be tapped, and a line is drawn below them as far as they were
/// read.
class WrappedWords : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("pages have them")
    /// Each a SentenceWord.
    Q_PROPERTY(QVariantList words READ words NOTIFY laidOut FINAL)
    /// Where the whole underlines go, each a QRectF.
    Q_PROPERTY(QVariantList lines READ lines NOTIFY laidOut FINAL)
    Q_PROPERTY(QFont font READ font NOTIFY laidOut FINAL)
    Q_PROPERTY(double height READ height NOTIFY laidOut FINAL)
    Q_PROPERTY(double lineHeight READ lineHeight NOTIFY laidOut FINAL)
    Q_PROPERTY(double underlined READ underlined NOTIFY underlinedChanged FINAL)
    /// How fast the line runs that far, in pixels a second; 0 when it is there at once.
    Q_PROPERTY(double lineSpeed READ lineSpeed NOTIFY underlinedChanged FINAL)

public:
    /// Between two steps of a line that runs.
    static constexpr int StepMs = 50;

    WrappedWords(const QString &text, const QFont &font, const WordFlow &flow, QObject *parent = nullptr);

    const QVariantList &words() const { return m_words; }
    const QVariantList &lines() const { return m_lines; }
    const QFont &font() const { return m_font; }
    /// Takes the underline away, too.
    void setFont(const QFont &font);
    double height() const;
    double lineHeight() const { return m_lineHeight; }

    /// Of all underlines together.
    double length() const;
    /// How much of that is drawn, one line after the other.
    double underlined() const { return m_underlined; }
    void setUnderlined(double length) { setUnderlined(length, 0); }
    bool isUnderlined() const { return m_underlined >= length(); }
    double lineSpeed() const { return m_step * 1000 / StepMs; }
    /// Draws on by a step, but not beyond the line at hand.
    void underline(double step);

Q_SIGNALS:
    void laidOut();
    void underlinedChanged();

private:
    void layOut();
    void setUnderlined(double length, double step);

    const QString m_text;
    const WordFlow m_flow;
    QFont m_font;
    QVariantList m_words;
    QVariantList m_lines;
    double m_lineHeight = 0;
    double m_underlined = 0;
    double m_step = 0;
};
