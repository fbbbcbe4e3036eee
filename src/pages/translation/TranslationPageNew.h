#pragma once

#include "pages/translation/SentencePage.h"
#include "pages/translation/TypedTranslation.h"
#include "pages/translation/TypingSettings.h"

#include <QRegularExpression>

namespace translation
{

/// The learner types the translation of each sentence. It passes when enough of its words are right and it is long
/// enough.
class TranslationPageNew : public translation::SentencePage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(int matchWidth READ matchWidth NOTIFY typedChanged FINAL)
    Q_PROPERTY(int lengthWidth READ lengthWidth NOTIFY typedChanged FINAL)
    /// All that the field takes.
    Q_PROPERTY(QRegularExpression typable READ typable NOTIFY changed FINAL)
    Q_PROPERTY(bool isHintShown MEMBER m_isHintShown NOTIFY typedChanged FINAL)
    Q_PROPERTY(int hints READ hints NOTIFY typedChanged FINAL)
    /// What a text must reach, in percent, and how often a sentence is to be typed.
    Q_PROPERTY(int typingMatch MEMBER typingMatch NOTIFY demandsChanged FINAL)
    Q_PROPERTY(int typingLength MEMBER typingLength NOTIFY demandsChanged FINAL)
    Q_PROPERTY(int typingRepeat MEMBER typingRepeat NOTIFY demandsChanged FINAL)

public:
    explicit TranslationPageNew(const TypingSettings &settings);

    QUrl view() const override { return viewIn("translation", "TypingView"); }

    int matchWidth() const { return m_typed.matchWidth(); }
    int lengthWidth() const { return m_typed.lengthWidth(); }
    QRegularExpression typable() const;
    bool isHintShown() const { return m_isHintShown; }
    /// That are left.
    int hints() const;

    /// Also while a syllable is still being composed.
    Q_INVOKABLE void type(const QString &text);
    Q_INVOKABLE void correctCheck();
    Q_INVOKABLE void takeHint();

    int typingMatch;
    int typingLength;
    int typingRepeat = 1;

Q_SIGNALS:
    void typedChanged();
    void demandsChanged();
    /// The field is to be empty.
    void emptied();
    void graded(const QString &picture, int points);

private:
    int maxPoints(int) const override { return 100; }
    void begin() override;
    void passOver() override;
    void finish() override;
    void list(Sentence &sentence, const QString &typed) override;
    void empty();
    void save(int points, const QString &correct);

    QString m_text;
    TypedTranslation m_typed;
    int m_passes = 0; ///< of the sentence at hand
    int m_usedHints = 0;
    bool m_isHintShown = false;
};

} // namespace translation
