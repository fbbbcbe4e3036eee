#pragma once

#include "popups/LoadingPopup.h"
#include "shell/ExecuteArgs.h"
#include "shell/PageLife.h"

/// When the learner's work is saved, and how he gets out without losing any of it.
class SavingAndExit : public QObject
{
    Q_OBJECT

public:
    SavingAndExit(const ExecuteArgs &arguments, PageLife &pages);

    /// The study starts. What is done by now was saved before.
    void begin();
    void progressStudyHandler(const LearningEvent &event);
    /// Without force only what is new since the last one.
    void saveHistory(bool completeLearning, bool isForce = false, bool closeAfterSave = false);
    void saveComplete(bool isSuccess);
    /// Asks the learner first, unless it has to be.
    void closeApplication(bool immediately = false);
    /// Nobody is there any more to read or press anything, and soon the device is off.
    void closeWithSession();

Q_SIGNALS:
    void closeConfirmed();
    void exitWanted();

private:
    int progress() const;
    bool isWholeStudyWanted() const;
    bool isWorthSaving() const;
    bool hasNews() const;
    void saveWhatIsNew();
    void informationCloseAppListener(bool isConfirmed);
    void leave();
    void saveRest();
    bool isEssayMoving() const;
    void saveLast();
    void showSaving();
    void waitForSave();
    void tell(const QString &message, const QString &hint, std::function<void()> then);
    void goOn();
    void tellFailure();
    bool mayArriveYet() const;
    void tellOvertaken();
    void exit();
    void end();

    const ExecuteArgs &m_arguments;
    PageLife &m_pages;
    LoadingPopup m_saveLoadingPopup;
    bool m_hasBegun = false;
    bool m_isAsking = false; ///< or telling why not yet
    bool m_isCloseAfterSave = false; ///< once the learner has confirmed, it stays so
    bool m_isSessionEnding = false;
    std::function<void()> m_afterNotice; ///< that tells what has ended the study; then he is led out
    bool m_hasToldFailure = false;
    bool m_hasToldOvertaken = false;
    bool m_hasToldMissing = false; ///< recordings
    Clock::Timer m_patience = 0;
    std::optional<qint64> m_leavesSince;
    qint64 m_triesSince = 0; ///< to save all that is left
    double m_progressOld = 0; ///< at the last save
    bool m_hasNews = false; ///< answers since then, also those that don't move the progress
    QString m_currentMenuForSave;
    int m_preProgressCurrentStep = 0;
    qint64 m_preSaveCurrentStep;
};
