#pragma once

#include "link/QueryResultEntity.h"
#include "panels/SidePanel.h"
#include "popups/NoticePopup.h"

#include <QStringList>

#include <memory>

/// A form that goes to the server: one of some choices, and a text. All of it must be filled in. What the server did
/// not take stays, and can be sent again.
class FormPanel : public SidePanel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("each form is a class of its own")
    Q_PROPERTY(QStringList choices MEMBER m_choices NOTIFY choicesChanged FINAL)
    Q_PROPERTY(int choice MEMBER choice NOTIFY choicesChanged FINAL)
    Q_PROPERTY(QString title MEMBER title NOTIFY textChanged FINAL)
    Q_PROPERTY(QString text MEMBER text NOTIFY textChanged FINAL)
    Q_PROPERTY(bool isSending READ isSending NOTIFY sendingChanged FINAL)

public:
    FormPanel();

    void initData() override;
    void onRemove() override { m_opening.reset(); }
    bool isSending() const { return m_isSending; }

    Q_INVOKABLE void send();
    Q_INVOKABLE void cancel();

    int choice = 0;
    QString title;
    QString text;

Q_SIGNALS:
    void choicesChanged();
    void textChanged();
    void sendingChanged();

protected:
    struct Words {
        QString top, bottom;
    };

    virtual void askChoices(QueryCallback callback) = 0;
    /// How a row of the answer is shown.
    virtual QString choiceOf(const LinkedHashMap<> &row) const = 0;
    virtual bool isFilledIn() const;
    virtual void insert(QueryCallback callback, const LinkedHashMap<> &chosen) = 0;
    virtual Words missing() const = 0;
    virtual Words thanks() const = 0;

    NoticePopup notice;

private:
    void tell(EnumPopupMode mode, const Words &words);
    void setSending(bool isSending);

    std::unique_ptr<QObject> m_opening; ///< answers that come after the panel has closed are for nobody
    QList<LinkedHashMap<>> m_rows;
    QStringList m_choices;
    bool m_isSending = false;
};
