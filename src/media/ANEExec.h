#pragma once

#include "media/NativeExtension.h"

/// Opens other applications.
class ANEExec : public NativeExtension
{
public:
    static inline const QString EXTENSION_ID = QStringLiteral("com.pelorn.ane.ANEExec");

    explicit ANEExec(EventDispatcher *target = nullptr)
        : NativeExtension(EXTENSION_ID, target)
    {
    }

    /// Opens the application behind the URL, or the page of the store where it can be had.
    bool startApp(const QString &url, const QString &install_url)
    {
        return call(QStringLiteral("startApp"), {url, install_url}).toBool();
    }
};
