#pragma once

#include <QFont>
#include <QObject>
#include <QPointF>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

/// A word of a sentence and where it stands.
struct SentenceWord {
    Q_GADGET
    QML_ANONYMOUS
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QPointF place MEMBER place)

public:
    QString text;
    QPointF place;
};

/// Wraps a text word by word at its width and knows the height that it takes. Every change lays it out anew.
class SentenceLabelLogic : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text READ text WRITE setText NOTIFY laidOut)
    Q_PROPERTY(QFont font READ font WRITE setFont NOTIFY laidOut)
    Q_PROPERTY(double width READ width WRITE setWidth NOTIFY laidOut)
    Q_PROPERTY(double lineSpacing READ lineSpacing WRITE setLineSpacing NOTIFY laidOut)
    Q_PROPERTY(double height READ height NOTIFY laidOut)
    Q_PROPERTY(QVariantList words READ words NOTIFY laidOut)

public:
    using QObject::QObject;

    const QString &text() const { return m_text; }
    void setText(const QString &text) { change(m_text, text); }
    const QFont &font() const { return m_font; }
    void setFont(const QFont &font) { change(m_font, font); }
    double width() const { return m_width; }
    void setWidth(double width) { change(m_width, width); }
    double lineSpacing() const { return m_lineSpacing; }
    void setLineSpacing(double spacing) { change(m_lineSpacing, spacing); }

    double height() const;
    const QVariantList &words() const { return m_words; }

Q_SIGNALS:
    void laidOut();

private:
    template <typename T> void change(T &held, const T &value)
    {
        if (held == value)
            return;
        held = value;
        layOut();
        Q_EMIT laidOut();
    }
    void layOut();

    QString m_text;
    QFont m_font;
    double m_width = 400;
    double m_lineSpacing = 2;
    double m_rowHeight = 30;
    int m_rowCount = 1;
    QVariantList m_words;
};
