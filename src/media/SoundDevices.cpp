#include "media/SoundDevices.h"

#include "media/SoundLink.h"

#include <QDeadlineTimer>

#include <utility>

namespace
{

constexpr int PatienceMs = 300;
constexpr int FirstPatienceMs = 5000; ///< some servers start only when they are first needed
constexpr int PauseMs = 1000;

struct Answer {
    SoundDevices devices;
    bool isComplete = false;
};

template <auto name> void hearChosen(pa_context *, const pa_server_info *server, void *answer)
{
    if (server)
        static_cast<Answer *>(answer)->devices.chosen = server->*name;
}

/// What a speaker plays can be recorded, too, but nobody speaks there.
bool isOfLearner(const pa_sink_info &)
{
    return true;
}
bool isOfLearner(const pa_source_info &device)
{
    return device.monitor_of_sink == PA_INVALID_INDEX;
}

template <typename Info> void hearNext(pa_context *, const Info *device, int isLast, void *answer)
{
    auto &heard = *static_cast<Answer *>(answer);
    if (isLast)
        heard.isComplete = true;
    else if (isOfLearner(*device))
        heard.devices.all.append(device->name);
}

void askFor(pa_operation *answer)
{
    if (answer)
        pa_operation_unref(answer);
}

} // namespace

SoundDevices SoundDevices::ask(bool forMicrophones)
{
    static int patience = FirstPatienceMs;
    static QDeadlineTimer pause; // one press may need both a speaker and a microphone
    if (!pause.hasExpired())
        return {};

    Answer answer;
    SoundLink server;
    const QDeadlineTimer end(std::exchange(patience, PatienceMs));
    for (bool isAsked = false; !answer.isComplete;) {
        if (end.hasExpired() || !server.work(int(end.remainingTime()))) {
            pause.setRemainingTime(PauseMs);
            return {};
        }
        if (!server.isReady() || std::exchange(isAsked, true))
            continue;
        if (forMicrophones) {
            askFor(pa_context_get_server_info(
                server.context(), hearChosen<&pa_server_info::default_source_name>, &answer));
            askFor(pa_context_get_source_info_list(server.context(), hearNext, &answer));
        } else {
            askFor(
                pa_context_get_server_info(server.context(), hearChosen<&pa_server_info::default_sink_name>, &answer));
            askFor(pa_context_get_sink_info_list(server.context(), hearNext, &answer));
        }
    }
    if (!answer.devices.all.contains(answer.devices.chosen))
        answer.devices.chosen = answer.devices.all.value(0);
    return answer.devices;
}
