#include "media/SoundFile.h"

#include "foundation/Background.h"
#include "media/LibAv.h"

#include <QFile>
#include <QtEndian>

#include <algorithm>

namespace
{

using namespace av;

constexpr AVRational Frames{1, SoundSource::Rate};

/// Lets the library read what Qt can open: resources too, and names as the platform writes them.
class FileInput
{
public:
    explicit FileInput(const QString &path)
        : m_file(path)
    {
        if (path.isEmpty() || !m_file.open(QIODevice::ReadOnly))
            return;
        constexpr int BufferSize = 64 * 1024;
        m_context = avio_alloc_context(
            static_cast<uchar *>(av_malloc(BufferSize)), BufferSize, 0, &m_file, read, nullptr, seek);
    }
    ~FileInput()
    {
        if (m_context)
            av_freep(&m_context->buffer);
        avio_context_free(&m_context);
    }
    FileInput(const FileInput &) = delete;
    FileInput &operator=(const FileInput &) = delete;

    AVIOContext *context() const { return m_context; }

private:
    static int read(void *file, uint8_t *data, int size)
    {
        const qint64 count = static_cast<QFile *>(file)->read(reinterpret_cast<char *>(data), size);
        return count > 0 ? int(count) : AVERROR_EOF;
    }
    static int64_t seek(void *opaque, int64_t offset, int whence)
    {
        auto *file = static_cast<QFile *>(opaque);
        switch (whence & ~AVSEEK_FORCE) {
        case AVSEEK_SIZE:
            return file->size();
        case SEEK_CUR:
            offset += file->pos();
            break;
        case SEEK_END:
            offset += file->size();
            break;
        }
        return file->seek(offset) ? offset : -1;
    }

    QFile m_file;
    AVIOContext *m_context = nullptr;
};

Demuxer openInput(const QString &path, const FileInput &input)
{
    const bool remote = path.startsWith(QLatin1String("http://")) || path.startsWith(QLatin1String("https://"));
    if (!remote && !input.context())
        return nullptr;
    AVDictionary *options = nullptr;
    // a play list that calls itself a sound must not lead to other files
    av_dict_set(&options, "format_whitelist", "mp3,wav,mov,aac,amr", 0);
    av_dict_set(&options, "protocol_whitelist", "http,https,tcp,tls,crypto", 0);
    av_dict_set(&options, "rw_timeout", "10000000", 0);
    AVFormatContext *context = avformat_alloc_context();
    if (!remote)
        context->pb = input.context();
    // frees the context when it fails
    const int failure = avformat_open_input(&context, remote ? path.toUtf8().constData() : nullptr, nullptr, &options);
    av_dict_free(&options);
    return failure < 0 ? nullptr : Demuxer(context);
}

/// How many of the stream's own frames at the end of this packet are padding.
quint32 paddingOf(const AVPacket &packet)
{
    size_t size = 0;
    const uint8_t *skip = av_packet_get_side_data(&packet, AV_PKT_DATA_SKIP_SAMPLES, &size);
    return skip && size >= 8 ? qFromLittleEndian<quint32>(skip + 4) : 0;
}

} // namespace

struct SoundFile::Content {
    struct Piece {
        Packet data;
        qint64 first; ///< the place of its first frame
    };

    static std::shared_ptr<const Content> read(const QString &path);

    QString path;
    Parameters parameters;
    AVRational timeBase;
    qint64 origin = 0; ///< the time at which the sound begins, in frames
    qint64 length = 0;
    std::vector<Piece> pieces;
};

/// What is slower or thinner than any recording is damaged; hours of it would be made of a few bytes.
constexpr int LowestRate = 4000;
constexpr qint64 LeastBytesInSecond = 40;

std::shared_ptr<const SoundFile::Content> SoundFile::Content::read(const QString &path)
{
    const FileInput input(path);
    const Demuxer demuxer = openInput(path, input);
    if (!demuxer || avformat_find_stream_info(demuxer.get(), nullptr) < 0)
        return nullptr;
    const int index = av_find_best_stream(demuxer.get(), AVMEDIA_TYPE_AUDIO, -1, -1, nullptr, 0);
    if (index < 0)
        return nullptr;
    const AVStream &stream = *demuxer->streams[index];
    if (stream.codecpar->sample_rate < LowestRate)
        return nullptr;

    const auto content = std::make_shared<Content>();
    content->path = path;
    content->parameters.reset(avcodec_parameters_alloc());
    avcodec_parameters_copy(content->parameters.get(), stream.codecpar);
    content->timeBase = stream.time_base;
    if (stream.start_time != AV_NOPTS_VALUE)
        content->origin = av_rescale_q(stream.start_time, stream.time_base, Frames);

    qint64 bytes = 0;
    Packet packet(av_packet_alloc());
    for (; av_read_frame(demuxer.get(), packet.get()) >= 0; packet.reset(av_packet_alloc())) {
        if (packet->stream_index != index)
            continue;
        const qint64 time = packet->pts == AV_NOPTS_VALUE ? packet->dts : packet->pts;
        const qint64 first =
            time == AV_NOPTS_VALUE ? content->length : av_rescale_q(time, stream.time_base, Frames) - content->origin;
        content->length = first + av_rescale_q(packet->duration, stream.time_base, Frames)
            - av_rescale_q(paddingOf(*packet), {1, stream.codecpar->sample_rate}, Frames);
        bytes += packet->size;
        if (content->length / SoundSource::Rate > bytes / LeastBytesInSecond + 1)
            return nullptr;
        content->pieces.push_back({std::move(packet), first});
    }
    return content;
}

class SoundFile::Reader : public SoundSource
{
public:
    explicit Reader(std::shared_ptr<const Content> content)
        : SoundSource(content->path, content->length)
        , m_content(std::move(content))
        , m_decoded(av_frame_alloc())
        , m_converted(av_frame_alloc())
    {
        const AVCodec *codec = avcodec_find_decoder(m_content->parameters->codec_id);
        m_decoder.reset(codec ? avcodec_alloc_context3(codec) : nullptr);
        if (!m_decoder)
            return;
        avcodec_parameters_to_context(m_decoder.get(), m_content->parameters.get());
        m_decoder->pkt_timebase = m_content->timeBase;
        if (avcodec_open2(m_decoder.get(), codec, nullptr) < 0)
            m_decoder.reset();
    }

    /// Whether anything comes out at all.
    bool works() { return m_decoder && decodeNext(); }

private:
    /// So many packets before a place are decoded with it: MP3 spreads the sound of one over others.
    static constexpr qsizetype RunUp = 24;

    void load(qint64 index) override
    {
        if (!m_decoder || index < 0 || index >= length())
            return;
        if (index < blockEnd() || index > blockEnd() + Rate)
            jump(index);
        while (blockEnd() <= index) {
            if (!decodeNext()) {
                m_first = index;
                m_block.assign(std::min<qint64>(Rate / 10, length() - index), Frame{});
            }
        }
        m_first = std::min(m_first, index); // what is damaged here gives nothing
    }

    void jump(qint64 index)
    {
        const auto &pieces = m_content->pieces;
        const auto next = std::upper_bound(pieces.begin(), pieces.end(), index,
            [](qint64 place, const Content::Piece &piece) { return place < piece.first; });
        m_next = std::max<qsizetype>(0, next - pieces.begin() - 1 - RunUp);
        avcodec_flush_buffers(m_decoder.get());
        m_resampler.reset();
        m_block.clear();
        m_first = pieces[m_next].first;
        m_placed = false;
    }

    /// Puts the next stretch in place of the block; false at the end.
    bool decodeNext()
    {
        m_first = blockEnd();
        m_block.clear();
        const auto &pieces = m_content->pieces;
        while (m_block.empty() && m_next < qsizetype(pieces.size())) {
            avcodec_send_packet(m_decoder.get(), pieces[m_next++].data.get());
            while (avcodec_receive_frame(m_decoder.get(), m_decoded.get()) >= 0)
                append(m_decoded.get());
        }
        if (m_block.empty() && m_resampler)
            append(nullptr);
        return !m_block.empty();
    }

    /// Converts what was decoded; nullptr stands for what the resampler still holds.
    void append(const AVFrame *decoded)
    {
        if (decoded)
            place(*decoded);
        if (!convert(decoded)) {
            // the file goes on in another form
            m_resampler.reset(swr_alloc());
            if (!convert(decoded))
                return;
        }
        const auto *samples = reinterpret_cast<const float *>(m_converted->data[0]);
        const int channels = m_converted->ch_layout.nb_channels;
        for (int i = 0; i < m_converted->nb_samples; ++i, samples += channels)
            m_block.push_back({samples[0], samples[channels - 1]});
    }

    /// What follows damaged packets still sounds at its time.
    void place(const AVFrame &decoded)
    {
        if (decoded.pts == AV_NOPTS_VALUE)
            return;
        const qint64 held = m_resampler ? swr_get_delay(m_resampler.get(), Rate) : 0;
        const qint64 first = av_rescale_q(decoded.pts, m_content->timeBase, Frames) - m_content->origin - held;
        const qint64 gap = first - blockEnd();
        constexpr qint64 Rounding = 32;
        constexpr qint64 Longest = 10 * Rate; // damaged times may name any place
        if (!m_placed)
            m_first = first;
        else if (gap > Rounding)
            m_block.resize(m_block.size() + std::min(gap, Longest));
        m_placed = true;
    }

    bool convert(const AVFrame *decoded)
    {
        const int channels = decoded ? decoded->ch_layout.nb_channels : m_converted->ch_layout.nb_channels;
        av_frame_unref(m_converted.get());
        m_converted->sample_rate = Rate;
        m_converted->format = AV_SAMPLE_FMT_FLT;
        // one channel stays one: spread over two it would lose volume
        av_channel_layout_default(&m_converted->ch_layout, std::min(channels, 2));
        return m_resampler && swr_convert_frame(m_resampler.get(), m_converted.get(), decoded) >= 0;
    }

    const std::shared_ptr<const Content> m_content;
    Codec m_decoder;
    Resampler m_resampler;
    Samples m_decoded;
    Samples m_converted;
    qsizetype m_next = 0;
    bool m_placed = false;
};

SoundFile SoundFile::open(const QString &path)
{
    av_log_set_level(AV_LOG_QUIET);
    const QLatin1String local("file://");
    SoundFile file;
    const auto content = Content::read(path.startsWith(local) ? path.sliced(local.size()) : path);
    if (content && Reader(content).works())
        file.m_content = content;
    return file;
}

void SoundFile::load(const QString &path, QObject *owner, std::function<void(SoundFile)> call)
{
    inBackground(
        owner, [path] { return open(path); }, std::move(call));
}

double SoundFile::length() const
{
    return m_content ? m_content->length / SoundSource::PerMs : 0;
}

std::unique_ptr<SoundSource> SoundFile::read() const
{
    return std::make_unique<Reader>(m_content);
}
