#pragma once

#include "listening/SegmentRepeater.h"
#include "study/StudyLines.h"
#include "study/StudyPageGroup.h"

namespace midgame
{

/// The game of the middle level: the first sentence as a wave, of which any part can be heard again and again. There is
/// nothing to earn, and it has no end.
class VocaGameMiddlePage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(SegmentRepeater *repeater READ repeater CONSTANT FINAL)

public:
    VocaGameMiddlePage();

    QUrl view() const override { return viewIn("midgame", "MidGameView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;

    SegmentRepeater *repeater() { return &m_repeater; }

private:
    QList<StudyLine> lines() const;

    SegmentRepeater m_repeater;
};

} // namespace midgame
