#include "media/DefaultEffectEnum.h"

template <> std::optional<DefaultEffectEnum> Convert(QStringView name)
{
#define EFFECT(constant, text, file)                                                                                   \
    if (name == QLatin1String(#constant))                                                                              \
        return DefaultEffectEnum::constant;
    DEFAULT_EFFECTS(EFFECT)
#undef EFFECT
    return std::nullopt;
}

QString effectFileName(DefaultEffectEnum effect)
{
    switch (effect) {
#define EFFECT(constant, text, file)                                                                                   \
    case DefaultEffectEnum::constant:                                                                                  \
        return QStringLiteral(file);
        DEFAULT_EFFECTS(EFFECT)
#undef EFFECT
    }
    return {};
}
