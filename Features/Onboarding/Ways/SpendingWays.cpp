/*
 * Sends a player who should spend an item or a currency to a deed that uses it up. A finder turns
 * the condition into another PlayEventType, and the move service is then asked whether it can move
 * there, or told to do so. No screen is opened from here.
 */
#include "Features/Onboarding/Ways/SpendingWays.h"

#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Game/Openers/Guides.h"

namespace Nimb::Game {

using enum PlayEventType;

namespace {
// No way leads there.
constexpr PlayEventType nothing = Init;
}

std::vector<Way> SpendingWays::GetWays() {
    return {To({Event_SpendFunctionalItem, Home_SpendFunctionalItem}, &SpendingWays::FindDeedForItem),
            To({Event_SpendCurrencyItem, Home_SpendCurrencyItem}, &SpendingWays::FindDeedForCurrency)};
}

Way SpendingWays::To(std::vector<PlayEventType> kinds, FindDeed find) {
    return {std::move(kinds),
            [this, find](const PlayCondition& condition) {
                // The finder is a member function pointer, hence the call through this. An unknown
                // item yields nothing, and CanMove then decides on Init.
                return _ways->CanMove(PlayCondition((this->*find)(condition)));
            },
            [this, find](const PlayCondition& condition) {
                // The deed is looked up again here, so test and move follow the same mapping. None
                // of the deeds is itself a spending kind, so the request does not lead back to
                // these ways.
                _ways->Move((this->*find)(condition), false);
                return Task<>();
            }};
}

PlayEventType SpendingWays::FindDeedForItem(const PlayCondition& condition) const {
    using enum FunctionalDefinitionGroup;
    const auto* item = _items.TryGet(PlayConditionUtils::GetValue1AsFunctionalItemKey(condition));
    // A key that is not in the table ends here, before the item is dereferenced.
    if (!item) return nothing;
    switch (item->DefinitionGroup) {
        case BlockGacha: return BlockGachaCount;
        case PipoGacha: return PipoGachaCount;
        case TimeTicket:
        case CleanRobotKit: return ClearSiteCount;
        case TourTicket:
        case PipoPickup: return CityTourComplete;
        default: return nothing;
    }
}

PlayEventType SpendingWays::FindDeedForCurrency(const PlayCondition& condition) const {
    using enum ItemCurrencyType;
    // Free and paid variants lead to the same deed as the plain currency: FreeCrystal and
    // PaidCrystal both give BlockGachaCount, just like Crystal.
    switch (PlayConditionUtils::GetValue1AsItemCurrencyType(condition)) {
        case BlockPiece:
        case FreeBlockPiece:
        case PaidBlockPiece: return BlueprintBuyCount;
        case BlockMileage:
        case Crystal:
        case FreeCrystal:
        case PaidCrystal: return BlockGachaCount;
        case CreatorCredit: return OwnedCreatorGrade;
        case GreenEssence:
        case FreeGreenEssence:
        case PaidGreenEssence: return ClearSiteCount;
        default: return nothing;
    }
}

}
