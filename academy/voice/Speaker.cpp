#include "voice/Speaker.h"

#include "voice/Program.h"

#include <QRegularExpression>
#include <QTemporaryDir>

#include <algorithm>
#include <functional>

namespace
{

bool isKorean(const QString &text)
{
    static const QRegularExpression syllable("[가-힣]");
    return text.contains(syllable);
}

/// English with only the signs that are heard, or that a voice makes a pause for. What is left can't be mistaken for a
/// part of the synthesiser's program.
QString heardIn(const QString &text)
{
    static const QRegularExpression silent("[^A-Za-z0-9 .,?!;:'$%&-]+");
    QString heard = text.normalized(QString::NormalizationForm_KD);
    heard.replace(u'’', u'\'').replace(u'‘', u'\'').replace(u'—', ", ").replace(u'–', ", ");
    static const QRegularExpression accents("\\p{Mn}");
    return heard.remove(accents).replace(silent, " ").simplified();
}

/// Slower than the voice's own speed, as a teacher speaks; a word or two alone slower still.
QString speedOf(const QString &text)
{
    return text.count(' ') < 2 ? "0.7" : "0.87";
}

/// Korean as it sounds where the synthesiser would read it letter by letter: a stop before a nasal becomes one.
QString spokenKorean(QString text)
{
    constexpr char16_t First = u'가';
    constexpr char16_t Last = u'힣';
    constexpr int Finals = 28;
    constexpr int OfOneInitial = 21 * Finals;
    for (qsizetype i = 0; i + 1 < text.size(); ++i) {
        const char16_t next = text.at(i + 1).unicode();
        const char16_t syllable = text.at(i).unicode();
        if (syllable < First || syllable > Last || next < First || next > Last)
            continue;
        const int initial = (next - First) / OfOneInitial;
        if (initial != 2 && initial != 6) // ㄴ, ㅁ
            continue;
        const int final = (syllable - First) % Finals;
        const auto isOneOf = [final](
                                 std::initializer_list<int> finals) { return std::ranges::count(finals, final) > 0; };
        const int nasal = isOneOf({1, 2, 3, 9, 24}) ? 21 // ㄱ ㄲ ㄳ ㄺ ㅋ: ㅇ
            : isOneOf({7, 19, 20, 22, 23, 25, 27})  ? 4 // ㄷ ㅅ ㅆ ㅈ ㅊ ㅌ ㅎ: ㄴ
            : isOneOf({17, 18, 26})                 ? 16 // ㅂ ㅄ ㅍ: ㅁ
                                                    : final;
        text[i] = QChar(char16_t(syllable - final + nasal));
    }
    return text;
}

/// One run for all, since the voice takes longer to load than a word to speak. A text that fails leaves no file.
void speakEnglish(const QStringList &texts, const std::function<QString(qsizetype)> &file)
{
    QString program = R"(
        (voice_cmu_us_slt_arctic_hts)
        (set! voice_params hts_engine_params)
        (define (speak speed text file)
            (set! hts_engine_params (append voice_params (list (list "-r" speed))))
            (unwind-protect (utt.save.wave (utt.synth (eval (list 'Utterance 'Text text))) file 'riff) nil)))";
    for (qsizetype i = 0; i < texts.size(); ++i) {
        const QString heard = isKorean(texts.at(i)) ? QString() : heardIn(texts.at(i));
        if (!heard.isEmpty())
            program += QString("(speak %1 \"%2\" \"%3\")\n").arg(speedOf(heard), heard, file(i));
    }
    runProgram("festival", {"--pipe"}, program.toLatin1());
}

void speakKorean(const QString &text, const QString &file)
{
    runProgram("espeak-ng", {"-v", "ko+f5", "-s", "165", "-w", file, "--stdin"}, spokenKorean(text).toUtf8());
}

} // namespace

QList<Recording> Speaker::speak(const QStringList &texts)
{
    constexpr double Faint = 0.04; // a "th" begins and an "f" ends all but silent
    const QTemporaryDir folder;
    const auto file = [&](qsizetype text) { return folder.filePath(QString::number(text) + ".wav"); };
    speakEnglish(texts, file);
    QList<Recording> recordings;
    for (qsizetype i = 0; i < texts.size(); ++i) {
        if (isKorean(texts.at(i)))
            speakKorean(texts.at(i), file(i));
        recordings.append(Recording::read(file(i)).trimmed(Faint));
    }
    return recordings;
}
