/*
 * Times the writing and the reading of one large message against plain conversions between text
 * and UTF-8. While the rows are built, their content is also gathered as a flat list of texts,
 * which the bare loops use. The message is turned into bytes once beforehand, both to print its
 * size and to have something to read.
 */
#include "Timing.h"

#include "foundation/DateTimeApi.h"
#include "link/KXMessage.h"

/// A message of about 1 MiB as a select brings it: rows of texts in two scripts, numbers, dates and bytes. Bare is a
/// loop that makes the same texts and bytes, without lengths, tags or maps.
int main()
{
    const QDateTime date(QDate(2026, 3, 2), QTime(9, 0));
    QVariantList rows;
    QList<QByteArray> utf8;
    QStringList texts;
    for (int i = 0; i < 4000; ++i) {
        const QString english = QStringLiteral("The magpie number %1 climbs the stair of letters.").arg(i);
        const QString korean = QStringLiteral("까치가 글자 계단을 %1칸 올라가요. 좋은 소식이 있어요!").arg(i);
        LinkedHashMap<> row;
        row.put(QStringLiteral("rawid"), i);
        row.put(QStringLiteral("text_en"), english);
        row.put(QStringLiteral("text_kr"), korean);
        row.put(QStringLiteral("create_dt"), date);
        row.put(QStringLiteral("picture"), QByteArray(64, 'x'));
        rows.append(QVariant::fromValue(row));
        // The names of the fields travel in every row, so they count as texts too. With 5 names
        // and 5 values, 4,000 rows make 40,000 texts.
        for (const QVariant &key : row.keys())
            texts.append(key.toString());
        // The 64 letters stand for the picture's 64 bytes, as each of them is one byte in UTF-8.
        texts += {QString::number(i), english, korean, DateTimeApi::toString(date), QString(64, 'x')};
    }
    // Done ahead of the clock, so that the bare reading times only the way back to text.
    for (const QString &text : texts)
        utf8.append(text.toUtf8());
    KXMessage message("select");
    message.put("rowset", rows);
    const QByteArray frame = message.getBytes();
    std::printf("frame of %.2f MiB, %lld values\n", double(frame.size()) / (1 << 20), qlonglong(texts.size()));

    const double bareWrite = medianMicroseconds(101, [&] {
        QByteArray buffer;
        for (const QString &text : texts)
            buffer += text.toUtf8();
    });
    const double bareRead = medianMicroseconds(101, [&] {
        QStringList made;
        for (const QByteArray &bytes : utf8)
            made.append(QString::fromUtf8(bytes));
    });
    report("write a message", medianMicroseconds(101, [&] { message.getBytes(); }), bareWrite);
    report("read a message",
        medianMicroseconds(101,
            [&] {
                // A new message for each run, so nothing is left in it from the reading before.
                KXMessage read;
                read.setBytes(frame);
            }),
        bareRead);
}
