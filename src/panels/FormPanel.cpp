#include "panels/FormPanel.h"

#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "records/LearningManager.h"

FormPanel::FormPanel()
{
    notice.useConfirmButton = true;
}

void FormPanel::initData()
{
    m_opening = std::make_unique<QObject>();
    m_rows.clear();
    m_choices.clear();
    choice = 0;
    title.clear();
    text.clear();
    setSending(false);
    Q_EMIT choicesChanged();
    Q_EMIT textChanged();
    if (!AppGlobalInfos::getInstance().currentUser() || !LearningManager::current())
        return; // nobody to write, and nothing to write about
    askChoices({m_opening.get(), [this](const QueryResultEntity &result) {
                    m_rows = result.rowset;
                    for (const auto &row : m_rows)
                        m_choices.append(choiceOf(row));
                    Q_EMIT choicesChanged();
                }});
}

bool FormPanel::isFilledIn() const
{
    return !text.trimmed().isEmpty();
}

void FormPanel::send()
{
    click();
    if (m_isSending)
        return;
    if (choice >= m_rows.size() || !isFilledIn()) {
        tell(EnumPopupMode::WARNING_MODE, missing());
        return;
    }
    setSending(true);
    const auto answered = [this](const QueryResultEntity &result) {
        setSending(false);
        if (result.hasFailed())
            return tell(EnumPopupMode::WARNING_MODE, {"보내지 못했습니다.", "다시 시도해 주시기 바랍니다."});
        connect(&notice, &Popup::closed, m_opening.get(), [this] { Q_EMIT Close(); });
        tell(EnumPopupMode::NOMAL_MODE, thanks());
    };
    insert({m_opening.get(), answered}, m_rows.at(choice));
}

void FormPanel::tell(EnumPopupMode mode, const Words &words)
{
    notice.popupMode = mode;
    notice.topText = words.top;
    notice.bottomText = words.bottom;
    notice.open(Popup::Owner::Application);
}

void FormPanel::cancel()
{
    click();
    Q_EMIT Close();
}

void FormPanel::setSending(bool isSending)
{
    m_isSending = isSending;
    Q_EMIT sendingChanged();
}
