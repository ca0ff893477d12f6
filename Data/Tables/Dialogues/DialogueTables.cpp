#include "Data/Tables/Dialogues/DialogueTables.h"

#include <limits>

#include "Base/Collections/Sequences.h"

namespace Nimb::Data {

void DialogueCharInfo::Describe(Record<DialogueCharInfo>& record) {
    record.Field("Key", &DialogueCharInfo::Key).With(TV::Key(), TV::Required());
    record.Field("PipoPresetKey", &DialogueCharInfo::PipoPresetKey).With(TV::TableKeyRef<PipoPresetTable>());
    record.Field("ArtAsset", &DialogueCharInfo::ArtAsset).With(TV::CataloguedTemplate());
    record.Field("Sound", &DialogueCharInfo::Sound);
    record.Field("Name", &DialogueCharInfo::Name);
}

DialogueCharInfo DialogueCharTable::CreateErrorInfo(const NpcKey& key) {
    DialogueCharInfo info;
    info.Key = key;
    info.ArtAsset = ErrorFieldBuilder::ErrorField("ArtAsset", key);
    return info;
}

void FaceInfo::Describe(Record<FaceInfo>& record) {
    record.Field("Eyebrow", &FaceInfo::Eyebrow);
    record.Field("Eye", &FaceInfo::Eye);
    record.Field("Mouth", &FaceInfo::Mouth);
    record.Field("Hair", &FaceInfo::Hair);
}

void DressInfo::Describe(Record<DressInfo>& record) {
    record.Field("Top", &DressInfo::Top);
    record.Field("Bottom", &DressInfo::Bottom);
}

void FashionInfo::Describe(Record<FashionInfo>& record) {
    record.Field("Face", &FashionInfo::Face);
    record.Field("Dress", &FashionInfo::Dress);
}

std::string VillagerTalkInfo::GetRandomStoryName() const { return "Villager/" + PickRandom(DialogueNames); }

void VillagerTalkInfo::Describe(Record<VillagerTalkInfo>& record) {
    record.Field("Key", &VillagerTalkInfo::Key).With(TV::Required(), TV::Unique());
    record.Field("Weight", &VillagerTalkInfo::Weight).With(TV::RangeFloat(0, std::numeric_limits<float>::max()));
    record.Field("DialogueNames", &VillagerTalkInfo::DialogueNames);
    record.Field("Fashion", &VillagerTalkInfo::Fashion);
}

const VillagerTalkInfo& VillagerTalkNormalTable::PickRandom() const {
    return PickRandomWeighted(*this, &VillagerTalkInfo::Weight);
}

void NPCRandomDialogueInfo::Describe(Record<NPCRandomDialogueInfo>& record) {
    record.Field("DailyFirstInteraction", &NPCRandomDialogueInfo::DailyFirstInteraction)
        .With(TV::PatchDataDialogue(), TV::Required());
    record.Field("RepeatInteraction", &NPCRandomDialogueInfo::RepeatInteraction)
        .With(TV::PatchDataDialogue(), TV::Required());
}

void NPCDataInfo::Describe(Record<NPCDataInfo>& record) {
    record.Field("Key", &NPCDataInfo::Key).With(TV::Required(), TV::Key());
    record.Field("RandomDialog", &NPCDataInfo::RandomDialogueInfo).With(TV::Required());
}

const RegisterTable<DialogueCharTable> registeredDialogueCharTable(1, "Dialogue_Char");
const RegisterTable<VillagerTalkNormalTable> registeredVillagerTalkNormalTable(72, "VillagerTalk_Normal");
const RegisterTable<NPCDataTable> registeredNPCDataTable(137, "NPC_Data");

}
