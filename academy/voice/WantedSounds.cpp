#include "voice/WantedSounds.h"

#include "server/Passage.h"

namespace
{

/// As the statement that reads words makes it.
QString soundOfWord(const QString &word)
{
    const QString lower = QString::fromUtf8(word.toUtf8().toLower()); // letters beyond ASCII stay
    return "/data/contents/study/VC/" + QString(lower).replace(' ', '_') + ".mp3";
}

} // namespace

WantedSounds::WantedSounds(const QString &recipeFolder, const QString &rowFolder)
{
    const auto lines = readSoundRecipes(recipeFolder);
    for (const auto &[path, line] : lines.asKeyValueRange())
        recipes.insert(path, SoundRecipe::parse(line));
    for (const WrittenRow &row : readRows(rowFolder)) {
        const QString word = row.values.get("WORD_EN");
        const QString sound = soundOfWord(word);
        if (!word.isEmpty() && !recipes.contains(sound))
            recipes.insert(sound, SoundRecipe::reading({word}));
    }
    for (const SpokenText &text : spokenTexts(rowFolder)) {
        recipes.insert(text.sound, SoundRecipe::reading(text.sentences));
        if (!texts.contains(text.sound)) // two contents may share it
            texts.append(text.sound);
    }
}
