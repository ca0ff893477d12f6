/*
 * Loads the quest group and quest member tables from the sample world's JSON files and checks the
 * completion conditions of each quest that belongs to a listed group. A condition passes when its
 * key is a collecting one, or when AccountCounts finds a count or a question for it.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "Base/Records/PlayCondition.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Core/ResourceFiles.h"
#include "Game/Quests/Conditions/AccountState.h"

namespace Nimb::Game {

namespace {

template <class Table>
std::shared_ptr<Table> ReadSampleTable(const std::string& name) {
    std::ifstream file(FindResource("SampleWorld") / "PatchData" / "Tables" / (name + ".json"));
    return TableLoadUtils::ParseTable<Table>(std::string(std::istreambuf_iterator(file), {}));
}

}

// What a quest cannot see happen would keep the player in it for ever.
TEST(SampleQuests, AskForWhatIsCounted) {
    const auto groups = ReadSampleTable<QuestGroupTable>("Quest_Group");
    const auto members = ReadSampleTable<QuestMemberTable>("Quest_Member");
    for (const QuestGroupInfo& group : *groups) {
        // Members are reached through their group, so a quest whose group name is not in the group
        // table is not checked.
        for (const QuestMemberInfo& quest : members->GetMembers(group.Name)) {
            for (const PlayCondition& condition : quest.CompleteCondition) {
                // EXPECT goes on after a failure, so one run names each failing key.
                EXPECT_TRUE(PlayConditionTypeUtils::IsCollecting(condition.Key) ||
                            AccountCounts::FindCount(condition.Key) || AccountCounts::FindQuestion(condition.Key))
                    << EnumName(condition.Key);
            }
        }
    }
}

}
