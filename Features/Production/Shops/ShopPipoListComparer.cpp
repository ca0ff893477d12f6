/*
 * Orders Pipos for a shop's list by comparing tuples, where a later field counts only if all
 * earlier ones are equal.
 */
#include "Features/Production/Shops/ShopPipoListComparer.h"

#include <tuple>

#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

namespace {

// The enum declares Idle before Working, so its own order would not do for the list.
constexpr int PlaceOf(ShopStaffPipoState state) {
    switch (state) {
        using enum ShopStaffPipoState;
        case Working: return 0;
        case Idle: return 1;
        case Placed: return 2;
    }
    return 3;
}

}

bool ShopPipoListComparer::operator()(const ShopStaffPipo& x, const ShopStaffPipo& y) const {
    const auto rank = [&](const ShopStaffPipo& pipo) {
        const PerkPipoDetailInfo& detail = _details[pipo.Record->PerkKey()];
        // Grade and points are negated so that higher values come first under <. The perk key
        // settles ties, which keeps the order the same from one sort to the next.
        return std::tuple(PlaceOf(pipo.State), -static_cast<int>(detail.Grade),
                          -detail.GetMasteryPointFromLevel(pipo.Record->Level).GetValue(), pipo.Record->PerkKey());
    };
    return rank(x) < rank(y);
}

}
