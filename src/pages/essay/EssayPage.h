#pragma once

#include "panels/KrEnDictionary.h"
#include "popups/InfomationPopup.h"
#include "popups/LayerWindow.h"
#include "records/EssaySending.h"
#include "study/StudyPageGroup.h"

namespace essay
{

/// The learner writes an essay, saves it as often as he likes, and hands it in. A dictionary helps him to find words.
class EssayPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(QString title READ title CONSTANT FINAL)
    Q_PROPERTY(QString todayDate READ todayDate CONSTANT FINAL)
    Q_PROPERTY(QString expiryDate READ expiryDate CONSTANT FINAL)
    Q_PROPERTY(QString status READ checkWritingStatus NOTIFY changed FINAL)
    /// What the essay is about stands beside it: a text, or a picture's address.
    Q_PROPERTY(bool hasTextBook READ hasTextBook CONSTANT FINAL)
    Q_PROPERTY(QString textBook READ textBook CONSTANT FINAL)
    Q_PROPERTY(QString textBookImage READ textBookImage CONSTANT FINAL)

    Q_PROPERTY(QString text MEMBER text NOTIFY textChanged FINAL)
    Q_PROPERTY(bool isWritable READ isWritable NOTIFY changed FINAL)
    /// Neither is it handed in, nor does the learner wait for anything.
    Q_PROPERTY(bool canSend READ canSend NOTIFY changed FINAL)
    Q_PROPERTY(LayerWindow *dictionaryWindow READ dictionaryWindow CONSTANT FINAL)

public:
    explicit EssayPage(std::shared_ptr<EssayEntity> essay);

    QUrl view() const override { return viewIn("essay", "EssayView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;

    const QString &title() const { return m_essay->writingTitle; }
    QString todayDate() const;
    QString expiryDate() const;
    QString checkWritingStatus() const;
    bool hasTextBook() const { return m_essay->withHomeworkYn == u"Y"; }
    QString textBook() const;
    QString textBookImage() const;
    bool isWritable() const { return !isDone() && !m_sending.isSubmitting(); }
    bool canSend() const { return isWritable() && !m_sending.isAwaited(); }
    LayerWindow *dictionaryWindow() { return &m_window; }

    Q_INVOKABLE void save();
    Q_INVOKABLE void submit();
    /// Over this part of the page.
    Q_INVOKABLE void openDictionary(QQuickItem *place);
    /// A key has been pressed in the essay.
    Q_INVOKABLE void type();

    QString text; ///< as it stands on the page

Q_SIGNALS:
    void textChanged();
    void changed();

private:
    bool isDone() const { return learningStepHistory()->progressRate() >= 100; }
    QString keptText() const;
    void takeText();
    bool checkEssayText();
    void essaySubmitResultHandler(bool isSubmit, bool isSuccess);
    void tell(const QString &message);

    const std::shared_ptr<EssayEntity> m_essay;
    EssaySending &m_sending = EssaySending::getInstance();
    KrEnDictionary m_dictionary;
    LayerWindow m_window; ///< after the dictionary, which it leaves before that goes
    InfomationPopup m_information;
    bool m_isOpen = true; ///< the learner wants to know how the sending ends
    bool m_isHandedIn = false; ///< just now; the step ends when the learner has read so
};

} // namespace essay
