/*
 * Describes the categories of the magazine and the rows that fill them, and finds both by key.
 * Each table hands its rows to the base class and then builds an index over them for its lookups.
 * The two differ on a missing key: categories give null, which callers must check, while override
 * rows give a shared empty row.
 */
#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"

namespace Nimb::Data {

void BlueprintMagazineCategoryInfo::Describe(Record<BlueprintMagazineCategoryInfo>& record) {
    using Info = BlueprintMagazineCategoryInfo;
    record.Field<&Info::SortBy>().With(TV::Unique(), TV::Required(), TV::PositiveNum());
    record.Field<&Info::CategoryKey>().With(TV::Required(), TV::Key());
    record.Fields<&Info::CategoryTitle, &Info::CategoryDescription, &Info::CategoryButtonTemplate>();
    record.Field<&Info::CategoryButtonImage>().With(TV::CataloguedSprite());
    record.Fields<&Info::HeaderType>();
    record.Field<&Info::HeaderImage>().With(TV::CataloguedSprite());
    record.Fields<&Info::IsTheme>();
    record.Field<&Info::StartDate>().With(TV::DateTimeFormatted());
    record.Field<&Info::EndDate>().With(TV::DateTimeFormatted());
    // Has to wait until the fields are read, because FromTo is parsed from StartDate and EndDate
    // together.
    record.AfterReading<&Info::ReadFromTo>();
}

BlueprintMagazineCategoryTable::BlueprintMagazineCategoryTable(std::vector<BlueprintMagazineCategoryInfo> rows)
    : RowList(std::move(rows)),
      _byKey(IndexRows<BlueprintMagazineCategoryTable>(Rows(), &BlueprintMagazineCategoryInfo::CategoryKey)) {}

const BlueprintMagazineCategoryInfo* BlueprintMagazineCategoryTable::operator[](
    const BlueprintMagazineCategoryKey& key) const {
    const BlueprintMagazineCategoryInfo* category = _byKey.Find(key);
    if (!category) {
        DebugLogger("BlueprintMagazineCategoryTable")
            .Error("도면 매거진의 카테고리 정보가 존재하지 않습니다. : " + key.ToString());
    }
    return category;
}

void BlueprintOverrideDataInfo::Describe(Record<BlueprintOverrideDataInfo>& record) {
    using Info = BlueprintOverrideDataInfo;
    record.Field<&Info::Key>().With(TV::Key(), TV::Required());
    record.Field<&Info::TabCategory>().With(TV::TableKeyRef<BlueprintMagazineCategoryTable>());
    record.Fields<&Info::Type>();
    record.Field<&Info::BlueprintPresetList>().With(TV::TableKeyRef<BlueprintPresetTable>());
    record.Field<&Info::BlueprintPresetThemeList>().With(TV::TableKeyRef<BlueprintPresetThemeTable>());
}

BlueprintOverrideDataTable::BlueprintOverrideDataTable(std::vector<BlueprintOverrideDataInfo> rows)
    : RowList(std::move(rows)),
      _byKey(IndexRows<BlueprintOverrideDataTable>(Rows(), &BlueprintOverrideDataInfo::Key)) {}

const BlueprintOverrideDataInfo& BlueprintOverrideDataTable::operator[](BlueprintOverrideDataKey key) const {
    // Static, so the returned reference outlives the call. Its key lists are empty, so a caller
    // that loops over them does nothing.
    static const BlueprintOverrideDataInfo empty;
    if (const BlueprintOverrideDataInfo* row = _byKey.Find(key)) return *row;
    DebugLogger("BlueprintOverrideDataTable")
        .Error("키 " + key.ToString() + "에 해당하는 도면 Override 정보가 없습니다.");
    return empty;
}

const RegisterTable<BlueprintOverrideDataTable> registeredBlueprintOverrideDataTable("Blueprint_OverrideData");
const RegisterTable<BlueprintMagazineCategoryTable> registeredBlueprintMagazineCategoryTable(
    "Blueprint_MagazineCategory");

}
