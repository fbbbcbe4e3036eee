#pragma once

#include "shell/PageLife.h"

#include <QQuickWindow>

/// Does one after the other what a script says, parted by ";", as soon as the page is there:
///
///     wait 500              milliseconds
///     press btn_next        the control of this name, as soon as it can be pressed
///     press wordRow 3       the third of that name
///     type It’s late.       each key of a text, for the field that has the focus
///     key Return            any other key
///     save /tmp/page.png    the picture of the window
///
/// False, with a message, when something cannot be done.
bool runScript(const QString &script, const PageLife &pages, QQuickWindow &window);

/// Names each picture on the screen whose file has not come, once: no list that the page fetches declares it.
void tellMissingPictures(const QQuickWindow &window);
