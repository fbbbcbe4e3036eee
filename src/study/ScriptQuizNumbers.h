#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// The numbers of the quizzes that belong to a script: "Q5~Q7". A script without quizzes, or none at all, leaves the
/// text as it was.
class ScriptQuizNumbers : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double script MEMBER m_script WRITE setScript)
    Q_PROPERTY(QString text READ text NOTIFY textChanged)

public:
    using QObject::QObject;

    /// Counted from 1. The same one again looks anew.
    void setScript(double script);
    const QString &text() const { return m_text; }

Q_SIGNALS:
    void textChanged();

private:
    double m_script = 0;
    QString m_text;
};
