#include "records/LearningHistoryDocument.h"

#include "foundation/Numbers.h"
#include "globals/AppGlobalInfos.h"
#include "globals/CodeManager.h"

namespace
{

using Node = MenuStepInfo::Node;
using LearningHistoryDocument::HistoryXmlData;

/// The elements that lie this many levels below an element.
QList<const XmlElement *> elementsBelow(const XmlElement &element, int levels)
{
    QList<const XmlElement *> found{&element};
    for (; levels > 0; --levels) {
        QList<const XmlElement *> children;
        for (const XmlElement *parent : found) {
            for (const XmlElement &child : parent->children())
                children.append(&child);
        }
        found = children;
    }
    return found;
}

QString wholePart(double number)
{
    return QString::number(withoutFraction(number));
}

/// One step with its statistics; its totals are added to those of its group.
XmlElement getheringPhysicStep(const MenuStepInfo &step, LearningStatisticsInfo &statistics, SummaryEntity &sum)
{
    LearningStepHistory &history = *step.learningStepHistory;
    XmlElement element("StudyStep");
    element.setAttribute("stepcd", step.stepCode);
    element.setAttribute("menucd", step.menuCode);
    if (step.isExceptionToProgress)
        element.setAttribute("exception_to_progress", "T");
    history.writeToXMLNode(element);

    sum.pointSum += history.kxPoint();
    sum.learningPointSum += history.kxLearningPoint();
    sum.learningTimeSum += history.learningTime();
    if (!step.isExceptionToProgress)
        sum.addProgress(step.progressRate());

    LearningStatisticsEntity &entity = statistics.getStatistics(step.stepCode);
    entity.kxpoint = history.kxPoint();
    entity.maxKXPoint = withoutFraction(history.maxKXPoint);
    entity.learningMinuteTime = withoutFraction(history.learningTime());
    return element;
}

XmlElement getheringLogicStep(const MenuStepInfo &group, LearningStatisticsInfo &statistics, SummaryEntity &sum)
{
    XmlElement element("LogicalStep");
    element.setAttribute("menucd", group.menuCode);
    for (const Node &step : group.submenus().values()) {
        if (step->learningStepHistory)
            element.append(getheringPhysicStep(*step, statistics, sum));
    }
    if (!sum.hasProgress() && !group.isExceptionToProgress) // no step of it counts
        sum.addProgress(group.progressRate());
    element.setAttribute("kx", textForm(sum.pointSum));
    element.setAttribute("learning_kx", textForm(sum.learningPointSum));
    element.setAttribute("progress", wholePart(sum.progressAvg()));
    element.setAttribute("time", textForm(sum.learningTimeSum));
    return element;
}

/// The answers of the first quiz in each group.
QString getLcAnswer(const XmlElement &contents)
{
    QString text;
    int number = 0;
    for (const XmlElement &group : contents.children()) {
        for (const XmlElement &step : group.children()) {
            const QString stepCode = step.attribute("stepcd");
            if (stepCode != "LIQUIZ" && stepCode != "GRQUIZ")
                continue;
            for (const XmlElement *answer : elementsBelow(step, 3)) {
                const QString mark = answer->attribute("correct");
                text += QString::number(++number) + (mark == "T" || mark == "O" ? ". O  " : ". X  ");
            }
            break;
        }
    }
    return text;
}

XmlElement elementAround(const QString &name, XmlElement child)
{
    XmlElement element(name);
    element.append(std::move(child));
    return element;
}

} // namespace

HistoryXmlData LearningHistoryDocument::geteringHistoryData(LearningManager &study)
{
    const KXContents &contents = *study.currentContents();
    XmlElement element("Contents");
    element.setAttribute("scriptindex", QString::number(contents.studyUnit().currentScriptIndex));
    UtilApi::setAttributeValueInXmlNode(element, "series_cd", contents.bookEntity().seriesCode);
    UtilApi::setAttributeValueInXmlNode(element, "book_cd", contents.bookEntity().bookCode);
    UtilApi::setAttributeValueInXmlNode(element, "unit", contents.contentsEntity()->unitCode);
    element.setAttribute("path_num", QString::number(study.recogUseData.contentsPathNum));

    HistoryXmlData data;
    QStringList groupProgress;
    const ICodeManager *codes = AppGlobalInfos::getInstance().codeManager();
    if (const Node root = study.currentMenuStep()) {
        for (const Node &group : root->submenus().values()) {
            SummaryEntity sum;
            element.append(getheringLogicStep(*group, study.currentLearningStatistics(), sum));
            data.summary.addSubSum(sum);
            const QString name =
                codes ? codes->getCodeName(CodeManager::CONTENT_MENU_CODE, group->menuCode) : group->menuCode;
            groupProgress.append(name + u'=' + wholePart(sum.progressAvg()));
        }
        if (!data.summary.hasProgress()) // nothing to do is all done
            data.summary.addProgress(root->progressRate());
    }
    element.setAttribute("kx", textForm(data.summary.pointSum));
    element.setAttribute("progress", wholePart(data.summary.progressAvg()));
    data.detailProgress = groupProgress.join(u';');
    data.lcAnswer = getLcAnswer(element);

    XmlElement document("nClass");
    document.setAttribute("version", "1.5");
    document.setAttribute("save", QString::number(study.currentUserStudyInfo()->saveNumber));
    document.append(XmlElement("ClassInfo"));
    XmlElement &studyInfo = document.append(XmlElement("StudyInfo"));
    studyInfo.append(elementAround("Lessons", std::move(element)));
    studyInfo.append(XmlElement("Checkup"));
    studyInfo.append(XmlElement("Games"));
    data.xmlData = document.toString();
    return data;
}

std::optional<LearningHistoryDocument::RestoredHistory> LearningHistoryDocument::restoreHistoryData(
    const QString &text, const LearningManager &study)
{
    const auto lessons = getContentsNode(text);
    if (!lessons)
        return std::nullopt;
    RestoredHistory history{std::make_shared<MenuStepInfo>()};
    for (const XmlElement &contents : lessons->children()) {
        history.scriptIndex = leadingInteger(contents.attribute("scriptindex"));
        history.contentsPathNum = leadingInteger(contents.attribute("path_num"));
        for (const XmlElement &groupElement : contents.children()) {
            const Node group = MenuStepInfo::makeGroup(groupElement.attribute("menucd"));
            for (const XmlElement &element : groupElement.children()) {
                const auto step = Convert<StudyStepCodeEnum>(element.attribute("stepcd"));
                if (!step) {
                    UtilApi::tracelog("ERROR", "unknown step in the learning history:", element.attribute("stepcd"));
                    continue;
                }
                const Node node = MenuStepInfo::makeStep(element.attribute("menucd"), {*step, &study});
                node->learningStepHistory->readFromXMLNode(element);
                node->isExceptionToProgress |= element.attribute("exception_to_progress") == "T";
                group->addSubmenu(node);
            }
            history.root->addSteps(group);
        }
    }
    return history.root->submenus().isEmpty() ? std::nullopt : std::optional(history);
}

std::optional<XmlElement> LearningHistoryDocument::getContentsNode(const QString &text)
{
    QString whyNot = "it has no lessons";
    auto document = XmlElement::parseDocument(text, &whyNot);
    XmlElement *studyInfo = document ? document->child("StudyInfo") : nullptr;
    XmlElement *lessons = studyInfo ? studyInfo->child("Lessons") : nullptr;
    if (lessons)
        return std::move(*lessons);
    UtilApi::tracelog("ERROR", "the learning history cannot be read:", whyNot);
    return std::nullopt;
}

const XmlElement *LearningHistoryDocument::getStudyStepNode(const XmlElement &lessons, const QString &stepCode)
{
    const XmlElement *found = nullptr;
    for (const XmlElement *step : elementsBelow(lessons, 3)) {
        if (step->attribute("stepcd") == stepCode)
            found = step;
    }
    return found;
}

QStringList LearningHistoryDocument::getUserAnswerArr(const XmlElement &step, const QString &attribute)
{
    QStringList values;
    for (const XmlElement *question : elementsBelow(step, 2))
        values.append(question->attribute(attribute));
    return values;
}

qint32 LearningHistoryDocument::getUserAnswerCount(const XmlElement &step)
{
    return elementsBelow(step, 2).size();
}

LinkedHashMap<QString, QString> LearningHistoryDocument::getTotalPathNum(const XmlElement &lessons)
{
    LinkedHashMap<QString, QString> paths;
    for (const XmlElement *step : elementsBelow(lessons, 3)) {
        if (const QString path = step->attribute("path_num"); !path.isEmpty())
            paths.put(path, step->attribute("stepcd"));
    }
    return paths;
}

qint32 LearningHistoryDocument::getUseHintCount(const QString &text)
{
    using enum StudyMenuCodeEnum;
    static const QStringList groups{value(MDC), value(MTR), value(MLIDT)};
    static const QStringList steps{value(MDTCP), value(MTRLT), value(MLIDT)};
    const auto lessons = getContentsNode(text);
    if (!lessons)
        return 0;
    double hints = 0;
    for (const XmlElement *group : elementsBelow(*lessons, 2)) {
        for (const XmlElement &step : group->children()) {
            if (!groups.contains(group->attribute("menucd")) || !steps.contains(step.attribute("menucd")))
                continue;
            for (const XmlElement *question : elementsBelow(step, 2)) {
                if (!question->children().empty())
                    hints += wholeInteger(question->children().front().attribute("userHintCount"));
            }
        }
    }
    return withoutFraction(hints);
}
