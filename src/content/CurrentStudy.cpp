#include "content/CurrentStudy.h"

namespace
{

const CurrentStudy *s_running = nullptr;

} // namespace

const CurrentStudy &CurrentStudy::instance()
{
    static const CurrentStudy none;
    return s_running ? *s_running : none;
}

void CurrentStudy::replace(const CurrentStudy *study)
{
    s_running = study;
}
