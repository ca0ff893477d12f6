/*
 * Checks which buildings the residents' talk can be about and when a random dialogue may start.
 * The fixture fills the segments with a running shop and an unfinished one, and the tests then
 * vary the occupied slots and the game mode. The lists of buildings come from an object made
 * directly from tables and records, while the dialogues come from services of the container.
 */
#include "Base/Types/KeySets.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Engine/Tasks/Await.h"
#include "Features/Dialogues/Situations/RandomSituationDialogueService.h"
#include "Features/Dialogues/Tests/TalksTest.h"
#include "Model/Events/GameModes.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Village/ShopProductionRecord.h"

namespace Nimb::Game {

struct ModeOfTest : ICurrentGameMode {
    std::optional<GameModeKey> CurrentGameModeKey() const override { return Key; }
    std::optional<CameraConfigKey> CurrentCameraConfigKey() const override { return std::nullopt; }
    // Empty at first, which means that the player is in no mode at all.
    std::optional<GameModeKey> Key;
};

// A village with one shop of two places at work, and another one that is being built.
class SituationsTest : public TalksTest {
protected:
    SituationsTest() {
        Build("sBakery", SegmentState::Running);
        Build("sFlorist", SegmentState::UnderConstruction);
        container.BindSingle(segments);
        container.BindSingle(production);
        // The fixture keeps the double as a member, so tests can change its key after the services
        // are bound.
        container.BindSingle<ICurrentGameMode>(mode);
    }
    SegmentGuid Build(const char* key, SegmentState state) {
        const auto segment = std::make_shared<Model::SegmentRecord>();
        segment->Guid = SegmentGuid(Guid::New());
        segment->BuildingKey = BuildingKey(key);
        segment->State = state;
        segments.Add(segment);
        return segment->Guid;
    }
    static BuildingUnlockFlagInfo Unlock(const char* key, std::optional<Level> level) {
        BuildingUnlockFlagInfo info;
        info.BuildingKey = BuildingKey(key);
        info.Level = level;
        return info;
    }

    Model::SegmentRecordSet segments;
    Model::ShopProductionRecord production;
    ModeOfTest mode;
};

TEST_F(SituationsTest, AreAboutWhatComesFirst) {
    using Keys = std::vector<BuildingKey>;
    // The rows are not sorted by level, so an answer that took the first one would name sCafe.
    const BuildingUnlockFlagTable unlocks({Unlock("sCafe", Level(3)), Unlock("sFlorist", Level(2)),
                                           Unlock("pFountain", Level(2)), Unlock("sBakery", Level(1)),
                                           Unlock("rCottage", Level(1)), Unlock("pTower", std::nullopt)});
    const VillageSituations situations(unlocks, segments, production, Get<ShopBuildingTable>());
    // Only the lowest level with a gap counts: both buildings of level 2 are listed, sCafe of
    // level 3 is not. sFlorist is missing although it has a segment, because that is still under
    // construction. rCottage is not built either, yet it appears in neither list, and pTower has
    // no level.
    EXPECT_EQ((Keys{BuildingKey("sFlorist"), BuildingKey("pFountain")}), situations.MissingBuildings());
    EXPECT_EQ(Keys{BuildingKey("sBakery")}, situations.ExistingBuildings());

    EXPECT_EQ(Keys{BuildingKey("sBakery")}, situations.EmptyShops());
    const auto shop = segments.TryGetFirst(BuildingKey("sBakery"));
    // Takes the number of slots from the table, so the loop fills the shop exactly.
    const auto slots = Get<ShopBuildingTable>()[shop->BuildingKey].PipoSlotPerkCategory.size();
    for (int slot = 0; slot < static_cast<int>(slots); ++slot) {
        // Asked before each placement, so the shop must not count as full while one slot is free.
        // With two slots that means after none and after one.
        EXPECT_EQ(Keys(), situations.FullShops());
        production.PlacePipoInSegmentSlot(shop->Guid, {Mid("mira"), PerkKey(slot)}, slot, false);
    }
    EXPECT_EQ(Keys(), situations.EmptyShops());
    EXPECT_EQ(Keys{BuildingKey("sBakery")}, situations.FullShops());
}

TEST_F(SituationsTest, DependOnWhereThePlayerIs) {
    const struct {
        std::optional<GameModeKey> Mode;
        // A null pointer means that no dialogue is expected in this mode.
        const char* Story;
    } cases[] = {{std::nullopt, nullptr},
                 {GameModeKeys::BuildMode, nullptr},
                 {GameModeKeys::MyVillage, "ResidentTalk"},
                 {GameModeKeys::SomeoneVillage, "VisitorTalk"}};
    for (const auto& [key, story] : cases) {
        mode.Key = key;
        const auto dialogue = Get<RandomSituationDialogueService>().TryGetRandomDialogue(PerkKey(1));
        // Settles whether there is a dialogue before its name is read.
        ASSERT_EQ(story != nullptr, dialogue.has_value());
        if (dialogue) EXPECT_EQ(story, dialogue->StoryName);
    }
}

TEST_F(SituationsTest, LetResidentsSpeak) {
    auto& talks = Get<IRandomSituationDialogueService>();
    // No mode is set yet, so the refusal is ready at once and its result can be read without
    // running a frame.
    EXPECT_FALSE(talks.TryPlayRandomDialogueAsync(PerkKey(1), nullptr).GetResult());
    mode.Key = GameModeKeys::MyVillage;
    const Task<bool> talk = talks.TryPlayRandomDialogueAsync(PerkKey(1), nullptr);
    // The wrapper only serves the waiting; the answer is read from the original task afterwards.
    EXPECT_TRUE(TapUntilEnd(WaitForEnd(talk)));
    EXPECT_TRUE(talk.GetResult());
    // One dialogue was opened and closed, with a single story inside it.
    EXPECT_EQ("<+ResidentTalk-ResidentTalk>", journal);
}

}
