#include "shell/BoardTools.h"

#include "globals/AppGlobalInfos.h"
#include "study/StepTraits.h"

BoardTools::BoardTools(PageLife &pages)
    : m_pages(pages)
{
    connect(&m_menu, &WhiteBoardMenu::commanded, this, [this](SPGCommandEnums command, const QVariant &data) {
        if (command == SPGCommandEnums::Exit)
            close();
        else
            m_pages.runCommand(command, data);
    });
    connect(&pages, &PageLife::pageChanged, this, &BoardTools::close);
    connect(&pages, &PageLife::commanded, this, [this](const SPGCommand &command) {
        if (command.commandEnums == SPGCommandEnums::Exit)
            close();
    });
}

void BoardTools::open()
{
    const UserEntity *user = AppGlobalInfos::getInstance().currentUser();
    const bool isStudent = !user || user->userType == UserTypeEnum::Student;
    if (m_isOpen || isStudent || !m_pages.page() || !StepTraits::of(m_pages.page()->stepCode()).hasBoard)
        return;
    m_isOpen = true;
    Q_EMIT openChanged();
    m_menu.start(true);
}

void BoardTools::close()
{
    if (!std::exchange(m_isOpen, false))
        return;
    m_menu.clearPopup();
    m_pages.runCommand(SPGCommandEnums::Exit);
    Q_EMIT openChanged();
}
