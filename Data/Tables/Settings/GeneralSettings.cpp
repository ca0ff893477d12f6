#include "Data/Tables/Settings/GeneralSettings.h"

#include <cmath>

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/TableRules.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

namespace {

std::int64_t Exchange(double rate, BlockPiece spent) {
    return static_cast<std::int64_t>(std::floor(rate * static_cast<double>(spent.GetValue())));
}

}

std::optional<Level> BuildModeEnableSpecialBuildingSettings::TryGet(const BuildingKey& buildingKey) const {
    for (const BuildModeEnableSpecialBuildingInfo& info : _data) {
        if (info.BuildingKey == buildingKey) return info.Level;
    }
    return std::nullopt;
}

GreenEssence BlockPieceSettings::ExchangeBlockPieceToGreenEssence(BlockPiece spent) const {
    return GreenEssence(Exchange(GreenEssenceExchangeRate(), spent));
}

VeskMasterExp BlockPieceSettings::ExchangeBlockPieceToVeskMasterExp(BlockPiece spent) const {
    return VeskMasterExp(Exchange(VeskMasterExpExchangeRate(), spent));
}

AttractionTier GreenEssenceRequirement::GetAttractionTier(GreenEssence gain) const {
    if (gain >= Tier1) return AttractionTier::_1;
    return gain >= Tier2 ? AttractionTier::_2 : AttractionTier::_3;
}

GreenEssence GreenEssenceRequirement::GetNeedMinGreenEssence(AttractionTier tier) const {
    switch (tier) {
        case AttractionTier::_1: return Tier1;
        case AttractionTier::_2: return Tier2;
        case AttractionTier::_3: return Tier3;
    }
    throw ArgumentOutOfRangeException("tier: " + LogText(tier));
}

int GreenEssenceVFXSettings::GetTier(GreenEssence gain) const {
    if (gain > Tier3) return 3;
    if (gain > Tier2) return 2;
    return gain > Tier1 ? 1 : 0;
}

void VillageExploreSettings::Describe(Record<VillageExploreSettings>& record) {
    record.Field<&VillageExploreSettings::SignatureStructureSize>().With(TV::RangeFloat(1, 2147483648.0f));
    record.Field<&VillageExploreSettings::AreaRasterizeExpandRatio>();
}

void BuildModeEnableSpecialBuildingInfo::Describe(Record<BuildModeEnableSpecialBuildingInfo>& record) {
    record.Field<&BuildModeEnableSpecialBuildingInfo::BuildingKey>().With(TV::TableKeyRef<SpecialBuildingTable>(),
                                                                          TV::Required());
    record.Field<&BuildModeEnableSpecialBuildingInfo::Level>().With(
        TV::RangeMaxRef<GeneralSettings>(1, "PlayerMaxLevel"), TV::Required());
}

void StreetObjectSettings::Describe(Record<StreetObjectSettings>& record) {
    record.Field<&StreetObjectSettings::VillagerPerRoad>().With(TV::RangeFloat(0, 10000), TV::Required());
    record.Field<&StreetObjectSettings::MaxVillagerPerVillage>().With(TV::Range(0, 1000), TV::Required());
    record.Field<&StreetObjectSettings::PipoDensityPerChunk>().With(TV::RangeFloat(0, 1), TV::Required());
    record.Field<&StreetObjectSettings::VehiclePerRoad>().With(TV::RangeFloat(0, 1), TV::Required());
    record.Field<&StreetObjectSettings::PipoRouteMin>().With(TV::RangeFloat(-1, 1), TV::Required());
    record.Field<&StreetObjectSettings::PipoRouteMax>().With(TV::RangeFloat(-1, 1), TV::Required());
}

void BuildTutorialModeSettings::Describe(Record<BuildTutorialModeSettings>& record) {
    record.Field<&BuildTutorialModeSettings::SkipCrystalPricePerSubstep>().With(TV::Range(1, INT32_MAX),
                                                                                TV::Required());
}

void BuildModeSettings::Describe(Record<BuildModeSettings>& record) {
    record.Field<&BuildModeSettings::MaxGuideShown>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field<&BuildModeSettings::MaxBlockPerSubstep>().With(TV::Required(), TV::Range(1, INT32_MAX));
}

void AttractionRenovationSettings::Describe(Record<AttractionRenovationSettings>& record) {
    record.Field<&AttractionRenovationSettings::RequiredFunctionalItemCount>().With(TV::Required(),
                                                                                    TV::Range(1, INT32_MAX));
    record.Field<&AttractionRenovationSettings::CrystalPrice>().With(TV::Required(), TV::Range(1, INT32_MAX));
}

void FirstStepDragGuideSettings::Describe(Record<FirstStepDragGuideSettings>& record) {
    record.Field<&FirstStepDragGuideSettings::BuildTutorialModeProgressQuest>().With(
        TV::Required(), TV::TableFieldRef<QuestMemberTable>("NameKey"));
    record.Field<&FirstStepDragGuideSettings::BlueprintBuildModeProgressQuest>().With(
        TV::TableFieldRef<QuestMemberTable>("NameKey"), TV::Required());
}

void BlockPieceSettings::Describe(Record<BlockPieceSettings>& record) {
    record.Field("ExchangeRate", &BlockPieceSettings::_exchangeRate);
}

void BlockPieceSettings::ExchangeRate::Describe(Record<ExchangeRate>& record) {
    record.Field<&ExchangeRate::GreenEssence>().With(TV::Required(), TV::RangeFloat(0, 10000));
    record.Field<&ExchangeRate::VeskMasterExp>().With(TV::Required(), TV::RangeFloat(0, 10000));
}

void GreenEssenceTiers::Describe(Record<GreenEssenceTiers>& record) {
    record.Field<&GreenEssenceTiers::Tier1>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field<&GreenEssenceTiers::Tier2>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field<&GreenEssenceTiers::Tier3>().With(TV::Range(1, INT32_MAX), TV::Required());
}

void TutorialSettings::Describe(Record<TutorialSettings>& record) {
    record.Field<&TutorialSettings::AttractionCompleteLongTake>().With(TV::Required(),
                                                                       TV::TableFieldRef<QuestMemberTable>("NameKey"));
    record.Field<&TutorialSettings::PipoGachaQuestGroupKey>().With(TV::TableKeyRef<QuestGroupTable>(), TV::Required());
    record.Field<&TutorialSettings::SpecialBlockGachaQuest>().With(TV::Required(),
                                                                   TV::TableFieldRef<QuestMemberTable>("NameKey"));
    record.Field<&TutorialSettings::FirstEntryNPCVillageFileName>().With(TV::PatchDataNpcVillage(), TV::Required());
    record.Field<&TutorialSettings::CityTourPickupPipoQuest>().With(TV::Required(),
                                                                    TV::TableFieldRef<QuestMemberTable>("NameKey"));
    record.Field<&TutorialSettings::LevelupFreeQuest>().With(TV::Required(),
                                                             TV::TableFieldRef<QuestMemberTable>("NameKey"));
}

void DroneTaxiSettings::Describe(Record<DroneTaxiSettings>& record) {
    record.Field<&DroneTaxiSettings::CrystalPrice>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&DroneTaxiSettings::RequiredCandidateCount>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field<&DroneTaxiSettings::RequiredCandidateDistance>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&DroneTaxiSettings::DensityConstant>().With(TV::Required(), TV::Range(1, INT32_MAX));
}

void FollowUserSettings::Describe(Record<FollowUserSettings>& record) {
    record.Field<&FollowUserSettings::SendFollowMax>().With(TV::Range(1, 1000), TV::Required());
    record.Field<&FollowUserSettings::ReceiveFollowMax>().With(TV::Required(), TV::Range(1, 10000));
}

void BuildingSettings::Describe(Record<BuildingSettings>& record) { record.Field<&BuildingSettings::Shop>(); }

void ShopBuildingSettings::Describe(Record<ShopBuildingSettings>& record) {
    record.Field<&ShopBuildingSettings::SecondPerStack>().With(TV::Required(), TV::Range(1, INT32_MAX));
}

void SpecialBlockGiftSettings::Describe(Record<SpecialBlockGiftSettings>& record) {
    record.Field<&SpecialBlockGiftSettings::DefaultDailySpecialBlockGiftLimit>().With(TV::Required(),
                                                                                      TV::Range(1, INT32_MAX));
    record.Field<&SpecialBlockGiftSettings::MailPresetKeyForRemainGifts>().With(TV::Required(),
                                                                                TV::TableKeyRef<MailPresetTable>());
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

void GeneralSettings::Describe(Record<GeneralSettings>& record) {
    record.Field<&GeneralSettings::ConcurrentConstructionAmount>().With(TV::Required(), TV::Range(1, 9999));
    record.Field<&GeneralSettings::VillageExplore>();
    record.Field<&GeneralSettings::BuildModeEnableSpecialBuilding>();
    record.Field<&GeneralSettings::StreetObject>();
    record.Field<&GeneralSettings::MissingFixedPipoKey>();
    record.Field<&GeneralSettings::BlueprintBuildMode>();
    record.Field<&GeneralSettings::TutorialMode>();
    record.Field<&GeneralSettings::MaxHelpRequestPerSegment>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&GeneralSettings::MaxHelpSkipCountPerDay>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&GeneralSettings::BuildMode>();
    record.Field<&GeneralSettings::AttractionRenovation>();
    record.Field<&GeneralSettings::BlockPieceSupplyPeriodSec>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field<&GeneralSettings::BuildingAutoPlaceRange>();
    record.Field<&GeneralSettings::FirstStepDragGuideSettings>();
    record.Field<&GeneralSettings::BlockPiece>();
    record.Field<&GeneralSettings::GreenEssenceRequirement>();
    record.Field<&GeneralSettings::GreenEssenceVFXSettings>();
    record.Field<&GeneralSettings::NormalItemStackMaxCount>();
    record.Field<&GeneralSettings::FunctionalItemStackMaxCount>().With(TV::Range(1, 9999), TV::Required());
    record.Field<&GeneralSettings::FunctionalItemSlotMaxCount>().With(TV::Range(1, 9999), TV::Required());
    record.Field<&GeneralSettings::Tutorial>();
    record.Field<&GeneralSettings::RepresentativeImageDefaultResolution>();
    record.Field<&GeneralSettings::RepresentativeImageSlotCount>().With(TV::Range(1, 3), TV::Required());
    record.Field<&GeneralSettings::AttractionStorageRequestRowCount>().With(TV::Required(), TV::Range(1, 200));
    record.Field<&GeneralSettings::AttractionStorageMaxCount>().With(TV::Required(), TV::Range(1, 200));
    record.Field<&GeneralSettings::DroneTaxi>();
    record.Field<&GeneralSettings::FollowUser>();
    record.Field<&GeneralSettings::Building>();
    record.Field<&GeneralSettings::MembershipBlockUsableBufferHour>().With(TV::Range(1, 144), TV::Required());
    record.Field<&GeneralSettings::SpecialBlockGift>();
    record.Field<&GeneralSettings::Social>();
    record.Field<&GeneralSettings::MailPresetKeyForRestorePayment>().With(TV::TableKeyRef<MailPresetTable>(),
                                                                          TV::Required());
    record.Field<&GeneralSettings::PlayerMaxLevel>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field<&GeneralSettings::CleanRobotMaxCount>();
    record.Field<&GeneralSettings::NameChange>();
    record.Field<&GeneralSettings::BlueprintNameChange>();
    record.Field<&GeneralSettings::AchievementBadgeItemStackMaxCount>().With(TV::Required(), TV::PositiveNum());
    record.Field<&GeneralSettings::AchievementBadgeItemSlotMaxCount>().With(TV::Required(), TV::PositiveNum());
    record
        .Field("MypoProfileCardBackgroundItemStackMaxCount",
               &GeneralSettings::MypoProfileCardBackgroundItemStackMaxCount)
        .With(TV::PositiveNum(), TV::Required());
    record
        .Field("MypoProfileCardBackgroundItemSlotMaxCount", &GeneralSettings::MypoProfileCardBackgroundItemSlotMaxCount)
        .With(TV::PositiveNum(), TV::Required());
    record.Field<&GeneralSettings::Event>().With(TV::Required());
}

const RegisterSettingsRecord<GeneralSettings> registeredGeneralSettings("GeneralSetting_Data");

}
