#pragma once

#include "study/PageArea.h"
#include "support/Window.h"

/// A study page on the screen, in an area of the size that pages are made for. The page outlives it.
class PageWindow : public Window
{
public:
    explicit PageWindow(StudyPageGroup &page)
        : Window("import learningtools.study\nPageArea { width: 995; height: 692 }")
    {
        show(&page);
    }
    ~PageWindow() { show(nullptr); }

    void show(StudyPageGroup *page) { dynamic_cast<PageArea &>(root()).setPage(page); }
};
