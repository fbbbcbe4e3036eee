#include "pages/grammarquiz/GrammarQuizResultPage.h"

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

QString GrammarQuizResultPage::movie() const
{
    const int band = std::min(int(m_firstMarks.size()) / 10 + 1, 5) * 10;
    return QStringLiteral("result_%1%2_v3").arg(band).arg(m_isClear ? "" : m_isHomework ? "r" : "rr");
}

DefaultEffectEnum GrammarQuizResultPage::sound() const
{
    return m_isClear || !m_isHomework ? DefaultEffectEnum::GRAMMAR_RESUlT_ALL_CORRECT
                                      : DefaultEffectEnum::GRAMMAR_RESULT_WRONG;
}

} // namespace grammarquiz
