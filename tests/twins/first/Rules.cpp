#include "twins/first/Rules.h"

QString first::Rules::text() const
{
    return "first";
}
