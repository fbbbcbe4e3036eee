#pragma once

#include "study/StudyLines.h"
#include "study/WrappedWords.h"

namespace focuslistening
{

/// A sentence of a script in its row.
class ListenedSentence : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(WrappedWords *words READ words CONSTANT FINAL)
    Q_PROPERTY(QString korean READ korean CONSTANT FINAL)
    Q_PROPERTY(bool showsKorean MEMBER m_showsKorean NOTIFY koreanShown FINAL)

public:
    ListenedSentence(const StudyLine &line, const QFont &font, const WordFlow &flow, QObject *page)
        : QObject(page)
        , line(line)
        , m_words(line.text->textEN(), font, flow)
    {
    }

    WrappedWords *words() { return &m_words; }
    QString korean() const { return line.text->textKR(); }
    void showKorean(bool isShown)
    {
        m_showsKorean = isShown;
        Q_EMIT koreanShown();
    }
    /// Only their length is seen then.
    void blankKeyWords(bool areBlank)
    {
        const QStringList words = line.text->textEN().split(' ');
        const QStringList masked = line.text->textENSpecificBlank().split(' ');
        QList<int> keyWords;
        for (int i = 0; areBlank && i < words.size(); ++i) {
            if (masked.value(i) != words.at(i))
                keyWords.append(i);
        }
        m_words.setBoxes(keyWords);
    }

    const StudyLine line;

Q_SIGNALS:
    void koreanShown();

private:
    WrappedWords m_words;
    bool m_showsKorean = false;
};

} // namespace focuslistening
