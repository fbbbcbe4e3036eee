#pragma once

#include "content/KXText.h"
#include "study/PrintJob.h"

#include <QStringList>
#include <QtQml/qqmlregistration.h>

/// The lines of a step as they are printed: in English, in Korean, or each with its translation.
class TextListPrintControl : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("its page has it")
    Q_PROPERTY(QStringList english READ english CONSTANT FINAL)
    Q_PROPERTY(QStringList korean READ korean CONSTANT FINAL)
    Q_PROPERTY(bool isEnglish MEMBER m_isEnglish NOTIFY changed FINAL)
    Q_PROPERTY(bool isKorean MEMBER m_isKorean NOTIFY changed FINAL)
    Q_PROPERTY(bool isMixed READ isMixed NOTIFY changed FINAL)

public:
    explicit TextListPrintControl(const KXTextList &lines, QObject *parent = nullptr);

    const QStringList &english() const { return m_english; }
    const QStringList &korean() const { return m_korean; }
    bool isEnglish() const { return m_isEnglish; }
    bool isKorean() const { return m_isKorean; }
    bool isMixed() const { return !m_isEnglish && !m_isKorean; }

    /// Both languages may be ticked, and one always is, unless they are mixed.
    Q_INVOKABLE void tickEnglish() { tick(m_isEnglish, m_isKorean); }
    Q_INVOKABLE void tickKorean() { tick(m_isKorean, m_isEnglish); }
    Q_INVOKABLE void mix();
    Q_INVOKABLE void print();
    /// Of both languages only the English lines.
    std::unique_ptr<QTextDocument> printout() const;

Q_SIGNALS:
    void changed();

private:
    void tick(bool &language, bool other);

    QStringList m_english, m_korean;
    bool m_isEnglish = true;
    bool m_isKorean = false;
    PrintJob m_job;
};
