#include "shell/ExecuteArgs.h"

#include "foundation/Const.h"
#include "foundation/Log2File.h"

#include <gtest/gtest.h>

TEST(ExecuteArgs, ValuesKeepTheirPlacesWhateverTheirKeys)
{
    const struct {
        const char *text;
        QStringList values;
    } cases[]{{"", {}}, {"hub://start", {""}}, {"hub://start?a=1&b&c=2=3&=%20&d=", {"1", "", "2", "%20", ""}},
        {"hub://start?a=1?b=2", {"1"}}};
    for (const auto &example : cases)
        EXPECT_EQ(ExecuteArgs::valuesOf(example.text), example.values) << example.text;
}

TEST(ExecuteArgs, TenValuesStartARunAndThePasswordIsNeverLogged)
{
    QStringList values{"host", "80", "S", "minho", "secret", "KX", "10.0.0.1", "301", "-1", "-1"};
    ExecuteArgs arguments;
    EXPECT_FALSE(arguments.setArgs(values.mid(1)));
    EXPECT_TRUE(arguments.setArgs(values));
    EXPECT_EQ(arguments.homeworkRawid, "");
    EXPECT_EQ(Const::levelCode(), "ELE");
    values[8] = "0";
    EXPECT_TRUE(arguments.setArgs(values + QStringList("MID")));
    EXPECT_EQ(Const::homeWorkRawid, "0");
    EXPECT_EQ(Const::levelCode(), "MID");

    QStringList batch;
    QObject owner;
    Log2File::getInstance().logWriteEventDispatcher().listen(
        LogWriteEvent::LOG_WRITE, &owner, [&](LogWriteEvent &event) { batch = event.acLogData; });
    Log2File::getInstance().error("test", "x");
    EXPECT_TRUE(batch.join('\n').contains("USER_ID :: minho"));
    EXPECT_FALSE(batch.join('\n').contains("secret"));
}
