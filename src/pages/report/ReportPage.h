#pragma once

#include "foundation/StudyClock.h"
#include "globals/UserPointEntity.h"
#include "link/QueryResultEntity.h"
#include "pages/report/KXPointGauge.h"
#include "pages/report/KXPointGroup.h"
#include "study/StudyPageGroup.h"

#include <QQmlListProperty>

namespace report
{

/// What the learner has earned, and how his class did. No step of a contents leads here.
class ReportPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the shell makes it")
    Q_PROPERTY(QQmlListProperty<report::KXPointGauge> gauges READ shownGauges CONSTANT FINAL)
    Q_PROPERTY(report::KXPointGauge *sum READ sum CONSTANT FINAL)
    Q_PROPERTY(int bonusKXPoint MEMBER m_bonusKXPoint NOTIFY pointsChanged FINAL)
    Q_PROPERTY(int totalKXPoint READ totalKXPoint NOTIFY pointsChanged FINAL)
    /// Classmates with the same homework, the highest points first.
    Q_PROPERTY(QQmlListProperty<report::KXPointGroup> ranking READ shownRanking NOTIFY rankingChanged FINAL)
    /// Those who finished it too late to be ranked.
    Q_PROPERTY(QQmlListProperty<report::KXPointGroup> lateness READ shownLateness NOTIFY rankingChanged FINAL)

public:
    ReportPage();

    QUrl view() const override { return viewIn("report", "ReportView"); }
    QString stepCode() const override { return "ReportPage"; }
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int = -1) override { }

    const QList<KXPointGauge *> &gauges() const { return m_gauges; }
    KXPointGauge *sum() const { return m_sum; }
    int totalKXPoint() const { return m_totalKXPoint; }
    const QList<KXPointGroup *> &ranking() const { return m_ranking; }
    const QList<KXPointGroup *> &lateness() const { return m_lateness; }

    Q_INVOKABLE void endClicked();

Q_SIGNALS:
    void pointsChanged();
    void rankingChanged();

private:
    QQmlListProperty<KXPointGauge> shownGauges() { return {this, &m_gauges}; }
    QQmlListProperty<KXPointGroup> shownRanking() { return {this, &m_ranking}; }
    QQmlListProperty<KXPointGroup> shownLateness() { return {this, &m_lateness}; }
    void kxPointDataBind();
    void getKXPointRankData();
    void getKXPointRankDataHandler(const QueryResultEntity &result);
    void rankingDataBind(const QList<UserPointEntity> &classmates);
    void giveSpeedMedals(QList<UserPointEntity> classmates);
    void latenessDataBind(const QList<UserPointEntity> &classmates);
    KXPointGroup *makeRow(const UserPointEntity &classmate, double points);

    QList<KXPointGauge *> m_gauges;
    KXPointGauge *const m_sum;
    int m_bonusKXPoint = 0;
    int m_totalKXPoint = 0;
    Clock::Timer m_poll = 0;
    QList<KXPointGroup *> m_ranking;
    QList<KXPointGroup *> m_lateness;
};

} // namespace report
