#pragma once

#include "records/StepQuestion.h"

/// What the learner did in one study step: the questions with their answers, and from them points, progress and time.
/// It writes itself into a "StudyStep" element of the learning-history document and reads itself back from it.
class LearningStepHistory
{
public:
    LearningStepHistory(const StepRecords &records, std::optional<StudyMenuCodeEnum> menuCode)
        : stepCode(records.stepCode())
        , menuCode(menuCode)
        , m_records(records)
    {
    }
    virtual ~LearningStepHistory() = default;

    const StudyStepCodeEnum stepCode;
    const std::optional<StudyMenuCodeEnum> menuCode; ///< none when the contents names a menu that is not known

    /// All points; they have no cap.
    qint32 kxPoint() const;
    /// The points of first answers, at most the maximum.
    qint32 kxLearningPoint() const;
    /// In percent, with fractions; it may pass 100.
    virtual double progressRate() const;

    /// A new question and a new answer, both of the classes that the step is recorded in. A page that sets what only
    /// one class has asks for that; another than the step's is its mistake.
    template <class Question = StepQuestion> std::shared_ptr<Question> createStepQuestion(const QString &id = {}) const
    {
        return as<Question>(m_records.createStepQuestion(id), m_records, id);
    }
    template <class Answer = UserAnswer> std::shared_ptr<Answer> createUserAnswer(const AnswerFields &fields = {}) const
    {
        const std::shared_ptr<UserAnswer> answer = newUserAnswer();
        *answer = UserAnswer(fields);
        return as<Answer>(answer);
    }

    /// In the order in which they came.
    const LinkedHashMap<QString, std::shared_ptr<StepQuestion>> &stepQuestions() const { return m_stepQuestions; }
    std::shared_ptr<StepQuestion> getStepQuestion(const QString &id) const { return m_stepQuestions.get(id); }
    /// False, and nothing changed, when there is a question with this ID.
    bool addStepQuestion(std::shared_ptr<StepQuestion> question);
    /// Puts the question in the place of the one with its ID.
    void modifyStepQuestion(std::shared_ptr<StepQuestion> question);
    void delStepQuestionById(const QString &id) { m_stepQuestions.remove(id); }
    void clearStepQuestion() { m_stepQuestions.clear(); }

    /// Records an answer; false when the step is complete and the question new.
    bool addUserAnswer(const QString &id, std::shared_ptr<UserAnswer> answer);
    /// Puts the answer in place of the one under its key.
    void modifyUserAnswer(const QString &id, std::shared_ptr<UserAnswer> answer);
    void delUserAnswerByUserId(const QString &id, const QString &userId);

    bool isDoneQuest(const QString &id) const;
    /// The question last worked on.
    const QString &lastQuestId() const { return m_lastQuestId; }
    void updateLastQuestId(const QString &id) { m_lastQuestId = id; }
    /// The IDs of the questions that came from the document.
    const QStringList &acQid() const { return m_acQid; }

    /// What the page asks, and the most that all of it earns. Where lists change, `countQuestions` says how much it is.
    void setQuestions(int count, int maxPoints);
    /// How many questions these are, with those that were answered on another day or device and are not among them: no
    /// more records are kept than the step has questions. Without any, the step asks nothing.
    int countQuestions(const QStringList &ids);
    /// Whether the contents has nothing for the step, also if it once had.
    bool asksNothing() const { return selectedQuestCount == 0 || m_isAllGone; }

    /// A study period. Its time counts once the progress has moved, and always in a step that was complete before.
    void start();
    void end();
    /// Seconds of study; while a period runs, up to now.
    double learningTime();
    /// Whether the step's page was started in this run.
    bool wasStarted() const { return m_wasStarted; }

    /// The step's place in the tree is not its own; the tree writes that.
    virtual void writeToXMLNode(XmlElement &element);
    virtual void readFromXMLNode(const XmlElement &element);

    qint32 selectedQuestCount = 0; ///< how many questions make 100 percent; no more are kept in the document
    qint32 totalQuestCount = 0;
    double maxKXPoint = -1; ///< negative = none
    double bonusKXPoint = 0;
    QString studySkip; ///< "T" when the step is to be passed over while others remain
    qint32 pathNum = -1;
    bool isSaveOnlyStepInfo = false; ///< the document keeps neither points nor answers

protected:
    /// The totals of a step whose answers the document did not keep.
    struct DummyHistoryData {
        double kxpoint = 0;
        double kxLearningPoint = 0;
        qint32 lastQIndex = -1;
    };
    DummyHistoryData m_carried;

private:
    /// One of another class is made anew, for the page to fill; it will be left out.
    template <class Wanted, class Made, class... Arguments>
    std::shared_ptr<Wanted> as(const std::shared_ptr<Made> &made, const Arguments &...arguments) const
    {
        if (const auto wanted = std::dynamic_pointer_cast<Wanted>(made))
            return wanted;
        m_records.checkClass(typeid(Wanted), typeid(*made));
        return std::make_shared<Wanted>(arguments...);
    }
    virtual std::shared_ptr<UserAnswer> newUserAnswer() const { return m_records.createUserAnswer(); }
    double doneCount() const;
    std::shared_ptr<StepQuestion> questionFor(const QString &id);
    void countTime();
    void writeQuestions(XmlElement &element) const;
    void readQuestions(const XmlElement &result);

    const StepRecords m_records;
    LinkedHashMap<QString, std::shared_ptr<StepQuestion>> m_stepQuestions;
    QString m_lastQuestId;
    QStringList m_acQid;
    double m_learningTime = 0;
    std::optional<qint64> m_periodStart; ///< on the growing clock
    double m_progressAtStart = 0;
    bool m_wasStarted = false;
    bool m_isAllGone = false; ///< none of its questions is asked any more
};
