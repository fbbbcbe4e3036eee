#pragma once

#include <QQuickItem>

class QInputMethodEvent;

namespace essay
{

/// Stands before a text area and keeps from it what the learner has not written himself in English: letters of other
/// scripts, and whatever is pasted. Nothing is copied out of it, either.
class EssayInput : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *textArea MEMBER m_textArea WRITE setTextArea REQUIRED FINAL)

public:
    using QObject::QObject;

    void setTextArea(QQuickItem *textArea);
    /// Of the text that is there and of what follows it, in percent.
    Q_INVOKABLE void setLineHeight(int percent);

Q_SIGNALS:
    void typed();
    void refused();

protected:
    bool eventFilter(QObject *, QEvent *event) override;

private:
    bool isRefused(const QEvent &event) const;
    bool isPasted(const QInputMethodEvent &event) const;
    QString composed() const;

    QQuickItem *m_textArea = nullptr;
    bool m_isRefusing = false;
};

} // namespace essay
