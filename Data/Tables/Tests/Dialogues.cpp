/*
 * Checks the random choice of villager talks and what the dialogue tables return for characters
 * they do not know. Weighted picks are counted over many draws, while the other lookups compare
 * single rows or placeholders.
 */
#include "Data/Tables/Dialogues/DialogueTables.h"

#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

using Dialogues = TableTest;

TEST_F(Dialogues, AreChosenByTheirWeights) {
    const auto talks = Parse<VillagerTalkNormalTable>(
        R"([{"Key":1,"Weight":1,"DialogueNames":["Hello"]},{"Key":2},{"Key":3,"Weight":3}])");
    std::array<int, 4> picks{};
    // The weights 1 and 3 share 4000 draws, so about 1000 go to key 1. Key 2 has no weight and
    // must not come up.
    for (int pick = 0; pick < 4000; ++pick) ++picks.at(talks->PickRandom().Key.GetValue());
    EXPECT_NEAR(1000, picks[1], 200);
    EXPECT_EQ(0, picks[2]);
    EXPECT_EQ("Villager/Hello", (*talks)[0].GetRandomStoryName());
    EXPECT_THROW((*talks)[1].GetRandomStoryName(), ArgumentOutOfRangeException);
}

TEST_F(Dialogues, ShowWhoIsMissing) {
    const auto characters = Parse<DialogueCharTable>("[]");
    // The placeholder names the field and the key, so a missing character can be seen on screen.
    EXPECT_EQ("ERROR: fieldName=ArtAsset, traceId=Lost", (*characters)[NpcKey("Lost")].ArtAsset);
    EXPECT_THROW(Parse<DialogueCharTable>(R"([{"Key":"A"},{"Key":"A"}])"), ArgumentException);
    const auto npcs = Parse<NPCDataTable>(R"([{"Key":"A","RandomDialog":{"RepeatInteraction":["Hello"]}}])");
    EXPECT_EQ("Hello", (*npcs)[NPCDataKey("A")].RandomDialogueInfo.RepeatInteraction[0]);
    EXPECT_TRUE((*npcs)[NPCDataKey("B")].RandomDialogueInfo.RepeatInteraction.empty());
}

}
