#include "Data/Tables/Dialogues/DialogueTables.h"

#include <limits>

#include "Base/Collections/Sequences.h"

namespace Nimb::Data {

void DialogueCharInfo::Describe(Record<DialogueCharInfo>& record) {
    record.Field<&DialogueCharInfo::Key>().With(TV::Key(), TV::Required());
    record.Field<&DialogueCharInfo::PipoPresetKey>().With(TV::TableKeyRef<PipoPresetTable>());
    record.Field<&DialogueCharInfo::ArtAsset>().With(TV::CataloguedTemplate());
    record.Field<&DialogueCharInfo::Sound>();
    record.Field<&DialogueCharInfo::Name>();
}

DialogueCharInfo DialogueCharTable::CreateErrorInfo(const NpcKey& key) {
    DialogueCharInfo info;
    info.Key = key;
    info.ArtAsset = ErrorFieldBuilder::ErrorField("ArtAsset", key);
    return info;
}

void FaceInfo::Describe(Record<FaceInfo>& record) {
    record.Field<&FaceInfo::Eyebrow>();
    record.Field<&FaceInfo::Eye>();
    record.Field<&FaceInfo::Mouth>();
    record.Field<&FaceInfo::Hair>();
}

void DressInfo::Describe(Record<DressInfo>& record) {
    record.Field<&DressInfo::Top>();
    record.Field<&DressInfo::Bottom>();
}

void FashionInfo::Describe(Record<FashionInfo>& record) {
    record.Field<&FashionInfo::Face>();
    record.Field<&FashionInfo::Dress>();
}

std::string VillagerTalkInfo::GetRandomStoryName() const { return "Villager/" + PickRandom(DialogueNames); }

void VillagerTalkInfo::Describe(Record<VillagerTalkInfo>& record) {
    record.Field<&VillagerTalkInfo::Key>().With(TV::Required(), TV::Unique());
    record.Field<&VillagerTalkInfo::Weight>().With(TV::RangeFloat(0, std::numeric_limits<float>::max()));
    record.Field<&VillagerTalkInfo::DialogueNames>();
    record.Field<&VillagerTalkInfo::Fashion>();
}

const VillagerTalkInfo& VillagerTalkNormalTable::PickRandom() const {
    return PickRandomWeighted(*this, &VillagerTalkInfo::Weight);
}

void NPCRandomDialogueInfo::Describe(Record<NPCRandomDialogueInfo>& record) {
    record.Field<&NPCRandomDialogueInfo::DailyFirstInteraction>().With(TV::PatchDataDialogue(), TV::Required());
    record.Field<&NPCRandomDialogueInfo::RepeatInteraction>().With(TV::PatchDataDialogue(), TV::Required());
}

void NPCDataInfo::Describe(Record<NPCDataInfo>& record) {
    record.Field<&NPCDataInfo::Key>().With(TV::Required(), TV::Key());
    record.Field("RandomDialog", &NPCDataInfo::RandomDialogueInfo).With(TV::Required());
}

const RegisterTable<DialogueCharTable> registeredDialogueCharTable("Dialogue_Char");
const RegisterTable<VillagerTalkNormalTable> registeredVillagerTalkNormalTable("VillagerTalk_Normal");
const RegisterTable<NPCDataTable> registeredNPCDataTable("NPC_Data");

}
