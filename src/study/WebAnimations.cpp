/*
 * Fixes the list of animations and their addresses at construction, then tracks which tab is
 * chosen, whether the view is shown and whether a question stands in its way. address() joins the
 * three into what to load, so each change is stored first and loading() is emitted after it.
 */
#include "study/WebAnimations.h"

namespace
{

/// The keys that the template has, in its order. Others are dropped.
QStringList flashListCheck(const QStringList &order, const QStringList &keys)
{
    QStringList found;
    for (const QString &key : order) {
        if (keys.contains(key))
            found.append(key);
    }
    return found;
}

QStringList ordered(const QStringList &keys)
{
    static const QList<QStringList> orders{{"animation", "phonics", "vocabquiz", "expression"},
        {"animation", "vocabquiz", "story", "word"}, {"story", "lesson"}, {"animation", "vocabquiz"},
        {"situationenglish", "situationenglish_1", "situationenglish_2"}};
    QStringList found = keys;
    for (const QStringList &order : orders) {
        // Only an order of the same length can hold exactly these keys. With vocabquiz and
        // animation, the first pair finds neither, the second finds both and ends the search. If
        // no order has that length, the keys stay as they come.
        if (order.size() != keys.size())
            continue;
        found = flashListCheck(order, keys);
        if (found.size() == order.size())
            break;
    }
    return found;
}

QList<FlashListeningStudyData> animationsOf(const StudyStepEntity &step)
{
    QList<FlashListeningStudyData> animations;
    for (const QString &key : ordered(step.flashList.keys()))
        animations.append({key, step.contentsEntity->makeFlashURL(step.flashList.get(key))});
    return animations;
}

} // namespace

WebAnimations::WebAnimations(const StudyStepEntity &step)
    : m_animations(animationsOf(step))
{
}

QStringList WebAnimations::tabs() const
{
    QStringList tabs;
    for (const FlashListeningStudyData &animation : m_animations)
        tabs.append(animation.flashKey);
    return tabs;
}

QString WebAnimations::address() const
{
    // value() gives an entry with an empty address when the tab is out of range, as with no
    // animations.
    return m_isShown && !m_isLearnerAsked ? m_animations.value(m_tab).flashList : QString();
}

void WebAnimations::toggle()
{
    m_isShown = !m_isShown;
    Q_EMIT changed();
    Q_EMIT loading();
    Q_EMIT toggled();
}

void WebAnimations::choose(int tab)
{
    m_tab = tab;
    Q_EMIT changed();
    Q_EMIT loading();
}

void WebAnimations::runCommand(const SPGCommand &command)
{
    if (command.commandEnums == SPGCommandEnums::EndClick)
        m_isLearnerAsked = true;
    else if (command.commandEnums == SPGCommandEnums::NotEnd)
        m_isLearnerAsked = false;
    else if (command.commandEnums != SPGCommandEnums::ChangeBodyAreaScale) // the study menu came or went
        return;
    Q_EMIT loading();
}

void WebAnimations::end()
{
    m_isShown = false;
    Q_EMIT changed();
    Q_EMIT loading();
}
