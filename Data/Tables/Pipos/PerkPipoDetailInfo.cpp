/*
 * Tells how a Pipo's row is read, from its grade and rewards down to its dialogue and animations,
 * and which checks the fields must pass. The nested structs describe their own fields, so
 * PerkPipoDetailInfo names only the outer ones and leaves the checks inside them to those structs.
 * It also finds the mastery that belongs to a level.
 */
#include "Data/Tables/Pipos/PerkPipoDetailInfo.h"

#include "Data/Tables/TableRules.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

void PipoControlTourDialogueInfo::Describe(Record<PipoControlTourDialogueInfo>& record) {
    using Self = PipoControlTourDialogueInfo;
    record.Field<&Self::New>().With(TV::PatchDataDialogue());
    record.Fields<&Self::LevelUp, &Self::MaxLevel>();
    record.Field<&Self::Refuse>().With(TV::PatchDataDialogue());
}

void PerkPipoDialogueInfo::Describe(Record<PerkPipoDialogueInfo>& record) {
    using Self = PerkPipoDialogueInfo;
    record.Fields<&Self::PipoControlTour>();
    // The check is for the dictionary's values, which are the dialogues; the keys are situations.
    record.Field<&Self::RandomSelectedSituation>().With(On(ApplyTo::DictionaryValue, TV::PatchDataDialogue()));
}

void GachaAppearanceAnimationInfo::Describe(Record<GachaAppearanceAnimationInfo>& record) {
    using Self = GachaAppearanceAnimationInfo;
    record.Field<&Self::Start>().With(TV::PipoAnimationState());
    record.Field<&Self::Idle>().With(TV::PipoAnimationState());
}

void CollectionBookAnimation::Describe(Record<CollectionBookAnimation>& record) {
    record.Field<&CollectionBookAnimation::Idle>().With(TV::PipoAnimationState());
}

void ChatInfo::Describe(Record<ChatInfo>& record) { record.Fields<&ChatInfo::Talk>(); }

void CharacteristicInfo::Describe(Record<CharacteristicInfo>& record) { record.Fields<&CharacteristicInfo::Chat>(); }

void SaysInfo::Describe(Record<SaysInfo>& record) {
    using Self = SaysInfo;
    record.Fields<&Self::Enter, &Self::ReenterNoSecret>();
}

MasteryPoint PerkPipoDetailInfo::GetMasteryPointFromLevel(Level level) const {
    const int index = level.ToIndex();
    // With five entries, indexes 0 to 4 are found and 5 throws. An error row has an empty list, so
    // it throws for every level.
    if (index >= 0 && index < std::ssize(MasteryPoint)) return MasteryPoint[static_cast<std::size_t>(index)];
    throw IndexOutOfRangeException("The Pipo " + Key.ToString() + " has no level " + level.ToString());
}

void PerkPipoDetailInfo::Describe(Record<PerkPipoDetailInfo>& record) {
    using Info = PerkPipoDetailInfo;
    record.Field<&Info::Key>().With(TV::Key(), TV::Required());
    record.Fields<&Info::Grade, &Info::BirthDay, &Info::GachaWeight>();
    record.Field<&Info::MaxLevelRewardItems>().With(TV::Required());
    record.Field<&Info::FirstRewardItems>().With(TV::SingleRewardItems());
    // A whole number of tenths: 15 here becomes 1.5 in BusinessTripSuperChanceRate.
    record.Fields<&Info::BusinessTripSuperChance>();
    record.Field<&Info::ActionScript>().With(TV::PatchDataActionScript());
    record.Fields<&Info::Dialogue, &Info::GachaAppearanceAnimation, &Info::CollectionBookAnimation,
                  &Info::Characteristic>();
    // A Pipo may have no talent, and PerkPipoRichTable then joins it with a null one.
    record.Field<&Info::Talent>().With(TV::TableKeyRef<PerkPipoTalentTable>());
    // GetMasteryPointFromLevel takes the position in this list for the level, so an entry put in
    // or left out shifts all the levels after it.
    record.Field<&Info::MasteryPoint>().With(TV::Required());
    record.Fields<&Info::Name, &Info::LastName, &Info::Perk, &Info::Desc, &Info::Says>();
    record.Field<&Info::CollectionPoseImageAsset>().With(TV::CataloguedSprite());
    record.Fields<&Info::AcquisitionGuide>();
}

}
