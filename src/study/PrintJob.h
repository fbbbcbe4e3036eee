#pragma once

#include <QObject>

#include <memory>

class QPagedPaintDevice;
class QPrintDialog;
class QPrinter;
class QTextDocument;

/// Prints a text as wide as the page and on as many pages as it needs. The system asks where and how; who cancels that,
/// or leaves the page meanwhile, prints nothing.
class PrintJob : public QObject
{
public:
    PrintJob();
    ~PrintJob() override;

    void start(std::unique_ptr<QTextDocument> text);
    static void write(QTextDocument &text, QPagedPaintDevice &paper);

private:
    std::unique_ptr<QTextDocument> m_text;
    std::unique_ptr<QPrinter> m_printer;
    std::unique_ptr<QPrintDialog> m_dialog;
};
