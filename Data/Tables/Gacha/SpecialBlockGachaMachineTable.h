#pragma once

#include "Base/Time/Fwd.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/AvailableTerm.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Data/Tables/Gacha/GachaPriceInfo.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// Sells random special blocks.
struct SpecialBlockGachaMachineInfo {
    template <class Amount>
    struct CurrentPrice {
        bool IsDiscounted = false;
        Amount Value{};
    };

    SpecialBlockMachineKey Key;
    TextKey Name, Desc;
    std::optional<Base::SeasonKey> SeasonKey;
    AvailableDateTerm SeasonBadgeAvailableTerm;
    // What it draws from.
    SpecialBlockGachaPoolKey GachaPoolKey;
    bool UseMileageShop = false;
    AvailableDateTerm DiscountAvailableTerm;
    // For each draw.
    BlockMileage AcquireMileageAmount;
    GachaPriceInfo Price;
    // Draws in a day, the second for advertisements. Nothing where there is no limit.
    std::optional<int> DailyAvailableCount, DailyAdvertisementCount;
    // A draw can also be paid with tickets.
    Ticket DefaultTicketPrice;
    std::optional<Ticket> DiscountTicketPrice;
    std::string ButtonImage, DetailPopupImage, SpecialBadgeIcon;
    SpecialBlockMachineArtAssetKey BoxArtAssets;
    // What the mileage shop takes.
    std::optional<SeasonCurrencyKey> SeasonBlockMileageKey;

    bool IsDailyResetMachine() const { return DailyAvailableCount || DailyAdvertisementCount; }
    CurrentPrice<int> GetPriceInfo(const IClock& clock) const;
    CurrentPrice<Ticket> GetTicketPriceInfo(const IClock& clock) const;
    static void Describe(Record<SpecialBlockGachaMachineInfo>& record);

private:
    template <class Amount>
    CurrentPrice<Amount> Choose(const Amount& regular, const std::optional<Amount>& discount,
                                const IClock& clock) const;
};

class SpecialBlockGachaMachineTable
    : public DictionaryTable<SpecialBlockGachaMachineTable, SpecialBlockGachaMachineInfo> {
public:
    using DictionaryTable::DictionaryTable;

    // The first machine of the tabs that draws the block.
    std::optional<SpecialBlockMachineKey> FindKeyByBlockKey(const SpecialBlockGachaMachineTabTable& tabs,
                                                            const SpecialBlockGachaPoolTable& pools,
                                                            BlockKey block) const;
    static SpecialBlockGachaMachineInfo CreateErrorInfo(const SpecialBlockMachineKey&) { return {}; }
};

}
