/*
 * Gives the colour for a parameter by its index, counted from zero, out of a list that starts with
 * four.
 */
#include "Features/MapEditor/Rules/Texts/PlayRuleTextColorSet.h"

#include "Base/Collections/Lists.h"
#include "Engine/Assets/AssetKind.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<PlayRuleTextColorSet> registeredPlayRuleTextColorSet;
}

Color PlayRuleTextColorSet::operator[](int index) const {
    // Indices do not wrap around: with four colours, 3 is the last and 4 throws.
    if (const Color* color = TryGet(_colors, index)) return *color;
    throw IndexOutOfRangeException("Color " + std::to_string(index));
}

void PlayRuleTextColorSet::Describe(Record<PlayRuleTextColorSet>& record) {
    record.Fields<&PlayRuleTextColorSet::_colors>();
}

}
