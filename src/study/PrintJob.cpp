#include "study/PrintJob.h"

#include <QGuiApplication>
#include <QPrintDialog>
#include <QPrinter>
#include <QTextDocument>
#include <QWindow>

namespace
{

constexpr double Width = 900; ///< of the text, in the units of the screen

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
    text.print(&paper);
}
