#pragma once

#include <QString>

#include <optional>

/// Every enumeration has one table of its constants and their texts: a specialisation of EnumTexts whose member `all`
/// lists them in order. An enumeration that gives a constant for every other text names it in a member `otherwise`.
template <typename E> struct EnumTexts;

template <typename E> struct EnumText {
    E constant;
    const char16_t *text;
};

/// The text that the system writes for a constant and reads back.
template <typename E> QString value(E constant)
{
    for (const auto &entry : EnumTexts<E>::all) {
        if (entry.constant == constant)
            return QString::fromUtf16(entry.text);
    }
    return {};
}

/// The constant with exactly this text, or none.
template <typename E> std::optional<E> Convert(QStringView text)
{
    for (const auto &entry : EnumTexts<E>::all) {
        if (text == QStringView(entry.text))
            return entry.constant;
    }
    return std::nullopt;
}

/// The same for enumerations that name a constant for all other texts.
template <typename E>
requires requires
{
    EnumTexts<E>::otherwise;
}
E Convert(QStringView text)
{
    for (const auto &entry : EnumTexts<E>::all) {
        if (text == QStringView(entry.text))
            return entry.constant;
    }
    return EnumTexts<E>::otherwise;
}
