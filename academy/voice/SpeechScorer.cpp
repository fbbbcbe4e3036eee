#include "voice/SpeechScorer.h"

#include "server/Database.h"
#include "voice/Recording.h"

#include <QRegularExpression>

#include <algorithm>
#include <cmath>
#include <future>
#include <numeric>
#include <random>

extern "C" {
#include <pocketsphinx.h>
#include <sphinxbase/err.h>
#include <sphinxbase/fsg_model.h>
}

namespace
{

using Grammar = std::unique_ptr<fsg_model_t, int (*)(fsg_model_t *)>;

/// What is said between the words and in place of them: each sound of English as a word of its own.
const QByteArrayList Sounds =
    QByteArray("AA AE AH AO AW AY B CH D DH EH ER EY F G HH IH IY JH K L M N NG OW OY P R S SH T "
               "TH UH UW V W Y Z ZH")
        .split(' ');
const QByteArray SoundPrefix = "sound_";
/// What each of them costs, and a text that is missing, so that a word said with an accent is still heard as that word.
constexpr int Cost = 300;

/// How well the sound of a word fits, for each hundredth of a second: what counts for nothing and for full marks.
constexpr double Poor = -72;
constexpr double Good = -36;
/// How right a word must be to count.
constexpr double LeastRight = 0.58;
/// Words of a sentence run into each other, and fit less well than one alone.
constexpr double MostLenient = 1.2;
/// What parts one thing said from another, in hundredths of a second.
constexpr int Pause = 12;

/// For words that the dictionary lacks, when something was said.
constexpr int UnknownScore = 50;
constexpr double Quiet = -45; // decibels

constexpr qsizetype LongestWord = 64;

constexpr int Rate = 44100;
/// The model knows only grown-ups. Taken for a slower recording, a child's voice is as deep as theirs.
constexpr int RateForChildren = 34500;

/// The recogniser compares each sound with the mean of all, which long or perfect silence around a word would move.
constexpr double QuietKept = 0.2; // seconds
constexpr double Silence = -20; // decibels, beside the voice; most rooms are quieter
constexpr double Noise = -45; // decibels, beside the voice

struct Heard {
    QString word;
    int length; ///< in hundredths of a second
    double fit; ///< in each of them
    double power;
};

ps_decoder_t *openDecoder(int rate)
{
    err_set_logfp(nullptr);
    const QByteArray models = SPEECH_MODELS "/en-us";
    const QByteArray sounds = models + "/en-us";
    const QByteArray dictionary = models + "/cmudict-en-us.dict";
    // what is unlikely is given up early, or long sentences would take long
    cmd_ln_t *options = cmd_ln_init(nullptr, ps_args(), 1, "-hmm", sounds.constData(), "-dict", dictionary.constData(),
        "-samprate", QByteArray::number(rate).constData(), "-nfft", "2048", "-remove_silence", "no", "-bestpath", "no",
        "-wip", "1", "-beam", "1e-30", "-pbeam", "1e-30", "-wbeam", "1e-20", "-maxhmmpf", "2000", nullptr);
    ps_decoder_t *decoder = options ? ps_init(options) : nullptr;
    cmd_ln_free_r(options);
    if (!decoder)
        throw Refusal("the speech recogniser finds no model in " + QString(models));
    for (const QByteArray &sound : Sounds)
        ps_add_word(decoder, SoundPrefix + sound, sound, 0);
    return decoder;
}

/// Every word, in one of its spellings, may be missing, and between them may be anything; but their order is fixed.
Grammar grammarOf(const QList<QStringList> &words, ps_decoder_t *decoder)
{
    const int end = int(words.size());
    Grammar grammar(fsg_model_init("expected", ps_get_logmath(decoder), 1, end + 1), fsg_model_free);
    grammar->start_state = 0;
    grammar->final_state = end;
    for (int place = 0; place <= end; ++place) {
        for (const QByteArray &sound : Sounds) {
            const int id = fsg_model_word_add(grammar.get(), SoundPrefix + sound);
            fsg_model_trans_add(grammar.get(), place, place, -Cost * 1024, id);
        }
    }
    for (int place = 0; place < end; ++place) {
        fsg_model_null_trans_add(grammar.get(), place, place + 1, -Cost * 1024 / end);
        for (const QString &spelling : words.at(place)) {
            const int id = fsg_model_word_add(grammar.get(), spelling.toLatin1());
            fsg_model_trans_add(grammar.get(), place, place + 1, 0, id);
            if (place + 1 == end) // it may be said again
                fsg_model_trans_add(grammar.get(), end, end, 0, id);
        }
    }
    glist_free(fsg_model_null_trans_closure(grammar.get(), nullptr));
    return grammar;
}

/// The samples, with a little noise that is the same each time.
std::vector<int16> withNoise(const Recording &speech)
{
    std::minstd_rand random;
    std::normal_distribution<double> noise(0, std::pow(10, (speech.loudness() + Noise) / 20));
    std::vector<int16> numbers;
    for (const float sample : speech.samples())
        numbers.push_back(int16(std::clamp(sample + noise(random), -1.0, 1.0) * 32767));
    return numbers;
}

QList<Heard> listen(ps_decoder_t *decoder, const std::vector<int16> &samples, const QList<QStringList> &expected)
{
    ps_set_fsg(decoder, "expected", grammarOf(expected, decoder).get());
    ps_set_search(decoder, "expected");
    ps_start_stream(decoder);
    ps_start_utt(decoder);
    ps_process_raw(decoder, samples.data(), samples.size(), false, true);
    ps_end_utt(decoder);
    const double moment = double(samples.size()) / ps_get_n_frames(decoder);
    QList<Heard> all;
    for (ps_seg_t *segment = ps_seg_iter(decoder); segment; segment = ps_seg_next(segment)) {
        int first = 0;
        int last = 0;
        int fit = 0;
        ps_seg_frames(segment, &first, &last);
        ps_seg_prob(segment, &fit, nullptr, nullptr);
        if (first < 0)
            continue; // where a word is missing
        const int length = last - first + 1;
        const double power = std::accumulate(samples.begin() + std::ptrdiff_t(first * moment),
            samples.begin() + std::ptrdiff_t((last + 1) * moment), 0.0,
            [](double sum, double sample) { return sum + sample * sample; });
        // the dictionary's second pronunciation of a word has "(2)" behind it
        all.append({QString::fromLatin1(ps_seg_word(segment)).section('(', 0, 0), length, double(fit) / length, power});
    }
    return all;
}

/// From 0 to 100 for each word: how well it fits, and how much else is said with it. Somewhere in something else, any
/// short word fits.
QList<double> scoresOf(ps_decoder_t *decoder, const std::vector<int16> &samples, const QList<QStringList> &expected)
{
    struct Stretch { // between two pauses
        double words = 0;
        double all = 0;
    };
    std::vector<Stretch> stretches(1);
    std::vector<std::size_t> stretchOf(expected.size());
    QList<double> scores(expected.size());
    auto next = expected.cbegin();
    for (const Heard &heard : listen(decoder, samples, expected)) {
        const auto place = std::find_if(
            next, expected.cend(), [&heard](const QStringList &spellings) { return spellings.contains(heard.word); });
        if (place != expected.cend()) {
            const qsizetype word = place - expected.cbegin();
            const double right = std::clamp((heard.fit - Poor) / (Good - Poor), 0.0, 1.0);
            if (right > scores.at(word)) {
                scores[word] = right;
                stretchOf[word] = stretches.size() - 1;
            }
            stretches.back().words += heard.power;
            next = std::min(place + 1, expected.cend() - 1);
        } else if (!heard.word.startsWith(SoundPrefix) && heard.length >= Pause) {
            stretches.emplace_back();
            continue;
        }
        stretches.back().all += heard.power;
    }
    // the more words are expected, the less it tells against one that others are wrong
    const auto known =
        std::ranges::count_if(expected, [](const QStringList &spellings) { return !spellings.isEmpty(); });
    const double lenience = double(known + 2) / 3;
    for (std::size_t i = 0; i < stretchOf.size(); ++i) {
        double &score = scores[qsizetype(i)];
        if (score > 0) {
            const Stretch &stretch = stretches[stretchOf[i]];
            score = std::min(1.0, score * std::min(MostLenient, lenience * stretch.words / stretch.all));
            score = 100 * std::max(0.0, (score - LeastRight) / (1 - LeastRight));
        }
    }
    return scores;
}

} // namespace

SpeechScorer::SpeechScorer()
    : m_decoder(openDecoder(Rate), ps_free)
    , m_decoderForChildren(openDecoder(RateForChildren), ps_free)
{
}

SpeechScorer::~SpeechScorer() = default;

QList<int> SpeechScorer::score(const QString &path, const QStringList &words)
{
    const Recording recording = Recording::read(path);
    if (recording.isEmpty())
        return {};
    QList<QStringList> expected;
    for (const QString &word : words)
        expected.append(spellingsOf(word));
    const int unknownScore = recording.loudness() < Quiet ? 0 : UnknownScore;
    QList<int> scores;
    for (const QStringList &spellings : expected)
        scores.append(spellings.isEmpty() ? unknownScore : 0);

    const Recording speech = recording.asHeard().trimmed(QuietKept, Silence);
    if (speech.isEmpty())
        return scores;
    const std::vector<int16> samples = withNoise(speech);
    auto asChild = std::async(std::launch::async, scoresOf, m_decoderForChildren.get(), samples, expected);
    QList<double> heard = scoresOf(m_decoder.get(), samples, expected);
    const auto sum = [](const QList<double> &all) { return std::accumulate(all.begin(), all.end(), 0.0); };
    if (const QList<double> other = asChild.get(); sum(other) > sum(heard))
        heard = other;
    for (qsizetype i = 0; i < scores.size(); ++i) {
        if (!expected.at(i).isEmpty())
            scores[i] = int(std::lround(heard.at(i)));
    }
    return scores;
}

/// What the dictionary has for a word: "well" may also be "we'll", for pages send no apostrophes.
QStringList SpeechScorer::spellingsOf(const QString &word) const
{
    static const QRegularExpression others("[^a-z']");
    const QString letters = word.toLower().remove(others);
    if (letters.size() > LongestWord)
        return {};
    QStringList spellings{letters};
    for (qsizetype i = 1; i < letters.size(); ++i)
        spellings.append(QString(letters).insert(i, '\''));
    erase_if(spellings, [this](const QString &spelling) {
        char *sounds = ps_lookup_word(m_decoder.get(), spelling.toLatin1());
        ckd_free(sounds);
        return !sounds;
    });
    return spellings;
}
