#include "controls/TypingWordAreaLogic.h"
#include "foundation/Const.h"
#include "support/Window.h"

#include <QCoreApplication>
#include <QInputMethodEvent>
#include <QQuickTextDocument>
#include <QTextDocument>

#include <gtest/gtest.h>

namespace
{

/// The text, its colours (. untyped, g given, b filled blank, x wrong) and the cursor: "Hi g. 1".
QString look(const TypingTextAreaLogic &area)
{
    static const QMap<QString, QChar> marks = {{"#bdbdbd", '.'}, {"#000000", 'g'}, {"#ffe400", 'b'}, {"#ff0000", 'x'}};
    QString colours;
    for (int i = 0; i < area.text().size(); ++i)
        colours += marks.value(area.colorAt(i).name());
    return area.text() + ' ' + colours + ' ' + QString::number(area.cursor());
}

/// Each character as an edit at the cursor; '<' is Backspace.
void type(TypingTextAreaLogic &area, const QString &keys)
{
    for (const QChar key : keys) {
        if (key == '<')
            area.edit(area.cursor() - 1, 1, {});
        else
            area.edit(area.cursor(), 0, key);
    }
}

class Verdicts
{
public:
    explicit Verdicts(TypingTextAreaLogic &area)
        : m_area(area)
    {
        QObject::connect(&area, &TypingTextAreaLogic::finish, [this] { m_told = "finish"; });
        QObject::connect(&area, &TypingTextAreaLogic::wrong, [this] { m_told = "wrong"; });
    }
    QString ask()
    {
        m_told = "silence";
        m_area.releaseKey(true, false);
        return m_told;
    }

private:
    TypingTextAreaLogic &m_area;
    QString m_told;
};

} // namespace

TEST(TypingTextArea, JudgesEachLetterAsItIsTyped)
{
    const struct {
        const char *answer;
        const char *pattern;
        bool isShadowTyping;
        const char *keys;
        const char *look;
        const char *verdict;
    } cases[] = {
        {"Hi, you", "_i, you", true, "", "_i, you ....... 0", "silence"},
        {"Hi, you", "_i, you", true, "Hi", "Hi, you bgg.... 4", "silence"},
        {"Hi, you", "_i, you", true, "Hiyou", "Hi, you bgg.ggg 7", "finish"},
        {"Hi, you", "_i, you", true, "hiyou!x", "hi, you xgg.ggg 7", "wrong"},
        // a given letter takes no other; what no finger has to type fills itself in
        {"He is", "_e is", true, "Hx가 ", "He is b.... 1", "silence"},
        {"Hi, you", "_i, you", true, "Hx", "Hi, you b.g.... 4", "silence"},
        {"\"Hi\"", "\"_i\"", true, " Hi", "\"Hi\" gbgg 4", "finish"},
        {"a_b", "a_b", true, "ab", "a_b ggg 3", "finish"},
        // a corrected letter counts at once, also behind a space
        {"Hi, you", "_i, you", true, "Hiy<y", "Hi, you bgg.g.. 5", "silence"},
        {"Hi, you", "_i, you", true, "Hi<y", "Hi, you bgg.g.. 5", "silence"},
        // only the blanks
        {"apple", "a_p_e", false, "", "a_p_e g.g.g 1", "silence"},
        {"apple", "a_p_e", false, "px", "appxe gbgxg 5", "wrong"},
        {"apple", "a_p_e", false, "px<<", "app_e gbg.g 2", "silence"},
        {"apple", "a_p_e", false, "px<<l", "apple gbgbg 5", "finish"},
        {"", "", true, "a", "  0", "finish"},
    };
    for (const auto &c : cases) {
        TypingTextAreaLogic area;
        area.setIsShawdowTyping(c.isShadowTyping);
        area.setOriginalText(c.answer);
        area.setSpecificText(c.pattern);
        type(area, c.keys);
        EXPECT_EQ(look(area), c.look) << c.answer << ' ' << c.keys;
        EXPECT_EQ(Verdicts(area).ask(), c.verdict) << c.answer << ' ' << c.keys;
    }
}

TEST(TypingTextArea, KeepsWhatIsRightWhenASelectionGoes)
{
    TypingTextAreaLogic area;
    area.setOriginalText("umbrella");
    area.setSpecificText("umbr_lla");
    type(area, "umbrella");
    area.edit(2, 4, "b");
    EXPECT_EQ(look(area), "umbr_lla ggg...gg 3");
}

TEST(TypingTextArea, BlanksItsShareByChance)
{
    const struct {
        int letters;
        double rate;
        int blanks;
    } cases[] = {{5, 0, 1}, {5, 50, 3}, {4, 50, 2}, {45, 70, 31}, {5, 100, 5}, {5, 150, 5}, {5, -20, 0}};
    for (const auto &c : cases) {
        TypingTextAreaLogic area;
        area.setOriginalText(QString(c.letters, 'a'));
        area.setBlankRate(c.rate);
        EXPECT_EQ(area.text().count('_'), c.blanks) << c.letters << " at " << c.rate;
    }

    TypingTextAreaLogic area;
    area.blankUnit = "W";
    area.setBlankRate(100);
    area.setOriginalText("It's my 2nd.");
    EXPECT_EQ(area.text(), "__'_ __ ___.");
    area.setSpecificText("It's my _nd.");
    EXPECT_EQ(area.text(), "It's my ___.");
}

TEST(TypingWordArea, LetsWrongLettersStandAndTellsOfEach)
{
    TypingWordAreaLogic area;
    int mistakes = 0;
    QObject::connect(&area, &TypingWordAreaLogic::spellWrong, [&mistakes] { ++mistakes; });
    Verdicts verdicts(area);
    area.setOriginalText("apple");
    EXPECT_EQ(look(area), "apple ..... 0");
    type(area, "xpple");
    EXPECT_EQ(look(area), "xpple xgggg 5");
    EXPECT_EQ(mistakes, 1);
    EXPECT_EQ(verdicts.ask(), "wrong");

    // a letter too many stands until its key comes up
    type(area, "s");
    EXPECT_EQ(look(area), "xpples xggggx 6");
    area.releaseKey(false, false);
    EXPECT_EQ(look(area), "apple .gggg 5");
    EXPECT_EQ(mistakes, 2);
    EXPECT_EQ(verdicts.ask(), "silence");
}

class TypingKeysTest : public testing::Test
{
protected:
    TypingKeysTest() { window.picture(); }
    void compose(const QString &composed, const QString &committed, int replaced = 0)
    {
        QInputMethodEvent event(composed, {});
        event.setCommitString(committed, -replaced, replaced);
        QCoreApplication::sendEvent(window.root().window()->activeFocusItem(), &event);
    }
    int count(const char *what) { return window.root().property(what).toInt(); }

    Window window{R"(
        import learningtools.controls
        Item {
            property int finished: 0
            property int passedOn: 0
            width: 500; height: 100
            Keys.onPressed: passedOn++
            TypingTextArea {
                objectName: "area"
                originalText: "Hi, you"
                onFinish: parent.finished++
            }
        })"};
    TypingTextAreaLogic &area = *window.root().findChild<TypingTextAreaLogic *>("area");
};

TEST_F(TypingKeysTest, TakesOnlyKeysThatCarryACharacter)
{
    window.key(Qt::Key_Shift);
    window.key(Qt::Key_VolumeUp);
    window.key(Qt::Key_Escape, "\x1b");
    EXPECT_EQ(count("passedOn"), 3);
    window.type("Hi");
    window.key(Qt::Key_V, "\x16", Qt::ControlModifier);
    window.key(Qt::Key_Left);
    window.key(Qt::Key_Right);
    window.type("y");
    window.click(400, 20);
    window.key(Qt::Key_Backspace, "\b");
    window.type("y");
    window.click(70, 20); // among the grey letters
    window.key(Qt::Key_Return, "\r");
    window.type("ou");
    EXPECT_EQ(look(area), "Hi, you bgg.ggg 7");
    EXPECT_EQ(area.getTextLastCharPoint(), QPointF(80, 0));
    EXPECT_EQ(count("passedOn"), 3);
    window.key(Qt::Key_Return, "\r");
    window.key(Qt::Key_Shift);
    EXPECT_EQ(count("finished"), 1);
}

TEST_F(TypingKeysTest, GoesOnWhereItWasAfterARest)
{
    window.type("Hi");
    area.setEnabled(false);
    window.type("yo");
    area.setEnabled(true);
    window.type("y");
    area.setVisible(false);
    window.type("o");
    area.setVisible(true);
    window.type("o");
    EXPECT_EQ(look(area), "Hi, you bgg.gg. 6");
}

TEST_F(TypingKeysTest, NeitherLosesNorDoublesComposedLetters)
{
    compose("H", "");
    compose("Hi", "");
    EXPECT_EQ(area.text(), "_i, you");
    compose("", "Hi");
    EXPECT_EQ(look(area), "Hi, you bgg.... 4");
    compose("ㅎ", "");
    compose("", "하");
    compose("yo", "");
    compose("", "yo ");
    EXPECT_EQ(look(area), "Hi, you bgg.gg. 6");
    // a keyboard that takes written letters back into its composition
    compose("yo", "", 2);
    compose("you", "");
    compose("", "you");
    EXPECT_EQ(look(area), "Hi, you bgg.ggg 7");
}

TEST_F(TypingKeysTest, IsNotLedInCirclesByAnInputMethodThatCommitsAgainWhenTheCursorMoves)
{
    const QTextDocument &document =
        *area.textArea()->property("textDocument").value<QQuickTextDocument *>()->textDocument();
    bool holdsLetter = true;
    QObject::connect(&document, &QTextDocument::cursorPositionChanged, [&] {
        if (std::exchange(holdsLetter, false))
            compose("", "i");
    });
    compose("", "H");
    EXPECT_FALSE(holdsLetter);
    EXPECT_EQ(look(area), "Hi, you b...... 1");
}

TEST(TypingTextArea, ScrollsOnlyAsFarAsItsCursorNeeds)
{
    Window window(R"(
        import learningtools.controls
        TypingTextArea { width: 115; height: 90; originalText: "one two three four five six seven eight nine ten" })");
    auto &area = dynamic_cast<TypingTextAreaLogic &>(window.root());
    const QQuickItem &page = *area.textArea()->parentItem();
    window.picture();
    window.type("onetwothree");
    window.picture();
    EXPECT_EQ(page.y(), 0);
    window.type("fourfivesixseven");
    window.picture();
    EXPECT_LT(page.y(), 0);
}

TEST(TypingTextArea, KeepsEachWordOnItsLineWhateverIsTyped)
{
    Window window(R"(
        import learningtools.controls
        TypingTextArea {
            blankRate: 100
            originalText: "will it fill illicit little lilies immediately with mummy"
        })");
    auto &area = dynamic_cast<TypingTextAreaLogic &>(window.root());
    const auto look = [&] {
        window.picture();
        QList<int> lines;
        for (int i = 0; i < area.text().size(); ++i) {
            QRectF place;
            QMetaObject::invokeMethod(
                area.textArea(), "positionToRectangle", Q_RETURN_ARG(QRectF, place), Q_ARG(int, i));
            lines += int(place.y());
        }
        return lines;
    };
    const QList<int> atFirst = look();
    EXPECT_GT(QSet<int>(atFirst.begin(), atFirst.end()).size(), 1);
    for (const QChar letter : area.originalText()) {
        window.type(letter == 'f' ? QChar('w') : letter);
        ASSERT_EQ(look(), atFirst) << qUtf8Printable(area.text());
    }
}

TEST(TypingTextArea, ShowsALightColourAsTheGroundOfADarkLetter)
{
    Window window(R"(
        import learningtools.controls
        TypingTextArea { blankRate: 100; originalText: "llllllll" })");
    window.picture();
    window.type("llllllll");
    const QImage picture = window.picture();
    int grounds = 0;
    int inks = 0;
    for (int x = 0; x < 40; ++x) {
        grounds += picture.pixelColor(x, 14) == QColor("#FFE400");
        inks += picture.pixelColor(x, 14).lightness() < 90;
    }
    EXPECT_GT(grounds, 10);
    EXPECT_GT(inks, 3);
}

TEST(EnglishOnly, IsTypedWithoutAnInputMethodWhereThereAreKeys)
{
    for (const MachineEnums machine : {MachineEnums::PC, MachineEnums::MOBILE}) {
        Const::machineEnum = machine;
        Window window(R"(
            import learningtools.controls
            Column {
                width: 500
                TypingTextArea { objectName: "copy"; originalText: "Hi" }
                LineField { objectName: "word"; isEnglish: true; width: 200 }
                LineField { objectName: "meaning"; width: 200 }
                TextAreaTransparentBgSkin { objectName: "essay"; isEnglish: true; width: 200; height: 40 }
            })");
        const auto isComposed = [&window](const char *field) {
            window.item(field)->forceActiveFocus();
            QInputMethodQueryEvent query(Qt::ImEnabled);
            QCoreApplication::sendEvent(window.root().window()->activeFocusItem(), &query);
            return query.value(Qt::ImEnabled).toBool();
        };
        const bool isTablet = machine == MachineEnums::MOBILE;
        EXPECT_TRUE(isComposed("meaning"));
        for (const char *field : {"copy", "word", "essay"})
            EXPECT_EQ(isComposed(field), isTablet) << field;
        // handed in, and refused
        auto *essay = window.item("essay")->property("textDisplay").value<QQuickItem *>();
        essay->setProperty("readOnly", true);
        EXPECT_FALSE(isComposed("essay"));
        essay->setProperty("readOnly", false);
        EXPECT_EQ(isComposed("essay"), isTablet);
    }
}
