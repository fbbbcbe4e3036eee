#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace bingo
{

/// A card on the board. One without a text is a joker, which counts as found from the beginning.
class VocaBingoButton : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("lies on the board")
    Q_PROPERTY(QString label READ label NOTIFY changed FINAL)
    /// The names of its pictures; without a found mark the latter is empty.
    Q_PROPERTY(QString btnWordBg READ btnWordBg NOTIFY changed FINAL)
    Q_PROPERTY(QString correctImg READ correctImg NOTIFY changed FINAL)
    Q_PROPERTY(bool isMarked READ isMarked NOTIFY changed FINAL)

public:
    using QObject::QObject;

    /// Makes another card of it.
    void setLabel(const QString &label);
    const QString &label() const { return m_label; }
    bool isJoker() const { return m_label.isEmpty(); }
    /// Counts for lines.
    bool isMarked() const { return isJoker() || m_foundIn > 0; }

    void btnStartImage() { setTimeOver(false); }
    /// After a wrong pick, or when the time for this card has run out.
    void btnTimeOverImage() { setTimeOver(true); }
    /// Found in this play of the round, 1 to 3.
    void correctCheck(int play);
    /// It has to be found again.
    void unmark();

    QString btnWordBg() const;
    QString correctImg() const;

Q_SIGNALS:
    void changed();

private:
    void setTimeOver(bool isTimeOver);

    QString m_label;
    bool m_isTimeOver = false;
    int m_foundIn = 0;
};

} // namespace bingo
