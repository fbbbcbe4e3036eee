#pragma once

#include "pages/dictation/TryPage.h"
#include "whiteboard/Board.h"

namespace dictation
{

/// Dictation, composition, or first the one and then the other.
class DictationComposition2Page : public dictation::TryPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    /// Between dictation and composition a homework takes a breath.
    Q_PROPERTY(bool isPassPageShown MEMBER m_isPassPageShown NOTIFY passPageChanged FINAL)
    /// What the learner may do once more.
    Q_PROPERTY(QString retryText READ retryText CONSTANT FINAL)
    /// The picture that explains the grammar, as Picture.file; empty where there is none.
    Q_PROPERTY(QString grammarPicture READ grammarPicture CONSTANT FINAL)
    Q_PROPERTY(Board *board READ board CONSTANT FINAL)

public:
    DictationComposition2Page(const TrySettings &settings, DictationCompositionTypeEnums type);

    QUrl view() const override { return viewIn("dictation", "DictationComposition2View"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    void runCommand(SPGCommand &command) override;

    int count() const override { return isAll() ? 2 * sentenceCount() : sentenceCount(); }
    bool isDictation() const override;
    QString subTitle() const override;
    bool isPassPageShown() const { return m_isPassPageShown; }
    QString retryText() const;
    static QString grammarPicture();
    Board *board() { return &m_board; }

    /// The learner is ready for composition.
    Q_INVOKABLE void leavePassPage();

Q_SIGNALS:
    void passPageChanged();

protected:
    Notice notice() const override;
    void beginPass(int position) override;
    void sayPast(int position) override;
    int takeFinish() override;
    void finished() override;
    void showAnswer() override;

private:
    int sentenceCount() const { return int(lines().size()); }
    bool isAll() const { return m_type == DictationCompositionTypeEnums::All; }
    bool isLastDictation() const { return isAll() && position() == sentenceCount() - 1; }
    void setPassPageShown(bool isShown);

    const DictationCompositionTypeEnums m_type;
    bool m_isPassPageShown = false;
    Turn m_passPage;
    Board m_board;
};

} // namespace dictation
