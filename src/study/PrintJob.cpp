#include "study/PrintJob.h"

#include <QAbstractTextDocumentLayout>
#include <QGuiApplication>
#include <QPrintDialog>
#include <QPrinter>
#include <QTextBlock>
#include <QTextCursor>
#include <QTextDocument>
#include <QTextFrame>
#include <QWindow>

namespace
{

constexpr double Width = 900; ///< of the text, in the units of the screen

/// What would be torn begins the next page, unless it is longer than one.
void keepParagraphsWhole(const QTextDocument &text)
{
    text.pageCount(); // lays all of it out: what is changed while that goes on would lose its end
    const double page = text.pageSize().height();
    QTextBlockFormat beginsPage;
    beginsPage.setPageBreakPolicy(QTextFormat::PageBreak_AlwaysBefore);
    for (auto part = text.rootFrame()->begin(); !part.atEnd(); ++part) {
        const QTextBlock paragraph = part.currentBlock();
        if (!paragraph.isValid())
            continue;
        const QRectF place = text.documentLayout()->blockBoundingRect(paragraph);
        if (int(place.top() / page) != int(place.bottom() / page) && place.height() <= page)
            QTextCursor(paragraph).mergeBlockFormat(beginsPage);
    }
}

} // namespace

PrintJob::PrintJob() = default;
PrintJob::~PrintJob() = default;

void PrintJob::start(std::unique_ptr<QTextDocument> text)
{
    m_dialog.reset(); // before its printer
    m_text = std::move(text);
    m_printer = std::make_unique<QPrinter>(QPrinter::HighResolution);
    m_dialog = std::make_unique<QPrintDialog>(m_printer.get());
    m_dialog->setWindowModality(Qt::ApplicationModal);
    m_dialog->winId();
    m_dialog->windowHandle()->setTransientParent(QGuiApplication::focusWindow()); // or it would lie below a full screen
    connect(m_dialog.get(), qOverload<>(&QDialog::accepted), this, [this] { write(*m_text, *m_printer); });
    m_dialog->show();
}

void PrintJob::write(QTextDocument &text, QPagedPaintDevice &paper)
{
    const QSizeF page = paper.pageLayout().paintRect(QPageLayout::Point).size();
    text.setPageSize({Width, Width * page.height() / page.width()});
    keepParagraphsWhole(text);
    text.print(&paper);
}
