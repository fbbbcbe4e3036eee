#pragma once

#include "voice/Recording.h"

/// Writes a whole file, or throws and leaves the old one. The mark is kept in the file as its comment.
void writeMp3(const Recording &recording, const QString &path, const QString &mark = {});

/// Puts an MP3 beside a learner's recording, which is a 3GP file. Anything else is left alone.
void keepAsMp3(const QString &recording);
