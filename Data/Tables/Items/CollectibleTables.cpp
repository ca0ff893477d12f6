#include "Data/Tables/Items/CollectibleTables.h"

namespace Nimb::Data {

void CostumeItemInfo::Describe(Record<CostumeItemInfo>& record) {
    record.Field("Key", &CostumeItemInfo::Key).With(TV::Key());
    record.Field("FashionKey", &CostumeItemInfo::FashionKey).With(TV::TableKeyRef<PipoFashionPartTable>());
    record.Field("Type", &CostumeItemInfo::Type);
    record.Field("Grade", &CostumeItemInfo::Grade);
    record.Field("Sortby", &CostumeItemInfo::SortBy).With(TV::Required());
    record.Field("Category", &CostumeItemInfo::Category);
    record.Field("Icon", &CostumeItemInfo::Icon);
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
    record.Field("Key", &BadgeItemInfo::Key).With(TV::Required(), TV::Key());
    record.Field("Sortby", &BadgeItemInfo::SortBy).With(TV::Unique(), TV::PositiveNum(), TV::Required());
    record.Extends<IItemInfo>();
    record.Field("Grade", &BadgeItemInfo::Grade);
    record.Field("SeasonKey", &BadgeItemInfo::SeasonKey).With(TV::TableKeyRef<SeasonTable>());
    record.Field("BadgeAsset", &BadgeItemInfo::Icon).With(TV::CataloguedSprite(), TV::Required());
}

BadgeItemInfo BadgeItemTable::CreateErrorInfo(BadgeKey key) { return {{.Icon = "Currency_Error"}, key, {}, {}}; }

void ProfileCardBackgroundItemInfo::Describe(Record<ProfileCardBackgroundItemInfo>& record) {
    using Info = ProfileCardBackgroundItemInfo;
    record.Field("Key", &Info::Key).With(TV::Key(), TV::Required());
    record.Field("Sortby", &Info::SortBy).With(TV::Required(), TV::Unique(), TV::PositiveNum());
    record.Extends<IItemInfo>();
    record.Field("ProfileCardBackgroundAsset", &Info::ProfileCardBackgroundAsset)
        .With(TV::CataloguedTemplate(), TV::Required());
    record.Field("IconAsset", &Info::Icon).With(TV::CataloguedSprite(), TV::Required());
}

ProfileCardBackgroundItemInfo ProfileCardBackgroundItemTable::CreateErrorInfo(ProfileCardBackgroundKey key) {
    return {{.Icon = "Currency_Error"}, key, {}};
}

const RegisterTable<CostumeItemTable> registeredCostumeItemTable(39, "ItemTable_Costume");
const RegisterTable<BadgeItemTable> registeredBadgeItemTable(42, "ItemTable_Badge");
const RegisterTable<ProfileCardBackgroundItemTable> registeredProfileCardBackgroundItemTable(
    43, "ItemTable_ProfileCardBackground");

}
