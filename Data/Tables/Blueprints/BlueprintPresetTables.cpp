/*
 * Describes presets, the themes that group them and the recommended blueprints, and finds presets
 * by key. A preset holds its creator type as text, which GetSource turns into a BlueprintSource
 * when asked. Themes refer to presets by key, and a rule on their list ties those keys to the
 * preset table.
 */
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"

namespace Nimb::Data {

void BlueprintPresetInfo::Describe(Record<BlueprintPresetInfo>& record) {
    using Info = BlueprintPresetInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    // Name and HowToGetDesc come from IItemInfo and are called differently in the data, so both
    // are bound by an explicit name.
    record.Field("Title", &Info::Name);
    record.Fields<&Info::Desc>();
    record.Field("HowToGet", &Info::HowToGetDesc);
    record.Field<&Info::AttractionBuildingKey>().With(TV::Required(), TV::TableKeyRef<AttractionBuildingTable>());
    record.Field<&Info::BuildingBlueprint>().With(TV::PatchDataBuildingBlueprint());
    // Keep these names in step with GetSource. One that is added only here would satisfy the rule
    // and then throw there.
    record.Field<&Info::CreatorType>().With(TV::OneOf({"HJWPremium", "HJW", "NpcChaos", "VeskAcademy"}));
    record.Field<&Info::CreatorGrade>().With(TV::TableFieldRef<CreatorGradeTable>("CreatorGrade"));
    record.Fields<&Info::BlueprintGrade>();
    record.Field<&Info::Icon>().With(TV::CataloguedSprite());
    // Has no Required rule, since a price that is left out has a meaning of its own:
    // BlueprintPriceSettings::Calculate then works it out.
    record.Fields<&Info::BlockPiecePrice>();
}

BlueprintPresetTable::BlueprintPresetTable(std::vector<BlueprintPresetInfo> rows)
    : RowList(std::move(rows)), _byKey(IndexRows<BlueprintPresetTable>(Rows(), &BlueprintPresetInfo::Key)) {}

const BlueprintPresetInfo& BlueprintPresetTable::operator[](const BlueprintPresetKey& key) const {
    if (const BlueprintPresetInfo* preset = TryGet(key)) return *preset;
    DebugLogger("BlueprintPresetTable").Error("키 " + key.ToString() + "에 해당하는 도면 프리셋 정보가 없습니다.");
    // Made once, at the first missing key, and shared by all later ones. Only Key is set, so the
    // price stays empty and BlueprintGrade stays 0.
    static const BlueprintPresetInfo error = [] {
        BlueprintPresetInfo made;
        made.Key = BlueprintPresetKey("ERROR");
        return made;
    }();
    return error;
}

// Compares the whole text with its case, so "hjw" throws although "HJW" is known.
BlueprintSource BlueprintPresetTable::GetSource(std::string_view creatorType) {
    if (creatorType == "HJW") return BlueprintSource::Hjw;
    if (creatorType == "HJWPremium") return BlueprintSource::HjwPremium;
    if (creatorType == "VeskAcademy") return BlueprintSource::VeskAcademy;
    if (creatorType == "NpcChaos") return BlueprintSource::NpcChaos;
    throw ArgumentOutOfRangeException("No creator type: " + std::string(creatorType));
}

void BlueprintPresetThemeInfo::RepresentImageInfo::Describe(Record<RepresentImageInfo>& record) {
    using Self = RepresentImageInfo;
    record.Field<&Self::Big>().With(TV::CataloguedSprite());
    record.Field<&Self::Small>().With(TV::CataloguedSprite());
}

void BlueprintPresetThemeInfo::Describe(Record<BlueprintPresetThemeInfo>& record) {
    using Info = BlueprintPresetThemeInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    record.Fields<&Info::Title, &Info::Desc>();
    record.Field<&Info::RepresentImage>().With(TV::Required());
    record.Fields<&Info::CreatorName, &Info::CreatorGrade>();
    record.Field<&Info::UnlockLevel>().With(TV::Range(1, 1000));
    record.Field<&Info::BlueprintPresetList>().With(TV::TableKeyRef<BlueprintPresetTable>());
}

void QualifiedBlueprintInfo::Describe(Record<QualifiedBlueprintInfo>& record) {
    using Info = QualifiedBlueprintInfo;
    record.Field<&Info::Key>().With(TV::Key(), TV::Required());
    record.Fields<&Info::Title>();
    record.Field<&Info::AttractionBuildingKey>().With(TV::TableKeyRef<AttractionBuildingTable>());
    record.Field<&Info::BuildingBlueprint>().With(TV::PatchDataBuildingBlueprint());
    record.Fields<&Info::CreatorName>();
    record.Field<&Info::LikeCount>().With(TV::Required());
    record.Field<&Info::BuyCount>().With(TV::Required());
}

const RegisterTable<BlueprintPresetTable> registeredBlueprintPresetTable("Blueprint_Preset");
const RegisterTable<BlueprintPresetThemeTable> registeredBlueprintPresetThemeTable("Blueprint_PresetTheme");
// The table's constructor drops the rows it is given, so nothing can be looked up in it at run
// time.
const DeclareTable<QualifiedBlueprintTable> registeredQualifiedBlueprintTable("Blueprint_QualifiedBlueprints");

}
