#pragma once

#include <QHash>
#include <QObject>
#include <QVariant>

#include <functional>
#include <memory>

/// What stands in place of one of the tablet's native extensions: functions that are called by name, and notices that
/// come back later as two texts.
class NativeContext : public QObject
{
    Q_OBJECT

public:
    using Factory = std::function<std::unique_ptr<NativeContext>(const QString &extensionId)>;

    /// None where there is no such extension.
    static std::unique_ptr<NativeContext> open(const QString &extensionId);
    /// Has all later contexts made by somebody else.
    static void replaceFactory(Factory factory);

    /// An unknown function gives nothing.
    virtual QVariant call(const QString &function, const QVariantList &arguments);

Q_SIGNALS:
    /// Never comes within a call.
    void status(const QString &code, const QString &level);

protected:
    void offer(const QString &function, std::function<QVariant(const QVariantList &)> call);
    void report(const QString &code, const QString &level = {});

private:
    QHash<QString, std::function<QVariant(const QVariantList &)>> m_functions;
};
