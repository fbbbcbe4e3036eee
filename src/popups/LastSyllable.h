#pragma once

#include <QObject>

/// The syllable that a Korean learner is still composing when he presses something. It belongs to the text in which it
/// stands, once, whatever the input method makes of it.
class LastSyllable : public QObject
{
public:
    /// To be called before a press is delivered.
    void finish();

protected:
    bool eventFilter(QObject *, QEvent *event) override;

private:
    QString m_syllable; ///< that may come once more
    qint64 m_end = 0;
};
