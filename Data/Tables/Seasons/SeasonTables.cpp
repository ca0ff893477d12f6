/*
 * Finds the season and the seasonal currencies that are active at a given time, and checks the
 * currency rows. Seasons are picked by table order, currencies by the lowest SortBy within their
 * family. A separate validator looks at a currency row as a whole, because its rule spans three
 * columns.
 */
#include "Data/Tables/Seasons/SeasonTables.h"

#include "Base/Types/SeasonCurrency.h"
#include "Base/Types/TimeParsing.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

void SeasonInfo::Describe(Record<SeasonInfo>& record) {
    using Self = SeasonInfo;
    record.Field<&Self::Key>().With(TV::Key());
    record.Field("SeasonBadgeAsset", &Self::BadgeIcon).With(TV::CataloguedSprite());
    record.Field("SeasonTitleImageAsset", &Self::TitleImageAssetInfo).With(TV::CataloguedSpriteLocalizedImageUrls());
    record.Field("NewSeasonLabelTerm", &Self::TermInfo);
}

const SeasonInfo* SeasonTable::TryGet(UtcTime now) const {
    for (const SeasonInfo& season : *this) {
        const auto& term = season.TermInfo.FromTo;
        // A season without a term is passed over. Where terms overlap, the one that comes first in
        // the table wins.
        if (term && term->Contains(now)) return &season;
    }
    return nullptr;
}

// Computed anew on each call from the two dates, so that they can be compared with a time in UTC.
UtcFromTo SeasonCurrencyInfo::FromTo() const { return {ToUtcTime(StartDate), ToUtcTime(EndDate)}; }

void SeasonCurrencyInfo::Describe(Record<SeasonCurrencyInfo>& record) {
    using Info = SeasonCurrencyInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    // Uniqueness matters to GetActivated, which would otherwise have to settle ties by table
    // order.
    record.Field<&Info::SortBy>().With(TV::PositiveNum(), TV::Required(), TV::Unique());
    record.Field<&Info::Icon>().With(TV::CataloguedSprite());
    record.Extends<IItemInfo>();
    record.Fields<&Info::AcquisitionGuide>();
    record.Field<&Info::StartDate>().With(TV::DateTimeFormatted());
    // Keeps the range that FromTo builds from running backwards.
    record.Field<&Info::EndDate>().With(TV::DateTimeFormatted(), TV::FutureThan("StartDate"));
    record.Field<&Info::BlockMileageExchangeRate>().With(TV::PositiveNum());
    record.Field<&Info::BlockPieceExchangeRate>().With(TV::PositiveNum());
    record.Field<&Info::FreeCrystalExchangeRate>().With(TV::PositiveNum());
}

std::optional<SeasonCurrencyKey> SeasonCurrencyTable::GetActivatedSeasonBlockMileage(UtcTime now) const {
    // The two public lookups differ only in the predicate that tells which family a key belongs
    // to.
    return GetActivated(now, IsSeasonBlockMileage);
}

std::optional<SeasonCurrencyKey> SeasonCurrencyTable::GetActivatedSeasonCostumeMileage(UtcTime now) const {
    return GetActivated(now, IsSeasonCostumeMileage);
}

std::optional<SeasonCurrencyKey> SeasonCurrencyTable::GetActivated(UtcTime now,
                                                                   bool (*isOfFamily)(SeasonCurrencyKey)) const {
    const SeasonCurrencyInfo* first = nullptr;
    for (const SeasonCurrencyInfo& currency : *this) {
        if (!isOfFamily(currency.Key) || !currency.FromTo().Contains(now)) continue;
        // Keeps the lowest SortBy seen so far. If the active currencies of the family have 30, 10
        // and 20, the one with 10 is returned, wherever it lies in the table.
        if (!first || currency.SortBy < first->SortBy) first = &currency;
    }
    return first ? std::optional(first->Key) : std::nullopt;
}

// The requested key is not carried over, so each made-up currency has the key "Error" and the same
// icon.
SeasonCurrencyInfo SeasonCurrencyTable::CreateErrorInfo(const SeasonCurrencyKey&) {
    SeasonCurrencyInfo info;
    info.Key = SeasonCurrencyKey("Error");
    info.Icon = "Currency_Error";
    return info;
}

// Exactly one of the three rates must be given. The names are collected first, so that the message
// for too many can list them: block mileage and free crystals together are refused with both
// names, and a row without a rate is refused as well.
void ExchangeRateValidator::ValidateTyped(const SeasonCurrencyInfo& value, ICachedLoader&, std::string_view) const {
    std::vector<std::string> given;
    if (value.BlockMileageExchangeRate) given.push_back("BlockMileageExchangeRate");
    if (value.BlockPieceExchangeRate) given.push_back("BlockPieceExchangeRate");
    if (value.FreeCrystalExchangeRate) given.push_back("FreeCrystalExchangeRate");
    if (given.empty()) {
        throw TableValidationException("모든 ExchangeRate 값이 null입니다. 하나에만 값이 포함되어야 합니다.");
    }
    if (given.size() > 1) {
        throw TableValidationException("값이 2개 이상 포함되어 있습니다. 하나에만 값이 포함되어야 합니다: " +
                                       Join(", ", given));
    }
}

const RegisterTable<SeasonTable> registeredSeasonTable("Season_Data");
const RegisterTable<SeasonCurrencyTable> registeredSeasonCurrencyTable("ItemTable_SeasonCurrency");
const TV::TypeValidator<ExchangeRateValidator> validatorOfExchangeRate;

}
