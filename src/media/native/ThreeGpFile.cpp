/*
 * Encodes mono samples as AAC and packs them into a 3GP file held in memory. The encoder is opened
 * first, because the stream takes its parameters from it and the header needs the stream. Then the
 * samples go through encode() frame by frame, a last call empties the encoder, and the trailer
 * completes the file before its bytes are taken. A failure in the setup or the trailer gives an
 * empty result.
 */
#include "media/native/ThreeGpFile.h"

#include "media/LibAv.h"

#include <algorithm>

namespace
{

constexpr int BitsPerSecond = 32'000; // clear speech

/// Writes into memory what the library writes into a file.
struct Muxer {
    Muxer()
    {
        avformat_alloc_output_context2(&context, nullptr, "3gp", nullptr);
        avio_open_dyn_buf(&context->pb);
    }
    ~Muxer()
    {
        // Frees the buffer when toThreeGp() returns early; after a successful takeBytes() there is
        // nothing left to do.
        takeBytes();
        avformat_free_context(context);
    }
    Muxer(const Muxer &) = delete;
    Muxer &operator=(const Muxer &) = delete;

    QByteArray takeBytes() const
    {
        if (!context->pb)
            return {};
        uint8_t *buffer = nullptr;
        // The exchange leaves pb null, so the buffer is closed only once, however often this is
        // called.
        const int size = avio_close_dyn_buf(std::exchange(context->pb, nullptr), &buffer);
        // The bytes are copied here, so the library's buffer can be freed right after.
        const QByteArray bytes(reinterpret_cast<const char *>(buffer), size);
        av_free(buffer);
        return bytes;
    }

    AVFormatContext *context = nullptr;
};

/// Writes the beginning of the file and keeps room there for the table of contents, so that a player needs no jump to
/// the end of what a server sends.
bool begin(AVFormatContext &muxer, std::size_t packets)
{
    AVDictionary *options = nullptr;
    // The room grows with the number of packets: 160000 samples in frames of 1024 make 156 packets
    // and 4096 + 1248 = 5344 bytes.
    av_dict_set_int(&options, "moov_size", qint64(4096 + 8 * packets), 0);
    const int result = avformat_write_header(&muxer, &options);
    av_dict_free(&options);
    return result >= 0;
}

av::Codec openEncoder(int rate)
{
    const AVCodec *codec = avcodec_find_encoder(AV_CODEC_ID_AAC);
    av::Codec encoder(avcodec_alloc_context3(codec));
    encoder->sample_rate = rate;
    encoder->sample_fmt = AV_SAMPLE_FMT_FLTP;
    encoder->bit_rate = BitsPerSecond;
    // The container keeps the codec's configuration in its header, not in each packet.
    encoder->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
    av_channel_layout_default(&encoder->ch_layout, 1);
    return avcodec_open2(encoder.get(), codec, nullptr) < 0 ? nullptr : std::move(encoder);
}

/// Writes what the encoder makes of these samples; nullptr stands for what it still holds.
void encode(AVCodecContext &encoder, const AVFrame *samples, AVFormatContext &muxer)
{
    avcodec_send_frame(&encoder, samples);
    const av::Packet packet(av_packet_alloc());
    // One frame may yield no packet or several, so this reads until the encoder has no more to
    // give.
    while (avcodec_receive_packet(&encoder, packet.get()) >= 0) {
        // The encoder counts time in samples, the stream in its own unit, which is settled when
        // the header is written.
        av_packet_rescale_ts(packet.get(), {1, encoder.sample_rate}, muxer.streams[0]->time_base);
        av_interleaved_write_frame(&muxer, packet.get());
    }
}

} // namespace

QByteArray toThreeGp(std::span<const float> samples, int samplesPerSec)
{
    const av::Codec encoder = openEncoder(samplesPerSec);
    const Muxer muxer;
    AVStream *stream = avformat_new_stream(muxer.context, nullptr);
    // The encoder is checked first, as the later conditions use it.
    if (!encoder || avcodec_parameters_from_context(stream->codecpar, encoder.get()) < 0
        || !begin(*muxer.context, samples.size() / encoder->frame_size))
        return {};

    for (std::size_t done = 0; done < samples.size();) {
        // 2500 samples in frames of 1024 give 1024, 1024 and 452; only the last frame may be
        // short.
        const std::size_t count = std::min<std::size_t>(encoder->frame_size, samples.size() - done);
        const av::Samples frame(av_frame_alloc());
        frame->nb_samples = int(count);
        frame->format = encoder->sample_fmt;
        // The time of a frame is the number of samples before it: 0, 1024, 2048.
        frame->pts = qint64(done);
        av_channel_layout_copy(&frame->ch_layout, &encoder->ch_layout);
        av_frame_get_buffer(frame.get(), 0);
        std::copy_n(samples.begin() + done, count, reinterpret_cast<float *>(frame->data[0]));
        encode(*encoder, frame.get(), *muxer.context);
        done += count;
    }
    encode(*encoder, nullptr, *muxer.context);
    // The trailer is written through pb, so it must come before takeBytes(), which closes it.
    return av_write_trailer(muxer.context) < 0 ? QByteArray() : muxer.takeBytes();
}
