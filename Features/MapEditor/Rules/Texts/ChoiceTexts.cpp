/*
 * Turns a value that can be chosen in a rule into the key of its text. NamedText builds the key
 * from a fixed prefix, a group and the name of the value, and the overloads that do not fit this
 * pattern take some or all of their keys from elsewhere.
 */
#include "Features/MapEditor/Rules/Texts/ChoiceTexts.h"

#include "Data/Texts/Keys/PlayRuleTextKeys.h"
#include "Features/MultiPlay/Model/Settings/PlaySettingKeys.h"

namespace Nimb::Game {

namespace {

// Their keys end with the names of the values.
template <class Enum>
TextKey NamedText(const char* group, Enum value) {
    // The check comes before the key is built, so a number without a declared value ends here and
    // not as a key.
    if (!IsDeclared(value)) throw ArgumentOutOfRangeException(TypeName<Enum>() + " " + EnumName(value));
    // SelectType::Count in the group RandomSelectPlayer gives
    // "$client.PlayRule.RandomSelectPlayerCount". Renaming a value therefore changes its key.
    return TextKey(std::string("$client.PlayRule.") + group + EnumName(value));
}

}

TextKey ChoiceText(ArithmeticOperator value) { return NamedText("ArithmeticOperator", value); }
TextKey ChoiceText(DialogueSpeakerPositionType value) { return NamedText("Dialogue", value); }
TextKey ChoiceText(DirectionToken::Direction value) { return NamedText("Direction", value); }
TextKey ChoiceText(FlashDisplayType value) { return NamedText("FlashDisplay", value); }
TextKey ChoiceText(OrderByToken::OrderBy value) { return NamedText("OrderBy", value); }
TextKey ChoiceText(PipoVfxType value) { return NamedText("PipoVfx", value); }
TextKey ChoiceText(PlayerBasedDirectionToken::Direction value) { return NamedText("PlayerBasedDirection", value); }
TextKey ChoiceText(SwitchAction value) { return NamedText("Switch", value); }

TextKey ChoiceText(PlayerSettingType value) {
    // ToTextKey supplies these keys instead of NamedText, so the check is made here.
    if (!IsDeclared(value)) throw ArgumentOutOfRangeException("PlayerSettingType " + EnumName(value));
    return ToTextKey(value);
}

TextKey ChoiceText(RandomSelectPlayerToken::SelectType value) {
    using enum RandomSelectPlayerToken::SelectType;
    // Percentage has a key that does not end with its name, so it must be caught before NamedText.
    if (value == Percentage) return PlayRuleTextKeys::RandomSelectPlayerPercent;
    return NamedText("RandomSelectPlayer", value);
}

TextKey ChoiceText(PlayConditionOperator value) {
    if (value == PlayConditionOperator::Equal) return PlayRuleTextKeys::Equals;
    return NamedText("", value);
}

}
