/*
 * Holds the groups of blueprints that take part in a vote, each with its shortcut player and the
 * mail preset for its reward. The table finds groups by their event key and supplies its own error
 * row.
 */
#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// Blueprints that players vote for by liking them.
struct BlueprintVoteGroupInfo {
    struct BlueprintVoteGroupMailPresetInfo {
        MailPresetKey BlueprintLikeReward;

        static void Describe(Record<BlueprintVoteGroupMailPresetInfo>& record);
    };

    EventGroupKey Key;
    // The player whose market shows the vote.
    Mid ShortCutMid;
    // Not a key itself, despite its name, but the record around one. The key is its
    // BlueprintLikeReward.
    BlueprintVoteGroupMailPresetInfo MailPresetKey;
    std::vector<BlueprintGuid> BlueprintGuidList;

    static void Describe(Record<BlueprintVoteGroupInfo>& record);
};

class BlueprintVoteGroupTable : public DictionaryTable<BlueprintVoteGroupTable, BlueprintVoteGroupInfo> {
public:
    using DictionaryTable::DictionaryTable;
    static BlueprintVoteGroupInfo CreateErrorInfo(const EventGroupKey& key);
};

}
