#pragma once

#include "pages/bingo/BingoBoard.h"
#include "pages/bingo/VocaCountDownBomb.h"
#include "study/StudyPageGroup.h"

namespace bingo
{

struct VocaGamePoints {
    int bonusPoint = 20; ///< of a play that ends with three lines or more
    int speedPoint = 5; ///< for a card that is found before its word sounds again
    int bingoPoint = 3; ///< of each new line
};

/// The word bingo. The learner hears words and finds their cards, in two rounds of three plays with three words each:
/// first the words themselves, then their meanings. Each word is heard three times, and then a bomb burns. The game
/// always begins anew.
class VocaGamePage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    /// "config" before the start, "body" while words are asked, then "result".
    Q_PROPERTY(QString viewState READ viewState NOTIFY viewStateChanged FINAL)
    /// So many cards are already on the board.
    Q_PROPERTY(int dealtCards MEMBER m_dealtCards NOTIFY changed FINAL)
    Q_PROPERTY(bingo::VocaCountDownBomb *timerBomb READ timerBomb CONSTANT FINAL)
    /// The cards show meanings.
    Q_PROPERTY(bool isOfMeanings READ isOfMeanings NOTIFY changed FINAL)
    Q_PROPERTY(bool canPick READ canPick NOTIFY changed FINAL)
    Q_PROPERTY(bool canReset MEMBER m_canReset NOTIFY changed FINAL)
    Q_PROPERTY(bool canPause READ canPause NOTIFY changed FINAL)
    /// The learner has paused the game himself.
    Q_PROPERTY(bool showsPause MEMBER m_showsPause NOTIFY changed FINAL)
    /// How far the jewel box is open: 0, 1 or 2.
    Q_PROPERTY(int jewelBox MEMBER m_jewelBox NOTIFY changed FINAL)

    Q_PROPERTY(int speedPoint READ speedPoint CONSTANT FINAL)
    Q_PROPERTY(int bingoPoint READ bingoPoint CONSTANT FINAL)
    Q_PROPERTY(int bonusPoint READ bonusPoint CONSTANT FINAL)
    Q_PROPERTY(int totalSpeedPoint MEMBER m_totalSpeedPoint NOTIFY viewStateChanged FINAL)
    Q_PROPERTY(int totalBingoPoint MEMBER m_totalBingoPoint NOTIFY viewStateChanged FINAL)
    Q_PROPERTY(int totalBonusPoint MEMBER m_totalBonusPoint NOTIFY viewStateChanged FINAL)
    Q_PROPERTY(double bodyScale MEMBER m_bodyScale NOTIFY changed FINAL)

public:
    explicit VocaGamePage(const VocaGamePoints &points = {});

    QUrl view() const override { return viewIn("bingo", "VocaGameView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override { return informationOfStep(); }
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    const QString &viewState() const { return m_viewState; }
    const QList<VocaBingoButton *> &cards() const { return m_board.cards(); }
    VocaCountDownBomb *timerBomb() { return &m_timerBomb; }
    bool isOfMeanings() const { return m_round == VocaGameEnum::KOR; }
    bool canPick() const { return m_isOpen && !m_isPaused; }
    bool canPause() const { return m_isAsking && !m_isPaused; }
    int speedPoint() const { return m_points.speedPoint; }
    int bingoPoint() const { return m_points.bingoPoint; }
    int bonusPoint() const { return m_points.bonusPoint; }
    /// The card that is to be found.
    int target() const { return m_targets.value(m_targetIndex); }

    /// By its place on the board, row by row. There are always the same nine.
    Q_INVOKABLE bingo::VocaBingoButton *card(int place) const { return cards().at(place); }
    /// The learner's press on a card.
    Q_INVOKABLE void pick(int card);
    /// Other cards; the round begins anew. It is possible before its first pick.
    Q_INVOKABLE void reset();
    /// Possible while a word is asked.
    Q_INVOKABLE void pause();
    Q_INVOKABLE void pressResume();
    Q_INVOKABLE void end() { invokeEndStudy(); }

Q_SIGNALS:
    void viewStateChanged();
    void changed();
    /// Its cards turn round once.
    void lineCompleted(const QList<int> &cards);
    void scored(int points);

private:
    void hold();
    void resume();

    void deal();
    void dealNextCard();
    void beginPlay(int play);

    /// The current target is heard three times, until the learner picks a card or the bomb's time is over.
    void ask();
    void startWordCycle();
    void askWord();
    void playWord();
    void wordPlayed();
    void timeOut();
    /// A word that can't be heard costs nothing.
    void freeCard();
    void resolve(const QString &mark, const QString &text);
    void record(const QString &mark, const QString &text, int points);
    void dropEarlierGame();
    void save();

    void endPlay();
    void praise(const QList<BingoBoard::Line> &lines);
    void openJewelBox();
    void setJewelBox(int jewelBox);
    void announceNext();
    void startNextPlay();
    void startMeanings();
    void showResult();

    /// Whatever runs for the word or play at hand ends.
    void halt();
    /// And nothing can be pressed.
    void close();
    void setViewState(const QString &state);

    const VocaGamePoints m_points;
    QList<WordEntity> m_words;
    QString m_viewState = "config";
    VocaGameEnum m_round = VocaGameEnum::ENG;
    BingoBoard m_board;
    int m_dealtCards = 0;
    VocaCountDownBomb m_timerBomb;

    int m_play = 0; ///< of the round, 1 to 3
    QList<int> m_targets; ///< the cards of this play
    int m_targetIndex = 0;
    bool m_isAsking = false; ///< a word is to be found
    bool m_isOpen = false; ///< and has been heard
    int m_startedWords = 0; ///< how often the word was heard, without what a pause cost
    int m_completedWords = 0; ///< of the three times that lead to the bomb

    bool m_canReset = false;
    bool m_isPaused = false;
    bool m_showsPause = false;
    int m_jewelBox = 0;
    double m_bodyScale = 1;

    int m_answerCount = 0;
    QList<std::shared_ptr<StepQuestion>> m_unsaved;
    /// Whoever only looks on, while time runs out, loses nothing: it stays until he picks a card or comes to the end.
    bool m_keepsEarlierGame = false;
    int m_playPoint = 0; ///< recorded with the last answer of the play
    int m_totalSpeedPoint = 0;
    int m_totalBingoPoint = 0;
    int m_totalBonusPoint = 0;
};

} // namespace bingo
