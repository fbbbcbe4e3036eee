#pragma once

#include "records/KeptField.h"

/// What a new answer says. A page names what it has.
struct AnswerFields {
    qint32 points = 0; ///< as the question's first answer
    qint32 retryPoints = 0; ///< when the question had been answered before
    QString userId;
    QString correct;
    QString answer;
    QString recordURL;
    qint32 score = 0;
    QString koreanUse;
    bool detailSave = true;
};

/// One answer of the learner to one question: its points and marks, and what an activity adds. The base points count
/// when it is the question's first answer, the retry points when the question had been answered before.
class UserAnswer
{
public:
    explicit UserAnswer(const AnswerFields &fields = {});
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
