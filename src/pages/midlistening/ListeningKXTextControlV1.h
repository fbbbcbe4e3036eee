#pragma once

#include "listening/SegmentRepeater.h"
#include "study/StudyLines.h"

namespace midlistening
{

/// A sentence, and what the learner does while it is at hand. He hears it, with a line that runs along; then he reads
/// it in English or in Korean, or repeats parts of it. Once he has heard it like that, he may go on.
class ListeningKXTextControlV1 : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(View view MEMBER m_view NOTIFY changed FINAL)
    Q_PROPERTY(QString english READ english NOTIFY changed FINAL)
    Q_PROPERTY(QString korean READ korean CONSTANT FINAL)
    /// What is seen before the sentence is reached: a star for each letter.
    Q_PROPERTY(QString hidden READ hidden CONSTANT FINAL)
    Q_PROPERTY(bool isBookmark READ isBookmark NOTIFY changed FINAL)
    /// How far the line has run, from 0 to 1.
    Q_PROPERTY(double progress MEMBER m_progress NOTIFY progressChanged FINAL)
    Q_PROPERTY(bool isLineDone READ isLineDone NOTIFY changed FINAL)
    /// The learner may read the sentence, or repeat parts of it.
    Q_PROPERTY(bool canChoose MEMBER m_canChoose NOTIFY changed FINAL)
    Q_PROPERTY(bool canGoOn MEMBER m_canGoOn NOTIFY changed FINAL)
    Q_PROPERTY(bool canPause MEMBER m_canPause NOTIFY changed FINAL)
    Q_PROPERTY(bool isPaused READ isPaused NOTIFY changed FINAL)

public:
    enum View { Line, English, Korean, Segment };
    Q_ENUM(View)

    /// The page has one sound and one repeater for all.
    ListeningKXTextControlV1(const StudyLine &line, PageSound &sound, SegmentRepeater &repeater, QObject *page);

    View view() const { return m_view; }
    QString english() const { return m_isSpecialBlank ? line.text->textENSpecificBlank() : line.text->textEN(); }
    QString korean() const { return line.text->textKR(); }
    QString hidden() const { return QString(line.text->exEN()).replace('_', '*'); }
    bool isBookmark() const { return line.text->isBookmark; }
    bool isLineDone() const { return m_progress >= 1; }
    bool canChoose() const { return m_canChoose; }
    bool canGoOn() const { return m_canGoOn; }
    bool isPaused() const { return m_view == Segment ? m_repeater.isPaused() : m_sound.isPaused(); }

    /// The learner comes to the sentence, or leaves it.
    void start();
    void stop();
    void setSpecialBlank(bool areBlank);

    Q_INVOKABLE void replay();
    Q_INVOKABLE void pause();
    /// Each is heard with the sentence.
    Q_INVOKABLE void showEnglish() { showText(English); }
    Q_INVOKABLE void showKorean() { showText(Korean); }
    Q_INVOKABLE void repeatSegment();
    Q_INVOKABLE void toggleBookmark();

    const StudyLine line;
    int points = 0; ///< earned, but not recorded yet
    bool isAreaRepeated = false; ///< since the last record

Q_SIGNALS:
    void changed();
    void progressChanged();
    /// The learner repeats parts for the first time.
    void rePeatStudy();

private:
    void hear();
    void runLine();
    void soundEnded();
    void allow(bool isHeard);
    void showText(View view);
    void repeaterStopped();

    PageSound &m_sound;
    SegmentRepeater &m_repeater;
    Turn m_turn; ///< the line, and the rest of the pause button
    View m_view = Line;
    double m_progress = 0;
    bool m_isSpecialBlank = false;
    bool m_canChoose = false;
    bool m_canGoOn = false;
    bool m_canPause = false;
    bool m_wasRepeated = false;
};

} // namespace midlistening
