#pragma once

#include "study/Turn.h"

#include <QtQml/qqmlregistration.h>

namespace grammarquiz
{

/// The picture that explains the unit's grammar. The learner reads it before the questions and whenever he wants a
/// hint. Once he has left it untouched for a while, a bubble blinks and leads to the questions.
class GrammarExplanation : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its page")
    /// As Picture.file.
    Q_PROPERTY(QString imgPath READ imgPath CONSTANT FINAL)
    Q_PROPERTY(bool isReferState READ isReferState NOTIFY changed FINAL)
    Q_PROPERTY(bool isImgExRedCheck READ isImgExRedCheck NOTIFY changed FINAL)
    Q_PROPERTY(bool isUserAlertShown READ isUserAlertShown NOTIFY changed FINAL)

public:
    static QString imgPath();
    bool isReferState() const { return m_isReferState; } ///< it is being read
    bool isImgExRedCheck() const { return m_isImgExRedCheck; } ///< twice as large
    bool isUserAlertShown() const { return m_isShow; }

    void open();
    void close();
    Q_INVOKABLE void imgExtendReduce();
    /// The learner is there: the bubble goes and waits anew.
    Q_INVOKABLE void touch();

Q_SIGNALS:
    void changed();

private:
    void disableUserAlert();
    void showUserAlert();

    bool m_isReferState = false;
    bool m_isImgExRedCheck = false;
    bool m_isShow = false;
    Turn m_userAlert;
};

} // namespace grammarquiz
