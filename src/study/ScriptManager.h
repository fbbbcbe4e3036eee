#pragma once

#include "content/KXStudyUnit.h"
#include "controls/Look.h"
#include "study/QuizResultEnum.h"

#include <QtQml/qqmlregistration.h>

/// The map of the scripts of a listening contents: a button for each, with the mark of its quizzes. A ScriptWalk shows
/// it, and takes it away; setWrongIndex() refreshes its marks. In a homework nobody leaps to another script.
class ScriptManager : public EventDispatcher
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    Q_PROPERTY(QString title READ title CONSTANT)
    Q_PROPERTY(bool isElementary READ isElementary CONSTANT)
    Q_PROPERTY(bool isVisible READ isVisible NOTIFY changed)
    Q_PROPERTY(bool isHomework READ isHomework NOTIFY changed)
    Q_PROPERTY(QStringList pictures READ pictures NOTIFY changed)

public:
    /// The learner has chosen another script, which is the current one by now.
    static inline const EventType<Event> CLICK_RETURN{QStringLiteral("clickReturn")};

    static ScriptManager &getInstance();

    /// Contents without scripts never show it.
    void visibleInit(bool show);
    void init();
    void setWrongIndex();

    static bool isElementary() { return !Const::isMiddle(); }
    static QString title() { return Look::text("스크립트 맵", "Script Map"); }
    bool isVisible() const { return m_isVisible; }
    static bool isHomework();
    /// For each script the name that the pictures of its button begin with.
    QStringList pictures() const;
    Q_INVOKABLE void choose(int script);

Q_SIGNALS:
    void changed();

private:
    using EventDispatcher::EventDispatcher;

    KXStudyUnit *unit() const;

    bool m_isListening = false;
    bool m_isVisible = false;
    QList<QuizResultEnum> m_marks; ///< one for each script, once the map was set up
};
