#pragma once

#include "content/KXScript.h"
#include "whiteboard/Board.h"

namespace listeningquiz
{

/// The English lines of the script, for who wants to read what he has heard.
class QuizDirection : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    Q_PROPERTY(QStringList lines MEMBER m_lines NOTIFY changed FINAL)
    Q_PROPERTY(bool isVisible MEMBER m_isVisible NOTIFY changed FINAL)
    Q_PROPERTY(Board *board READ board CONSTANT FINAL)

public:
    const QStringList &lines() const { return m_lines; }
    bool isVisible() const { return m_isVisible; }
    Board *board() { return &m_board; }

    void getDirection(const KXScript &script)
    {
        m_lines.clear();
        for (const auto &line : script.kxTextList) {
            if (line->isCanPlay)
                m_lines.append(line->textEN());
        }
    }
    void setVisible(bool isVisible)
    {
        m_isVisible = isVisible;
        Q_EMIT changed();
    }

Q_SIGNALS:
    void changed();

private:
    QStringList m_lines;
    bool m_isVisible = false;
    Board m_board; ///< what is written here stays here
};

} // namespace listeningquiz
