#pragma once

#include "pages/dictation/SentencePage.h"
#include "pages/dictation/TrySettings.h"
#include "records/DCUserAnswer.h"

namespace dictation
{

/// Dictation and composition over the sentences of a step, as often as it asks for. Each try at a sentence is recorded;
/// when all have been made, further ones earn retry points only.
class TryPage : public dictation::SentencePage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes its pages")
    /// What is studied, and how much of it.
    Q_PROPERTY(QString subTitle READ subTitle NOTIFY sentenceChanged FINAL)

public:
    void setStudyStepEntity(std::shared_ptr<StudyStepEntity> entity) override;
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;

    int number() const override { return m_position + 1; }
    /// Of the positions, which may come to a sentence twice.
    int count() const override { return int(lines().size()); }
    /// How often the sentences are still to be gone through.
    int repeat() const override;
    virtual QString subTitle() const = 0;

protected:
    /// The names that the academy's message table has for the texts of the start notice, without their ends, and for
    /// its sound.
    struct Notice {
        QString texts;
        QString sound;
    };

    /// `pictures`: the folder in which they are declared.
    TryPage(const AnswerRules &rules, const TrySettings &settings, QString pictures);

    const TrySettings &settings() const { return m_settings; }
    int position() const { return m_position; }
    bool isRetry() const { return m_isRetry; }
    /// There has been a try at the sentence before.
    bool isDone() const { return learningStepHistory()->isDoneQuest(QString::number(m_position)); }
    const DCOneAnswer &oneTry() const { return m_try; }
    QString message(const QString &key, const QStringList &arguments = {}) const;

    /// The sentences from here on.
    void startPass(int position);
    /// As many as the sentences from here on have. All passes that follow share them.
    void oweBonuses(int position) { m_plan.begin(count() - position); }
    /// The sentence has been recorded.
    void goOn();

    virtual Notice notice() const = 0;
    /// Goes through the sentences, from where the learner stopped.
    virtual void beginPass(int position) { startPass(position); }
    /// What was said before that.
    virtual void sayPast(int position) = 0;
    /// Is the sentence at hand heard, or is it read?
    virtual void chooseKind() { }

    int takeWrong() override;
    int takeHint() override;
    void takeRightBlank() override { m_try.wrongCount = 0; }
    bool hasHintLeft() const override;
    int bonus() const override { return m_try.bonusMultiply; }

    void passOver() override;
    void blockEnded() override;
    void record() override;
    void goBack() override;
    void skip() override;
    void startAgain() override;

private:
    void beginAt(int position);
    void moveTo(int position);
    void beginTry();
    void present();
    std::shared_ptr<DCUserAnswer> answerTo(const QString &id) const;
    int tries(int position) const;
    int firstOpen() const;
    bool isComplete() const;

    const TrySettings m_settings;
    const QString m_pictures;
    BonusPlan m_plan;
    DCOneAnswer m_try;
    int m_position = -1;
    bool m_isRetry = false; ///< all tries have been made before
    bool m_wasPastSaid = false;
};

} // namespace dictation
