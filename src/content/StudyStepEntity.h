#pragma once

#include "content/ContentsEntity.h"
#include "content/KXText.h"
#include "content/WordEntity.h"

/// What a page studies in its step. Steps without data of their own study the lines of the contents, word steps its
/// vocabulary; for the others see XmlStudyInfo.
class StudyStepEntity
{
public:
    virtual ~StudyStepEntity() = default;

    virtual int totalQuestionCount() const { return 0; }
    /// Reads `studyStepXML`, once, when all else is set. False when it cannot be read.
    virtual bool xmlParse() { return true; }

    /// Never none; of word steps an empty one.
    QProperty<std::shared_ptr<ContentsEntity>> contentsEntity{std::make_shared<ContentsEntity>()};
    KXTextList kxTexts; ///< all lines of the contents
    bool haveaKrText = true; ///< whether they are translated
    LinkedHashMap<QString, QString> flashList; ///< the web animations and their files

    QString studyStepXML;
    QString downloadServerImagePath; ///< where its pictures lie on the server
};

class DefaultStudyInfo : public StudyStepEntity
{
public:
    int totalQuestionCount() const override { return int(kxTexts.size()); }

    /// File names in the folder of the sentences; empty without a file.
    QString mp3FileName() const;
    QString imgFileName() const;
    QString streamURL() const;
    /// The whole address of the contents' video.
    QString getFullStreamURL() const;
};

class WordStudyInfo : public StudyStepEntity
{
public:
    int totalQuestionCount() const override { return int(wordList().size()); }
    const QList<WordEntity> &wordList() const { return *m_words; }
    /// The list of the contents itself: what leaves it is gone here too.
    void setWordList(std::shared_ptr<const QList<WordEntity>> words) { m_words = std::move(words); }

private:
    std::shared_ptr<const QList<WordEntity>> m_words = std::make_shared<QList<WordEntity>>();
};

namespace StudyStepFactory
{

/// An empty entity of the class that belongs to a step code.
std::shared_ptr<StudyStepEntity> createStudyStep(const QString &code);

} // namespace StudyStepFactory
