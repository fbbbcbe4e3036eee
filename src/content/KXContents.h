#pragma once

#include "content/BookEntity.h"
#include "content/IContentsParser.h"
#include "content/KXStudyUnit.h"
#include "content/SeriesEntity.h"
#include "content/StudyStepCodeEnum.h"

/// The contents of this run with all that is loaded for it. Every study page reads it.
class KXContents
{
public:
    KXContents(BookEntity book, SeriesEntity series, std::shared_ptr<ContentsEntity> contents);

    /// Reads the contents' own lines and what its steps study. False, with a log line, when its text is damaged.
    bool MakeContentsToKXContent();
    /// Each word once. They are the data of the given steps.
    void setWordList(const QueryResultEntity &result, const QList<StudyStepCodeEnum> &stepCodes);
    /// Drops the words whose sounds have not arrived.
    void wordStudyPossibleCheck();

    /// What the page of this step studies: its own data or that for all steps; nullptr without either.
    std::shared_ptr<StudyStepEntity> getStudyStepInfo(StudyStepCodeEnum code) const;
    const StudyStepInfos &studyStepInfos() const { return m_steps; }

    const BookEntity &bookEntity() const { return m_book; }
    const SeriesEntity &seriesEntity() const { return m_series; }
    const std::shared_ptr<ContentsEntity> &contentsEntity() const { return m_contents; }
    QString contentsRawID() const { return m_contents->rawId; }
    QString templeteXml() const { return m_contents->templeteXml; }
    int textCount() const { return int(m_lines.size()); }
    int wordCount() const { return int(m_words->size()); }
    const QList<WordEntity> &wordList() const { return *m_words; }

    /// An empty unit until the loaded one is here.
    KXStudyUnit &studyUnit() const { return *m_studyUnit; }
    void setStudyUnit(std::unique_ptr<KXStudyUnit> unit) { m_studyUnit = std::move(unit); }

    /// Samples of sound files, by their paths: mono, 16 bits, 44100 Hz.
    LinkedHashMap<QString, QByteArray> lhmWaveByte;

private:
    const BookEntity m_book;
    const SeriesEntity m_series;
    const std::shared_ptr<ContentsEntity> m_contents;
    KXTextList m_lines;
    StudyStepInfos m_steps;
    const std::shared_ptr<QList<WordEntity>> m_words = std::make_shared<QList<WordEntity>>();
    std::unique_ptr<KXStudyUnit> m_studyUnit = std::make_unique<KXStudyUnit>();
};
