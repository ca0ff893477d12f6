/*
 * Describes the rows for speaking characters, villagers' small talk and NPC lines, and registers
 * their tables. Small talk is chosen in two draws: the table picks a villager by weight, then that
 * row picks one of its dialogue names. The looks of a villager are nested records, from fashion
 * down to the face and dress parts.
 */
#include "Data/Tables/Dialogues/DialogueTables.h"

#include <limits>

#include "Base/Collections/Sequences.h"

namespace Nimb::Data {

void DialogueCharInfo::Describe(Record<DialogueCharInfo>& record) {
    using Self = DialogueCharInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    // Not required, since a character can be drawn from ArtAsset instead.
    record.Field<&Self::PipoPresetKey>().With(TV::TableKeyRef<PipoPresetTable>());
    record.Field<&Self::ArtAsset>().With(TV::CataloguedTemplate());
    record.Fields<&Self::Sound, &Self::Name>();
}

DialogueCharInfo DialogueCharTable::CreateErrorInfo(const NpcKey& key) {
    DialogueCharInfo info;
    info.Key = key;
    // Puts an error text made from the column name and the key where the asset name belongs. The
    // preset stays unset, so the template is what the row has to show.
    info.ArtAsset = ErrorFieldBuilder::ErrorField("ArtAsset", key);
    return info;
}

void FaceInfo::Describe(Record<FaceInfo>& record) {
    using Self = FaceInfo;
    record.Fields<&Self::Eyebrow, &Self::Eye, &Self::Mouth, &Self::Hair>();
}

void DressInfo::Describe(Record<DressInfo>& record) {
    using Self = DressInfo;
    record.Fields<&Self::Top, &Self::Bottom>();
}

void FashionInfo::Describe(Record<FashionInfo>& record) {
    using Self = FashionInfo;
    record.Fields<&Self::Face, &Self::Dress>();
}

// The names in the table come without their folder: "Hello" becomes "Villager/Hello". The Weight
// of the row has no say in this draw.
std::string VillagerTalkInfo::GetRandomStoryName() const { return "Villager/" + PickRandom(DialogueNames); }

void VillagerTalkInfo::Describe(Record<VillagerTalkInfo>& record) {
    using Self = VillagerTalkInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Unique());
    // Weights count relative to each other and need no fixed sum: with 1 and 3, the second row
    // comes up three times as often. The upper limit is just the largest float.
    record.Field<&Self::Weight>().With(TV::RangeFloat(0, std::numeric_limits<float>::max()));
    record.Fields<&Self::DialogueNames, &Self::Fashion>();
}

const VillagerTalkInfo& VillagerTalkNormalTable::PickRandom() const {
    // Weighs the rows only; which line the villager says is left to GetRandomStoryName.
    return PickRandomWeighted(*this, &VillagerTalkInfo::Weight);
}

void NPCRandomDialogueInfo::Describe(Record<NPCRandomDialogueInfo>& record) {
    using Self = NPCRandomDialogueInfo;
    // Both lists are required, as the first talk of a day and the later ones draw on separate
    // lines.
    record.Field<&Self::DailyFirstInteraction>().With(TV::PatchDataDialogue(), TV::Required());
    record.Field<&Self::RepeatInteraction>().With(TV::PatchDataDialogue(), TV::Required());
}

void NPCDataInfo::Describe(Record<NPCDataInfo>& record) {
    using Self = NPCDataInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    // The column name differs from the member, so it is given as text.
    record.Field("RandomDialog", &Self::RandomDialogueInfo).With(TV::Required());
}

const RegisterTable<DialogueCharTable> registeredDialogueCharTable("Dialogue_Char");
const RegisterTable<VillagerTalkNormalTable> registeredVillagerTalkNormalTable("VillagerTalk_Normal");
const RegisterTable<NPCDataTable> registeredNPCDataTable("NPC_Data");

}
