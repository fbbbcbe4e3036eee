#pragma once

#include "popups/Shown.h"
#include "study/PageArea.h"

/// A study page on the stage, which keeps from it what can't be meant for it. The page outlives it.
class StagedPage : public Shown
{
public:
    explicit StagedPage(StudyPageGroup &page)
        : Shown("PageArea { objectName: 'page'; x: 285; y: 60; width: 995; height: 692 }", {}, "study")
    {
        show(&page);
    }
    ~StagedPage() { show(nullptr); }

private:
    void show(StudyPageGroup *page) { dynamic_cast<PageArea &>(*item("page")).setPage(page); }
};
