#include "pages/grammarquiz/GrammarQuizResultPage.h"

#include "controls/Look.h"

#include <cmath>

namespace grammarquiz
{

GrammarQuizResultPage::GrammarQuizResultPage(const KXStudyUnit &unit, const GrammarQuizSettings &settings)
    : m_isHomework(settings.isHomework)
    , m_isClear(unit.isClear())
    , m_firstMarks(unit.arrGrammarQuizResult)
    , m_finalMarks(settings.isResolve && m_isClear ? unit.arrGrammarFinalResult : QStringList())
{
}

/// Half a percent counts as one.
int GrammarQuizResultPage::resultPercent(const QStringList &marks)
{
    return marks.isEmpty() ? 0 : int(std::lround(double(marks.count("O")) * 100 / double(marks.size())));
}

QString GrammarQuizResultPage::praise() const
{
    if (m_isClear)
        return Look::text("모두 맞혔어요!", "All correct!");
    return m_isHomework ? Look::text("몇 층만 고치면 돼요!", "Only a few to mend!")
                        : Look::text("끝까지 다 풀었어요!", "You did them all!");
}

QString GrammarQuizResultPage::movie() const
{
    return QStringLiteral("result_%1%2_v3").arg(10 * (tallness() + 1)).arg(m_isClear ? "" : m_isHomework ? "r" : "rr");
}

DefaultEffectEnum GrammarQuizResultPage::sound() const
{
    return m_isClear || !m_isHomework ? DefaultEffectEnum::GRAMMAR_RESUlT_ALL_CORRECT
                                      : DefaultEffectEnum::GRAMMAR_RESULT_WRONG;
}

} // namespace grammarquiz
