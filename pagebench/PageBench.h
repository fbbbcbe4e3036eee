#pragma once

#include "popups/LoadingPopup.h"
#include "shell/ContentsLoading.h"
#include "shell/Login.h"
#include "shell/PageLife.h"
#include "shell/StartUp.h"

/// One study page alone: it logs a student in, loads a contents, and opens the page of a single step.
class PageBench : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the program makes it")
    Q_PROPERTY(PageLife *pages READ pages CONSTANT FINAL)

public:
    /// The step's code, or a page that no step leads to: "ReportPage", which is shown with all steps done, or
    /// "FlashListeningOriginalPage". The step may have options of its own, such as "word_type=CU".
    PageBench(const QString &page, const QStringList &options);

    /// Whose data the page shows.
    static QString stepOf(const QString &page);
    /// Takes the hub's call.
    void start(const QString &invocation);
    PageLife *pages() { return &m_pages; }
    /// Files for the page or for the screen around it are still on their way.
    bool isLoading() const { return LoadingPopup::getInstance().isOpen() || m_downloads.jobCount() > 0; }

Q_SIGNALS:
    void exitWanted();

private:
    void open();
    void openReport();

    const QString m_page;
    const QStringList m_options;
    StartUp m_startUp;
    LastNotice m_lastNotice;
    Login m_login{m_lastNotice};
    StudyDownloads m_downloads{m_lastNotice};
    ContentsLoading m_contents{m_startUp.executeArgs(), m_downloads, m_lastNotice};
    PageLife m_pages{m_downloads};
};
