#include "Data/Tables/Pipos/PerkPipoDetailInfo.h"

#include "Data/Tables/TableRules.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

void PipoControlTourDialogueInfo::Describe(Record<PipoControlTourDialogueInfo>& record) {
    record.Field("New", &PipoControlTourDialogueInfo::New).With(TV::PatchDataDialogue());
    record.Field("LevelUp", &PipoControlTourDialogueInfo::LevelUp);
    record.Field("MaxLevel", &PipoControlTourDialogueInfo::MaxLevel);
    record.Field("Refuse", &PipoControlTourDialogueInfo::Refuse).With(TV::PatchDataDialogue());
}

void PerkPipoDialogueInfo::Describe(Record<PerkPipoDialogueInfo>& record) {
    record.Field("PipoControlTour", &PerkPipoDialogueInfo::PipoControlTour);
    record.Field("RandomSelectedSituation", &PerkPipoDialogueInfo::RandomSelectedSituation)
        .With(On(ApplyTo::DictionaryValue, TV::PatchDataDialogue()));
}

void GachaAppearanceAnimationInfo::Describe(Record<GachaAppearanceAnimationInfo>& record) {
    record.Field("Start", &GachaAppearanceAnimationInfo::Start).With(TV::PipoAnimationState());
    record.Field("Idle", &GachaAppearanceAnimationInfo::Idle).With(TV::PipoAnimationState());
}

void CollectionBookAnimation::Describe(Record<CollectionBookAnimation>& record) {
    record.Field("Idle", &CollectionBookAnimation::Idle).With(TV::PipoAnimationState());
}

void ChatInfo::Describe(Record<ChatInfo>& record) { record.Field("Talk", &ChatInfo::Talk); }

void CharacteristicInfo::Describe(Record<CharacteristicInfo>& record) {
    record.Field("Chat", &CharacteristicInfo::Chat);
}

void SaysInfo::Describe(Record<SaysInfo>& record) {
    record.Field("Enter", &SaysInfo::Enter);
    record.Field("ReenterNoSecret", &SaysInfo::ReenterNoSecret);
}

MasteryPoint PerkPipoDetailInfo::GetMasteryPointFromLevel(Level level) const {
    const int index = level.ToIndex();
    if (index >= 0 && index < std::ssize(MasteryPoint)) return MasteryPoint[static_cast<std::size_t>(index)];
    throw IndexOutOfRangeException("The Pipo " + Key.ToString() + " has no level " + level.ToString());
}

void PerkPipoDetailInfo::Describe(Record<PerkPipoDetailInfo>& record) {
    using Info = PerkPipoDetailInfo;
    record.Field("Key", &Info::Key).With(TV::Key(), TV::Required());
    record.Field("Grade", &Info::Grade);
    record.Field("BirthDay", &Info::BirthDay);
    record.Field("GachaWeight", &Info::GachaWeight);
    record.Field("MaxLevelRewardItems", &Info::MaxLevelRewardItems).With(TV::Required());
    record.Field("FirstRewardItems", &Info::FirstRewardItems).With(TV::SingleRewardItems());
    record.Field("BusinessTripSuperChance", &Info::BusinessTripSuperChance);
    record.Field("ActionScript", &Info::ActionScript).With(TV::PatchDataActionScript());
    record.Field("Dialogue", &Info::Dialogue);
    record.Field("GachaAppearanceAnimation", &Info::GachaAppearanceAnimation);
    record.Field("CollectionBookAnimation", &Info::CollectionBookAnimation);
    record.Field("Characteristic", &Info::Characteristic);
    record.Field("Talent", &Info::Talent).With(TV::TableKeyRef<PerkPipoTalentTable>());
    record.Field("MasteryPoint", &Info::MasteryPoint).With(TV::Required());
    record.Field("Name", &Info::Name);
    record.Field("LastName", &Info::LastName);
    record.Field("Perk", &Info::Perk);
    record.Field("Desc", &Info::Desc);
    record.Field("Says", &Info::Says);
    record.Field("CollectionPoseImageAsset", &Info::CollectionPoseImageAsset).With(TV::CataloguedSprite());
    record.Field("AcquisitionGuide", &Info::AcquisitionGuide);
}

}
