#include "pages/report/ReportPage.h"

#include "foundation/Numbers.h"
#include "globals/AppGlobalInfos.h"
#include "globals/CodeManager.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "records/HomeworkQuery.h"
#include "records/LearningManager.h"

namespace report
{

namespace
{

constexpr int PointsMs = 1000;
constexpr int PollMs = 500;
constexpr int RankingMs = 500;
constexpr int GaugeColours = 8;
constexpr int Medals = 3;

LearningManager &study()
{
    return *LearningManager::current();
}

/// Contents whose groups differ from one to the next; the others have some of the same six.
bool hasGroupsOfItsOwn(StudyTypeEnum type)
{
    using enum StudyTypeEnum;
    return type == LC || type == EnglishListening || type == WritingStudy || type == Grammar;
}

QString gaugePicture(qsizetype number)
{
    return number > GaugeColours ? QString() : QStringLiteral("images/ui/REPORT/bg_color_0%1.png").arg(number);
}

QString medalPicture(qsizetype number)
{
    return QStringLiteral("images/ui/REPORT/report_icon_medal%1.png").arg(number);
}

} // namespace

ReportPage::ReportPage()
    : m_sum(new KXPointGauge("sumKXPoint", {}, gaugePicture(GaugeColours), this))
{
    QStringList menus{"MVC", "MLR", "MDC", "MTR", "MSP", "MQUIZ"};
    if (hasGroupsOfItsOwn(study().studyType()))
        menus = study().currentMenuStep()->submenus().keys();
    const ICodeManager &names = *AppGlobalInfos::getInstance().codeManager();
    for (const QString &menu : menus)
        m_gauges.append(new KXPointGauge(
            menu, names.getCodeName(CodeManager::CONTENT_MENU_CODE, menu), gaugePicture(m_gauges.size() + 1), this));

    playEffect(DefaultEffectEnum::REPORT);
    StudyClock::instance().later(PointsMs, this, [this] { kxPointDataBind(); });
    m_poll = StudyClock::instance().every(PollMs, this, [this] { getKXPointRankData(); });
}

StudyPageGroup::DownloadJobs ReportPage::downloadImagesInfo() const
{
    return filesOfPage({}, "report");
}

void ReportPage::endClicked()
{
    click();
    SPGCommand command(SPGCommandEnums::CloseApp);
    invokeCommand(command);
}

void ReportPage::kxPointDataBind()
{
    const MenuStepInfo::Node root = study().currentMenuStep();
    int most = 0;
    int retries = 0;
    for (KXPointGauge *gauge : m_gauges) {
        const MenuStepInfo::Node menu = root->submenus().get(gauge->id);
        if (!menu)
            continue;
        const int learned = menu->kxLearningPoint();
        gauge->setPoints(learned, menu->maxKXPoint(), menu->kxpoint() - learned);
        most += gauge->maxKXPoint();
        retries += gauge->retryKXPoint();
    }
    m_sum->setPoints(root->kxLearningPoint(), most, retries);
    m_bonusKXPoint = study().getBonusPointAtCompleteLearing();
    m_totalKXPoint = m_sum->kxPoint() + retries + m_bonusKXPoint;
    Q_EMIT pointsChanged();
}

/// The learner's own points are among them once the study has been saved.
void ReportPage::getKXPointRankData()
{
    if (!study().storeLearingHistory()->isComplete())
        return;
    StudyClock::instance().cancel(m_poll);
    const UserStudyHomeworkInfo *record = study().currentUserStudyInfo();
    if (!record || !record->subjectDate.isValid())
        return;
    HomeworkQuery::homeworkKXPointRanking(
        {this, [this](const QueryResultEntity &result) { getKXPointRankDataHandler(result); }}, record->contentsRawid,
        record->classRawid, record->subjectDate, AppGlobalInfos::getInstance().currentUser()->academyRawid);
}

void ReportPage::getKXPointRankDataHandler(const QueryResultEntity &result)
{
    QList<UserPointEntity> ranked;
    QList<UserPointEntity> late;
    for (const auto &row : result.rowset) {
        UserPointEntity classmate;
        classmate.setData(row);
        (classmate.isExceptionRank ? late : ranked).append(classmate);
    }
    StudyClock::instance().later(RankingMs, this, [this, ranked, late] {
        rankingDataBind(ranked);
        latenessDataBind(late);
        Q_EMIT rankingChanged();
    });
}

/// The rank goes by what was learned, the order by all points.
void ReportPage::rankingDataBind(const QList<UserPointEntity> &classmates)
{
    int rank = 1;
    double former = 0;
    for (const UserPointEntity &classmate : classmates) {
        if (former > classmate.kxLearningPoint)
            ++rank;
        former = classmate.kxLearningPoint;
        KXPointGroup *row = makeRow(classmate, classmate.totalPoint);
        if (rank == Medals || (rank < Medals && m_ranking.size() < Medals))
            row->pointImg = medalPicture(rank);
        m_ranking.append(row);
    }
    giveSpeedMedals(classmates);
}

/// Whoever is listed twice has his medal where he stands first.
void ReportPage::giveSpeedMedals(QList<UserPointEntity> classmates)
{
    std::ranges::stable_sort(classmates, {}, &UserPointEntity::createDate);
    for (int i = 0; i < std::min<int>(Medals, classmates.size()); ++i) {
        const auto row = std::ranges::find(m_ranking, classmates.at(i).userRawid, &KXPointGroup::userRawid);
        if ((*row)->timeImg.isEmpty())
            (*row)->timeImg = medalPicture(i + 1);
    }
}

void ReportPage::latenessDataBind(const QList<UserPointEntity> &classmates)
{
    for (const UserPointEntity &classmate : classmates) {
        KXPointGroup *row = makeRow(classmate, classmate.kxLearningPoint);
        row->etcText = "기한초과";
        m_lateness.append(row);
    }
}

KXPointGroup *ReportPage::makeRow(const UserPointEntity &classmate, double points)
{
    auto *row = new KXPointGroup(this);
    row->userRawid = classmate.userRawid;
    row->userName = classmate.userName;
    row->kxPoint = withoutFraction(points);
    row->isLearner = classmate.userRawid == AppGlobalInfos::getInstance().currentUser()->userRawid;
    return row;
}

} // namespace report
