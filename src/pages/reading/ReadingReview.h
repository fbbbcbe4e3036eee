#pragma once

#include "content/StudyStepEntity.h"
#include "media/PageSound.h"
#include "pages/reading/ReviewSentence.h"
#include "study/Turn.h"

#include <QQmlListProperty>

namespace reading
{

/// The text is heard once more: the sentences that are ticked, each as often and as fast as the learner likes. He may
/// read each aloud after it, along the line below it.
class ReadingReview : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    Q_PROPERTY(QQmlListProperty<reading::ReviewSentence> sentences READ shownSentences CONSTANT FINAL)
    Q_PROPERTY(bool hasKorean MEMBER m_hasKorean CONSTANT FINAL)
    /// The sentence that is heard or read; -1 for none.
    Q_PROPERTY(int sentence READ shownSentence NOTIFY changed FINAL)
    Q_PROPERTY(bool isPlaying READ isPlaying NOTIFY changed FINAL)
    /// The learner reads it.
    Q_PROPERTY(bool isLineDrow MEMBER m_isLineDrow NOTIFY changed FINAL)
    Q_PROPERTY(bool isUserRepeat MEMBER m_isUserRepeat NOTIFY changed FINAL)
    Q_PROPERTY(QString captionType MEMBER m_captionType NOTIFY changed FINAL)
    Q_PROPERTY(bool showsEnglish READ showsEnglish NOTIFY changed FINAL)
    Q_PROPERTY(bool showsKorean READ showsKorean NOTIFY changed FINAL)
    Q_PROPERTY(double speed MEMBER m_speed NOTIFY changed FINAL)
    Q_PROPERTY(int repeat MEMBER m_repeat NOTIFY changed FINAL)

public:
    /// The line below the words runs `step` pixels at a time.
    ReadingReview(const DefaultStudyInfo &text, const WordFlow &flow, int step, QObject *page);

    const QList<ReviewSentence *> &sentences() const { return m_sentences; }
    int shownSentence() const { return m_state == State::Stopped ? -1 : m_sentence; }
    bool isPlaying() const { return m_state == State::Playing; }
    bool showsEnglish() const { return m_captionType == "english" || m_captionType == "engkor"; }
    bool showsKorean() const { return m_captionType == "korean" || m_captionType == "engkor"; }
    void setFontSize(int size);

    /// Also pauses, and goes on after that.
    Q_INVOKABLE void play();
    Q_INVOKABLE void stop();
    Q_INVOKABLE void checkAll();
    Q_INVOKABLE void toggleUserRepeat();
    Q_INVOKABLE void changeSpeed(double speed);
    Q_INVOKABLE void changeRepeat(int repeat);
    /// "english", "korean", "engkor" or "nocaption"
    Q_INVOKABLE void selectCaption(const QString &type);
    Q_INVOKABLE void goToNextStudy();

Q_SIGNALS:
    void changed();
    void nextStudyWanted();

private:
    enum class State { Stopped, Playing, Paused };

    QQmlListProperty<ReviewSentence> shownSentences() { return {this, &m_sentences}; }
    void flowControlReview();
    void playMP3();
    void nextSentence();
    void startRowLineDraw();
    void endRun();
    void clearLines();
    void drawPassedLines();
    void setSentence(int sentence);
    void setState(State state);

    QList<ReviewSentence *> m_sentences;
    const bool m_hasKorean;
    const int m_step;
    QString m_captionType = "english";
    State m_state = State::Stopped;
    int m_sentence = 0;
    int m_heard = 0; ///< how often the sentence was heard in a row
    int m_repeat = 1;
    double m_speed = 1;
    bool m_isLineDrow = false;
    bool m_isUserRepeat = false;
    bool m_isSelectedAll = true;
    PageSound m_sound;
    Turn m_turn;
};

} // namespace reading
