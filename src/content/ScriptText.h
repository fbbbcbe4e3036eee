#pragma once

#include "content/KXTextTypeEnum.h"
#include "content/SoundSpan.h"

#include <QStringList>

/// The stored texts of a script. They have the same lines: first the script part, then a block for each quiz, which an
/// "@==" line opens and in which a "#==" line parts the question from the examples.
struct ScriptText {
    static const QString LineEnd;

    /// The lines ahead of the "@@subject" line of a reading script. They and it leave the texts.
    QString takeSubject();

    struct Line {
        KXTextTypeEnum type;
        QString english; ///< trimmed, like the others, and with its markers
        QString korean;
        SoundSpan time;
    };
    /// All lines but the separators.
    QList<Line> lines() const;

    /// The script part of one of the texts, and then its blocks.
    static QStringList parts(const QString &text);

    struct Times {
        SoundSpan script;
        SoundSpan direction; ///< of the line marked "MD#"
        QStringList blocks; ///< the time text of each block
    };
    Times times() const;

    QString english;
    QString korean;
    QString display; ///< what is shown in place of the English text; often empty
    QString time;

private:
    QStringList timeLines() const;
};
