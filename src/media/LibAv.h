#pragma once

#include <memory>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
}

/// Owners of what the sound libraries hand out.
namespace av
{

template <auto release> struct Release {
    template <typename T> void operator()(T *object) const { release(&object); }
};
using Demuxer = std::unique_ptr<AVFormatContext, Release<avformat_close_input>>;
using Codec = std::unique_ptr<AVCodecContext, Release<avcodec_free_context>>;
using Resampler = std::unique_ptr<SwrContext, Release<swr_free>>;
using Parameters = std::unique_ptr<AVCodecParameters, Release<avcodec_parameters_free>>;
using Packet = std::unique_ptr<AVPacket, Release<av_packet_free>>;
using Samples = std::unique_ptr<AVFrame, Release<av_frame_free>>;

} // namespace av
