#include "foundation/Chance.h"

#include <QRandomGenerator>

#include <algorithm>

namespace
{

QRandomGenerator &generator()
{
    static QRandomGenerator generator = QRandomGenerator::securelySeeded();
    return generator;
}

} // namespace

double Chance::real()
{
    return generator().generateDouble();
}

int Chance::below(int count)
{
    return generator().bounded(std::max(count, 1));
}

void Chance::seed(quint32 seed)
{
    generator().seed(seed);
}
