#include "foundation/StringApi.h"

#include "foundation/Const.h"

#include <algorithm>

QString StringApi::deleteString(qsizetype start, qsizetype count, const QString &text)
{
    QString result;
    for (qsizetype i = 0; i < text.size(); ++i) {
        if (i < start || i > start + count)
            result += text.at(i);
    }
    return result;
}

QString StringApi::replaceString(qsizetype start, qsizetype count, const QString &text, const QString &replacement)
{
    const QString rest = deleteString(start, count, text);
    return start > text.size() ? rest : rest.left(start) + replacement + rest.mid(std::max<qsizetype>(start, 0));
}

bool StringApi::isKorean(const QString &text)
{
    const char16_t code = text.isEmpty() ? u'\0' : text.front().unicode();
    return (code >= 0xAC00 && code <= 0xD7A3) || (code >= 0x3131 && code <= 0x318E);
}

bool StringApi::isLetter(const QString &text)
{
    const char16_t code = text.isEmpty() ? u'\0' : text.front().unicode();
    return (code >= u'a' && code <= u'z') || (code >= u'A' && code <= u'Z');
}

qsizetype StringApi::getByte(const QString &text)
{
    return text.size()
        + std::count_if(text.begin(), text.end(), [](QChar character) { return character.unicode() > 255; });
}

QString StringApi::getFileURL(const QString &path)
{
    static const QString scheme = QStringLiteral("file://");
    const bool becomesAddress = Const::machineEnum == MachineEnums::MOBILE && !path.isEmpty() && !path.contains(scheme);
    return becomesAddress ? scheme + path : path;
}
