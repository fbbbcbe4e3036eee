#include "study/TextListPrintControl.h"

#include <QAbstractTextDocumentLayout>
#include <QApplication>
#include <QBuffer>
#include <QLineEdit>
#include <QPdfWriter>
#include <QPrintDialog>
#include <QTemporaryDir>
#include <QTextBlock>
#include <QTextDocument>

#include <gtest/gtest.h>

namespace
{

KXTextList lines(int count)
{
    KXTextList lines;
    for (int i = 1; i <= count; ++i) {
        lines.append(std::make_shared<KXText>());
        lines.last()->setTextEN("Line " + QString::number(i));
        lines.last()->setTextKR(QString::number(i) + "번 줄");
    }
    return lines;
}

} // namespace

TEST(TextListPrintControl, PrintsWhatIsTicked)
{
    TextListPrintControl list(lines(2));
    const auto printed = [&list] { return list.printout()->toPlainText(); };
    EXPECT_EQ(printed(), "Line 1\nLine 2");
    list.tickEnglish();
    EXPECT_TRUE(list.isEnglish()) << "one is always ticked";
    list.tickKorean();
    EXPECT_EQ(printed(), "Line 1\nLine 2") << "of both only the English lines";
    list.tickEnglish();
    EXPECT_EQ(printed(), "1번 줄\n2번 줄");
    list.mix();
    EXPECT_EQ(printed(), "Line 1\n1번 줄\nLine 2\n2번 줄");
    list.tickKorean();
    EXPECT_FALSE(list.isMixed());
    EXPECT_EQ(TextListPrintControl({}).printout()->toPlainText(), "");
}

TEST(TextListPrintControl, TheSystemAsksBeforeManyLinesGoOnSeveralPages)
{
    const QTemporaryDir folder;
    const QString file = folder.filePath("list.pdf");
    qputenv("CUPS_SERVER", folder.filePath("none").toLocal8Bit()); // or this machine's printer would print it
    TextListPrintControl list(lines(60));
    const auto answer = [&file](bool isWanted) {
        for (QWidget *widget : QApplication::topLevelWidgets()) {
            auto *dialog = qobject_cast<QPrintDialog *>(widget);
            if (!dialog || !dialog->isVisible())
                continue;
            dialog->findChild<QLineEdit *>("filename")->setText(file);
            isWanted ? dialog->accept() : dialog->reject();
        }
    };
    list.print();
    answer(false);
    EXPECT_FALSE(QFile::exists(file));
    list.print();
    answer(true);
    QFile pdf(file);
    ASSERT_TRUE(pdf.open(QIODevice::ReadOnly));
    EXPECT_GE(pdf.readAll().count("/Type /Page\n"), 2);
}

TEST(TextListPrintControl, ALongLineIsPrintedToItsEndAndOnOnePageWithItsTranslation)
{
    KXTextList texts = lines(30);
    for (const auto &text : texts)
        text->setTextEN(QString("The old king counted all of his apples. ").repeated(8));
    TextListPrintControl list(texts);
    list.mix();
    const auto printout = list.printout();
    QBuffer file;
    QPdfWriter paper(&file);
    PrintJob::write(*printout, paper);
    const QSizeF page = printout->pageSize();
    EXPECT_LE(printout->size().width(), page.width());
    EXPECT_GE(printout->pageCount(), 2);
    for (QTextBlock line = printout->begin(); line.isValid(); line = line.next()) {
        const QRectF place = printout->documentLayout()->blockBoundingRect(line);
        EXPECT_GT(place.height(), 60) << line.blockNumber();
        EXPECT_EQ(int(place.top() / page.height()), int(place.bottom() / page.height())) << line.blockNumber();
    }
}
