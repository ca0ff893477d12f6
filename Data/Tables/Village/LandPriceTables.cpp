/*
 * Describes the JSON fields of land prices and picks the row that applies to a player. Cleaning a
 * site is priced in steps of owned land, while moving a village has one price, fixed when its
 * table is built.
 */
#include "Data/Tables/Village/LandPriceTables.h"

#include "Base/Records/RewardCurrencies.h"

namespace Nimb::Data {

void SiteCleanPriceInfo::Describe(Record<SiteCleanPriceInfo>& record) {
    using Self = SiteCleanPriceInfo;
    record.Field<&Self::OwnedChunk>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Self::CleanTimeSec>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Self::PriceItems>().With(TV::Required(), TV::ContainsCurrency(ItemCurrencyType::GreenEssence));
}

CurrencyKeyAndAmount SiteCleanPriceInfo::GetPrice() const { return FirstCurrency(PriceItems); }

const SiteCleanPriceInfo& SiteCleanPriceTable::Get(int ownedChunk) const {
    // Moves on while the next row is still within the owned land, so rows must ascend. With steps
    // 5, 10 and 20, owning 19 passes 10 and stops before 20. The first row is never compared and
    // also serves those who own less.
    int step = 0;
    while (step + 1 < Count() && (*this)[step + 1].OwnedChunk <= ownedChunk) ++step;
    return (*this)[step];
}

void Purchase::Describe(Record<Purchase>& record) { record.Fields<&Purchase::PriceGreenEssence>(); }

void Relocation::Describe(Record<Relocation>& record) { record.Fields<&Relocation::PriceCrystal>(); }

void VillagePriceInfo::Describe(Record<VillagePriceInfo>& record) {
    using Self = VillagePriceInfo;
    record.Fields<&Self::OwnedVillage, &Self::Purchase, &Self::Relocation>();
}

VillagePriceTable::VillagePriceTable(const std::vector<VillagePriceInfo>& rows) {
    if (rows.size() < 2) throw ArgumentException("The price for the owner of one village is missing.");
    // Keeps a copy of this row alone; the others are dropped.
    _price = rows[1];
}

const RegisterTable<SiteCleanPriceTable> registeredSiteCleanPriceTable("Village_SiteCleanPrice");
const RegisterTable<VillagePriceTable> registeredVillagePriceTable("Village_VillagePrice");

}
