/*
 * Parses currency names and maps currencies to the ones shown on screen. Item currencies go
 * through a table in which a whole currency, its free part and its paid part form one family, and
 * both the shown type and the representative type are read from the row found. Time currencies and
 * functional items have their own small mappings, and an optional without a value means that
 * nothing matches.
 */
#include "Base/Records/ItemCurrencies.h"

#include <span>
#include <string>

#include "Base/Types/DebugLogger.h"

namespace Nimb::Base {

namespace ItemCurrencyTypeUtils {

namespace {

using enum ItemCurrencyType;

// One row of the table: three item currencies that share one shown currency.
struct Family {
    ItemCurrencyType Whole, Free, Paid;
    UICurrencyType Shown;
};
constexpr Family Families[] = {
    {GreenEssence, FreeGreenEssence, PaidGreenEssence, UICurrencyType::GreenEssence},
    {Crystal, FreeCrystal, PaidCrystal, UICurrencyType::Crystal},
    {BlockPiece, FreeBlockPiece, PaidBlockPiece, UICurrencyType::BlockPiece},
    {TourToken, FreeTourToken, PaidTourToken, UICurrencyType::TourToken},
    {CreatorCredit, FreeCreatorCredit, PaidCreatorCredit, UICurrencyType::CreatorCredit},
    {BlockMileage, FreeBlockMileage, PaidBlockMileage, UICurrencyType::BlockMileage},
    {CostumeMileage, FreeCostumeMileage, PaidCostumeMileage, UICurrencyType::CostumeMileage},
};

// Any of the three members finds the row, so FreeCrystal and PaidCrystal lead to the same one as
// Crystal. Gives null for a currency in no row, which callers must check. The pointer stays valid,
// as the table is static.
const Family* FindFamily(ItemCurrencyType currency) {
    for (const Family& family : Families) {
        if (currency == family.Whole || currency == family.Free || currency == family.Paid) return &family;
    }
    return nullptr;
}

constexpr DebugLogger itemCurrencyTypeUtilsLogger{"ItemCurrencyTypeUtils"};

}

// Relies on the currencies being numbered from 1 to Count without gaps. Slot 0 holds value 1 and
// slot 22 holds value 23, which is the order that ToArrayIndex computes. A new currency needs
// Count raised too.
constexpr std::array<ItemCurrencyType, Count> All = [] {
    std::array<ItemCurrencyType, Count> all{};
    for (int i = 0; i < Count; ++i) all[static_cast<std::size_t>(i)] = static_cast<ItemCurrencyType>(i + 1);
    return all;
}();

ItemCurrencyType Parse(std::string_view text) {
    for (const auto& [value, name] : EnumEntries<ItemCurrencyType>()) {
        if (name == text) return static_cast<ItemCurrencyType>(value);
    }
    itemCurrencyTypeUtilsLogger.Error("정의되지 않은 ItemCurrencyType입니다. 0으로 폴백합니다: " + std::string(text));
    return {};
}

std::optional<UICurrencyType> TryToUICurrencyType(ItemCurrencyType currency) {
    const Family* family = FindFamily(currency);
    return family ? std::optional(family->Shown) : std::nullopt;
}

// A whole currency gives itself, so applying this twice changes nothing.
std::optional<ItemCurrencyType> TryToRepresentativeType(ItemCurrencyType currency) {
    const Family* family = FindFamily(currency);
    return family ? std::optional(family->Whole) : std::nullopt;
}

ItemCurrencyType ToRepresentativeType(ItemCurrencyType currency) {
    return TryToRepresentativeType(currency).value_or(ItemCurrencyType{});
}

}

TimeCurrencyType TimeCurrencyTypeUtils::Parse(std::string_view text) {
    // The text decides only whether an error is logged; the result is the same either way, as
    // there is one time currency.
    if (text != "MultiPlayToken") {
        DebugLogger("TimeCurrencyType")
            .Error("정의되지 않은 TimeCurrencyType입니다. 0으로 폴백합니다: " + std::string(text));
    }
    return TimeCurrencyType::MultiPlayToken;
}

std::optional<UICurrencyType> TimeCurrencyTypeUtils::TryToUICurrencyType(TimeCurrencyType currency) {
    // Turns the None of the plain conversion into an empty optional.
    const UICurrencyType shown = ToUICurrencyType(currency);
    return shown == UICurrencyType::None ? std::nullopt : std::optional(shown);
}

std::optional<UICurrencyType> FunctionalItemUtils::TryToUICurrencyType(FunctionalDefinitionGroup group) {
    switch (group) {
        case FunctionalDefinitionGroup::BlockGacha: return UICurrencyType::SpecialBlockGachaTicket;
        case FunctionalDefinitionGroup::PipoGacha: return UICurrencyType::PerkPipoGachaTicket;
        case FunctionalDefinitionGroup::TourTicket: return UICurrencyType::TourTicket;
        case FunctionalDefinitionGroup::PipoPickup: return UICurrencyType::PipoPickup;
        case FunctionalDefinitionGroup::RenovationPermit: return UICurrencyType::RenovationPermit;
        // Groups such as NameChange or BuildingSeed have no shown currency.
        default: return std::nullopt;
    }
}

}
