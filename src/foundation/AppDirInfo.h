#pragma once

#include <QString>

/// What pages that go through the application's globals see of the folder layout.
class AppDirInfo
{
public:
    virtual ~AppDirInfo() = default;

    virtual QString dataSoundsDirection() const;
    QString dataStudySentence() const;
    /// The sentences folder of an earlier layout, below the application storage folder.
    QString xdataStudySentences() const;
};
