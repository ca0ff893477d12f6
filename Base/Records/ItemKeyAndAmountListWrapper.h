#pragma once

#include <vector>

#include "Base/Geometry/IndexedSequence.h"
#include "Base/Records/KeyAndAmount.h"
#include "Base/Records/RewardPair.h"

namespace Nimb::Base {

// Shows a list of numbers, which must outlive it, as items of one kind.
class ItemKeyAndAmountListWrapper {
public:
    explicit ItemKeyAndAmountListWrapper(ItemType type);
    ItemKeyAndAmountListWrapper(ItemType type, const std::vector<IntPair>& list) : _list(&list), _type(type) {}

    ItemType Type() const { return _type; }
    int Count() const { return static_cast<int>(_list->size()); }
    // Both throw an ArgumentOutOfRangeException where the list has no entry.
    ItemKeyAndAmount At(int index) const;
    ItemKeyAndAmount Single() const { return At(0); }
    ItemKeyAndAmount operator[](int index) const { return At(index); }
    auto begin() const { return IndexIterator<ItemKeyAndAmountListWrapper, ItemKeyAndAmount>(this, 0); }
    auto end() const { return IndexIterator<ItemKeyAndAmountListWrapper, ItemKeyAndAmount>(this, Count()); }

    std::vector<RewardPair> ToRewardPairs() const;
    // Throws an OverflowException when the sum does not fit.
    int CalculateTotalAmount() const;

private:
    const std::vector<IntPair>* _list;
    ItemType _type;
};

}
