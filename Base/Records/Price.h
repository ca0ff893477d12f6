#pragma once

#include <string>

#include "Base/Records/RewardPair.h"

namespace Nimb::Base {

// What an action costs: mostly a currency, but any item can be asked for.
struct Price {
    ItemKey Type;
    int Amount = 0;

    constexpr Price() = default;
    constexpr Price(const ItemKey& type, int amount) : Type(type), Amount(amount) {}
    constexpr explicit Price(const RewardPair& reward) : Price(reward.Key, reward.Amount) {}
    // Only the low 32 bits of an amount count.
    template <ICountsCurrency T>
    constexpr Price(T amount) : Price(ItemCountedBy<T>, static_cast<int>(amount.GetValue())) {}

    // Zero when the price is in anything else, even in only the free or the paid part of the currency.
    Base::GreenEssence ToGreenEssence() const { return To<GreenEssence>(); }
    Base::Crystal ToCrystal() const { return To<Crystal>(); }
    Base::BlockPiece ToBlockPiece() const { return To<BlockPiece>(); }
    Base::TourToken ToTourToken() const { return To<TourToken>(); }
    Base::CreatorCredit ToCreatorCredit() const { return To<CreatorCredit>(); }
    Base::BlockMileage ToBlockMileage() const { return To<BlockMileage>(); }
    Base::CostumeMileage ToCostumeMileage() const { return To<CostumeMileage>(); }

    constexpr bool operator==(const Price&) const = default;
    // ["Currency:1", 100]
    std::string ToString() const;
    static void Describe(Record<Price>& record);

private:
    template <ICountsCurrency T>
    T To() const {
        return Type == ItemCountedBy<T> ? T(std::int64_t{Amount}) : T::Zero;
    }
};

}
