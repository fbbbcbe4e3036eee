/*
 * Keeps the points of an answer and moves its fields to and from XML attributes. Writing and
 * reading use the same field lists, so a name cannot differ between them; a derived class adds its
 * own fields after the common ones.
 */
#include "records/UserAnswer.h"

#include "foundation/Numbers.h"

namespace
{

constexpr qint32 MostBasePoints = 100;
constexpr qint32 MostRetryPoints = 10;

} // namespace

UserAnswer::UserAnswer(const AnswerFields &fields)
    : userId(fields.userId)
    , correct(fields.correct)
    , answer(fields.answer)
    , recordURL(fields.recordURL)
    , koreanUse(fields.koreanUse)
    , detailSave(fields.detailSave)
    , m_baseKXpoint(fields.points)
    , m_retryKXpoint(fields.retryPoints)
    , m_score(fields.score)
{
}

qint32 UserAnswer::kxpoint() const
{
    // The sum is formed in double, as two qint32 values could overflow.
    return withoutFraction(double(m_baseKXpoint) + m_retryKXpoint);
}

void UserAnswer::addPoints(qint32 base, qint32 retry)
{
    m_baseKXpoint = withoutFraction(double(m_baseKXpoint) + base);
    m_retryKXpoint = withoutFraction(double(m_retryKXpoint) + retry);
}

void UserAnswer::addRetryPoint(const UserAnswer &other)
{
    addPoints(0, other.m_retryKXpoint);
}

// Clears the other kind: true keeps the base points and drops the retry points.
void UserAnswer::applyBasePoint(bool base)
{
    (base ? m_retryKXpoint : m_baseKXpoint) = 0;
}

KeptFields UserAnswer::commonFields()
{
    return {{"user_id", userId}, {"correct", correct}, {"answer", answer}, {"recordURL", recordURL},
        {"kx", m_baseKXpoint}, {"r_kx", m_retryKXpoint}, {"koreanUse", koreanUse}};
}

void UserAnswer::writeToXMLNode(XmlElement &element)
{
    if (!detailSave)
        return;
    // The limits apply only on writing, but change the answer itself: 120 base points are 100 from
    // then on.
    m_baseKXpoint = std::min(m_baseKXpoint, MostBasePoints);
    m_retryKXpoint = std::min(m_retryKXpoint, MostRetryPoints);
    for (const KeptField &field : commonFields())
        field.write(element);
    // A negative score means none and is not written; reading gives -1 back.
    if (m_score >= 0)
        element.setAttribute("score", QString::number(m_score));
    for (const KeptField &field : ownFields())
        field.write(element);
}

void UserAnswer::readFromXMLNode(const XmlElement &element)
{
    for (const KeptField &field : commonFields())
        field.read(element);
    m_score = wholeInteger(element.attribute("score", "-1"));
    if (!element.hasAttribute("koreanUse"))
        koreanUse = "X";
    for (const KeptField &field : ownFields())
        field.read(element);
}
