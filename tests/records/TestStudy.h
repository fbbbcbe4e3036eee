#pragma once

#include "globals/AppGlobalInfos.h"
#include "records/LearningManager.h"

/// A student's study as the start-up leaves it, with the menu that a test writes down: "MVC MVCCU/VCCU MVCMS/VCMS" for
/// a group and its steps, one line for each.
class TestStudy
{
public:
    explicit TestStudy(const QString &menu, StudyTypeEnum type = StudyTypeEnum::TextReading,
        LevelCodeEnums level = LevelCodeEnums::Middle)
    {
        auto contents = std::make_shared<ContentsEntity>();
        contents->rawId = "5";
        contents->title = "A Day";
        contents->studyType = type;
        contents->bookLevelGroup = level;
        contents->templeteXml = templateOf(menu);
        BookEntity book;
        book.seriesCode = "S1";

        auto user = std::make_unique<UserEntity>();
        user->userRawid = "101";
        user->academyRawid = "1";
        user->userType = UserTypeEnum::Student;
        AppGlobalInfos::getInstance().setCurrentUser(std::move(user));
        auto study = std::make_unique<LearningManager>();
        study->addContents(std::make_unique<KXContents>(book, SeriesEntity(), contents));
        study->addUserStudyHomeworkInfo(std::make_unique<UserStudyHomeworkInfo>("5"));
        AppGlobalInfos::getInstance().setLearningManager(std::move(study));
    }

    static QString templateOf(const QString &menu)
    {
        XmlElement groups("MENU");
        for (const QString &line : menu.split('\n')) {
            const QStringList words = line.split(' ');
            XmlElement &group = groups.append(XmlElement("LOGICALSTEP"));
            group.setAttribute("MENUCD", words.first());
            for (const QString &word : words.mid(1)) {
                XmlElement &step = group.append(XmlElement("PHYSICALSTEP"));
                step.setAttribute("MENUCD", word.section('/', 0, 0));
                step.setAttribute("STEPCD", word.section('/', 1));
                step.setAttribute("USE_YN", "Y");
            }
        }
        return "<TEMPLETE>" + groups.toString() + "</TEMPLETE>";
    }

    /// The words of the contents, each with its meaning: "cloud 구름". Their sounds are missing.
    void giveWords(const QStringList &words) const
    {
        QueryResultEntity rows;
        for (const QString &word : words) {
            LinkedHashMap<> row;
            row.put("word_en", word.section(' ', 0, 0));
            row.put("word_kr", word.section(' ', 1));
            row.put("mp3", word.section(' ', 0, 0) + ".mp3");
            rows.rowset.append(row);
        }
        LearningManager::current()->currentContents()->setWordList(rows, {});
    }

    /// The learner chose just these of them in the first word step, which the menu needs for it.
    void selectWords(const QStringList &words) const
    {
        const auto chosen = history("VCCU");
        chosen->clearStepQuestion();
        for (const QString &word : words) {
            const auto question = chosen->createStepQuestion<VocaStepQuestion>(word);
            question->selected = "Y";
            chosen->addStepQuestion(question);
        }
    }

    LearningManager *operator->() const { return LearningManager::current(); }
    LearningManager &operator*() const { return *LearningManager::current(); }
    UserStudyHomeworkInfo &record() const { return *LearningManager::current()->currentUserStudyInfo(); }
    /// The menu as it stands now, in the same words.
    QString menu() const
    {
        QStringList lines;
        for (const auto &group : LearningManager::current()->currentMenuStep()->submenus().values()) {
            lines.append(group->menuCode);
            for (const auto &step : group->submenus().values())
                lines.last() += " " + step->menuCode + "/" + step->stepCode;
        }
        return lines.join('\n');
    }
    std::shared_ptr<LearningStepHistory> history(const QString &stepCode) const
    {
        return LearningManager::current()->currentMenuStep()->getLearningHistory(stepCode);
    }
    /// Each question of a step with the mark of its answer and its points: "cloudT5 stormF0".
    QString answers(const QString &stepCode) const
    {
        QStringList answers;
        for (const auto &question : history(stepCode)->stepQuestions().values())
            answers.append(question->qId + question->firstAnswer()->correct + QString::number(question->kxPoint()));
        return answers.join(' ');
    }
    /// Answers questions of a step until this many of its `count` are answered.
    void answer(const QString &stepCode, int answered, int count, int points = 5) const
    {
        const auto step = history(stepCode);
        step->selectedQuestCount = count;
        for (int i = static_cast<int>(step->stepQuestions().size()); i < answered; ++i)
            step->addUserAnswer(QString::number(i), step->createUserAnswer({.points = points}));
    }
};
