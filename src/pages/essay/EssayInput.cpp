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

/// By how many characters a correction may be longer than what was written: "going to" for "gonna".
constexpr int Correction = 3;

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
    // what an input method holds it may commit as it is reset, as it loses the focus, or never
    if (m_isRefusing)
        return true;
    if (!isRefused(*event)) {
        Q_EMIT typed();
        return false;
    }
    const QScopedValueRollback isRefusing(m_isRefusing, true);
    QInputMethodEvent written;
    written.setCommitString(composed());
    QGuiApplication::inputMethod()->reset();
    static_cast<QObject *>(m_textArea)->event(&written); // past this filter
    Q_EMIT refused();
    return true;
}

/// What the learner sees of a word that the input method hasn't committed yet.
QString EssayInput::composed() const
{
    return m_textArea->property("preeditText").toString();
}

bool EssayInput::isRefused(const QEvent &event) const
{
    if (event.type() == QEvent::KeyPress) {
        const auto &key = static_cast<const QKeyEvent &>(event);
        return key.matches(QKeySequence::Copy) || key.matches(QKeySequence::Paste) || hasForeignLetters(key.text());
    }
    const auto &input = static_cast<const QInputMethodEvent &>(event);
    return isPasted(input) || hasForeignLetters(input.preeditString() + input.commitString());
}

/// Keyboards on the screen compose and commit letters and words, and correct what was written. Several words at once
/// that are new come from their clipboard.
bool EssayInput::isPasted(const QInputMethodEvent &event) const
{
    const auto written = composed().size() + event.replacementLength();
    const QString committed = event.commitString().simplified();
    return (written == 0 && event.preeditString().simplified().contains(' '))
        || (committed.contains(' ') && committed.size() > written + Correction);
}

} // namespace essay
