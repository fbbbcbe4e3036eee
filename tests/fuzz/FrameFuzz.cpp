#include "link/KXMessageUtil.h"

/// Any bytes are read as a frame. What can be read can also be written and read again, unless it has grown too large.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t *data, size_t size)
{
    const QByteArray frame(reinterpret_cast<const char *>(data), static_cast<qsizetype>(size));
    KXMessage message;
    if (!message.setBytes(frame))
        return 0;
    const QByteArray written = message.getBytes();
    if (!written.isEmpty() && !message.setBytes(written))
        __builtin_trap();
    return 0;
}
