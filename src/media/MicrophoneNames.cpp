#include "media/MicrophoneNames.h"

#include "media/SoundLink.h"
#include "media/SoundMixer.h"

#include <QDeadlineTimer>

#include <utility>

namespace
{

constexpr int PatienceMs = 3000; ///< a server answers nobody while it starts or wakes a device up
constexpr int ImpatienceMs = 300; ///< with one that has used up that time
constexpr int ImpatientForMs = 10'000;

struct Answer {
    MicrophoneNames names;
    bool isComplete = false;
};

void hearChosen(pa_context *, const pa_server_info *server, void *answer)
{
    if (server)
        static_cast<Answer *>(answer)->names.chosen = server->default_source_name;
}

void hearNext(pa_context *, const pa_source_info *device, int isLast, void *answer)
{
    auto &heard = *static_cast<Answer *>(answer);
    if (isLast)
        heard.isComplete = true;
    else if (device->monitor_of_sink == PA_INVALID_INDEX)
        heard.names.all.append(device->name);
}

void askFor(pa_operation *answer)
{
    if (answer)
        pa_operation_unref(answer);
}

} // namespace

MicrophoneNames MicrophoneNames::ask()
{
    static QDeadlineTimer impatience;
    Answer answer;
    SoundLink server;
    const QDeadlineTimer end(impatience.hasExpired() ? PatienceMs : ImpatienceMs);
    // a speaker that woke up after the microphone would keep the server from handing over what is said
    SoundMixer::instance().awaitDevice(int(end.remainingTime()) - ImpatienceMs);
    bool isAsked = false;
    while (!answer.isComplete && !end.hasExpired() && server.work(int(end.remainingTime()))) {
        if (!server.isReady() || std::exchange(isAsked, true))
            continue;
        askFor(pa_context_get_server_info(server.context(), hearChosen, &answer));
        askFor(pa_context_get_source_info_list(server.context(), hearNext, &answer));
    }
    impatience.setRemainingTime(!answer.isComplete && end.hasExpired() ? ImpatientForMs : 0);
    return answer.isComplete ? answer.names : MicrophoneNames();
}
