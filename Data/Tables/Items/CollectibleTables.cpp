#include "Data/Tables/Items/CollectibleTables.h"

namespace Nimb::Data {

void CostumeItemInfo::Describe(Record<CostumeItemInfo>& record) {
    record.Field<&CostumeItemInfo::Key>().With(TV::Key());
    record.Field<&CostumeItemInfo::FashionKey>().With(TV::TableKeyRef<PipoFashionPartTable>());
    record.Field<&CostumeItemInfo::Type>();
    record.Field<&CostumeItemInfo::Grade>();
    record.Field("Sortby", &CostumeItemInfo::SortBy).With(TV::Required());
    record.Field<&CostumeItemInfo::Category>();
    record.Field<&CostumeItemInfo::Icon>();
    record.Extends<IItemInfo>();
}

CostumeItemTable::CostumeItemTable(std::vector<CostumeItemInfo> rows)
    : SimpleKeyValueTable(std::move(rows)),
      _byFashion(IndexRows<CostumeItemTable>(Rows(), &CostumeItemInfo::FashionKey)) {}

std::optional<CostumeItemKey> CostumeItemTable::FashionKeyToCostumeItemKey(PipoFashionKey fashion) const {
    const CostumeItemInfo* costume = _byFashion.Find(fashion);
    return costume ? std::optional(costume->Key) : std::nullopt;
}

void BadgeItemInfo::Describe(Record<BadgeItemInfo>& record) {
    record.Field<&BadgeItemInfo::Key>().With(TV::Required(), TV::Key());
    record.Field("Sortby", &BadgeItemInfo::SortBy).With(TV::Unique(), TV::PositiveNum(), TV::Required());
    record.Extends<IItemInfo>();
    record.Field<&BadgeItemInfo::Grade>();
    record.Field<&BadgeItemInfo::SeasonKey>().With(TV::TableKeyRef<SeasonTable>());
    record.Field("BadgeAsset", &BadgeItemInfo::Icon).With(TV::CataloguedSprite(), TV::Required());
}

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
