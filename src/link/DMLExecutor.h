#pragma once

#include "link/DMLItem.h"

#include <QObject>

#include <functional>
#include <vector>

/// Writes records to their tables, one after another, and stops at the first that fails. It runs once. While a
/// transaction is open its writes join it; then it is called back only if its last write is the transaction's last.
/// The application never reaches it: its rows would lack the conditions that protect saves.
class DMLExecutor : public QObject
{
public:
    /// Gets the position of the last write that was done, -1 for none, and whether all were.
    using Callback = std::function<void(int position, bool success)>;

    explicit DMLExecutor(Callback callback, QObject *parent = nullptr);

    /// The record must outlive the run.
    void addDmlEntity(DMLTypeEnums type, IDMLEntity &entity, const QStringList &targetColumns = {},
        const QStringList &keyColumns = {});
    void clear() { m_items.clear(); }
    /// False when it has run already.
    bool execute();

    bool isComplete() const { return m_isComplete; }
    bool isError() const { return m_isError; }

    /// The server's clock, for the times that it sets; the device's without one.
    std::optional<SyncDate> syncDate;

private:
    void write(int position);
    /// False when the run has failed, and this executor may be gone.
    bool send(int position);
    void done(int position, DMLTypeEnums type, bool success);
    void fail(int position, const QString &message);
    void report(int position, bool success);

    Callback m_callback;
    std::vector<DMLItem> m_items;
    bool m_isComplete = false;
    bool m_isError = false;
};
