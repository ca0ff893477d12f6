/*
 * Runs the level and experience bar from the real banner through frames and checks its texts and
 * its level-up sounds. The fixture binds a reward table and a counting sound player, then creates
 * the bar from that container. The test first lets a tween run to its end, then interrupts another
 * one.
 */
#include "Data/Tables/SeasonPass/VeskPassRewardTable.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Records/Json.h"
#include "Features/LiveOps/Season/Pass/Banner/UIVeskPassLevelAndExpPresenter.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"

namespace Nimb::Game {

namespace {

struct LevelUpSounds : Object, Framework::ISoundPlayer {
    // The comparison adds 1 for the level-up sound and 0 for others.
    void PlayOneShot(std::string_view sound) override { Count += sound == Framework::SoundEventNames::VeskPassLevelup; }
    void PlayOneShot(const Guid&) override {}

    int Count = 0;
};

}

// The bar beside the level, as it is in the game. Three levels, 60 apart.
class PassHead : public Framework::ScreensTest {
protected:
    PassHead() {
        AddProgramArt();
        // Both bindings come before Instantiate, which is handed this container for the new
        // object.
        container.BindSingle(rewards);
        container.BindSingle<Framework::ISoundPlayer>(sounds);
        const auto* head = AssetCatalog::Instance().Load<SceneObject>("UIVeskPassBanner");
        // The search includes inactive objects, so the bar is found even where the banner keeps it
        // switched off.
        const auto* original = head->GetComponentInChildren<UIVeskPassLevelAndExpPresenter>(Inactive::Included);
        shown = Templates::Instantiate(*original, &Get<Framework::UILayerManager>()[Framework::UILayerType::Panel],
                                       container);
        Frames(2);
    }

    VeskPassRewardTable rewards{Json::Read<std::vector<VeskPassRewardInfo>>(
        R"([{"Key": "1", "Group": "G", "Level": 1, "VeskPassExp": 0}, {"Key": "2", "Group": "G", "Level": 2, "VeskPassExp": 60},
            {"Key": "3", "Group": "G", "Level": 3, "VeskPassExp": 120}])")};
    LevelUpSounds sounds;
    Handle<UIVeskPassLevelAndExpPresenter> shown;
    const VeskPassRewardGroupKey group{"G"};
};

TEST_F(PassHead, CelebratesEachLevelOnTheWay) {
    shown->LoadContents(group, VeskPassExp(30));
    EXPECT_TRUE(Find("30/60"));
    // The way from 30 to 300 passes 60 and 120, hence two sounds. As 300 lies beyond the last
    // level, the bar ends at MAX.
    shown->LoadContentsWithTween(group, VeskPassExp(30), VeskPassExp(300));
    Frames(60);
    EXPECT_TRUE(Find("MAX"));
    EXPECT_EQ(2, sounds.Count);
    EXPECT_TRUE(Find("3"));

    // A new one takes the place of one that is still shown.
    shown->LoadContents(group, VeskPassExp(0));
    shown->LoadContentsWithTween(group, VeskPassExp(0), VeskPassExp(60));
    Frames(3);
    // Comes three frames into a tween that would have reached level 2. The sounds stay at 2 and
    // the bar at 10/60, so the old tween no longer runs.
    shown->LoadContents(group, VeskPassExp(10));
    Frames(60);
    EXPECT_TRUE(Find("10/60"));
    EXPECT_EQ(2, sounds.Count);
}

}
