#pragma once

#include "listening/SentenceControl.h"
#include "listening/TextSound.h"

/// Plays the sentences of a script that are ticked, one after the other, and any single one between them. A sentence
/// that can't be heard takes its time.
class ScriptPlayer : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to the view of a script")
    Q_PROPERTY(int count READ count NOTIFY changed FINAL)
    /// Where the learner is; -1 before the first sentence.
    Q_PROPERTY(int sentence MEMBER m_sentence NOTIFY changed FINAL)
    /// The sentence that is heard, or pauses; -1 for none.
    Q_PROPERTY(int sounding MEMBER m_sounding NOTIFY changed FINAL)
    /// The one at which it goes on after another was heard again; -1 for none.
    Q_PROPERTY(int waiting READ waiting NOTIFY changed FINAL)
    Q_PROPERTY(bool isPlaying READ isPlaying NOTIFY changed FINAL)
    /// The script was heard to its end.
    Q_PROPERTY(bool wasHeard MEMBER m_wasHeard NOTIFY changed FINAL)
    Q_PROPERTY(double speed MEMBER m_speed NOTIFY changed FINAL)
    /// How often each sentence is heard.
    Q_PROPERTY(int repeat MEMBER m_repeat NOTIFY changed FINAL)

public:
    /// Begins soon, behind the given sentence. With `isText` the sound runs on from one sentence to the next.
    void start(const QList<SentenceControl *> &sentences, int sentence, bool isText);
    void end();

    int count() const { return int(m_sentences.size()); }
    int sentence() const { return m_sentence; }
    int sounding() const { return m_sounding; }
    int waiting() const { return m_replayed >= 0 && m_replayed != m_sentence && !m_hasEnded ? m_sentence : -1; }
    bool isPlaying() const { return !m_isPaused && (m_sounding >= 0 || !m_hasEnded); }
    bool isPaused() const { return m_isPaused; }
    bool wasHeard() const { return m_wasHeard; }

    /// Also pauses, and goes on after that. At the end it begins anew.
    Q_INVOKABLE void play();
    Q_INVOKABLE void stop();
    Q_INVOKABLE void next();
    Q_INVOKABLE void back();
    Q_INVOKABLE void replay(int sentence);
    Q_INVOKABLE void changeSpeed(double speed);
    Q_INVOKABLE void changeRepeat(int repeat);

Q_SIGNALS:
    void changed();
    /// The sentence was heard, or passed over.
    void sentenceLeft(int sentence);

private:
    /// The nearest one that is to be heard, or the end on that side.
    int neighbour(int direction) const;
    bool isWanted(int sentence) const;
    void begin();
    void soundEnded();
    void goOn();
    void sentenceNext();
    void leaveFor(int sentence);
    void moveTo(int sentence);
    void hear(int sentence);
    /// The sound runs on.
    void runInto(int sentence);

    QList<SentenceControl *> m_sentences;
    bool m_isText = false;
    int m_sentence = -1;
    int m_sounding = -1;
    int m_replayed = -1;
    bool m_isPaused = false;
    bool m_hasEnded = true; ///< what is heard now is no part of a run
    bool m_wasHeard = false;
    int m_heard = 0; ///< how often the sentence was heard in a row
    int m_repeat = 1;
    double m_speed = 1;
    TextSound m_sound;
    Turn m_turn;
};
