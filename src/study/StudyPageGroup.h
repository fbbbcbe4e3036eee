#pragma once

#include "content/StudyStepEntity.h"
#include "downloads/DownloadData.h"
#include "media/EffectPlayer.h"
#include "media/PageSound.h"
#include "popups/LastPress.h"
#include "records/LearningStepHistory.h"
#include "study/LearningEvent.h"
#include "study/SPGCommand.h"
#include "study/SPGInformation.h"
#include "study/Turn.h"

#include <QUrl>
#include <QtQml/qqmlregistration.h>

/// One study page, and all that the shell knows of it. A page holds every rule, point, delay and sound of its activity
/// and knows no view; the file that view() names has a `required property` named "page".
///
/// The shell makes a page, sets step code, step data and history in this order, fetches what downloadImagesInfo()
/// lists, shows the start notice, calls enterStep() and, when the learner moves on, leaveStep(). That may come twice,
/// and before the start; a page that was left may be started again. Commands come at any time.
class StudyPageGroup : public EventDispatcher
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("each activity has a page of its own")
    /// Whether nothing but the page is on the screen.
    Q_PROPERTY(bool isFullScreen READ isFullScreen NOTIFY fullScreenChanged FINAL)

public:
    using DownloadJobs = LinkedHashMap<QString, QList<DownloadData>>;

    using EventDispatcher::EventDispatcher;

    virtual QUrl view() const = 0;
    virtual bool isFullScreen() const { return false; }

    virtual QString stepCode() const { return m_stepCode; }
    void setStepCode(const QString &stepCode) { m_stepCode = stepCode; }
    const std::shared_ptr<StudyStepEntity> &studyStepEntity() const { return m_studyStepEntity; }
    virtual void setStudyStepEntity(std::shared_ptr<StudyStepEntity> entity) { m_studyStepEntity = std::move(entity); }
    /// None when the study tree lacks the step.
    const std::shared_ptr<LearningStepHistory> &learningStepHistory() const { return m_history; }
    /// Here a page counts its questions and finds where the learner stopped.
    virtual void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
    {
        m_history = std::move(history);
    }

    /// None starts the page without a notice.
    virtual std::optional<SPGInformation> information() const { return {}; }
    /// What must be on the device before the page starts, by the page's own names for the jobs.
    virtual DownloadJobs downloadImagesInfo() const { return {}; }
    /// One of them has ended, or any other that was under way.
    virtual void downloadCompleteImages(const QString &) { }

    /// Whether the contents has nothing for the step. It is left as soon as it is entered then, without a word.
    virtual bool asksNothing() const;
    void enterStep() { asksNothing() ? invokeEndStudy() : startStudy(); }
    virtual void startStudy(int startIndex = -1) = 0;
    virtual void pauseStudy() { }
    /// Ends whatever still runs: what the page itself ends, its turn and its sound.
    void leaveStep();
    /// What the page has begun beside its turn and its sound stops here.
    virtual void endStudy(EndStudyEvent &) { }
    /// What a page has no use for is only logged.
    virtual void runCommand(SPGCommand &command);

    /// A word as it stands in the dictionary. Of a Korean one nothing is left.
    static QString withoutMarks(const QString &word);
    /// Whose answers the page records.
    static QString userId();
    /// Opens the dictionary with a word of a text that was tapped.
    Q_INVOKABLE void searchWord(const QString &word);
    /// Lets a picker be heard; not every page does.
    Q_INVOKABLE static void click() { ::click(); }

Q_SIGNALS:
    void fullScreenChanged();

protected:
    Turn m_turn; ///< what belongs to the question at hand
    PageSound m_sound;

    /// Another question stands on the page, or a button hands in something else than before. What answers it has a
    /// `property bool answers: true` in the view, and takes no press that was meant for the one before. Not for a
    /// button that the learner has waited for: it would lose his first press.
    static void newQuestion() { LastPress::questionCame(); }

    /// An answer has been saved into the history.
    void invokeProcess() { invoke(LearningEvent::STUDY_PROGRESS); }
    /// Nobody hears it.
    void invokeUpdateProcess() { invoke(LearningEvent::STUDY_UPDATE_PROGRESS); }
    /// The step is done, or the learner moves on. The shell ends the page within this call, unless nothing follows and
    /// the learner may want to stay.
    void invokeEndStudy() { invoke(LearningEvent::STUDY_END); }
    void invokeListeningQuizEndStudy() { invoke(LearningEvent::MENU_CHANGE); }
    void invokeGrammarQuizEndStudy() { invoke(LearningEvent::GRAMMAR_MENU_CHANGE); }
    void invokeGrammarQuizMenuAdd() { invoke(LearningEvent::GRAMMAR_MENU_ADD_VIEW); }
    /// Nobody hears it.
    void invokePrintTop() { invoke(LearningEvent::PRINT); }
    void invokeTopMainMenuControl() { invoke(LearningEvent::TOP_MENU); }
    void invokeCommand(SPGCommand &command) { dispatchEvent(SPGCommandEvent(command)); }
    void traceLog(const QString &message) const;
    /// The notice that the academy's message table has for the step.
    SPGInformation informationOfStep() const;

    /// What most pages fetch: their directions, by the names of the files, and the pictures declared in their folder.
    static DownloadJobs filesOfPage(const QStringList &directions, const QString &folder = {});
    /// Where a direction lies once it is fetched.
    static QString directionPath(const QString &fileName);

    /// The view of a page: "wordchoice", "WordChoiceView".
    static QUrl viewIn(const QString &folder, const QString &name)
    {
        return QStringLiteral("qrc:/qt/qml/learningtools/pages/%1/%2.qml").arg(folder, name);
    }

private:
    void invoke(const EventType<LearningEvent> &type);

    QString m_stepCode;
    std::shared_ptr<StudyStepEntity> m_studyStepEntity;
    std::shared_ptr<LearningStepHistory> m_history;
};
