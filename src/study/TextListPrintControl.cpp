#include "study/TextListPrintControl.h"

#include "controls/Look.h"

#include <QTextBlock>
#include <QTextCursor>
#include <QTextDocument>

TextListPrintControl::TextListPrintControl(const KXTextList &lines, QObject *parent)
    : QObject(parent)
{
    for (const auto &line : lines) {
        m_english.append(line->textEN());
        m_korean.append(line->textKR());
    }
}

void TextListPrintControl::tick(bool &language, bool other)
{
    language = !language || !other;
    Q_EMIT changed();
}

void TextListPrintControl::mix()
{
    m_isEnglish = false;
    m_isKorean = false;
    Q_EMIT changed();
}

void TextListPrintControl::print()
{
    m_job.start(printout());
}

std::unique_ptr<QTextDocument> TextListPrintControl::printout() const
{
    auto text = std::make_unique<QTextDocument>();
    text->setDefaultFont(Look::font(20));
    QTextBlockFormat block;
    block.setTopMargin(10);
    block.setBottomMargin(isMixed() ? 20 : 10);
    QTextCharFormat ink;
    ink.setForeground(QColor(0x4C4C4C));
    QTextCursor cursor(text.get());
    for (int i = 0; i < m_english.size(); ++i) {
        if (i > 0)
            cursor.insertBlock();
        cursor.setBlockFormat(block);
        cursor.insertText(isMixed() ? m_english.at(i) + QChar::LineSeparator + m_korean.at(i)
                : m_isEnglish       ? m_english.at(i)
                                    : m_korean.at(i),
            ink);
    }
    return text;
}
