#pragma once

#include "server/RowFile.h"

#include <QHash>

#include <functional>
#include <optional>

/// A span within a sound, in seconds.
struct Span {
    double start;
    double end;
};

/// What is heard in one sound file of the academy.
struct SpokenText {
    QString sound; ///< its path on the server
    QStringList sentences;
};

/// Everything that the rows below a folder want to be spoken.
QList<SpokenText> spokenTexts(const QString &folder);

/// The times of the sentences in each sound. Who makes the sounds measures them and writes a file with a line for each
/// sound: its path, then "start,end" for each sentence, with tabs between.
class SoundTimes
{
public:
    explicit SoundTimes(const QByteArray &lines);
    /// One span for each sentence; guessed from its words while nobody has measured them.
    QList<Span> of(const SpokenText &text) const;

private:
    QHash<QString, QList<Span>> m_spans;
};

/// A text that is studied, written in the column LINES: a line for each sentence, with its translation behind "|". It
/// knows the columns in which the academy stores such a text, and their two forms, text and XML.
class Passage
{
public:
    /// None when the row has no such column.
    static std::optional<Passage> of(const WrittenRow &row);

    SpokenText spoken() const;
    /// What each question of a script lets choose from.
    QList<QStringList> examples() const;
    /// The row with the stored columns in place of the written one.
    WrittenRow stored(const SoundTimes &times) const;

private:
    struct Line {
        QString marks; ///< what stands before the sentence and says how it is used
        QString english; ///< its key words stand between asterisks
        QString korean;
        bool isSpoken;

        QString plainEnglish() const { return QString(english).remove('*'); }
    };
    using NextSpan = std::function<Span(const Line &)>;

    Passage(WrittenRow row, const QString &column);
    void addTexts(WrittenRow &row, const NextSpan &next) const;
    QString contentsXml(const NextSpan &next) const;
    QString scriptXml(const NextSpan &next) const;
    QString bodyXml(const NextSpan &next) const;

    WrittenRow m_row; ///< without the column LINES
    const bool m_isXml;
    const bool m_isShown; ///< not only heard
    QList<Line> m_lines;
};
