#pragma once

#include "content/KXStudyUnit.h"
#include "media/DefaultEffectEnum.h"
#include "pages/grammarquiz/GrammarQuizSettings.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace grammarquiz
{

/// What the learner sees at the end: the marks of all questions, those of the first try and, when all has been solved
/// again, those of the last.
class GrammarQuizResultPage : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its page")
    Q_PROPERTY(QStringList firstMarks MEMBER m_firstMarks CONSTANT FINAL)
    /// Empty as long as it is not to be seen.
    Q_PROPERTY(QStringList finalMarks MEMBER m_finalMarks CONSTANT FINAL)
    Q_PROPERTY(QString firstTitle READ firstTitle CONSTANT FINAL)
    Q_PROPERTY(int firstRate READ firstRate CONSTANT FINAL)
    Q_PROPERTY(int finalRate READ finalRate CONSTANT FINAL)
    Q_PROPERTY(QString praise READ praise CONSTANT FINAL)
    /// How tall the building has become, from 0 to 4.
    Q_PROPERTY(int tallness READ tallness CONSTANT FINAL)
    /// The name of the film, without its ending.
    Q_PROPERTY(QString movie READ movie CONSTANT FINAL)

public:
    GrammarQuizResultPage(const KXStudyUnit &unit, const GrammarQuizSettings &settings);

    const QStringList &finalMarks() const { return m_finalMarks; }
    QString firstTitle() const { return m_isHomework ? QStringLiteral("처음") : QStringLiteral("결과"); }
    int firstRate() const { return resultPercent(m_firstMarks); }
    int finalRate() const { return resultPercent(m_finalMarks); }
    QString praise() const;
    int tallness() const { return std::min(int(m_firstMarks.size()) / 10, 4); }
    QString movie() const;
    DefaultEffectEnum sound() const;

    static int resultPercent(const QStringList &marks);

private:
    const bool m_isHomework;
    const bool m_isClear;
    const QStringList m_firstMarks;
    const QStringList m_finalMarks;
};

} // namespace grammarquiz
