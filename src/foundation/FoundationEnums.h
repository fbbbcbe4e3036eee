/*
 * Pairs enumerations with the texts that value() writes and Convert() reads, one EnumTexts table
 * for each. A constant without a row in its table would be written as an empty text. Convert()
 * compares whole texts with regard to case, so a changed text no longer matches what was written
 * before.
 */
#pragma once

#include "foundation/Enums.h"

enum class MachineEnums { PC, MOBILE };
template <> struct EnumTexts<MachineEnums> {
    using enum MachineEnums;
    static constexpr EnumText<MachineEnums> all[]{{PC, u"PC"}, {MOBILE, u"MOBILE"}};
    // With this member Convert() gives a plain constant, here PC for an unknown or empty text;
    // without it callers get an optional.
    static constexpr auto otherwise = PC;
};

enum class LevelCodeEnums { Elementary, Middle };
template <> struct EnumTexts<LevelCodeEnums> {
    using enum LevelCodeEnums;
    // The texts differ from the constants' names: "ELE" is read as Elementary, but so is
    // "Elementary", and only because it is unknown and falls to the constant below.
    static constexpr EnumText<LevelCodeEnums> all[]{{Elementary, u"ELE"}, {Middle, u"MID"}};
    static constexpr auto otherwise = Elementary;
};

/// The edition.
enum class BusinessEnums { KX, JW };
template <> struct EnumTexts<BusinessEnums> {
    using enum BusinessEnums;
    static constexpr EnumText<BusinessEnums> all[]{{KX, u"KX"}, {JW, u"JW"}};
    static constexpr auto otherwise = KX;
};

enum class UserTypeEnum { Student, Tutor, AdminTutor, Academy };
template <> struct EnumTexts<UserTypeEnum> {
    using enum UserTypeEnum;
    // No constant stands in for other texts here, so Convert() gives none for them and the caller
    // must decide. "AT" can't be taken for "A" or "T", since the whole text has to match.
    static constexpr EnumText<UserTypeEnum> all[]{{Student, u"S"}, {Tutor, u"T"}, {AdminTutor, u"AT"}, {Academy, u"A"}};
};

enum class DevLevelEnum { None, Debug, Testing };
template <> struct EnumTexts<DevLevelEnum> {
    using enum DevLevelEnum;
    static constexpr EnumText<DevLevelEnum> all[]{{None, u"None"}, {Debug, u"Debug"}, {Testing, u"Testing"}};
};

enum class ExecuteProgramEnum { NoDefine };
template <> struct EnumTexts<ExecuteProgramEnum> {
    static constexpr EnumText<ExecuteProgramEnum> all[]{{ExecuteProgramEnum::NoDefine, u"NoDefine"}};
};

/// The event types of side panels and the whiteboard.
enum class CustomEventActionEnum { LayerWindowEvent, Board };
template <> struct EnumTexts<CustomEventActionEnum> {
    using enum CustomEventActionEnum;
    static constexpr EnumText<CustomEventActionEnum> all[]{{LayerWindowEvent, u"LayerWindowEvent"}, {Board, u"Board"}};
};

/// The commands of "LayerWindowEvent" events.
enum class CustomEventCommandEnum { Close, FontSize, Word, DisplayCacheLearningWord, WindowsPositionXChange };
template <> struct EnumTexts<CustomEventCommandEnum> {
    using enum CustomEventCommandEnum;
    static constexpr EnumText<CustomEventCommandEnum> all[]{{Close, u"Close"}, {FontSize, u"FontSize"}, {Word, u"Word"},
        {DisplayCacheLearningWord, u"DisplayCacheLearningWord"}, {WindowsPositionXChange, u"WindowsPositionXChange"}};
};
