#pragma once

#include "content/StudyMenuCodeEnum.h"
#include "content/StudyStepCodeEnum.h"

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>

/// A row of the study tree: a group of steps, or one step.
class MenuItem : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the study tree makes its rows")
    Q_PROPERTY(QString displayMenuName MEMBER displayMenuName CONSTANT)
    Q_PROPERTY(bool isSubMenu MEMBER isSubMenu CONSTANT)
    Q_PROPERTY(bool isHaveASubMenus MEMBER isHaveASubMenus CONSTANT)
    Q_PROPERTY(bool selected MEMBER selected NOTIFY changed)
    Q_PROPERTY(bool isShown MEMBER isShown NOTIFY changed)
    Q_PROPERTY(bool isExtended READ isExtended NOTIFY changed)
    Q_PROPERTY(int progress MEMBER progress NOTIFY changed)

public:
    using QObject::QObject;

    /// The steps of a group are shown or hidden together.
    bool isExtended() const { return m_isExtended; }
    void setExtended(bool isExtended);

    /// By its name in the skin table, such as "bg_selected_color". Only groups have those of a progress bar.
    Q_INVOKABLE QColor colour(const QString &name) const;

    QString menuKey; ///< the code of the node that the row stands for
    QString displayMenuName;
    /// What a tap chooses: for a group with one step, that step.
    std::optional<StudyMenuCodeEnum> studyMenuCode;
    std::optional<StudyStepCodeEnum> studyStepCode;
    bool isSubMenu = false;
    bool isHaveASubMenus = false;
    bool selected = false;
    bool isShown = true;
    int progress = 0; ///< in whole percent
    QList<MenuItem *> steps;

Q_SIGNALS:
    void changed();
    /// Its step was, and the row is shown by now.
    void chosen();

private:
    bool m_isExtended = true;
};
