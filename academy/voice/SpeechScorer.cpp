#include "voice/SpeechScorer.h"

#include "server/Database.h"
#include "voice/Recording.h"

#include <QRegularExpression>

#include <algorithm>
#include <cmath>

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
/// What each of them costs, so that a word said with an accent is still heard as that word.
constexpr int SoundCost = 200;
/// How well the sound of a word fits, for each hundredth of a second: what counts for nothing and for full marks.
constexpr double Poor = -110;
constexpr double Good = -50;

/// For words that the dictionary lacks, when something was said.
constexpr int UnknownScore = 50;
constexpr double Quiet = -45; // decibels

constexpr qsizetype LongestWord = 64;

ps_decoder_t *openDecoder()
{
    err_set_logfp(nullptr);
    const QByteArray models = SPEECH_MODELS "/en-us";
    const QByteArray sounds = models + "/en-us";
    const QByteArray dictionary = models + "/cmudict-en-us.dict";
    // what is unlikely is given up early, or long sentences would take long
    cmd_ln_t *options = cmd_ln_init(nullptr, ps_args(), 1, "-hmm", sounds.constData(), "-dict", dictionary.constData(),
        "-samprate", "44100", "-nfft", "2048", "-remove_silence", "no", "-dither", "yes", "-seed", "1", "-compallsen",
        "yes", "-bestpath", "no", "-wip", "1", "-beam", "1e-30", "-pbeam", "1e-30", "-wbeam", "1e-20", "-maxhmmpf",
        "2000", nullptr);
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
            fsg_model_trans_add(grammar.get(), place, place, -SoundCost * 1024, id);
        }
    }
    for (int place = 0; place < end; ++place) {
        fsg_model_null_trans_add(grammar.get(), place, place + 1, 0);
        for (const QString &spelling : words.at(place)) {
            const int id = fsg_model_word_add(grammar.get(), spelling.toLatin1());
            fsg_model_trans_add(grammar.get(), place, place + 1, 0, id);
        }
    }
    glist_free(fsg_model_null_trans_closure(grammar.get(), nullptr));
    return grammar;
}

int scoreOf(ps_seg_t *heard)
{
    int first = 0;
    int last = 0;
    int fit = 0;
    ps_seg_frames(heard, &first, &last);
    ps_seg_prob(heard, &fit, nullptr, nullptr);
    const double forEachFrame = double(fit) / (last - first + 1);
    return int(std::lround(100 * std::clamp((forEachFrame - Poor) / (Good - Poor), 0.0, 1.0)));
}

} // namespace

SpeechScorer::SpeechScorer()
    : m_decoder(openDecoder(), ps_free)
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

    ps_set_fsg(m_decoder.get(), "expected", grammarOf(expected, m_decoder.get()).get());
    ps_set_search(m_decoder.get(), "expected");
    listen(recording.samples());
    auto next = expected.cbegin();
    for (ps_seg_t *heard = ps_seg_iter(m_decoder.get()); heard; heard = ps_seg_next(heard)) {
        // the dictionary's second pronunciation of a word has "(2)" behind it
        const QString word = QString::fromLatin1(ps_seg_word(heard)).section('(', 0, 0);
        const auto place = std::find_if(
            next, expected.cend(), [&word](const QStringList &spellings) { return spellings.contains(word); });
        if (place == expected.cend())
            continue;
        scores[place - expected.cbegin()] = scoreOf(heard);
        next = place + 1;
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

void SpeechScorer::listen(const std::vector<float> &samples)
{
    std::vector<int16> numbers(samples.size());
    std::ranges::transform(
        samples, numbers.begin(), [](float sample) { return int16(std::clamp(sample, -1.0F, 1.0F) * 32767); });
    ps_start_stream(m_decoder.get());
    ps_start_utt(m_decoder.get());
    ps_process_raw(m_decoder.get(), numbers.data(), numbers.size(), false, true);
    ps_end_utt(m_decoder.get());
}
