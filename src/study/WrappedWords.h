#pragma once

#include "study/Turn.h"

#include <QColor>
#include <QFont>
#include <QObject>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

#include <functional>

/// How words stand side by side, and where they wrap.
struct WordFlow {
    double width = 400; ///< a word that would pass it begins the next line
    double start = 0; ///< of the first line
    double lineStart = 0; ///< of all others, and of every underline
    double gap = 5; ///< between words
    double lineGap = 0;
    /// Of a box that stands in a word's place, by the width of the word.
    std::function<double(double)> boxWidth = [](double word) { return word; };
};

/// A sentence whose words stand one by one: each can be tapped and have a colour of its own or a box in its place, and
/// a line is drawn below them as far as they were read.
class WrappedWords : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("pages have them")
    /// Each a SentenceWord. One with a box in its place has no text.
    Q_PROPERTY(QVariantList words READ words NOTIFY laidOut FINAL)
    /// Each a QRectF, in the order of the sentence.
    Q_PROPERTY(QVariantList boxes READ boxes NOTIFY laidOut FINAL)
    /// Of the words in their order. The others have the colour of the view.
    Q_PROPERTY(QVariantList colors MEMBER m_colors NOTIFY colorsChanged FINAL)
    /// Where the whole underlines go, each a QRectF.
    Q_PROPERTY(QVariantList lines READ lines NOTIFY laidOut FINAL)
    Q_PROPERTY(QFont font READ font NOTIFY laidOut FINAL)
    /// As far as the widest line goes.
    Q_PROPERTY(double width READ width NOTIFY laidOut FINAL)
    Q_PROPERTY(double height READ height NOTIFY laidOut FINAL)
    Q_PROPERTY(double lineHeight READ lineHeight NOTIFY laidOut FINAL)
    Q_PROPERTY(double underlined READ underlined NOTIFY underlinedChanged FINAL)
    /// How fast the line runs that far, in pixels a second; 0 when it is there at once.
    Q_PROPERTY(double lineSpeed READ lineSpeed NOTIFY underlinedChanged FINAL)

public:
    WrappedWords(const QString &text, const QFont &font, const WordFlow &flow, QObject *parent = nullptr);

    const QVariantList &words() const { return m_words; }
    const QVariantList &boxes() const { return m_boxes; }
    const QVariantList &lines() const { return m_lines; }
    const QFont &font() const { return m_font; }
    /// Both take the underline away, too.
    void setFont(const QFont &font);
    void setText(const QString &text);
    /// Puts boxes in place of the words at these positions, and words in place of all others.
    void setBoxes(const QList<int> &words);
    void setColors(const QList<QColor> &colors);
    double width() const;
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
    /// Lets the line run on to its end, twenty steps a second, and then calls. The turn is for this alone; another
    /// sweep takes its place.
    void sweep(Turn &turn, double step, Clock::Call then);

Q_SIGNALS:
    void laidOut();
    void colorsChanged();
    void underlinedChanged();

private:
    static constexpr int StepMs = 50;

    void layOut();
    void setUnderlined(double length, double step);

    QString m_text;
    const WordFlow m_flow;
    QFont m_font;
    QVariantList m_words;
    QList<int> m_boxedWords;
    QVariantList m_boxes;
    QVariantList m_colors;
    QVariantList m_lines;
    double m_lineHeight = 0;
    double m_underlined = 0;
    double m_step = 0;
};
