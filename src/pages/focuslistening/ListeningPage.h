#pragma once

#include "media/PageSound.h"
#include "pages/focuslistening/ListenedSentence.h"
#include "study/ScriptWalk.h"
#include "study/StudyPageGroup.h"

#include <QQmlListProperty>

namespace focuslistening
{

/// The sentences of a script are heard one after the other, and recorded one by one. At the end of a script the learner
/// hears it again or goes on.
class ListeningPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("each way to listen has a page of its own")
    Q_PROPERTY(ScriptWalk *walk READ walk CONSTANT FINAL)
    Q_PROPERTY(bool hasKorean READ hasKorean CONSTANT FINAL)
    Q_PROPERTY(
        QQmlListProperty<focuslistening::ListenedSentence> sentences READ shownSentences NOTIFY scriptChanged FINAL)
    /// The one at hand; behind the last one it is the number of all.
    Q_PROPERTY(int sentence READ sentence NOTIFY changed FINAL)
    /// The one that stands out because it is heard, or was heard last; -1 for none.
    Q_PROPERTY(int marked READ marked NOTIFY changed FINAL)
    Q_PROPERTY(bool isSounding READ isSounding NOTIFY changed FINAL)
    Q_PROPERTY(bool isFinished READ isFinished NOTIFY changed FINAL)

public:
    QUrl view() const override = 0;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    ScriptWalk *walk() { return &m_walk; }
    static bool hasKorean();
    const QList<ListenedSentence *> &sentences() const { return m_sentences; }
    int count() const { return int(m_sentences.size()); }
    int sentence() const { return m_sentence; }
    int marked() const { return m_marked; }
    bool isSounding() const { return m_isSounding && !m_sound.isPaused(); }
    bool isFinished() const { return m_isFinished; }

    Q_INVOKABLE virtual void previousSentence() = 0;
    Q_INVOKABLE virtual void nextSentence() = 0;
    /// The same script once more.
    Q_INVOKABLE void studyAgain();
    Q_INVOKABLE virtual void nextStudy() = 0;

Q_SIGNALS:
    void scriptChanged();
    void changed();
    void earned(int points);

protected:
    /// Without `onlyWrong`, the homework says whether scripts that were answered right are passed over.
    explicit ListeningPage(std::optional<bool> onlyWrong = {});

    static KXStudyUnit &unit();
    static bool isHomework();
    /// The learner comes to a script that has sentences.
    virtual void beginScript() = 0;
    virtual void stop();
    void startScript();
    virtual void finishScript();

    void setSentence(int sentence);
    void hear(int sentence, PageSound::Then then);
    void unmark();
    std::shared_ptr<UserAnswer> answer(int points, int retryPoints, bool isKoreanUsed) const;
    /// The first answer to a sentence stands; later ones only add their retry points.
    void record(int sentence, const std::shared_ptr<UserAnswer> &answer);

    bool m_isRetry = false;

private:
    QQmlListProperty<ListenedSentence> shownSentences() { return {this, &m_sentences}; }

    const std::optional<bool> m_onlyWrong;
    ScriptWalk m_walk;
    QList<ListenedSentence *> m_sentences;
    int m_sentence = 0;
    int m_marked = -1;
    bool m_isSounding = false;
    bool m_isFinished = false;
};

} // namespace focuslistening
