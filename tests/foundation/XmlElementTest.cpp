#include "foundation/XmlElement.h"

#include <gtest/gtest.h>

TEST(XmlElement, KeepsTopLevelElementsAndTheOrderOfAttributes)
{
    const QString text = "<b z=\"1\" a=\"2\" m=\"3\"><i>x &lt; y</i><i/></b><c>하나\n둘</c>";
    const auto root = XmlElement::parse("<?xml version=\"1.0\"?>" + text);
    ASSERT_TRUE(root);
    ASSERT_EQ(root->children().size(), 2u);
    EXPECT_EQ(root->child("b")->children("i").size(), 2);
    EXPECT_EQ(root->child("b")->childText("i"), "x < y");
    EXPECT_EQ(root->children().front().toString() + root->children().back().toString(), text);
}

TEST(XmlElement, WhatItWritesCanAlwaysBeRead)
{
    XmlElement element("a");
    element.setText(QString("x\u0001<\uFFFF😀") + QChar(0xD800));
    element.setAttribute("v", QString("\u0002\"&\n"));
    const auto read = XmlElement::parse(element.toString());
    ASSERT_TRUE(read);
    EXPECT_EQ(read->childText("a"), "x<😀");
    EXPECT_EQ(read->child("a")->attribute("v"), "\"&\n");
}

TEST(XmlElement, RefusesWhatIsNoXml)
{
    QString whyNot;
    for (const QString &text : {QString("<a>"), QString("</root><root>"), QString("&nothing;"),
             QString("<a").repeated(9), QString("<a>").repeated(300) + QString("</a>").repeated(300)}) {
        EXPECT_FALSE(XmlElement::parse(text, &whyNot)) << qPrintable(text);
        EXPECT_FALSE(whyNot.isEmpty());
    }
}
