#include "twins/second/Rules.h"

QString second::Rules::text() const
{
    return "second";
}
