#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/BuildMode/Editing/Dragging/Tests/DraggingTest.h"
#include "Features/BuildMode/Editing/Effects/BuildModeSoundPlayer.h"
#include "Features/BuildMode/Editing/Lists/BlockFavoriteService.h"
#include "Features/BuildMode/Editing/Tests/EditingTest.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Framework/System/ISoundPlayer.h"

namespace Nimb::Game {

class BuildModeSounds : public EditingTest, public Framework::ISoundPlayer {
protected:
    BuildModeSounds() {
        container.BindSingle<Framework::ISoundPlayer>(*this);
        container.BindSingle(flags);
        container.BindSingle(favorites);
        container.BindSingle<BuildModeSoundPlayer>();
        // Both are fetched just to have them created before a test acts.
        Get<BlockManipulator>();
        Get<BuildModeSoundPlayer>();
    }
    ~BuildModeSounds() override {
        // The collection is closed before the stored data under the same name is deleted.
        account.reset();
        Data::PreferenceCollection::TryDelete(Mid("builder"));
    }
    static std::unique_ptr<Data::PreferenceCollection> OpenAccount() {
        Paths::SetPersistentData(testing::TempDir());
        return std::make_unique<Data::PreferenceCollection>(Mid("builder"));
    }
    // Drops the first ten characters of the event name, so a name shorter than that would throw.
    void PlayOneShot(std::string_view event) override { heard += std::string(event.substr(10)) + " "; }
    void PlayOneShot(const Guid&) override {}
    // Each of these takes a tenth of a second.
    std::string Drag(Entity block, std::initializer_list<float> places) {
        heard.clear();
        auto& manipulator = Get<BlockManipulator>();
        Get<BlockSelection>().SelectMinimum(block);
        manipulator.StartMove();
        for (const float z : places) {
            // Time has to move on before each step, as the drag sound depends on it.
            Time::BeginFrame(0.1f);
            manipulator.MoveAlong({{{3, 50, z}, {0, -1, 0}}, {}});
        }
        manipulator.EndMove();
        return heard;
    }

    DraggingParts parts{container};
    BuildModeFlagCollection flags;
    std::unique_ptr<Data::PreferenceCollection> account = OpenAccount();
    BlockFavoriteRegistry registry{account->BlockFavoriteTable};
    BlockFavoriteService favorites{registry};
    std::string heard;
};

TEST_F(BuildModeSounds, TellWhatHappensToBlocks) {
    const Entity cube = Place(Cube, {2, 2, 0});
    // Three places give two drag sounds, and the last name belongs to the end of the move.
    EXPECT_EQ("drag_hard_magnet drag_hard_magnet assemble_blocks_hard ", Drag(cube, {7, 7.5f, 11}));
    heard.clear();
    Get<BlockManipulator>().StartMove();
    for (const float z : {7.0f, 3.0f, 7.0f}) Get<BlockManipulator>().MoveAlong({{{3, 50, z}, {0, -1, 0}}, {}});
    EXPECT_EQ("", heard) << "No time has passed since the last tick.";
    Get<BlockManipulator>().EndMove();
    // Forgets whatever the end of the second move played.
    heard.clear();
    Get<BlockManipulator>().Remove();
    favorites.Add(Cube);
    EXPECT_EQ("structure/construction_road_remove register_quickslot_block ", heard);
}

}
