#pragma once

#include <string_view>

namespace Nimb::Base {

enum class CurrencyType { GreenEssence, Crystal, BlockPiece, TourToken, CreatorCredit, BlockMileage, CostumeMileage };

// The free and the paid part of a currency are items of their own beside the whole.
enum class ItemCurrencyType {
    GreenEssence = 1,
    FreeCrystal,
    PaidCrystal,
    Crystal,
    BlockPiece,
    Hint,
    TourToken,
    FreeGreenEssence,
    PaidGreenEssence,
    FreeBlockPiece,
    PaidBlockPiece,
    FreeTourToken,
    PaidTourToken,
    PipoMileage,
    CreatorCredit,
    FreeCreatorCredit,
    PaidCreatorCredit,
    BlockMileage,
    FreeBlockMileage,
    PaidBlockMileage,
    CostumeMileage,
    FreeCostumeMileage,
    PaidCostumeMileage,
};

namespace CurrencyTypeParser {

// Throws an Exception for a text that is not exactly a name.
CurrencyType Parse(std::string_view text);
// The item for both parts of the currency.
ItemCurrencyType ToRepresentativeItemCurrencyType(CurrencyType currency);

}

}
