#pragma once

#include <QVariant>

#include <type_traits>

/// The file of settings that an installation may change: the one named by LEARNINGTOOLS_SETTINGS, else
/// "learningtools.conf" in the user's configuration folder. Lines of "name=value".
QVariant installedSetting(const char *name);

/// One value that an installation may change, declared beside the rule that reads it:
///     inline Setting<int> replyTimeout{"reply_timeout", 30'000};
template <typename T> class Setting
{
public:
    Setting(const char *name, T standard)
        : m_name(name)
        , m_standard(std::move(standard))
    {
    }

    T operator()() const
    {
        if (m_set.isValid())
            return m_set.value<T>();
        QVariant installed = installedSetting(m_name);
        if (std::is_same_v<T, QString> && installed.typeId() == QMetaType::QStringList)
            installed = installed.toStringList().join(u','); // the file takes what has commas for a list
        return installed.convert(QMetaType::fromType<T>()) ? installed.value<T>() : m_standard;
    }

    /// For this run only.
    void set(T value) { m_set = QVariant::fromValue(std::move(value)); }

private:
    const char *m_name;
    T m_standard;
    QVariant m_set;
};
