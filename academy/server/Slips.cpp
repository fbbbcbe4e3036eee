#include "server/Slips.h"

#include "server/Database.h"
#include "server/Passage.h"

namespace
{

/// Who studies one of these learns the words of its scripts; all others have words of their own.
const QStringList ListeningTypes{"LQ", "LQSB", "Q", "EL", "ELSB"};

class Slips
{
public:
    explicit Slips(const QList<WrittenRow> &rows)
    {
        for (const WrittenRow &row : rows) {
            const QString key = row.values.get("RAWID");
            if (row.table == "CONTENTS_MST")
                m_studyTypes.insert(key, row.values.get("STUDY_TYPE"));
            else if (row.table == "CT_SCRIPT_LINK_MST")
                m_contentsOfScripts.insert(row.values.get("CT_SCRIPT_RAWID"), row.values.get("CONTENTS_RAWID"));
            const auto passage = Passage::of(row);
            if (row.table == "CT_SCRIPT_MST")
                m_examples.insert(key, passage ? passage->examples() : QList<QStringList>());
            if (const SpokenText text = passage ? passage->spoken() : SpokenText(); !m_readings.contains(text.sound))
                m_readings.insert(text.sound, {row.place, text.sentences});
        }
    }

    /// Empty for a row without one.
    QString in(const WrittenRow &row) const
    {
        if (const auto passage = Passage::of(row)) {
            const SpokenText text = passage->spoken();
            if (const qsizetype silent = text.sentences.indexOf(QString()); silent >= 0)
                return QString("sentence %1 has no English").arg(silent + 1);
            const Reading first = m_readings.value(text.sound);
            if (!text.sound.isEmpty() && text.sentences != first.sentences)
                return first.place + " has another text with the same URL; give each its own";
        }
        const QString script = row.values.get("CT_SCRIPT_RAWID");
        const QString contents = row.values.get("CONTENTS_RAWID");
        if (row.table == "CT_QUIZ_MST") {
            const QStringList examples = m_examples.value(script).value(row.values.get("QUIZ_NUM").toInt() - 1);
            if (!examples.isEmpty() && !examples.contains(row.values.get("ANSWER")))
                return "the answer is none of the question's examples: " + examples.join(" / ");
        } else if (row.table == "CONTENTS_WORD_MST") {
            if (!m_studyTypes.contains(contents))
                return "there is no contents " + contents;
            if (isListening(contents))
                return "the words of a listening contents stand in CT_SCRIPT_WORD_MST";
        } else if (row.table == "CT_SCRIPT_WORD_MST") {
            const QStringList users = m_contentsOfScripts.values(script);
            if (!m_examples.contains(script)
                || (!users.isEmpty()
                    && std::ranges::none_of(users, [this](const QString &one) { return isListening(one); })))
                return "only scripts of listening contents have words here; those of others stand in CONTENTS_WORD_MST";
        }
        return {};
    }

private:
    struct Reading {
        QString place;
        QStringList sentences;
    };

    bool isListening(const QString &contents) const { return ListeningTypes.contains(m_studyTypes.value(contents)); }

    QHash<QString, QString> m_studyTypes;
    QMultiHash<QString, QString> m_contentsOfScripts;
    QHash<QString, QList<QStringList>> m_examples; ///< of each script's questions
    QHash<QString, Reading> m_readings; ///< the first of each sound
};

} // namespace

void refuseSlips(const QList<WrittenRow> &rows)
{
    const Slips slips(rows);
    for (const WrittenRow &row : rows) {
        if (const QString slip = slips.in(row); !slip.isEmpty())
            throw Refusal(row.place + ": " + slip);
    }
}
