#pragma once

#include "link/QueryResultEntity.h"
#include "panels/SidePanel.h"

#include <QVariantList>

/// The English dictionary, from which students fill their word notes.
class DictionaryMobile : public SidePanel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    Q_PROPERTY(QString text MEMBER text NOTIFY textChanged FINAL)
    /// What was found: the word, or that there is none.
    Q_PROPERTY(QString heading MEMBER m_heading NOTIFY found FINAL)
    /// Its meanings by parts of speech: "name" and "meanings".
    Q_PROPERTY(QVariantList parts MEMBER m_parts NOTIFY found FINAL)
    Q_PROPERTY(bool hasNotes READ hasNotes NOTIFY opened FINAL)
    Q_PROPERTY(bool isExpand MEMBER m_isExpand NOTIFY resized FINAL)

public:
    using SidePanel::SidePanel;

    QUrl view() const override;
    /// Narrow again, with what it showed last.
    void initData() override;
    /// Looks a word up that a page or the notes ask for.
    void lookUp(const QString &word);

    Q_INVOKABLE void pressSearch();
    Q_INVOKABLE void searchWord();
    Q_INVOKABLE void addWord();
    Q_INVOKABLE void openNotes();
    /// Wide, or narrow again.
    Q_INVOKABLE void windowsResize();

    QString text; ///< in the search field

Q_SIGNALS:
    void textChanged();
    void found();
    void opened();
    void resized();
    void notesWanted();
    /// Its window is to move this far before the size changes, so that both sizes stand at the same place.
    void WindowsPositionXChange(int x);

private:
    static bool hasNotes();
    void selectWord(const QString &asked, const QueryResultEntity &result);
    void show(const QString &heading, const QVariantList &parts);
    void setExpand(bool isExpand);

    QString m_searchWord; ///< looked up last; this one goes into the notes
    std::unique_ptr<QObject> m_asked; ///< dies with the next search, and an older answer with it
    QString m_heading;
    QVariantList m_parts;
    bool m_isExpand = false;
};
