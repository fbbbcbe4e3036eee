#pragma once

#include "voice/Recording.h"

#include <QStringList>

/// Reads texts aloud: English, and texts with Korean letters in Korean.
class Speaker
{
public:
    /// One recording for each text, with next to no silence around it; empty where nothing came out.
    static QList<Recording> speak(const QStringList &texts);
};
