#pragma once

#include "Base/Records/RewardItems.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// What it takes to clean a site once the player owns so much land.
struct SiteCleanPriceInfo {
    int OwnedChunk = 0;
    Seconds CleanTimeSec;
    RewardItems PriceItems;

    // Throws an InvalidOperationException when the price holds no currency.
    CurrencyKeyAndAmount GetPrice() const;
    static void Describe(Record<SiteCleanPriceInfo>& record);
};

// Starts with the least land.
class SiteCleanPriceTable : public RowList<SiteCleanPriceInfo> {
public:
    using RowList::RowList;

    // Throws an IndexOutOfRangeException when the table is empty.
    const SiteCleanPriceInfo& Get(int ownedChunk) const;
};

struct Purchase {
    int PriceGreenEssence = 0;

    static void Describe(Record<Purchase>& record);
};

struct Relocation {
    int PriceCrystal = 0;

    static void Describe(Record<Relocation>& record);
};

// What another village and a new place for it cost somebody who owns so many.
struct VillagePriceInfo {
    int OwnedVillage = 0;
    Data::Purchase Purchase;
    Data::Relocation Relocation;

    static void Describe(Record<VillagePriceInfo>& record);
};

class VillagePriceTable {
public:
    using Row = VillagePriceInfo;

    // Players have one village, and the first row is for none. Throws an ArgumentException when there is no second one.
    explicit VillagePriceTable(const std::vector<VillagePriceInfo>& rows);
    Crystal GetRelocationPrice() const { return Crystal(std::int64_t{_price.Relocation.PriceCrystal}); }

private:
    VillagePriceInfo _price;
};

}
