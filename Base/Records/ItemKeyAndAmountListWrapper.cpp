/*
 * Turns raw number pairs into items of one type on access, and adds up their amounts. The wrapper
 * copies nothing and only points to its list.
 */
#include "Base/Records/ItemKeyAndAmountListWrapper.h"

#include "Base/Types/Value.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

namespace {

// Shared by all wrappers made without a list, so that _list is never null.
const std::vector<IntPair> None;

}

ItemKeyAndAmountListWrapper::ItemKeyAndAmountListWrapper(ItemType type) : _list(&None), _type(type) {}

ItemKeyAndAmount ItemKeyAndAmountListWrapper::At(int index) const {
    if (index < 0 || index >= Count()) ThrowOutOfRange("index", index);
    return {_type, (*_list)[static_cast<std::size_t>(index)]};
}

std::vector<RewardPair> ItemKeyAndAmountListWrapper::ToRewardPairs() const {
    std::vector<RewardPair> rewards;
    // Iterates the wrapper, not the raw list, so each key already carries the type.
    for (const auto& [key, amount] : *this) rewards.emplace_back(key, amount);
    return rewards;
}

int ItemKeyAndAmountListWrapper::CalculateTotalAmount() const {
    int total = 0;
    for (const auto& [key, amount] : *_list) {
        // Negative amounts are allowed and lower the total.
        if (__builtin_add_overflow(total, amount, &total)) throw OverflowException("The amounts are too large.");
    }
    return total;
}

}
