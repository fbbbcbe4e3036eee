#pragma once

#include "link/QueryResultEntity.h"

#include <QPointF>
#include <QQmlListProperty>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

/// The dictionary for writing: it lists the English words whose Korean meaning begins with a text, and explains the one
/// that is chosen. A page carries it in a window of its own.
class KrEnDictionary : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has one")
    /// In the search field.
    Q_PROPERTY(QString text MEMBER text NOTIFY textChanged FINAL)
    /// What was found, while nothing of it is chosen: "meaning" and "word".
    Q_PROPERTY(QVariantList found READ found NOTIFY changed FINAL)
    Q_PROPERTY(QString wordText READ wordText NOTIFY changed FINAL)
    Q_PROPERTY(QString meanText READ meanText NOTIFY changed FINAL)
    Q_PROPERTY(QString detailInfo MEMBER m_detailInfo NOTIFY changed FINAL)

public:
    using QObject::QObject;

    QUrl view() const;
    QVariantList found() const;
    QString wordText() const;
    QString meanText() const;

    Q_INVOKABLE void pressSearch();
    Q_INVOKABLE void search();
    Q_INVOKABLE void displayDetailWordInfo(int index);

    QString text;

Q_SIGNALS:
    void textChanged();
    void changed();
    void CloseKrEnDicitonary();
    /// Its title is moved by the learner's hand, so far since the last time.
    void dragged(QPointF way);

private:
    void getSearchResult(const QString &asked, const QueryResultEntity &result);
    void getSearchEnglishWordDetailResult(const QueryResultEntity &result);
    QString textOf(const char *column) const;

    QueryResultEntity m_searchResult;
    int m_chosen = -1;
    QString m_detailInfo;
    std::unique_ptr<QObject> m_asked; ///< dies with the next request, and an older answer with it
    std::unique_ptr<QObject> m_explained; ///< stays until other words are there
};
