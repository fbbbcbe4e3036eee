#include "pages/report/ReportPage.h"

void report::ReportPage::endClicked()
{
    SPGCommand command(SPGCommandEnums::CloseApp);
    invokeCommand(command);
}
