#include "foundation/LinkedHashMap.h"

#include <gtest/gtest.h>

TEST(LinkedHashMap, FirstEntryAnswersForARepeatedKeyAndTextsNeverEqualNumbers)
{
    LinkedHashMap<> map;
    map.put("a", 1);
    map.put("a", 2);
    map.put(1, "one");
    EXPECT_EQ(map.size(), 3);
    EXPECT_EQ(map.get("a"), 1);
    EXPECT_TRUE(map.containsValue(2));
    EXPECT_FALSE(map.containsKey("1"));
    EXPECT_EQ(map.get(1.0), "one");
    EXPECT_EQ(map.toString(), "a=1\na=2\n1=one");
    EXPECT_TRUE(map.remove("a"));
    EXPECT_EQ(map.get("a"), 2);
    EXPECT_FALSE(map.remove("b"));
    map.values()[map.keys().indexOf(QVariant("a"))] = 5;
    EXPECT_EQ(map.get("a"), 5);
}

TEST(LinkedHashMap, RealNumbersAreWrittenInPlainDecimals)
{
    for (const auto &[number, text] : {std::pair(100000.0, "100000"), {0.0, "0"}, {-1.0, "-1"}, {0.00001, "0.00001"},
             {100.0 / 3, "33.333333333333336"}, {1e21, "1e+21"}})
        EXPECT_EQ(textForm(number), text);
}
