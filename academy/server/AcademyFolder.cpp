/*
 * Hands out the path compiled in as the macro ACADEMY_FOLDER.
 */
#include "server/AcademyFolder.h"

QString academyFolder()
{
    return QStringLiteral(ACADEMY_FOLDER);
}
