#include "pages/essay/EssayPage.h"

#include "controls/Look.h"
#include "foundation/DateTimeApi.h"
#include "foundation/StudyClock.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "study/StudyLines.h"

namespace essay
{

EssayPage::EssayPage(std::shared_ptr<EssayEntity> essay)
    : m_essay(std::move(essay))
{
    text = keptText();
    m_sending.begin(m_essay);
    connect(&m_sending, &EssaySending::ended, this, &EssayPage::essaySubmitResultHandler);
    connect(this, &EssayPage::textChanged, this, [this] {
        takeText();
        m_sending.saveSoon();
    });
    m_window.setPanel(&m_dictionary, m_dictionary.view());
    m_window.keepsKeys = true;
    m_window.radius = Look::sheetRadius();
    connect(&m_window, &Popup::pressedOutside, this, [this] { m_window.close(); });
    connect(&m_dictionary, &KrEnDictionary::CloseKrEnDicitonary, this, [this] { m_window.close(); });
    connect(&m_dictionary, &KrEnDictionary::dragged, &m_window, &LayerWindow::drag);
    m_information.popupMode = EnumPopupMode::MODAL_INFOMATION_MODE;
    connect(&m_information, &Popup::closed, this, [this] {
        if (std::exchange(m_isHandedIn, false))
            invokeEndStudy();
    });
}

void EssayPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(std::move(history));
    learningStepHistory()->setQuestions(1, 0);
}

void EssayPage::startStudy(int)
{
    m_isOpen = true;
    Q_EMIT changed();
}

/// Nothing that was written is lost.
void EssayPage::endStudy(EndStudyEvent &)
{
    m_isOpen = false;
    m_isHandedIn = false;
    m_information.close();
    m_window.close();
    takeText();
    m_sending.saveRest();
}

QString EssayPage::todayDate() const
{
    const QStringList date = DateTimeApi::toDateString(StudyClock::instance().now()).split('-');
    return date.at(0) + "년 " + date.at(1) + "월 " + date.at(2) + "일";
}

QString EssayPage::expiryDate() const
{
    if (!m_essay->subjectDate.isValid())
        return {};
    const double days = TimeSpan(StudyClock::instance().now(), m_essay->subjectDate.date().startOfDay()).totalDay();
    return '(' + QString::number(int(std::abs(days))) + (days < 0 ? "일 지남)" : "일 남음)");
}

QString EssayPage::checkWritingStatus() const
{
    static const QHash<QString, QString> names{
        {"WRITE", "영작중"}, {"REWRITE", "Editing"}, {"WAIT", "영작완료"}, {"END", "Final Editing"}};
    return names.value(m_essay->status);
}

QString EssayPage::textBook() const
{
    QString lines;
    const auto &step = studyStepEntity();
    for (const auto &line : step ? step->kxTexts : KXTextList())
        lines += line->textEN() + '\n';
    return lines;
}

QString EssayPage::textBookImage() const
{
    const auto step = std::dynamic_pointer_cast<DefaultStudyInfo>(studyStepEntity());
    return step && m_essay->scriptPictureYn == u"Y" ? StudyLines::pictureOf(*step) : QString();
}

/// In the page's text lines end with one sign.
QString EssayPage::keptText() const
{
    return QString(m_essay->writing()).remove('\r');
}

void EssayPage::takeText()
{
    if (isWritable() && text != keptText())
        m_essay->setWriting(text);
}

void EssayPage::save()
{
    if (!canSend())
        return;
    click();
    takeText();
    m_sending.save();
    Q_EMIT changed();
}

void EssayPage::submit()
{
    if (!canSend() || !checkEssayText())
        return;
    click();
    takeText();
    m_sending.submit(learningStepHistory());
    Q_EMIT changed();
}

bool EssayPage::checkEssayText()
{
    if (text.isEmpty()) {
        tell("내용이 없습니다.");
        return false;
    }
    if (text.size() < m_essay->minTextLength) {
        tell("글자 수가 최소한 " + QString::number(m_essay->minTextLength) + "자 이상 되어야 합니다.");
        return false;
    }
    return true;
}

void EssayPage::essaySubmitResultHandler(bool isSubmit, bool isSuccess)
{
    Q_EMIT changed();
    if (isSubmit && isSuccess) {
        text = keptText(); // it may have arrived before more was written
        Q_EMIT textChanged();
        invokeProcess();
    }
    if (!m_isOpen)
        return;
    if (!isSuccess) {
        m_sending.takeBack();
        NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::WARNING_MODE, "저장이 되지 않았습니다.");
        return;
    }
    m_isHandedIn = isSubmit;
    tell(isSubmit ? "제출하였습니다." : "저장하였습니다.");
}

void EssayPage::tell(const QString &message)
{
    m_information._infoText = message;
    m_information.open(Popup::Owner::LearningArea);
}

void EssayPage::openDictionary(QQuickItem *place)
{
    click();
    m_window.openAt(place);
}

void EssayPage::type()
{
    playEffect(DefaultEffectEnum::TYPING);
}

} // namespace essay
