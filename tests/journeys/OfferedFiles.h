#pragma once

#include "support/TestAcademy.h"

#include <QHash>

/// Lays out what every learner fetches before the study, as made-up files that are large enough to be shown. Gives them
/// by their paths below the application's data folder.
QHash<QString, QByteArray> offerFiles(const TestAcademy &academy);
/// One more of them; the path is the server's.
void offerFile(const TestAcademy &academy, const QString &serverPath, const QByteArray &content);
