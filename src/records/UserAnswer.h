#pragma once

#include "records/KeptField.h"

/// One answer of the learner to one question: its points and marks, and what an activity adds. The base points count
/// when it is the question's first answer, the retry points when the question had been answered before.
class UserAnswer
{
public:
    explicit UserAnswer(bool detailSave = false, qint32 baseKXpoint = 0, qint32 retryKXpoint = 0,
        QString recordURL = {}, QString userId = {}, QString correct = {}, QString answer = {}, qint32 score = 0,
        QString koreanUse = {});
    virtual ~UserAnswer() = default;

    qint32 kxpoint() const;
    qint32 kxLearingPoint() const { return m_baseKXpoint; }
    qint32 retryKXpoint() const { return m_retryKXpoint; }
    void addRetryPoint(const UserAnswer &other);
    /// Whether the answer counts with its base points or with its retry points; the others are cleared.
    void applyBasePoint(bool base = true);

    qint32 score() const { return std::max(m_score, 0); }
    /// A negative score is none.
    void setScore(qint32 score) { m_score = score; }

    /// Writing caps the points, in the answer too.
    virtual void writeToXMLNode(XmlElement &element);
    virtual void readFromXMLNode(const XmlElement &element);

    QString userId; ///< the key under which the question keeps the answer
    QString correct; ///< "T" or "F", on grammar pages "O" or "X"
    QString answer;
    QString recordURL;
    QString koreanUse; ///< "T" when the Korean text was shown
    bool detailSave; ///< kept in the document; otherwise the answer only counts for points and progress

protected:
    void addPoints(qint32 base, qint32 retry);

private:
    /// What an activity adds.
    virtual KeptFields ownFields() { return {}; }
    KeptFields commonFields();

    qint32 m_baseKXpoint;
    qint32 m_retryKXpoint;
    qint32 m_score;
};
