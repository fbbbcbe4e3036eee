#pragma once

#include "server/Port.h"

#include <QThreadPool>

/// Takes recordings and other files of learners, lists them and gives them back. All of it stays below one folder. With
/// a scorer it also tells how well the words were said that a recording should hold, and a keeper hears of each file
/// that was uploaded.
class RecordServer : public Port
{
public:
    /// Gives a number from 0 to 100 for each word, or nothing when there is no such recording. It is called in another
    /// thread, once at a time.
    using Scorer = std::function<QList<int>(const QString &recording, const QStringList &words)>;
    /// Called like the scorer.
    using Keeper = std::function<void(const QString &file)>;

    /// Port 0 picks a free one. Throws Refusal when it can't listen.
    RecordServer(QString folder, const QHostAddress &host, quint16 port, Scorer scorer = {}, Keeper keeper = {});

    QString pathOf(const QString &serverPath) const { return m_folder + '/' + serverPath; }

private:
    const QString m_folder;
    const Scorer m_scorer;
    const Keeper m_keeper;
    QThreadPool m_work;
};
