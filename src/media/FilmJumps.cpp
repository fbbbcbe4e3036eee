#include "media/FilmJumps.h"

#include <gst/gst.h>

#include <string_view>

namespace
{

constexpr const char *LastJump = "last jump";
constexpr const char *LastStart = "last start";
constexpr gsize ConfusionUs = 3'000'000;

/// An FLV's reader releases each jump that it sends once too often. (What it sends to find the index it releases
/// rightly; that stays.)
GstPadProbeReturn keepSentJump(GstPad *, GstPadProbeInfo *info, gpointer)
{
    GstEvent *event = gst_pad_probe_info_get_event(info);
    GstFormat format = GST_FORMAT_UNDEFINED;
    if (GST_EVENT_TYPE(event) == GST_EVENT_SEEK)
        gst_event_parse_seek(event, nullptr, &format, nullptr, nullptr, nullptr, nullptr, nullptr);
    if (format == GST_FORMAT_BYTES)
        gst_event_ref(event);
    return GST_PAD_PROBE_OK;
}

/// Each jump is asked of it twice, for the picture and for the sound. The second time it would break off the request
/// that is just answered.
GstPadProbeReturn passJumpOnce(GstPad *, GstPadProbeInfo *info, gpointer reader)
{
    GstEvent *event = gst_pad_probe_info_get_event(info);
    if (GST_EVENT_TYPE(event) != GST_EVENT_SEEK)
        return GST_PAD_PROBE_OK;
    const gpointer jump = GUINT_TO_POINTER(gst_event_get_seqnum(event));
    if (g_object_get_data(G_OBJECT(reader), LastJump) == jump)
        return GST_PAD_PROBE_DROP;
    g_object_set_data(G_OBJECT(reader), LastJump, jump);
    return GST_PAD_PROBE_OK;
}

/// Before it tells the place after a jump, it tells of a gap since the one before, for which the speaker would wait.
GstPadProbeReturn passGapWithPlace(GstPad *pad, GstPadProbeInfo *info, gpointer)
{
    if (GST_EVENT_TYPE(gst_pad_probe_info_get_event(info)) != GST_EVENT_GAP)
        return GST_PAD_PROBE_OK;
    GstEvent *place = gst_pad_get_sticky_event(pad, GST_EVENT_SEGMENT, 0);
    if (!place)
        return GST_PAD_PROBE_DROP;
    gst_event_unref(place);
    return GST_PAD_PROBE_OK;
}

void mendFlvReader(GstElement *reader)
{
    GstPad *source = gst_element_get_static_pad(reader, "sink");
    gst_pad_add_probe(source, GST_PAD_PROBE_TYPE_EVENT_UPSTREAM, keepSentJump, nullptr, nullptr);
    gst_object_unref(source);
    const auto mendOutput = +[](GstElement *reader, GstPad *pad, gpointer) {
        gst_pad_add_probe(pad, GST_PAD_PROBE_TYPE_EVENT_UPSTREAM, passJumpOnce, reader, nullptr);
        gst_pad_add_probe(pad, GST_PAD_PROBE_TYPE_EVENT_DOWNSTREAM, passGapWithPlace, nullptr, nullptr);
    };
    g_signal_connect(reader, "pad-added", G_CALLBACK(mendOutput), nullptr);
}

/// When the sound server has ended while the film was paused, the speaker would hang as it starts. Asked for something,
/// it says so at the jump.
GstPadProbeReturn askSpeaker(GstPad *, GstPadProbeInfo *info, gpointer speaker)
{
    if (GST_EVENT_TYPE(gst_pad_probe_info_get_event(info)) == GST_EVENT_FLUSH_START
        && GST_STATE(speaker) == GST_STATE_PAUSED) {
        gchar *device = nullptr;
        g_object_get(speaker, "current-device", &device, nullptr);
        g_free(device);
    }
    return GST_PAD_PROBE_OK;
}

/// From a jump on. If the film is paused then or soon after, its next start counts, which a word about latency
/// announces.
GstPadProbeReturn keepOwnTime(GstPad *, GstPadProbeInfo *info, gpointer speaker)
{
    const GstEventType news = GST_EVENT_TYPE(gst_pad_probe_info_get_event(info));
    const bool isKept = g_object_get_data(G_OBJECT(speaker), LastStart);
    if (news == GST_EVENT_FLUSH_START || (news == GST_EVENT_LATENCY && isKept)) {
        g_object_set_data(G_OBJECT(speaker), LastStart, GSIZE_TO_POINTER(g_get_monotonic_time()));
        gst_util_set_object_arg(G_OBJECT(speaker), "slave-method", "none");
    }
    return GST_PAD_PROBE_OK;
}

GstPadProbeReturn followAgain(GstPad *, GstPadProbeInfo *, gpointer speaker)
{
    const gpointer start = g_object_get_data(G_OBJECT(speaker), LastStart);
    if (start && gsize(g_get_monotonic_time()) - GPOINTER_TO_SIZE(start) > ConfusionUs) {
        g_object_set_data(G_OBJECT(speaker), LastStart, nullptr);
        gst_util_set_object_arg(G_OBJECT(speaker), "slave-method", "skew");
    }
    return GST_PAD_PROBE_OK;
}

/// As sound goes on after a jump, the sound server may tell a nonsensical time for a moment, and whoever asks then
/// never hears a better one: a speaker that follows it takes all further sound for late. So it follows only a little
/// later. If it never did, sound that began late would stay late.
void mendSpeaker(GstElement *speaker)
{
    GstPad *source = gst_element_get_static_pad(speaker, "sink");
    gst_pad_add_probe(source, GstPadProbeType(GST_PAD_PROBE_TYPE_EVENT_FLUSH | GST_PAD_PROBE_TYPE_EVENT_UPSTREAM),
        keepOwnTime, speaker, nullptr);
    gst_pad_add_probe(source, GST_PAD_PROBE_TYPE_EVENT_FLUSH, askSpeaker, speaker, nullptr);
    gst_pad_add_probe(source, GST_PAD_PROBE_TYPE_BUFFER, followAgain, speaker, nullptr);
    gst_object_unref(source);
}

gboolean mendPart(GSignalInvocationHint *, guint, const GValue *values, gpointer)
{
    auto *part = static_cast<GstElement *>(g_value_get_object(values + 1));
    const GstElementFactory *kind = gst_element_get_factory(part);
    const std::string_view name = kind ? GST_OBJECT_NAME(kind) : "";
    if (name == "flvdemux")
        mendFlvReader(part);
    else if (name == "pulsesink")
        mendSpeaker(part);
    return TRUE; // and the next one
}

} // namespace

FilmJumps::FilmJumps()
{
    gst_init(nullptr, nullptr);
    [[maybe_unused]] static const gulong hook =
        g_signal_add_emission_hook(g_signal_lookup("element-added", GST_TYPE_BIN), 0, mendPart, nullptr, nullptr);
}
