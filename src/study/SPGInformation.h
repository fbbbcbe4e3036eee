#pragma once

#include <QString>

/// What the notice before a step's first page says.
struct SPGInformation {
    bool isUseStartAnimation = true; ///< whether there is a notice at all
    QString mainText;
    QString subText;
    QString soundUrl; ///< local path of the direction that is played meanwhile; empty without one
    int displayCount = 0;
};
