/*
 * Holds what is loaded for one contents: its lines, the data of each step and its words. The
 * parser fills lines and steps first, then the word list is attached to the steps that study
 * words. Pages ask for the data of a step by its code.
 */
#include "content/KXContents.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/UtilApi.h"

#include <QFile>
#include <QSet>

KXContents::KXContents(BookEntity book, SeriesEntity series, std::shared_ptr<ContentsEntity> contents)
    : m_book(std::move(book))
    , m_series(std::move(series))
    , m_contents(std::move(contents))
{
}

bool KXContents::MakeContentsToKXContent()
{
    const auto parser = ContentsParserFactory::createParser(m_contents);
    if (!parser) {
        UtilApi::tracelog("ERROR", "contents " + m_contents->rawId + " is stored in no known form");
        return false;
    }
    const auto lines = parser->makeKXTextData();
    // The step data builds on the lines, so it is not asked for when they failed. The members are
    // set only after both succeeded.
    const auto steps = lines ? parser->makeStudyStepData() : std::nullopt;
    if (!steps)
        return false;
    m_lines = *lines;
    m_steps = *steps;
    return true;
}

void KXContents::setWordList(const QueryResultEntity &result, const QList<StudyStepCodeEnum> &stepCodes)
{
    if (result.rowset.isEmpty())
        return;
    QSet<QString> known;
    for (const auto &row : result.rowset) {
        const QString english = row.text("word_en");
        // The first row of a word wins. The comparison is exact, so "Apple" and "apple" both stay.
        if (known.contains(english))
            continue;
        known.insert(english);
        m_words->append({english, row.text("word_kr"), row.text("mp3_url"), row.text("mp3"), row.text("version")});
    }
    for (const StudyStepCodeEnum code : stepCodes) {
        auto step = std::dynamic_pointer_cast<WordStudyInfo>(m_steps.get(value(code)));
        // The cast also gives null for a step of another kind, which is then replaced by a word
        // step.
        if (!step) {
            step = std::make_shared<WordStudyInfo>();
            m_steps.put(value(code), step);
        }
        step->setWordList(m_words);
    }
}

void KXContents::wordStudyPossibleCheck()
{
    // This tests for files on the disk, so it belongs after the downloads; any earlier, words
    // still on their way would be dropped.
    m_words->removeIf([](const WordEntity &word) {
        return !QFile::exists(AppDirInfoExtend::instance().getFullPathOfWord(word.mp3FileName));
    });
    UtilApi::tracelog("MAIN", "study word count = ", wordCount());
}

std::shared_ptr<StudyStepEntity> KXContents::getStudyStepInfo(StudyStepCodeEnum code) const
{
    const QString text = value(code);
    return m_steps.get(m_steps.containsKey(text) ? text : value(StudyStepCodeEnum::DefaultStudyStep));
}
