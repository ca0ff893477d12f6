/*
 * Reads currencies from their names and maps each to the item that stands for the whole currency.
 * Both functions throw for what they do not know.
 */
#include "Base/Types/CurrencyTypes.h"

#include "Base/Types/Fwd.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base::CurrencyTypeParser {

CurrencyType Parse(std::string_view text) {
    for (const EnumEntry& entry : EnumEntries<CurrencyType>()) {
        // Case counts, and a number written as text is not accepted.
        if (entry.Name == text) return static_cast<CurrencyType>(entry.Value);
    }
    throw Exception("처리되지 않은 재화타입입니다: " + std::string(text));
}

// The two enumerations number their values differently, so a cast will not do: Crystal is 1 as a
// currency but 4 as an item.
ItemCurrencyType ToRepresentativeItemCurrencyType(CurrencyType currency) {
    switch (currency) {
        case CurrencyType::GreenEssence: return ItemCurrencyType::GreenEssence;
        case CurrencyType::Crystal: return ItemCurrencyType::Crystal;
        case CurrencyType::BlockPiece: return ItemCurrencyType::BlockPiece;
        case CurrencyType::TourToken: return ItemCurrencyType::TourToken;
        case CurrencyType::CreatorCredit: return ItemCurrencyType::CreatorCredit;
        case CurrencyType::BlockMileage: return ItemCurrencyType::BlockMileage;
        case CurrencyType::CostumeMileage: return ItemCurrencyType::CostumeMileage;
    }
    throw ArgumentOutOfRangeException("thiz");
}

}
