#pragma once

#include "popups/LoadingPopup.h"
#include "popups/NoticePopup.h"

#include <utility>

/// Tells why the run can't go on; when it is closed, the run ends. What fails after the first reason is not told.
class LastNotice : public NoticePopup
{
public:
    static inline const QString SpaceNeeded =
        QStringLiteral("학습을 하기 위해서는\n최소 50Mb 이상의 저장공간이 필요합니다.");
    static inline const QString SpaceHint = QStringLiteral("확인 후 다시 실행해 주시기 바랍니다.");

    LastNotice()
    {
        popupMode = EnumPopupMode::WARNING_MODE;
        useConfirmButton = true;
    }

    void tell(const QString &top, const QString &bottom = {})
    {
        if (std::exchange(m_isTold, true))
            return;
        LoadingPopup::getInstance().close(true);
        topText = top;
        bottomText = bottom;
        open(Owner::Application);
    }
    /// Nothing more is known of it.
    void tellUnexplained() { tell("학습 정보를 가지고 올 수 없습니다.", "학습툴을 종료 합니다."); }
    bool isTold() const { return m_isTold; }

private:
    bool m_isTold = false;
};
