#pragma once

#include "popups/AnimationPopup.h"
#include "popups/InfomationPopup.h"
#include "popups/LoadingPopup.h"
#include "popups/VariableCountDown.h"
#include "study/StudyPageGroup.h"
#include "whiteboard/Board.h"

namespace devtest
{

/// Where developers try what the study pages share, inside the running application. It teaches nothing.
class XTestStudyPageGroup : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(QString status READ status NOTIFY changed FINAL)
    Q_PROPERTY(int kxPoint READ kxPoint NOTIFY changed FINAL)
    /// Counts and paths of the contents, one for each line; empty before they are asked for.
    Q_PROPERTY(QStringList contents MEMBER m_contents NOTIFY changed FINAL)
    /// By how much the body grows in both directions.
    Q_PROPERTY(double bodyScale MEMBER m_bodyScale NOTIFY changed FINAL)
    Q_PROPERTY(VariableCountDown *countDown READ countDown CONSTANT FINAL)
    Q_PROPERTY(VariableCountDown *countDown2 READ countDown2 CONSTANT FINAL)
    Q_PROPERTY(Board *board READ board CONSTANT FINAL)
    /// Takes the place of all else once it is there.
    Q_PROPERTY(StudyPageGroup *report READ report NOTIFY reportChanged FINAL)

public:
    using PageMaker = std::function<std::unique_ptr<StudyPageGroup>()>;

    explicit XTestStudyPageGroup(PageMaker makeReport);

    QUrl view() const override { return viewIn("devtest", "XTestStudyPageView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int = -1) override { traceLog("시작 호출 됨!!!"); }
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    QString status() const;
    int kxPoint() const { return learningStepHistory()->kxPoint(); }
    VariableCountDown *countDown() { return &m_countDown; }
    VariableCountDown *countDown2() { return &m_countDown2; }
    Board *board() { return &m_board; }
    StudyPageGroup *report() const { return m_report.get(); }

    /// Answers the next question.
    Q_INVOKABLE void save();
    /// Answers the question whose number the text begins with.
    Q_INVOKABLE void retrySave(const QString &index);
    Q_INVOKABLE void readContents();
    Q_INVOKABLE void showReport();
    Q_INVOKABLE void showDirection() { showNotice(EnumPopupMode::DIRECTION_MODE); }
    Q_INVOKABLE void showWarning() { showNotice(EnumPopupMode::WARNING_MODE); }
    Q_INVOKABLE void showInfomation() { m_infomation.open(Popup::Owner::LearningArea); }
    Q_INVOKABLE void showLoading();
    Q_INVOKABLE void showReady();
    Q_INVOKABLE void playStart();
    Q_INVOKABLE void playComplete();
    Q_INVOKABLE void playSound();
    Q_INVOKABLE void begin(VariableCountDown *countDown) { countDown->reSet(); }
    Q_INVOKABLE void toggleBoard();
    Q_INVOKABLE void closeApp();
    Q_INVOKABLE void trace(const QString &message) { traceLog(message); }

Q_SIGNALS:
    void changed();
    void reportChanged();

private:
    void record(int question);
    void showNotice(EnumPopupMode mode);
    void changeMessage(int timesLeft);
    void stopAll();

    const PageMaker m_makeReport;
    std::unique_ptr<StudyPageGroup> m_report;
    int m_countLearn = -1; ///< the question answered last
    QStringList m_contents;
    double m_bodyScale = 1;
    NoticePopup m_notice;
    InfomationPopup m_infomation;
    LoadingPopup m_loading;
    AnimationPopup m_animation;
    VariableCountDown m_countDown;
    VariableCountDown m_countDown2;
    Board m_board;
};

} // namespace devtest
