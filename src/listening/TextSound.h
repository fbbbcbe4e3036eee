#pragma once

#include "media/PageSound.h"
#include "study/StudyLines.h"
#include "study/Turn.h"

/// Lets the lines of a text be heard, one at a time, or in one piece that runs on from line to line. A line that can't
/// be heard takes its time.
class TextSound
{
public:
    /// How the sound runs on.
    struct Following {
        std::function<bool(int line)> isWanted; ///< else the sound ends before this line
        std::function<void(int line)> begins; ///< a little before it is heard
    };

    TextSound() { player().setSpeed(true); }

    SoundPlayer &player() { return m_sound.player(); }
    void setLines(const QList<StudyLine> &lines) { m_lines = lines; }

    /// `then` is called when the line has ended, in one piece the last one that is wanted and follows in the sound. See
    /// PageSound.
    void play(int line, PageSound::Then then);
    void playOn(int line, Following following, PageSound::Then then);
    void stop();
    void pause() { m_sound.pause(); }
    void resume() { m_sound.resume(); }

private:
    /// An empty path keeps the file, which is read once.
    QString fileOf(int line);
    double endOfPiece() const;
    bool runsOn() const;
    void follow();
    void textEnded();

    PageSound m_sound;
    QList<StudyLine> m_lines;
    int m_line = 0; ///< the one at hand while the sound runs on
    Following m_following;
    PageSound::Then m_then;
    Turn m_polling;
};
