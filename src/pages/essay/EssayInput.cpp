#include "pages/essay/EssayInput.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QKeyEvent>
#include <QQuickTextDocument>
#include <QScopedValueRollback>
#include <QTextBlockFormat>
#include <QTextCursor>
#include <QTextDocument>

#include <algorithm>

namespace essay
{

namespace
{

bool hasForeignLetters(const QString &text)
{
    return std::ranges::any_of(text.toUcs4(), [](char32_t letter) {
        const QChar::Script script = QChar::script(letter);
        return QChar::isLetter(letter) && script != QChar::Script_Latin && script != QChar::Script_Common;
    });
}

} // namespace

void EssayInput::setTextArea(QQuickItem *textArea)
{
    m_textArea = textArea;
    textArea->installEventFilter(this);
}

void EssayInput::setLineHeight(int percent)
{
    QTextDocument &document = *m_textArea->property("textDocument").value<QQuickTextDocument *>()->textDocument();
    QTextBlockFormat format;
    format.setLineHeight(percent, QTextBlockFormat::ProportionalHeight);
    QTextCursor cursor(&document);
    cursor.select(QTextCursor::Document);
    cursor.mergeBlockFormat(format);
    document.clearUndoRedoStacks();
}

bool EssayInput::eventFilter(QObject *, QEvent *event)
{
    if (event->type() == QEvent::MouseButtonPress || event->type() == QEvent::MouseButtonRelease)
        return static_cast<QSinglePointEvent *>(event)->button() == Qt::MiddleButton; // would paste on some desktops
    if (event->type() != QEvent::KeyPress && event->type() != QEvent::InputMethod)
        return false;
    if (!isRefused(*event)) {
        Q_EMIT typed();
        return false;
    }
    // to lose the focus makes an input method commit what it holds, and that comes here again
    if (!m_isRefusing) {
        const QScopedValueRollback isRefusing(m_isRefusing, true);
        QGuiApplication::inputMethod()->reset();
        Q_EMIT refused();
    }
    return true;
}

bool EssayInput::isRefused(const QEvent &event)
{
    if (event.type() == QEvent::KeyPress) {
        const auto &key = static_cast<const QKeyEvent &>(event);
        return key.matches(QKeySequence::Copy) || key.matches(QKeySequence::Paste) || hasForeignLetters(key.text());
    }
    const auto &input = static_cast<const QInputMethodEvent &>(event);
    return isPasted(input) || hasForeignLetters(input.preeditString() + input.commitString());
}

/// Keyboards on the screen compose and commit letters and words, and what they have shown before. Several words at once
/// that are new come from their clipboard.
bool EssayInput::isPasted(const QInputMethodEvent &event)
{
    const QString composed = std::exchange(m_composed, event.preeditString().simplified());
    const QString committed = event.commitString().simplified();
    const bool isNew = composed.isEmpty() && event.replacementLength() == 0;
    if ((isNew && m_composed.contains(' ')) || (committed.contains(' ') && committed != composed)) {
        m_composed.clear();
        return true;
    }
    return false;
}

} // namespace essay
