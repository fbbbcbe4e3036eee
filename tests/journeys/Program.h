#pragma once

#include <QProcess>

#include <memory>

/// Starts a program that keeps its files where this test keeps them.
std::unique_ptr<QProcess> startProgram(const QString &program, const QStringList &arguments);
