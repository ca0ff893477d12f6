#include "Data/Tables/Pipos/PerkPipoDetailInfo.h"

#include "Data/Tables/TableRules.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

void PipoControlTourDialogueInfo::Describe(Record<PipoControlTourDialogueInfo>& record) {
    record.Field<&PipoControlTourDialogueInfo::New>().With(TV::PatchDataDialogue());
    record.Field<&PipoControlTourDialogueInfo::LevelUp>();
    record.Field<&PipoControlTourDialogueInfo::MaxLevel>();
    record.Field<&PipoControlTourDialogueInfo::Refuse>().With(TV::PatchDataDialogue());
}

void PerkPipoDialogueInfo::Describe(Record<PerkPipoDialogueInfo>& record) {
    record.Field<&PerkPipoDialogueInfo::PipoControlTour>();
    record.Field<&PerkPipoDialogueInfo::RandomSelectedSituation>().With(
        On(ApplyTo::DictionaryValue, TV::PatchDataDialogue()));
}

void GachaAppearanceAnimationInfo::Describe(Record<GachaAppearanceAnimationInfo>& record) {
    record.Field<&GachaAppearanceAnimationInfo::Start>().With(TV::PipoAnimationState());
    record.Field<&GachaAppearanceAnimationInfo::Idle>().With(TV::PipoAnimationState());
}

void CollectionBookAnimation::Describe(Record<CollectionBookAnimation>& record) {
    record.Field<&CollectionBookAnimation::Idle>().With(TV::PipoAnimationState());
}

void ChatInfo::Describe(Record<ChatInfo>& record) { record.Field<&ChatInfo::Talk>(); }

void CharacteristicInfo::Describe(Record<CharacteristicInfo>& record) { record.Field<&CharacteristicInfo::Chat>(); }

void SaysInfo::Describe(Record<SaysInfo>& record) {
    record.Field<&SaysInfo::Enter>();
    record.Field<&SaysInfo::ReenterNoSecret>();
}

MasteryPoint PerkPipoDetailInfo::GetMasteryPointFromLevel(Level level) const {
    const int index = level.ToIndex();
    if (index >= 0 && index < std::ssize(MasteryPoint)) return MasteryPoint[static_cast<std::size_t>(index)];
    throw IndexOutOfRangeException("The Pipo " + Key.ToString() + " has no level " + level.ToString());
}

void PerkPipoDetailInfo::Describe(Record<PerkPipoDetailInfo>& record) {
    using Info = PerkPipoDetailInfo;
    record.Field<&Info::Key>().With(TV::Key(), TV::Required());
    record.Field<&Info::Grade>();
    record.Field<&Info::BirthDay>();
    record.Field<&Info::GachaWeight>();
    record.Field<&Info::MaxLevelRewardItems>().With(TV::Required());
    record.Field<&Info::FirstRewardItems>().With(TV::SingleRewardItems());
    record.Field<&Info::BusinessTripSuperChance>();
    record.Field<&Info::ActionScript>().With(TV::PatchDataActionScript());
    record.Field<&Info::Dialogue>();
    record.Field<&Info::GachaAppearanceAnimation>();
    record.Field<&Info::CollectionBookAnimation>();
    record.Field<&Info::Characteristic>();
    record.Field<&Info::Talent>().With(TV::TableKeyRef<PerkPipoTalentTable>());
    record.Field<&Info::MasteryPoint>().With(TV::Required());
    record.Field<&Info::Name>();
    record.Field<&Info::LastName>();
    record.Field<&Info::Perk>();
    record.Field<&Info::Desc>();
    record.Field<&Info::Says>();
    record.Field<&Info::CollectionPoseImageAsset>().With(TV::CataloguedSprite());
    record.Field<&Info::AcquisitionGuide>();
}

}
