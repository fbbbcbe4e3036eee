#pragma once

#include "globals/UserEntity.h"

/// A class that meets online, with its users and contents.
class VirtualClassEntity
{
public:
    const LinkedHashMap<QString, UserEntity> &users() const { return m_users; }
    /// The first user with an ID stays.
    void addUser(const UserEntity &user);
    std::optional<UserEntity> getUser(const QString &userId) const;
    void delUser(const QString &userId) { m_users.remove(userId); }

    const QStringList &acContentsRawids() const { return m_contentsRawids; }
    void addContentsRawid(const QString &id);
    void delContentsRawid(const QString &id) { m_contentsRawids.removeOne(id); }

    QString eclassRawid;
    QString academyRawid;
    QString tutorId;
    QString tutorRawId;
    QString className;
    QDateTime startTime;
    QDateTime endTime;
    QString desc;
    QString gradeCode;

private:
    LinkedHashMap<QString, UserEntity> m_users;
    QStringList m_contentsRawids;
};
