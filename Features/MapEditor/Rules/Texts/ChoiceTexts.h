#pragma once

#include "Data/Texts/Fwd.h"
#include "Features/MapEditor/Rules/Fwd.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"

// What players read for each value that they can choose in rules. All throw an ArgumentOutOfRangeException for what is
// none.
namespace Nimb::Game {

TextKey ChoiceText(ArithmeticOperator value);
TextKey ChoiceText(DialogueSpeakerPositionType value);
TextKey ChoiceText(DirectionToken::Direction value);
TextKey ChoiceText(FlashDisplayType value);
TextKey ChoiceText(OrderByToken::OrderBy value);
TextKey ChoiceText(PipoVfxType value);
TextKey ChoiceText(PlayerBasedDirectionToken::Direction value);
TextKey ChoiceText(PlayerSettingType value);
TextKey ChoiceText(RandomSelectPlayerToken::SelectType value);
TextKey ChoiceText(SwitchAction value);
// Has a place for what is compared.
TextKey ChoiceText(PlayConditionOperator value);

}
