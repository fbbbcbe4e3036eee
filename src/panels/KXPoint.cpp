#include "panels/KXPoint.h"

#include "globals/AppGlobalInfos.h"
#include "globals/CodeManager.h"
#include "popups/Popup.h"
#include "records/LearningManager.h"

QUrl KXPoint::view() const
{
    return Popup::viewIn("panels", "KXPointView");
}

void KXPoint::initData()
{
    m_rows.clear();
    m_sum = 0;
    const AppGlobalInfos &globals = AppGlobalInfos::getInstance();
    LearningManager *study = LearningManager::current();
    if (const MenuStepInfo::Node root = study ? study->currentMenuStep() : nullptr) {
        for (const MenuStepInfo::Node &menu : root->submenus().values()) {
            const QString name = globals.codeManager()->getCodeName(CodeManager::CONTENT_MENU_CODE, menu->menuCode);
            m_rows.append(QVariantMap{{"name", name}, {"points", menu->kxpoint()}});
            m_sum += menu->kxpoint();
        }
    }
    m_total = m_sum + (globals.currentUser() ? globals.currentUser()->kxPoint : 0);
    Q_EMIT changed();
}
