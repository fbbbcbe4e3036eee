#include "panels/FormPanel.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "popups/NoticePopup.h"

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
    EffectPlayer::instance().play(DefaultEffectEnum::CLICK);
    if (m_isSending)
        return;
    const auto tell = [](EnumPopupMode mode, const Words &words, PopupCloseHandler closed = {}) {
        NoticePopup::opens(Popup::Owner::Application, mode, words.top, words.bottom, std::move(closed));
    };
    if (choice >= m_rows.size() || !isFilledIn()) {
        tell(EnumPopupMode::WARNING_MODE, missing());
        return;
    }
    setSending(true);
    const auto answered = [this, tell](const QueryResultEntity &result) {
        setSending(false);
        if (result.hasFailed())
            tell(EnumPopupMode::WARNING_MODE, {"보내지 못했습니다.", "다시 시도해 주시기 바랍니다."});
        else
            tell(EnumPopupMode::NOMAL_MODE, thanks(), {m_opening.get(), [this] { Q_EMIT Close(); }});
    };
    insert({m_opening.get(), answered}, m_rows.at(choice));
}

void FormPanel::cancel()
{
    EffectPlayer::instance().play(DefaultEffectEnum::CLICK);
    Q_EMIT Close();
}

void FormPanel::setSending(bool isSending)
{
    m_isSending = isSending;
    Q_EMIT sendingChanged();
}
