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
    record.Field("SignatureStructureSize", &VillageExploreSettings::SignatureStructureSize)
        .With(TV::RangeFloat(1, 2147483648.0f));
    record.Field("AreaRasterizeExpandRatio", &VillageExploreSettings::AreaRasterizeExpandRatio);
}

void BuildModeEnableSpecialBuildingInfo::Describe(Record<BuildModeEnableSpecialBuildingInfo>& record) {
    record.Field("BuildingKey", &BuildModeEnableSpecialBuildingInfo::BuildingKey)
        .With(TV::TableKeyRef<SpecialBuildingTable>(), TV::Required());
    record.Field("Level", &BuildModeEnableSpecialBuildingInfo::Level)
        .With(TV::RangeMaxRef<GeneralSettings>(1, "PlayerMaxLevel"), TV::Required());
}

void StreetObjectSettings::Describe(Record<StreetObjectSettings>& record) {
    record.Field("VillagerPerRoad", &StreetObjectSettings::VillagerPerRoad)
        .With(TV::RangeFloat(0, 10000), TV::Required());
    record.Field("MaxVillagerPerVillage", &StreetObjectSettings::MaxVillagerPerVillage)
        .With(TV::Range(0, 1000), TV::Required());
    record.Field("PipoDensityPerChunk", &StreetObjectSettings::PipoDensityPerChunk)
        .With(TV::RangeFloat(0, 1), TV::Required());
    record.Field("VehiclePerRoad", &StreetObjectSettings::VehiclePerRoad).With(TV::RangeFloat(0, 1), TV::Required());
    record.Field("PipoRouteMin", &StreetObjectSettings::PipoRouteMin).With(TV::RangeFloat(-1, 1), TV::Required());
    record.Field("PipoRouteMax", &StreetObjectSettings::PipoRouteMax).With(TV::RangeFloat(-1, 1), TV::Required());
}

void BuildTutorialModeSettings::Describe(Record<BuildTutorialModeSettings>& record) {
    record.Field("SkipCrystalPricePerSubstep", &BuildTutorialModeSettings::SkipCrystalPricePerSubstep)
        .With(TV::Range(1, INT32_MAX), TV::Required());
}

void BuildModeSettings::Describe(Record<BuildModeSettings>& record) {
    record.Field("MaxGuideShown", &BuildModeSettings::MaxGuideShown).With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field("MaxBlockPerSubstep", &BuildModeSettings::MaxBlockPerSubstep)
        .With(TV::Required(), TV::Range(1, INT32_MAX));
}

void AttractionRenovationSettings::Describe(Record<AttractionRenovationSettings>& record) {
    record.Field("RequiredFunctionalItemCount", &AttractionRenovationSettings::RequiredFunctionalItemCount)
        .With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field("CrystalPrice", &AttractionRenovationSettings::CrystalPrice)
        .With(TV::Required(), TV::Range(1, INT32_MAX));
}

void FirstStepDragGuideSettings::Describe(Record<FirstStepDragGuideSettings>& record) {
    record.Field("BuildTutorialModeProgressQuest", &FirstStepDragGuideSettings::BuildTutorialModeProgressQuest)
        .With(TV::Required(), TV::TableFieldRef<QuestMemberTable>("NameKey"));
    record.Field("BlueprintBuildModeProgressQuest", &FirstStepDragGuideSettings::BlueprintBuildModeProgressQuest)
        .With(TV::TableFieldRef<QuestMemberTable>("NameKey"), TV::Required());
}

void BlockPieceSettings::Describe(Record<BlockPieceSettings>& record) {
    record.Field("ExchangeRate", &BlockPieceSettings::_exchangeRate);
}

void BlockPieceSettings::ExchangeRate::Describe(Record<ExchangeRate>& record) {
    record.Field("GreenEssence", &ExchangeRate::GreenEssence).With(TV::Required(), TV::RangeFloat(0, 10000));
    record.Field("VeskMasterExp", &ExchangeRate::VeskMasterExp).With(TV::Required(), TV::RangeFloat(0, 10000));
}

void GreenEssenceTiers::Describe(Record<GreenEssenceTiers>& record) {
    record.Field("Tier1", &GreenEssenceTiers::Tier1).With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field("Tier2", &GreenEssenceTiers::Tier2).With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field("Tier3", &GreenEssenceTiers::Tier3).With(TV::Range(1, INT32_MAX), TV::Required());
}

void TutorialSettings::Describe(Record<TutorialSettings>& record) {
    record.Field("AttractionCompleteLongTake", &TutorialSettings::AttractionCompleteLongTake)
        .With(TV::Required(), TV::TableFieldRef<QuestMemberTable>("NameKey"));
    record.Field("PipoGachaQuestGroupKey", &TutorialSettings::PipoGachaQuestGroupKey)
        .With(TV::TableKeyRef<QuestGroupTable>(), TV::Required());
    record.Field("SpecialBlockGachaQuest", &TutorialSettings::SpecialBlockGachaQuest)
        .With(TV::Required(), TV::TableFieldRef<QuestMemberTable>("NameKey"));
    record.Field("FirstEntryNPCVillageFileName", &TutorialSettings::FirstEntryNPCVillageFileName)
        .With(TV::PatchDataNpcVillage(), TV::Required());
    record.Field("CityTourPickupPipoQuest", &TutorialSettings::CityTourPickupPipoQuest)
        .With(TV::Required(), TV::TableFieldRef<QuestMemberTable>("NameKey"));
    record.Field("LevelupFreeQuest", &TutorialSettings::LevelupFreeQuest)
        .With(TV::Required(), TV::TableFieldRef<QuestMemberTable>("NameKey"));
}

void DroneTaxiSettings::Describe(Record<DroneTaxiSettings>& record) {
    record.Field("CrystalPrice", &DroneTaxiSettings::CrystalPrice).With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field("RequiredCandidateCount", &DroneTaxiSettings::RequiredCandidateCount)
        .With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field("RequiredCandidateDistance", &DroneTaxiSettings::RequiredCandidateDistance)
        .With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field("DensityConstant", &DroneTaxiSettings::DensityConstant).With(TV::Required(), TV::Range(1, INT32_MAX));
}

void FollowUserSettings::Describe(Record<FollowUserSettings>& record) {
    record.Field("SendFollowMax", &FollowUserSettings::SendFollowMax).With(TV::Range(1, 1000), TV::Required());
    record.Field("ReceiveFollowMax", &FollowUserSettings::ReceiveFollowMax).With(TV::Required(), TV::Range(1, 10000));
}

void BuildingSettings::Describe(Record<BuildingSettings>& record) { record.Field("Shop", &BuildingSettings::Shop); }

void ShopBuildingSettings::Describe(Record<ShopBuildingSettings>& record) {
    record.Field("SecondPerStack", &ShopBuildingSettings::SecondPerStack).With(TV::Required(), TV::Range(1, INT32_MAX));
}

void SpecialBlockGiftSettings::Describe(Record<SpecialBlockGiftSettings>& record) {
    record.Field("DefaultDailySpecialBlockGiftLimit", &SpecialBlockGiftSettings::DefaultDailySpecialBlockGiftLimit)
        .With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field("MailPresetKeyForRemainGifts", &SpecialBlockGiftSettings::MailPresetKeyForRemainGifts)
        .With(TV::Required(), TV::TableKeyRef<MailPresetTable>());
}

void SocialRenewIntervalSettings::Describe(Record<SocialRenewIntervalSettings>& record) {
    record.Field("RenewIntervalSec", &SocialRenewIntervalSettings::RenewIntervalSec)
        .With(TV::Required(), TV::Range(1, INT32_MAX));
}

void NameChangeSettings::Describe(Record<NameChangeSettings>& record) {
    record.Field("PriceItems", &NameChangeSettings::PriceItems).With(TV::Required());
}

void BlueprintNameChangeSettings::Describe(Record<BlueprintNameChangeSettings>& record) {
    record.Field("PriceItems", &BlueprintNameChangeSettings::PriceItems).With(TV::Required());
}

void EventMiscInfo::Describe(Record<EventMiscInfo>& record) {
    record.Field("FriendInvitationNewAccountDate", &EventMiscInfo::FriendInvitationNewAccountDate)
        .With(TV::DateTimeFormatted(), TV::Required());
}

void GeneralSettings::Describe(Record<GeneralSettings>& record) {
    record.Field("ConcurrentConstructionAmount", &GeneralSettings::ConcurrentConstructionAmount)
        .With(TV::Required(), TV::Range(1, 9999));
    record.Field("VillageExplore", &GeneralSettings::VillageExplore);
    record.Field("BuildModeEnableSpecialBuilding", &GeneralSettings::BuildModeEnableSpecialBuilding);
    record.Field("StreetObject", &GeneralSettings::StreetObject);
    record.Field("MissingFixedPipoKey", &GeneralSettings::MissingFixedPipoKey);
    record.Field("BlueprintBuildMode", &GeneralSettings::BlueprintBuildMode);
    record.Field("TutorialMode", &GeneralSettings::TutorialMode);
    record.Field("MaxHelpRequestPerSegment", &GeneralSettings::MaxHelpRequestPerSegment)
        .With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field("MaxHelpSkipCountPerDay", &GeneralSettings::MaxHelpSkipCountPerDay)
        .With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field("BuildMode", &GeneralSettings::BuildMode);
    record.Field("AttractionRenovation", &GeneralSettings::AttractionRenovation);
    record.Field("BlockPieceSupplyPeriodSec", &GeneralSettings::BlockPieceSupplyPeriodSec)
        .With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field("BuildingAutoPlaceRange", &GeneralSettings::BuildingAutoPlaceRange);
    record.Field("FirstStepDragGuideSettings", &GeneralSettings::FirstStepDragGuideSettings);
    record.Field("BlockPiece", &GeneralSettings::BlockPiece);
    record.Field("GreenEssenceRequirement", &GeneralSettings::GreenEssenceRequirement);
    record.Field("GreenEssenceVFXSettings", &GeneralSettings::GreenEssenceVFXSettings);
    record.Field("NormalItemStackMaxCount", &GeneralSettings::NormalItemStackMaxCount);
    record.Field("FunctionalItemStackMaxCount", &GeneralSettings::FunctionalItemStackMaxCount)
        .With(TV::Range(1, 9999), TV::Required());
    record.Field("FunctionalItemSlotMaxCount", &GeneralSettings::FunctionalItemSlotMaxCount)
        .With(TV::Range(1, 9999), TV::Required());
    record.Field("Tutorial", &GeneralSettings::Tutorial);
    record.Field("RepresentativeImageDefaultResolution", &GeneralSettings::RepresentativeImageDefaultResolution);
    record.Field("RepresentativeImageSlotCount", &GeneralSettings::RepresentativeImageSlotCount)
        .With(TV::Range(1, 3), TV::Required());
    record.Field("AttractionStorageRequestRowCount", &GeneralSettings::AttractionStorageRequestRowCount)
        .With(TV::Required(), TV::Range(1, 200));
    record.Field("AttractionStorageMaxCount", &GeneralSettings::AttractionStorageMaxCount)
        .With(TV::Required(), TV::Range(1, 200));
    record.Field("DroneTaxi", &GeneralSettings::DroneTaxi);
    record.Field("FollowUser", &GeneralSettings::FollowUser);
    record.Field("Building", &GeneralSettings::Building);
    record.Field("MembershipBlockUsableBufferHour", &GeneralSettings::MembershipBlockUsableBufferHour)
        .With(TV::Range(1, 144), TV::Required());
    record.Field("SpecialBlockGift", &GeneralSettings::SpecialBlockGift);
    record.Field("Social", &GeneralSettings::Social);
    record.Field("MailPresetKeyForRestorePayment", &GeneralSettings::MailPresetKeyForRestorePayment)
        .With(TV::TableKeyRef<MailPresetTable>(), TV::Required());
    record.Field("PlayerMaxLevel", &GeneralSettings::PlayerMaxLevel).With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field("CleanRobotMaxCount", &GeneralSettings::CleanRobotMaxCount);
    record.Field("NameChange", &GeneralSettings::NameChange);
    record.Field("BlueprintNameChange", &GeneralSettings::BlueprintNameChange);
    record.Field("AchievementBadgeItemStackMaxCount", &GeneralSettings::AchievementBadgeItemStackMaxCount)
        .With(TV::Required(), TV::PositiveNum());
    record.Field("AchievementBadgeItemSlotMaxCount", &GeneralSettings::AchievementBadgeItemSlotMaxCount)
        .With(TV::Required(), TV::PositiveNum());
    record
        .Field("MypoProfileCardBackgroundItemStackMaxCount",
               &GeneralSettings::MypoProfileCardBackgroundItemStackMaxCount)
        .With(TV::PositiveNum(), TV::Required());
    record
        .Field("MypoProfileCardBackgroundItemSlotMaxCount", &GeneralSettings::MypoProfileCardBackgroundItemSlotMaxCount)
        .With(TV::PositiveNum(), TV::Required());
    record.Field("Event", &GeneralSettings::Event).With(TV::Required());
}

const RegisterSettingsRecord<GeneralSettings> registeredGeneralSettings(1, "GeneralSetting_Data");

}
