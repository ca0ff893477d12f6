/*
 * Picks the written form of a value by its type and passes it on as a string to the overload for
 * texts, which is the one that touches the element. Integers become plain digits, the amounts
 * listed below get commas, and levels use their own form. A type that is neither an integer nor
 * listed does not compile, so a new amount has to be added to one of the lists.
 */
#pragma once

#include <concepts>
#include <string>

#include "Base/Interface/Fwd.h"
#include "Base/Numbers/NumberText.h"
#include "Base/Types/Amounts.h"
#include "Engine/Interface/UIText.h"

// Shows texts and amounts. Components hand over the handles that their templates fill.
namespace Nimb::Base {

// A missing element is logged.
void SetText(const Handle<UIText>& element, std::string_view text);
// A missing element is fine.
void TrySetText(const Handle<UIText>& element, std::string_view text);

// Takes bool and char as well, which come out as numbers: true is shown as "1".
void SetText(const Handle<UIText>& element, std::integral auto number) { SetText(element, std::to_string(number)); }
void TrySetText(const Handle<UIText>& element, std::integral auto number) {
    TrySetText(element, std::to_string(number));
}

// "1,234,567"
template <class Amount>
    requires std::same_as<Amount, GreenEssence> || std::same_as<Amount, Crystal> ||
             std::same_as<Amount, BlockMileage> || std::same_as<Amount, MasteryPoint> ||
             std::same_as<Amount, VeskPassExp>
void SetText(const Handle<UIText>& element, Amount amount) {
    SetText(element, ToStringInCommaStyle(amount.GetValue()));
}
// "1234"
template <class Number>
    requires std::same_as<Number, Level> || std::same_as<Number, VeskMasterExp>
void SetText(const Handle<UIText>& element, Number number) {
    SetText(element, number.ToString());
}

}
