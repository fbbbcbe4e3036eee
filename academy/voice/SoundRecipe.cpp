#include "voice/SoundRecipe.h"

#include "server/Database.h"

#include <QDir>
#include <QRegularExpression>
#include <QTextStream>

namespace
{

/// Adds a sound, or with "{1-60}" in its name as many.
void add(const QString &path, const QString &recipe, QHash<QString, QString> *recipes)
{
    static const QRegularExpression range(R"(\{(\d+)-(\d+)\})");
    const auto numbers = range.match(path);
    if (!numbers.hasMatch())
        recipes->insert(path, recipe);
    for (int i = numbers.captured(1).toInt(); i > 0 && i <= numbers.captured(2).toInt(); ++i) {
        const QString number = QString::number(i);
        recipes->insert(QString(path).replace(numbers.captured(), number), QString(recipe).replace("{}", number));
    }
}

void read(QFile &file, QHash<QString, QString> *recipes)
{
    static const QRegularExpression sound(R"(^\s+(.+?\.mp3)\s+(.+)$)");
    QString folder;
    QString path;
    QString recipe;
    for (QTextStream lines(&file); !lines.atEnd();) {
        const QString line = lines.readLine();
        const QString content = line.trimmed();
        if (content.isEmpty() || content.startsWith('#'))
            continue;
        const auto match = sound.match(line);
        if (line.front().isSpace() && !match.hasMatch()) {
            recipe += ' ' + content;
            continue;
        }
        if (!path.isEmpty())
            add(path, recipe, recipes);
        path = match.hasMatch() ? folder + '/' + match.captured(1) : QString();
        recipe = match.captured(2);
        if (!match.hasMatch())
            folder = content.startsWith('/') ? content : "/data/studytools/learningtools/" + content;
    }
    add(path, recipe, recipes);
}

} // namespace

SoundRecipe SoundRecipe::parse(const QString &line)
{
    static const QRegularExpression words(R"re("([^"]*)"|(\w+):(-?[\d.]+)(?=\s|$)|(\S+))re");
    SoundRecipe recipe;
    recipe.text = line;
    recipe.parts.emplaceBack();
    for (auto found = words.globalMatch(line); found.hasNext();) {
        const auto word = found.next();
        Part &part = recipe.parts.last();
        const QString option = word.captured(2);
        const double value = word.captured(3).toDouble();
        if (word.hasCaptured(1))
            part.speech = word.captured(1);
        else if (option == "every")
            part.every = value;
        else if (option == "at")
            part.at = value;
        else if (option == "level")
            part.level = value;
        else if (option == "loop")
            recipe.loop = value;
        else if (!option.isEmpty())
            throw Refusal("unknown option " + option);
        else if (word.captured(4) == "+")
            recipe.parts.emplaceBack();
        else if (part.instrument.isEmpty())
            part.instrument = word.captured(4);
        else
            part.notes.append(word.captured(4));
    }
    for (const Part &part : recipe.parts) {
        if (part.speech.isEmpty() == part.notes.isEmpty())
            throw Refusal("neither a text nor notes: " + line);
    }
    return recipe;
}

SoundRecipe SoundRecipe::reading(const QStringList &sentences)
{
    SoundRecipe recipe;
    recipe.text = sentences.join('\n');
    recipe.areSentences = true;
    for (const QString &sentence : sentences)
        recipe.parts.append({.speech = sentence, .at = recipe.parts.isEmpty() ? 0.06 : 0.42});
    return recipe;
}

QHash<QString, QString> readSoundRecipes(const QString &folder)
{
    QHash<QString, QString> recipes;
    const QDir directory(folder);
    for (const QString &name : directory.entryList({"*.sounds"}, QDir::Files, QDir::Name)) {
        QFile file(directory.filePath(name));
        if (!file.open(QIODevice::ReadOnly))
            throw Refusal(file.fileName() + ": " + file.errorString());
        read(file, &recipes);
    }
    return recipes;
}
