#include "pages/quiz/QuizStep.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

namespace quiz
{

void QuizStep::finish()
{
    if (!std::exchange(m_isOver, true))
        Q_EMIT over();
}

} // namespace quiz
