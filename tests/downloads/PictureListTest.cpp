#include "downloads/PictureList.h"

#include <gtest/gtest.h>

TEST(PictureList, NamesEveryAlternativeInItsFolderWithItsMinimumSize)
{
    const auto pictures = PictureList::parse(QStringLiteral("# shell\n"
                                                            "images/main/{level}\n"
                                                            "  btn_{a,b}_{off,on}.png 500\n"
                                                            "\n"
                                                            "images/{common,game}\n"
                                                            "  loading_{09..10}.png\n"));
    QStringList lines;
    for (const auto &picture : pictures)
        lines += QStringLiteral("%1/%2 %3").arg(picture.folder, picture.name).arg(picture.minimumSize);
    const QString main = QStringLiteral("images/main/{level}/");
    EXPECT_EQ(lines,
        QStringList({main + "btn_a_off.png 500", main + "btn_a_on.png 500", main + "btn_b_off.png 500",
            main + "btn_b_on.png 500", "images/common/loading_09.png 1", "images/common/loading_10.png 1",
            "images/game/loading_09.png 1", "images/game/loading_10.png 1"}));
}
