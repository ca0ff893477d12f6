/*
 * Describes special, residence, shop and attraction buildings and answers a few questions about
 * them. The fields they share are described once in BuildingInfo, which each kind extends, and
 * some rules there apply only in certain tables. Error rows work alike: each kind calls MakeError
 * for the common part and then adds what it needs. The remaining methods turn a buff key, mastery
 * points or a height into a step, a level or a button size.
 */
#include "Data/Tables/Buildings/BuildingInfo.h"

#include <algorithm>

#include "Data/Tables/Pipos/PerkCategoryTable.h"

namespace Nimb::Data {

namespace {

// Files may hold empty steps, which are none.
struct BuffStepsForm {
    using Steps = std::vector<VillageBuffUnlockByPerkCountInfo>;

    // Reads into optionals first, so that an empty entry can be told from a filled one, and then
    // keeps the filled ones in order. A list of a, nothing and b becomes a and b, which makes b
    // step 2 for GetVillageBuffStep.
    static void Read(JsonReader& reader, Steps& steps) {
        std::vector<std::optional<VillageBuffUnlockByPerkCountInfo>> read;
        JsonForm<decltype(read)>::Read(reader, read);
        steps.clear();
        for (const auto& step : read) {
            if (step) steps.push_back(*step);
        }
    }
    // Empty steps were dropped on reading, so they don't come back when the list is written.
    static void Write(JsonWriter& writer, const Steps& steps) { JsonForm<Steps>::Write(writer, steps); }
};

}

void BuildingCondition::Describe(Record<BuildingCondition>& record) {
    using Self = BuildingCondition;
    record.Field<&Self::ChunkWidth>().With(TV::Range(1, 16), TV::Required());
    record.Field<&Self::ChunkLength>().With(TV::Required(), TV::Range(1, 16));
    record.Fields<&Self::Grade>();
}

void BuildingInfo::Describe(Record<BuildingInfo>& record) {
    using Self = BuildingInfo;
    record.Field<&Self::BuildingKey>().With(TV::Required(), TV::Key());
    record.Fields<&Self::Index>();
    record.Field<&Self::Icon>().With(TV::Required(), TV::CataloguedSprite());
    record.Field<&Self::SortBy>().With(TV::PositiveNum(), TV::Required(), TV::Unique());
    record.Field<&Self::BlockVertexMax>().With(TV::Range(1, 9'999'999), TV::Required());
    record.Fields<&Self::Condition, &Self::Name, &Self::Desc>();
    record.Field("SegmentSkin", &Self::_segmentSkin).With(TV::Required());
    // This description serves all kinds of building, so the condition limits the currency rule to
    // three tables. Special buildings may have a price without block pieces.
    record.Field("PriceItems", &Self::_priceItems)
        .With(TV::Required(),
              TV::ContainsCurrencyIf(InTables<AttractionBuildingTable, ResidenceBuildingTable, ShopBuildingTable>(),
                                     ItemCurrencyType::BlockPiece));
    // Only residences have to supply happiness. Elsewhere the default may stay.
    record.Field<&Self::HappinessPointSupply>().With(TV::PositiveNumIf(InTables<ResidenceBuildingTable>()));
    record.Fields<&Self::Sound>();
    // Shared by two rules below, so that residences and shops must reward both the currency and
    // the experience.
    const ValidationCondition earns = InTables<ResidenceBuildingTable, ShopBuildingTable>();
    record.Field<&Self::RewardItems>().With(TV::ContainsCurrencyIf(earns, ItemCurrencyType::GreenEssence),
                                            TV::ContainsVeskMasterExpIf(earns), TV::Required());
    record.Field<&Self::HeightLimit>().With(TV::Range(1, 120), TV::Required());
    // The skin is read as plain text and becomes a key only afterwards, when _segmentSkin has its
    // value.
    record.AfterReading<&Self::ReadSegmentSkin>();
}

void BuildingInfo::ReadSegmentSkin() {
    // Without a text, SegmentSkinKey keeps the value it had.
    if (!_segmentSkin.empty()) SegmentSkinKey = Base::SegmentSkinKey(_segmentSkin);
}

// Fills in enough for a building without a row to be handled like others. It keeps the requested
// key, unlike error rows that have a fixed one. The 4 by 4 chunks lie within the range for real
// rows, while the -1 in SortBy lies outside theirs and can't clash with a valid row.
void BuildingInfo::MakeError(Base::BuildingKey key) {
    BuildingKey = key;
    Icon = ErrorFieldBuilder::ErrorField("Icon", key);
    SortBy = -1;
    Condition = {UChunk(4), UChunk(4), 0};
}

void VillageBuffUnlockInfo::Describe(Record<VillageBuffUnlockInfo>& record) {
    // The data calls the list "PerkCount". BuffStepsForm takes the place of the usual form here to
    // leave out empty steps.
    record.Field("PerkCount", &VillageBuffUnlockInfo::UnlockInfos).As<BuffStepsForm>();
}

// Steps count from 1, so that 0 is free to mean that the building doesn't have this buff. A key at
// index 2 gives 3, and the first match counts if a key comes twice.
int SpecialBuildingInfo::GetVillageBuffStep(VillageBuffKey key) const {
    const auto& steps = VillageBuff.UnlockInfos;
    const auto found = std::ranges::find(steps, key, &VillageBuffUnlockByPerkCountInfo::VillageBuffKey);
    return found == steps.end() ? 0 : static_cast<int>(found - steps.begin()) + 1;
}

SpecialBuildingInfo SpecialBuildingInfo::CreateErrorInfo(Base::BuildingKey key) {
    SpecialBuildingInfo info;
    info.MakeError(key);
    info.UniquePerUser = true;
    return info;
}

void SpecialBuildingInfo::Describe(Record<SpecialBuildingInfo>& record) {
    using Self = SpecialBuildingInfo;
    record.Extends<BuildingInfo>();
    record.Fields<&Self::BuffSummary>();
    record.Field("OnClick", &Self::_onClick);
    record.Field("ActivityType", &Self::_activityType);
    record.Fields<&Self::UniquePerUser>();
    record.Field("PerkEntry", &Self::_perkEntries).With(TV::TableKeyRef<PerkPipoDetailTable>(), TV::Required());
    record.Fields<&Self::VillageBuff>();
}

ResidenceBuildingInfo ResidenceBuildingInfo::CreateErrorInfo(Base::BuildingKey key) {
    ResidenceBuildingInfo info;
    info.MakeError(key);
    return info;
}

void ResidenceBuildingInfo::Describe(Record<ResidenceBuildingInfo>& record) { record.Extends<BuildingInfo>(); }

void ShopSaleItemInfo::Describe(Record<ShopSaleItemInfo>& record) {
    using Self = ShopSaleItemInfo;
    record.Field<&Self::RewardItems>().With(TV::ContainsCurrency(ItemCurrencyType::BlockPiece), TV::Required());
    record.Field<&Self::ItemIcon>().With(TV::Required(), TV::CataloguedSprite());
    record.Fields<&Self::ItemName>();
}

// Goes from the highest level down and stops at the first one whose points are reached, so
// MasteryApplyLv must rise. With 10, 30 and 60, 45 points fail at 60 and pass at 30, which is
// level 2. Fewer than 10 points, or an empty list, give level 0.
Level ShopBuildingInfo::GetMasteryLevelFromPoint(MasteryPoint point) const {
    for (std::size_t reached = MasteryApplyLv.size(); reached > 0; --reached) {
        if (MasteryApplyLv[reached - 1] <= point) return Level(static_cast<int>(reached));
    }
    return Level::Zero;
}

ShopBuildingInfo ShopBuildingInfo::CreateErrorInfo(Base::BuildingKey key) {
    ShopBuildingInfo info;
    info.MakeError(key);
    return info;
}

void ShopBuildingInfo::Describe(Record<ShopBuildingInfo>& record) {
    using Self = ShopBuildingInfo;
    record.Extends<BuildingInfo>();
    record.Fields<&Self::ProductionSlotAbilityKey>();
    record.Field<&Self::BuildingTier>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Self::PipoSlotPerkCategory>().With(TV::Required(),
                                                     TV::FieldValidator<PerkCategoryKeyListTypeValidator>());
    record.Field<&Self::Sale>().With(TV::Required());
    record.Field<&Self::MasteryApplyLv>().With(TV::Required(), TV::PositiveNum());
}

void SecondBlueprintButtonSize::Describe(Record<SecondBlueprintButtonSize>& record) {
    using Self = SecondBlueprintButtonSize;
    record.Field<&Self::Height>().With(TV::Range(0, 120));
    record.Fields<&Self::ButtonSize>();
}

BlueprintButtonSize AttractionBuildingInfo::ResolveBlueprintButtonSize(float height) const {
    const auto& second = SecondBlueprintButtonSize;
    // A Height of 0 stands for no second size. Without that check, every building from height 0 up
    // would count as tall. The limit itself belongs to the tall ones: with 12, a height of 12 gets
    // the second size and 11.9 doesn't.
    const bool isTall = second.Height != 0 && height >= static_cast<float>(second.Height);
    return isTall ? second.ButtonSize : BlueprintButtonSize;
}

AttractionBuildingInfo AttractionBuildingInfo::CreateErrorInfo(Base::BuildingKey key) {
    AttractionBuildingInfo info;
    info.MakeError(key);
    // Far above the 120 that HeightLimit allows, so an error building of any permitted height
    // keeps the first button size.
    info.SecondBlueprintButtonSize.Height = 999;
    return info;
}

void AttractionBuildingInfo::Describe(Record<AttractionBuildingInfo>& record) {
    using Info = AttractionBuildingInfo;
    // Brings in the shared fields and their rules, so only what attractions add is listed below.
    record.Extends<BuildingInfo>();
    record.Field<&Info::BuildingPreviewTemplate>().With(TV::CataloguedTemplate());
    record.Field<&Info::BlueprintButtonSize>().With(TV::Required());
    record.Field<&Info::SecondBlueprintButtonSize>().With(TV::Required());
    record.Field<&Info::AttractionDeleteBlockPiecePrice>().With(TV::PositiveNum(), TV::Required());
}

}
