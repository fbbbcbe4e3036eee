#pragma once

#include "pages/reading/ReadingSpeed.h"
#include "study/Turn.h"

#include <QtQml/qqmlregistration.h>

namespace reading
{

/// The card that is printed when a text has been read: both times, and how they compare.
class ReadingSpeedResult : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    Q_PROPERTY(QString targetTime READ targetTime CONSTANT FINAL)
    Q_PROPERTY(QString myTime READ myTime CONSTANT FINAL)
    Q_PROPERTY(int band READ band CONSTANT FINAL)
    Q_PROPERTY(Stage stage MEMBER m_stage NOTIFY stageChanged FINAL)
    Q_PROPERTY(int movingMs MEMBER MovingMs CONSTANT FINAL)

public:
    enum Stage {
        Printing,
        Moving, ///< up and down over the bands
        Settled,
    };
    Q_ENUM(Stage)

    ReadingSpeedResult(const ReadingSpeed &speed, QObject *page);
    /// Its sounds end with it.
    ~ReadingSpeedResult() override;

    QString targetTime() const { return ReadingSpeed::timeText(m_speed.targetTime); }
    QString myTime() const { return ReadingSpeed::timeText(m_speed.myTime); }
    int band() const { return m_speed.band(); }

    Q_INVOKABLE void readAgain();
    Q_INVOKABLE void confirm();

Q_SIGNALS:
    void stageChanged();
    void RePlayPage();
    void NextPage();

private:
    static constexpr int MovingMs = 2400;

    void move();
    void enter(Stage stage);

    const ReadingSpeed m_speed;
    Stage m_stage = Printing;
    Turn m_turn;
};

} // namespace reading
