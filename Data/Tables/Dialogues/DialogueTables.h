#pragma once

#include "Base/Types/OptionalValue.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"

// Who speaks, and what about.
namespace Nimb::Data {

// A character looks like a preset or like a template.
struct DialogueCharInfo {
    NpcKey Key;
    OptionalPipoPresetKey PipoPresetKey;
    std::string ArtAsset;
    // The voice.
    std::string Sound;
    TextKey Name;

    static void Describe(Record<DialogueCharInfo>& record);
};

class DialogueCharTable : public SimpleKeyValueTable<DialogueCharTable, DialogueCharInfo> {
public:
    // Throws an ArgumentException for a character that is there twice.
    explicit DialogueCharTable(std::vector<DialogueCharInfo> rows)
        : SimpleKeyValueTable(std::move(rows), DuplicateKeys::Refuse) {}
    static DialogueCharInfo CreateErrorInfo(const NpcKey& key);
};

struct FaceInfo {
    std::vector<PipoFashionKey> Eyebrow, Eye, Mouth, Hair;

    static void Describe(Record<FaceInfo>& record);
};

struct DressInfo {
    std::vector<PipoFashionKey> Top, Bottom;

    static void Describe(Record<DressInfo>& record);
};

struct FashionInfo {
    FaceInfo Face;
    DressInfo Dress;

    static void Describe(Record<FashionInfo>& record);
};

// The small talk of a villager who looks like one of these.
struct VillagerTalkInfo {
    VillagerTalkKey Key;
    float Weight = 0;
    std::vector<std::string> DialogueNames;
    FashionInfo Fashion;

    // With its folder. Throws an ArgumentOutOfRangeException when there is nothing to say.
    std::string GetRandomStoryName() const;
    static void Describe(Record<VillagerTalkInfo>& record);
};

class VillagerTalkNormalTable : public UniqueKeyTable<VillagerTalkNormalTable, VillagerTalkInfo> {
public:
    using UniqueKeyTable::UniqueKeyTable;
    using RowList::operator[];
    using UniqueKeyTable::operator[];
    // By their weights. Throws an InvalidOperationException when nothing weighs anything.
    const VillagerTalkInfo& PickRandom() const;
};

// What someone says to the first visit of the day, and to later ones.
struct NPCRandomDialogueInfo {
    std::vector<std::string> DailyFirstInteraction, RepeatInteraction;

    static void Describe(Record<NPCRandomDialogueInfo>& record);
};

struct NPCDataInfo {
    NPCDataKey Key;
    NPCRandomDialogueInfo RandomDialogueInfo;

    static void Describe(Record<NPCDataInfo>& record);
};

class NPCDataTable : public SimpleKeyValueTable<NPCDataTable, NPCDataInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    static NPCDataInfo CreateErrorInfo(const NPCDataKey& key) { return {key, {}}; }
};

}
