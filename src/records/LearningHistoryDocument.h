#pragma once

#include "records/LearningManager.h"
#include "records/SummaryEntity.h"

/// The whole learning history as one XML document, root "nClass". Every save writes it anew from the tree; a homework
/// that is opened again gets its tree back from it.
namespace LearningHistoryDocument
{

struct HistoryXmlData {
    QString xmlData;
    QString detailProgress; ///< "menu=progress" of each menu group, joined by ";"
    QString lcAnswer; ///< the numbered answers of a listening or grammar quiz, right ones "O", wrong ones "X"
    SummaryEntity summary;
};
HistoryXmlData geteringHistoryData(LearningManager &study);

struct RestoredHistory {
    MenuStepInfo::Node root;
    qint32 scriptIndex = 0;
    qint32 contentsPathNum = 0;
};
/// None when the text is no such document or has no step that is known.
std::optional<RestoredHistory> restoreHistoryData(const QString &text, const LearningManager &study);

/// Readers of a saved text. The element that holds the contents; none when the text is no such document.
std::optional<XmlElement> getContentsNode(const QString &text);
/// The last element of a step below it, or nullptr.
const XmlElement *getStudyStepNode(const XmlElement &lessons, const QString &stepCode);
/// An attribute of every question of a step.
QStringList getUserAnswerArr(const XmlElement &step, const QString &attribute);
qint32 getUserAnswerCount(const XmlElement &step);
/// From the path numbers of the steps to their codes.
LinkedHashMap<QString, QString> getTotalPathNum(const XmlElement &lessons);
/// How many hints the learner has used in dictation and translation.
qint32 getUseHintCount(const QString &text);

} // namespace LearningHistoryDocument
