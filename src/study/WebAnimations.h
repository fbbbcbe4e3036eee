#pragma once

#include "content/StudyStepEntity.h"
#include "study/SPGCommand.h"

#include <QtQml/qqmlregistration.h>

/// A web animation of a contents.
struct FlashListeningStudyData {
    QString flashKey; ///< also what its tab says
    QString flashList; ///< its address
};

/// The web animations that a page shows in place of its sentences, with a tab for each. A web view covers whatever lies
/// below it, so there is none while the learner is asked something.
class WebAnimations : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("its page has it")
    Q_PROPERTY(QStringList tabs READ tabs CONSTANT FINAL)
    /// The one that is shown, or will be the next time.
    Q_PROPERTY(int tab MEMBER m_tab NOTIFY changed FINAL)
    Q_PROPERTY(bool isShown READ isShown NOTIFY changed FINAL)

public:
    explicit WebAnimations(const StudyStepEntity &step);

    const QList<FlashListeningStudyData> &animations() const { return m_animations; }
    QStringList tabs() const;
    bool isShown() const { return m_isShown; }
    /// What the web view has to show at this moment; empty without one.
    QString address() const;

    Q_INVOKABLE void toggle();
    /// Also the same one again, from its beginning.
    Q_INVOKABLE void choose(int tab);
    void runCommand(const SPGCommand &command);
    /// With the page.
    void end();

Q_SIGNALS:
    void changed();
    void toggled();
    /// The web view begins anew.
    void loading();

private:
    const QList<FlashListeningStudyData> m_animations;
    int m_tab = 0;
    bool m_isShown = false;
    bool m_isLearnerAsked = false;
};
