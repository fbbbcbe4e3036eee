#pragma once

#include "content/KXScript.h"
#include "foundation/Event.h"
#include "records/LearningStepHistory.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

class KXStudyUnit;

/// A page's way through the scripts of a listening contents: by the counter, by the map, which it shows, and at the
/// shell's word. It begins and ends with the page; the map stays for the next page if that has a walk, too. Contents of
/// other kinds have no scripts, and nothing happens.
class ScriptWalk : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    /// Counted from 1.
    Q_PROPERTY(int number READ number NOTIFY numberChanged FINAL)
    Q_PROPERTY(int count READ count CONSTANT FINAL)
    /// Whether the learner may go to another script. A homework leads from one to the next until all of it is done.
    Q_PROPERTY(bool isFree READ isFree CONSTANT FINAL)

public:
    ScriptWalk();
    ~ScriptWalk() override;

    static bool isListening();
    static QString questionId(int script, int sentence);
    /// Of every sentence that the study asks for. Without `onlyWrong`, the homework says whether scripts that were
    /// answered right are passed over.
    static QStringList questionIds(std::optional<bool> onlyWrong = {});

    /// Also when the shell brings an ended page back.
    void begin(std::optional<bool> onlyWrong = {});
    /// False when it had ended already.
    bool end();

    static int count();
    /// What a step asks that records each sentence of the scripts, with what was recorded of sentences that are gone
    /// from them, or are passed over by now.
    static int countQuestions(LearningStepHistory &history, std::optional<bool> onlyWrong = {});
    int index() const { return m_index; }
    int number() const { return m_index + 1; }
    static bool isFree();
    /// No script follows that is to be studied.
    bool isLast() const;

    QString questionId(int sentence) const { return questionId(m_index, sentence); }
    /// The first sentence that has no record; the number of all when none lacks it.
    int firstOpen(const LearningStepHistory &history) const { return firstOpen(history, m_index); }
    /// The sentence that was recorded last; -1 when it is of another script.
    int lastRecorded(const LearningStepHistory &history) const;
    /// Where a homework goes on with the script: at the sentence that was recorded last, or at one before it that was
    /// not.
    int resumeAt(const LearningStepHistory &history) const;
    /// Before `begin`: a step that comes again starts where sentences lack a record. In a homework that is the first
    /// such script; else the learner has chosen the one at hand, which is left only when it is complete.
    void seekOpen(const LearningStepHistory &history);
    /// The same, whatever was chosen. Without `onlyWrong` scripts that were answered right are not passed over.
    void seekFirstOpen(const LearningStepHistory &history, bool onlyWrong);

    /// Where the counter leads.
    Q_INVOKABLE void previous();
    Q_INVOKABLE void next();
    /// The page goes on by itself. False on the last one.
    bool goOn();
    void moveTo(int script);
    /// The shell has gone on to another script with this page, also after its end.
    void scriptNext();

Q_SIGNALS:
    void numberChanged();
    /// The old script is still the current one: what is unfinished there can be recorded.
    void leaving();
    /// The page begins with the current script. `isChosen`: it was picked on the map.
    void arrived(bool isChosen);

private:
    static KXStudyUnit &unit();
    /// None in a script that has gone.
    static int sentenceCount(int script);
    int firstOpen(const LearningStepHistory &history, int script) const;
    bool isOpen(const LearningStepHistory &history, int script) const;
    void arrive(bool isChosen);

    int m_index = 0;
    bool m_onlyWrong = false;
    EventDispatcher::Listener m_mapListener = 0;
};
