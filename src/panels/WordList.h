#pragma once

#include "panels/SidePanel.h"

#include <QStringList>

/// The words that the learner has put into his notes in this run.
class WordList : public SidePanel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    Q_PROPERTY(QStringList words READ words NOTIFY changed FINAL)

public:
    using SidePanel::SidePanel;

    QUrl view() const override;
    void initData() override { Q_EMIT changed(); }

    static QStringList words();
    /// Looks it up.
    Q_INVOKABLE void choose(const QString &word) { Q_EMIT wordWanted(word); }
    Q_INVOKABLE void remove(const QString &word);

Q_SIGNALS:
    void changed();
    void wordWanted(const QString &word);
};
