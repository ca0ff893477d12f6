/*
 * Binds the game-wide settings to their record, attaches the rules for their values, and holds the
 * small calculations that run on them. GeneralSettings::Describe is the root: it lists the nested
 * parts, and their own Describe methods set the rules for the fields inside. The calculations only
 * read their settings object and keep no other state. The two tier lookups depend on thresholds
 * being in order, and they expect opposite orders.
 */
#include "Data/Tables/Settings/GeneralSettings.h"

#include <cmath>

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/TableRules.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

namespace {

// Multiplies as double and floors once, after the multiplication. The size of a single exchange
// therefore matters: at a rate of 1.5, spending 6 gives 9, but spending 3 twice gives 4 + 4 = 8.
std::int64_t Exchange(double rate, BlockPiece spent) {
    return static_cast<std::int64_t>(std::floor(rate * static_cast<double>(spent.GetValue())));
}

}

// Scans the list from the front, so the first entry wins when a building is listed twice. An empty
// list or an unlisted building gives nullopt, which is different from any level.
std::optional<Level> BuildModeEnableSpecialBuildingSettings::TryGet(const BuildingKey& buildingKey) const {
    for (const BuildModeEnableSpecialBuildingInfo& info : _data) {
        if (info.BuildingKey == buildingKey) return info.Level;
    }
    return std::nullopt;
}

GreenEssence BlockPieceSettings::ExchangeBlockPieceToGreenEssence(BlockPiece spent) const {
    return GreenEssence(Exchange(GreenEssenceExchangeRate(), spent));
}

// Uses its own rate but the same helper as the green essence exchange, so both round alike.
VeskMasterExp BlockPieceSettings::ExchangeBlockPieceToVeskMasterExp(BlockPiece spent) const {
    return VeskMasterExp(Exchange(VeskMasterExpExchangeRate(), spent));
}

// Tests the highest threshold first, which is right only while Tier1 is not below Tier2. With 300
// and 200, a gain of 300 gives _1, 299 gives _2 and 199 gives _3. Tier3 is not compared: whatever
// stays under Tier2 lands in _3, even a gain of 0.
AttractionTier GreenEssenceRequirement::GetAttractionTier(GreenEssence gain) const {
    if (gain >= Tier1) return AttractionTier::_1;
    return gain >= Tier2 ? AttractionTier::_2 : AttractionTier::_3;
}

// The reverse of GetAttractionTier for the two upper tiers: the amount returned for _1 or _2 is
// the smallest gain that reaches it, given thresholds in falling order.
GreenEssence GreenEssenceRequirement::GetNeedMinGreenEssence(AttractionTier tier) const {
    switch (tier) {
        case AttractionTier::_1: return Tier1;
        case AttractionTier::_2: return Tier2;
        case AttractionTier::_3: return Tier3;
    }
    // The switch has no default case, so a compiler that warns about unhandled enumerators can
    // point here when AttractionTier grows.
    throw ArgumentOutOfRangeException("tier: " + LogText(tier));
}

// Expects rising thresholds, the reverse of GreenEssenceRequirement, and compares strictly, so a
// gain equal to a threshold stays in the tier below. With 10, 20 and 30, a gain of 10 gives 0, 11
// gives 1, 30 gives 2 and 31 gives 3.
int GreenEssenceVFXSettings::GetTier(GreenEssence gain) const {
    if (gain > Tier3) return 3;
    if (gain > Tier2) return 2;
    return gain > Tier1 ? 1 : 0;
}

void VillageExploreSettings::Describe(Record<VillageExploreSettings>& record) {
    using Self = VillageExploreSettings;
    // The upper bound is 2 to the power of 31, because a float cannot hold INT32_MAX exactly and
    // would round it to this value anyway.
    record.Field<&Self::SignatureStructureSize>().With(TV::RangeFloat(1, 2147483648.0f));
    record.Fields<&Self::AreaRasterizeExpandRatio>();
}

void BuildModeEnableSpecialBuildingInfo::Describe(Record<BuildModeEnableSpecialBuildingInfo>& record) {
    using Self = BuildModeEnableSpecialBuildingInfo;
    record.Field<&Self::BuildingKey>().With(TV::TableKeyRef<SpecialBuildingTable>(), TV::Required());
    // The upper bound is not a number but a reference to PlayerMaxLevel in GeneralSettings, so
    // raising the level cap widens this range too. The field is named by a string, which the
    // compiler does not check when that member is renamed.
    record.Field<&Self::Level>().With(TV::RangeMaxRef<GeneralSettings>(1, "PlayerMaxLevel"), TV::Required());
}

void StreetObjectSettings::Describe(Record<StreetObjectSettings>& record) {
    using Self = StreetObjectSettings;
    record.Field<&Self::VillagerPerRoad>().With(TV::RangeFloat(0, 10000), TV::Required());
    record.Field<&Self::MaxVillagerPerVillage>().With(TV::Range(0, 1000), TV::Required());
    record.Field<&Self::PipoDensityPerChunk>().With(TV::RangeFloat(0, 1), TV::Required());
    record.Field<&Self::VehiclePerRoad>().With(TV::RangeFloat(0, 1), TV::Required());
    // Unlike the densities above, the route bounds can be negative; the default minimum is -0.05.
    record.Field<&Self::PipoRouteMin>().With(TV::RangeFloat(-1, 1), TV::Required());
    record.Field<&Self::PipoRouteMax>().With(TV::RangeFloat(-1, 1), TV::Required());
}

void BuildTutorialModeSettings::Describe(Record<BuildTutorialModeSettings>& record) {
    record.Field<&BuildTutorialModeSettings::SkipCrystalPricePerSubstep>().With(TV::Range(1, INT32_MAX),
                                                                                TV::Required());
}

void BuildModeSettings::Describe(Record<BuildModeSettings>& record) {
    using Self = BuildModeSettings;
    record.Field<&Self::MaxGuideShown>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field<&Self::MaxBlockPerSubstep>().With(TV::Required(), TV::Range(1, INT32_MAX));
}

void AttractionRenovationSettings::Describe(Record<AttractionRenovationSettings>& record) {
    using Self = AttractionRenovationSettings;
    record.Field<&Self::RequiredFunctionalItemCount>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&Self::CrystalPrice>().With(TV::Required(), TV::Range(1, INT32_MAX));
}

void FirstStepDragGuideSettings::Describe(Record<FirstStepDragGuideSettings>& record) {
    using Self = FirstStepDragGuideSettings;
    // Quests are referred to through the NameKey field of QuestMemberTable, hence a field
    // reference and not a key reference as for buildings or mail presets.
    record.Field<&Self::BuildTutorialModeProgressQuest>().With(TV::Required(),
                                                               TV::TableFieldRef<QuestMemberTable>("NameKey"));
    record.Field<&Self::BlueprintBuildModeProgressQuest>().With(TV::TableFieldRef<QuestMemberTable>("NameKey"),
                                                                TV::Required());
}

void BlockPieceSettings::Describe(Record<BlockPieceSettings>& record) {
    // The data name is written out because the private member carries an underscore that the data
    // does not have.
    record.Field("ExchangeRate", &BlockPieceSettings::_exchangeRate);
}

void BlockPieceSettings::ExchangeRate::Describe(Record<ExchangeRate>& record) {
    using Self = ExchangeRate;
    // A rate of 0 is within the range and turns that exchange into one that yields nothing,
    // whatever is spent.
    record.Field<&Self::GreenEssence>().With(TV::Required(), TV::RangeFloat(0, 10000));
    record.Field<&Self::VeskMasterExp>().With(TV::Required(), TV::RangeFloat(0, 10000));
}

// Two settings with opposite orders inherit these rules: Tier1 is the highest threshold in
// GreenEssenceRequirement and the lowest in GreenEssenceVFXSettings. A rule about the order of the
// tiers would therefore be wrong here for one of them; only the single values are bounded.
void GreenEssenceTiers::Describe(Record<GreenEssenceTiers>& record) {
    using Self = GreenEssenceTiers;
    record.Field<&Self::Tier1>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field<&Self::Tier2>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field<&Self::Tier3>().With(TV::Range(1, INT32_MAX), TV::Required());
}

void TutorialSettings::Describe(Record<TutorialSettings>& record) {
    using Self = TutorialSettings;
    record.Field<&Self::AttractionCompleteLongTake>().With(TV::Required(),
                                                           TV::TableFieldRef<QuestMemberTable>("NameKey"));
    // This is the key of a whole quest group, so it points into QuestGroupTable, while the other
    // quest fields here name single quests.
    record.Field<&Self::PipoGachaQuestGroupKey>().With(TV::TableKeyRef<QuestGroupTable>(), TV::Required());
    record.Field<&Self::SpecialBlockGachaQuest>().With(TV::Required(), TV::TableFieldRef<QuestMemberTable>("NameKey"));
    // Names a village file, so it is checked against the patch data and not against a table.
    record.Field<&Self::FirstEntryNPCVillageFileName>().With(TV::PatchDataNpcVillage(), TV::Required());
    record.Field<&Self::CityTourPickupPipoQuest>().With(TV::Required(), TV::TableFieldRef<QuestMemberTable>("NameKey"));
    record.Field<&Self::LevelupFreeQuest>().With(TV::Required(), TV::TableFieldRef<QuestMemberTable>("NameKey"));
}

void DroneTaxiSettings::Describe(Record<DroneTaxiSettings>& record) {
    using Self = DroneTaxiSettings;
    record.Field<&Self::CrystalPrice>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&Self::RequiredCandidateCount>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field<&Self::RequiredCandidateDistance>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&Self::DensityConstant>().With(TV::Required(), TV::Range(1, INT32_MAX));
}

void FollowUserSettings::Describe(Record<FollowUserSettings>& record) {
    using Self = FollowUserSettings;
    // The two limits have different ceilings: 1000 for sending and 10000 for receiving.
    record.Field<&Self::SendFollowMax>().With(TV::Range(1, 1000), TV::Required());
    record.Field<&Self::ReceiveFollowMax>().With(TV::Required(), TV::Range(1, 10000));
}

void BuildingSettings::Describe(Record<BuildingSettings>& record) { record.Fields<&BuildingSettings::Shop>(); }

void ShopBuildingSettings::Describe(Record<ShopBuildingSettings>& record) {
    record.Field<&ShopBuildingSettings::SecondPerStack>().With(TV::Required(), TV::Range(1, INT32_MAX));
}

void SpecialBlockGiftSettings::Describe(Record<SpecialBlockGiftSettings>& record) {
    using Self = SpecialBlockGiftSettings;
    record.Field<&Self::DefaultDailySpecialBlockGiftLimit>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&Self::MailPresetKeyForRemainGifts>().With(TV::Required(), TV::TableKeyRef<MailPresetTable>());
}

void SocialRenewIntervalSettings::Describe(Record<SocialRenewIntervalSettings>& record) {
    record.Field<&SocialRenewIntervalSettings::RenewIntervalSec>().With(TV::Required(), TV::Range(1, INT32_MAX));
}

void NameChangeSettings::Describe(Record<NameChangeSettings>& record) {
    record.Field<&NameChangeSettings::PriceItems>().With(TV::Required());
}

void BlueprintNameChangeSettings::Describe(Record<BlueprintNameChangeSettings>& record) {
    record.Field<&BlueprintNameChangeSettings::PriceItems>().With(TV::Required());
}

void EventMiscInfo::Describe(Record<EventMiscInfo>& record) {
    record.Field<&EventMiscInfo::FriendInvitationNewAccountDate>().With(TV::DateTimeFormatted(), TV::Required());
}

// Nested parts mostly go through Fields without rules, since their own Describe carries them; With
// is used for values that belong directly to this record. A new setting has to be listed here as
// well as declared, or the record does not know it.
void GeneralSettings::Describe(Record<GeneralSettings>& record) {
    using Self = GeneralSettings;
    record.Field<&Self::ConcurrentConstructionAmount>().With(TV::Required(), TV::Range(1, 9999));
    // BlueprintBuildMode and TutorialMode are optional and carry no Required rule here, though the
    // price inside them is required.
    record.Fields<&Self::VillageExplore, &Self::BuildModeEnableSpecialBuilding, &Self::StreetObject,
                  &Self::MissingFixedPipoKey, &Self::BlueprintBuildMode, &Self::TutorialMode>();
    record.Field<&Self::MaxHelpRequestPerSegment>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&Self::MaxHelpSkipCountPerDay>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Fields<&Self::BuildMode, &Self::AttractionRenovation>();
    record.Field<&Self::BlockPieceSupplyPeriodSec>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Fields<&Self::BuildingAutoPlaceRange, &Self::FirstStepDragGuideSettings, &Self::BlockPiece,
                  &Self::GreenEssenceRequirement, &Self::GreenEssenceVFXSettings, &Self::NormalItemStackMaxCount>();
    record.Field<&Self::FunctionalItemStackMaxCount>().With(TV::Range(1, 9999), TV::Required());
    record.Field<&Self::FunctionalItemSlotMaxCount>().With(TV::Range(1, 9999), TV::Required());
    record.Fields<&Self::Tutorial, &Self::RepresentativeImageDefaultResolution>();
    record.Field<&Self::RepresentativeImageSlotCount>().With(TV::Range(1, 3), TV::Required());
    record.Field<&Self::AttractionStorageRequestRowCount>().With(TV::Required(), TV::Range(1, 200));
    record.Field<&Self::AttractionStorageMaxCount>().With(TV::Required(), TV::Range(1, 200));
    record.Fields<&Self::DroneTaxi, &Self::FollowUser, &Self::Building>();
    // The upper bound of 144 hours is six days.
    record.Field<&Self::MembershipBlockUsableBufferHour>().With(TV::Range(1, 144), TV::Required());
    record.Fields<&Self::SpecialBlockGift, &Self::Social>();
    record.Field<&Self::MailPresetKeyForRestorePayment>().With(TV::TableKeyRef<MailPresetTable>(), TV::Required());
    // The Level rule of BuildModeEnableSpecialBuildingInfo finds this field by its name, so the
    // two have to be renamed together.
    record.Field<&Self::PlayerMaxLevel>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Fields<&Self::CleanRobotMaxCount, &Self::NameChange, &Self::BlueprintNameChange>();
    record.Field<&Self::AchievementBadgeItemStackMaxCount>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Self::AchievementBadgeItemSlotMaxCount>().With(TV::Required(), TV::PositiveNum());
    // Name and member pointer are passed separately, so renaming the member leaves the data name
    // as it is. The same holds for the slot count below.
    record.Field("MypoProfileCardBackgroundItemStackMaxCount", &Self::MypoProfileCardBackgroundItemStackMaxCount)
        .With(TV::PositiveNum(), TV::Required());
    record.Field("MypoProfileCardBackgroundItemSlotMaxCount", &Self::MypoProfileCardBackgroundItemSlotMaxCount)
        .With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::Event>().With(TV::Required());
}

// The string is the name that the record is registered under; the class name can change without
// touching it.
const RegisterSettingsRecord<GeneralSettings> registeredGeneralSettings("GeneralSetting_Data");

}
