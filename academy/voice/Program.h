#pragma once

#include <QByteArray>
#include <QStringList>

/// Runs a program to its end, in the calling thread, and gives it the input. Throws Refusal when it isn't installed or
/// fails.
void runProgram(const QString &program, const QStringList &arguments, const QByteArray &input = {});
