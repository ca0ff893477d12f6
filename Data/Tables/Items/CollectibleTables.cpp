/*
 * Maps the columns of costumes, badges and profile card backgrounds to their row fields and
 * registers the three tables. Each Describe adds the shared texts through IItemInfo and binds
 * SortBy and Icon itself, because their columns and rules differ by table. Badges and backgrounds
 * can also build an error row for a key, while costumes get a second index by fashion.
 */
#include "Data/Tables/Items/CollectibleTables.h"

namespace Nimb::Data {

void CostumeItemInfo::Describe(Record<CostumeItemInfo>& record) {
    using Self = CostumeItemInfo;
    record.Field<&Self::Key>().With(TV::Key());
    record.Field<&Self::FashionKey>().With(TV::TableKeyRef<PipoFashionPartTable>());
    record.Fields<&Self::Type, &Self::Grade>();
    record.Field("Sortby", &Self::SortBy).With(TV::Required());
    record.Fields<&Self::Category, &Self::Icon>();
    record.Extends<IItemInfo>();
}

// The base takes the rows first. The index is then built over Rows(), the stored ones, since the
// parameter has been moved from by that time.
CostumeItemTable::CostumeItemTable(std::vector<CostumeItemInfo> rows)
    : SimpleKeyValueTable(std::move(rows)),
      _byFashion(IndexRows<CostumeItemTable>(Rows(), &CostumeItemInfo::FashionKey)) {}

std::optional<CostumeItemKey> CostumeItemTable::FashionKeyToCostumeItemKey(PipoFashionKey fashion) const {
    // Find gives null when no costume has this fashion, which becomes an empty optional instead of
    // an exception.
    const CostumeItemInfo* costume = _byFashion.Find(fashion);
    return costume ? std::optional(costume->Key) : std::nullopt;
}

void BadgeItemInfo::Describe(Record<BadgeItemInfo>& record) {
    using Self = BadgeItemInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    record.Field("Sortby", &Self::SortBy).With(TV::Unique(), TV::PositiveNum(), TV::Required());
    record.Extends<IItemInfo>();
    record.Fields<&Self::Grade>();
    record.Field<&Self::SeasonKey>().With(TV::TableKeyRef<SeasonTable>());
    // The picture comes from a column named BadgeAsset but lands in the shared Icon, so code that
    // knows only IItemInfo can show it.
    record.Field("BadgeAsset", &Self::Icon).With(TV::CataloguedSprite(), TV::Required());
}

// The first braces fill the IItemInfo base, where only the icon is set. The asked key is kept, the
// grade is value-initialized and the season is empty.
BadgeItemInfo BadgeItemTable::CreateErrorInfo(BadgeKey key) { return {{.Icon = "Currency_Error"}, key, {}, {}}; }

void ProfileCardBackgroundItemInfo::Describe(Record<ProfileCardBackgroundItemInfo>& record) {
    using Info = ProfileCardBackgroundItemInfo;
    record.Field<&Info::Key>().With(TV::Key(), TV::Required());
    record.Field("Sortby", &Info::SortBy).With(TV::Required(), TV::Unique(), TV::PositiveNum());
    record.Extends<IItemInfo>();
    record.Field<&Info::ProfileCardBackgroundAsset>().With(TV::CataloguedTemplate(), TV::Required());
    record.Field("IconAsset", &Info::Icon).With(TV::CataloguedSprite(), TV::Required());
}

ProfileCardBackgroundItemInfo ProfileCardBackgroundItemTable::CreateErrorInfo(ProfileCardBackgroundKey key) {
    return {{.Icon = "Currency_Error"}, key, {}};
}

const RegisterTable<CostumeItemTable> registeredCostumeItemTable("ItemTable_Costume");
const RegisterTable<BadgeItemTable> registeredBadgeItemTable("ItemTable_Badge");
const RegisterTable<ProfileCardBackgroundItemTable> registeredProfileCardBackgroundItemTable(
    "ItemTable_ProfileCardBackground");

}
