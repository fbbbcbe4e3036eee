#pragma once

#include "study/ShownSentence.h"

namespace focuslistening
{

/// A sentence of a script in its row.
class ListenedSentence : public ShownSentence
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(bool showsKorean MEMBER m_showsKorean NOTIFY koreanShown FINAL)

public:
    using ShownSentence::ShownSentence;

    void showKorean(bool isShown)
    {
        m_showsKorean = isShown;
        Q_EMIT koreanShown();
    }
    /// Only their length is seen then.
    void blankKeyWords(bool areBlank)
    {
        const QStringList plain = english().split(' ');
        const QStringList masked = line.text->textENSpecificBlank().split(' ');
        QList<int> keyWords;
        for (int i = 0; areBlank && i < plain.size(); ++i) {
            if (masked.value(i) != plain.at(i))
                keyWords.append(i);
        }
        words()->setBoxes(keyWords);
    }

Q_SIGNALS:
    void koreanShown();

private:
    bool m_showsKorean = false;
};

} // namespace focuslistening
