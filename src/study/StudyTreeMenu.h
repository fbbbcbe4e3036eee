#pragma once

#include "globals/CodeInfo.h"
#include "records/MenuStepInfo.h"
#include "study/MenuClickEvent.h"
#include "study/MenuItem.h"

#include <QQmlListProperty>

/// The steps of the contents, by groups. Steps are chosen here only: by the learner's tap, or by the shell in his
/// place. Each choice raises a MenuClickEvent; a refused one leaves the tree as it was.
class StudyTreeMenu : public EventDispatcher
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the left panel has one")
    Q_PROPERTY(QQmlListProperty<MenuItem> rows READ shownRows NOTIFY rowsChanged)
    Q_PROPERTY(bool enabled READ enabled WRITE setEnabled NOTIFY enabledChanged)

public:
    using EventDispatcher::EventDispatcher;

    const CodeInfo &codeInfo() const { return m_codeInfo; }
    /// The names of the menus; the rows made from then on have them.
    void setCodeInfo(const CodeInfo &codeInfo) { m_codeInfo = codeInfo; }
    const MenuStepInfo::Node &msi() const { return m_msi; }
    /// Makes all rows anew, with every group closed and nothing selected. None changes nothing.
    void setMsi(const MenuStepInfo::Node &root);
    const QList<MenuItem *> &rows() const { return m_rows; }
    QQmlListProperty<MenuItem> shownRows() { return {this, &m_rows}; }

    /// A disabled tree takes no taps; SelectMenu() works all the same.
    bool enabled() const { return m_enabled; }
    void setEnabled(bool enabled);

    /// As if the learner had tapped the first row that chooses this menu.
    void SelectMenu(StudyMenuCodeEnum menu);
    void AllExtend(bool isExtended);
    void ProgressValue(const QString &menuCode, int percent);

    Q_INVOKABLE void tap(MenuItem *row);

Q_SIGNALS:
    void rowsChanged();
    void enabledChanged();

private:
    void build(const MenuStepInfo &node, MenuItem *group);
    MenuItem *rowOf(const QString &menuCode) const;
    void select(StudyMenuCodeEnum menu);

    CodeInfo m_codeInfo;
    MenuStepInfo::Node m_msi;
    QList<MenuItem *> m_rows;
    bool m_enabled = true;
};
