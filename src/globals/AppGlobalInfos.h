/*
 * Keeps the objects and server addresses that the whole program shares, in one instance reached
 * through getInstance(). The setters go through one template, which stores a value and announces
 * it by name if it differs from the old one. Managers, user and class are owned here and handed
 * out as plain pointers, so such a pointer lasts only until its setter puts another object in
 * place.
 */
#pragma once

#include "foundation/AppDirInfo.h"
#include "foundation/ServerInfo.h"
#include "foundation/Setting.h"
#include "globals/ICodeManager.h"
#include "globals/ILearningManager.h"
#include "globals/UserEntity.h"
#include "globals/VirtualClassEntity.h"

#include <QObject>

#include <memory>

/// Where the videos are streamed from.
inline Setting<QString> streamServer{"stream_server", "rtmp://127.0.0.1:1935/"};

/// What is one for the whole run. The start-up fills it step by step; whoever reads earlier finds nothing.
class AppGlobalInfos : public QObject
{
    Q_OBJECT

public:
    static AppGlobalInfos &getInstance();

    AppDirInfo *appDirInfo() const { return m_appDirInfo; }
    // The layout stays the caller's: it isn't deleted here and has to outlive its use through
    // appDirInfo().
    void setAppDirInfo(AppDirInfo *layout) { set(m_appDirInfo, layout, "appDirInfo"); }

    ICodeManager *codeManager() const { return m_codeManager.get(); }
    void setCodeManager(std::unique_ptr<ICodeManager> manager)
    {
        set(m_codeManager, std::move(manager), "codeManager");
    }

    const ServerInfo &classSeverInfo() const { return m_classSeverInfo; }
    void setClassSeverInfo(const ServerInfo &server) { set(m_classSeverInfo, server, "classSeverInfo"); }

    const ServerInfo &downloadSeverInfo() const { return m_downloadSeverInfo; }
    void setDownloadSeverInfo(const ServerInfo &server) { set(m_downloadSeverInfo, server, "downloadSeverInfo"); }

    // Has no setter, as the constructor fills it from the streamServer setting.
    const ServerInfo &streamSeverInfo() const { return m_streamSeverInfo; }

    // Can be read but not changed through this pointer; another user comes only through
    // setCurrentUser(), which destroys the former one.
    const UserEntity *currentUser() const { return m_currentUser.get(); }
    void setCurrentUser(std::unique_ptr<UserEntity> user) { set(m_currentUser, std::move(user), "currentUser"); }

    ILearningManager *learningManager() const { return m_learningManager.get(); }
    void setLearningManager(std::unique_ptr<ILearningManager> manager)
    {
        set(m_learningManager, std::move(manager), "learningManager");
    }

    VirtualClassEntity *vitualClass() const { return m_vitualClass.get(); }
    void setVitualClass(std::unique_ptr<VirtualClassEntity> entity)
    {
        set(m_vitualClass, std::move(entity), "vitualClass");
    }

    /// Paths of single study files.
    static QString getFullPathOfSentence(const QString &name);
    static QString getFullPathOfScript(const QString &name);
    static QString getScriptQuizSound(const QString &name);
    static QString getFullPathOfWord(const QString &name);

Q_SIGNALS:
    // Carries the name that the setter passes, such as "vitualClass". The getter already returns
    // the new value by then.
    void propertyChanged(const QString &name);

private:
    AppGlobalInfos();

    // Both arguments must have the same type T, as it is deduced from each.
    template <typename T> void set(T &property, T value, const char *name)
    {
        // For a unique_ptr this compares addresses, so in practice only setting null over null
        // ends here.
        if (property == value)
            return;
        // Stores before the signal, so that listeners read the new value. An owned predecessor is
        // destroyed in this step, so listeners must not touch a pointer they kept from before.
        property = std::move(value);
        Q_EMIT propertyChanged(name);
    }

    AppDirInfo *m_appDirInfo = nullptr;
    std::unique_ptr<ICodeManager> m_codeManager;
    ServerInfo m_classSeverInfo;
    ServerInfo m_downloadSeverInfo;
    ServerInfo m_streamSeverInfo;
    std::unique_ptr<UserEntity> m_currentUser;
    std::unique_ptr<ILearningManager> m_learningManager;
    std::unique_ptr<VirtualClassEntity> m_vitualClass;
};
