/*
 * Keeps a class's users by ID and its contents IDs without duplicates, in the order they were
 * added.
 */
#include "globals/VirtualClassEntity.h"

#include "foundation/UtilApi.h"

void VirtualClassEntity::addUser(const UserEntity &user)
{
    UtilApi::putLHM(m_users, user.userId, user);
}

std::optional<UserEntity> VirtualClassEntity::getUser(const QString &userId) const
{
    // The result is a copy; changing it leaves the stored user as it was.
    return m_users.containsKey(userId) ? std::optional(m_users.get(userId)) : std::nullopt;
}

void VirtualClassEntity::addContentsRawid(const QString &id)
{
    if (!m_contentsRawids.contains(id))
        m_contentsRawids.append(id);
}
