#pragma once

#include "pages/translation/SentencePage.h"
#include "pages/translation/TranslationSettings.h"
#include "study/RestReminder.h"

namespace translation
{

/// The learner picks the translation of each sentence from five. After a wrong one he hears it again and gets five
/// others.
class TranslationPage : public translation::SentencePage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(QStringList choices READ choices NOTIFY changed FINAL)
    Q_PROPERTY(bool isChoosing READ isChoosing NOTIFY changed FINAL)
    /// The choice that was made, until others are dealt; -1 for none.
    Q_PROPERTY(int picked READ picked NOTIFY changed FINAL)
    Q_PROPERTY(bool isRight READ isRight NOTIFY changed FINAL)
    Q_PROPERTY(RestReminder *reminder READ reminder CONSTANT FINAL)

public:
    explicit TranslationPage(const TranslationSettings &settings);

    QUrl view() const override { return viewIn("translation", "TranslationView"); }
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void endStudy(EndStudyEvent &event) override;

    const QStringList &choices() const { return m_choices; }
    bool isChoosing() const { return !isPlaying() && !isFinished() && m_picked < 0; }
    int picked() const { return m_picked; }
    bool isRight() const { return m_picked >= 0 && m_choices.at(m_picked) == current().korean(); }
    RestReminder *reminder() { return &m_reminder; }

    Q_INVOKABLE void choose(int choice);

Q_SIGNALS:
    void earned(int points, bool isWrong);

private:
    int maxPoints(int sentences) const override { return sentences * m_settings.rightPoints; }
    void begin() override;
    void passOver() override;
    void finish() override;
    void deal();

    const TranslationSettings m_settings;
    QStringList m_choices;
    int m_picked = -1;
    int m_points = 0; ///< that the sentence still earns
    QString m_firstPick;
    QString m_mark; ///< of the first pick
    RestReminder m_reminder;
};

} // namespace translation
