/*
 * Plays the whole game to see what a growing home unlocks and how the player learns of it. Each
 * test begins with a player whose unlocked features are wiped. From there Reach unlocks level by
 * level while buttons, announcements and feature locks are checked, or ShowSecondLevel opens the
 * popup for the step from 1 to 2 and its entries are looked for and tapped. The last test needs no
 * new level: it sends a ray down on the home and expects to hit it.
 */
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Game/Flows/LevelUps/EarthRestoreCenterUnlockChecker.h"
#include "Game/Flows/LevelUps/UILevelUpPopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Quests/Features/ManagedFeatureUnlockService.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// What a growing home opens.
class HomeLevels : public WholeGameTest {
protected:
    // The first login is needed to learn the player's Mid, the second one to load the save that
    // was changed in between.
    void SetUp() override {
        Login();
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(),
                     [](Saves::Player& player) { player.clear_unlockedfeatures(); });
        Login();
    }
    // As the home does when it has grown.
    static void Reach(Base::Level level) {
        // The task makes progress only while frames run, so StepUntil drives it, and the result is
        // taken once it has completed.
        const Task<> opening = Services().Resolve<ManagedFeatureUnlockService>().UnlockFeaturesForLevel(level);
        ASSERT_TRUE(StepUntil([&] { return opening.IsCompleted(); }));
        opening.GetResult();
        Rest();
    }
    static void ShowSecondLevel() {
        const Base::Level first(1), second(2);
        const auto news = Services().Resolve<EarthRestoreCenterUnlockChecker>().GetUnlockInfos(first, second);
        PopupViews::ShowAsync<UILevelUpPopupPresenter>(
            Services().Resolve<Framework::PopupOpener>(), "UILevelUpPopup",
            [=](UILevelUpPopupPresenter& popup) { popup.LoadContents(first, second, news); });
    }
    // A button that is not registered counts the same as an inactive one. Names come in a fixed
    // order, each followed by a space, so both together give "Event Mission ".
    static std::string ShownButtons() {
        std::string shown;
        for (const char* name : {"Event", "Mission"}) {
            const auto* button =
                Services().Resolve<Framework::SceneObjectRegistry>().TryGet(std::string(name) + "Button");
            if (button && button->IsActiveInHierarchy()) shown += std::string(name) + " ";
        }
        return shown;
    }
    // Of all that the popup lists.
    static std::string Announced(Base::Level level) {
        std::string names;
        // Asks for the step from the level below, so level 3 lists what lies between 2 and 3.
        // Entries that hold something other than contents are skipped.
        for (const auto& unlock :
             Services().Resolve<EarthRestoreCenterUnlockChecker>().GetUnlockInfos(level.Prev(), level)) {
            if (const auto* contents = std::get_if<ContentsUnlockInfoHolder>(&unlock)) {
                names += contents->Value.Name.Text() + " ";
            }
        }
        return names;
    }
};

TEST_F(HomeLevels, OpenEventsThenMissionsThenTheBoard) {
    using enum FeatureType;
    const auto& locks = Services().Resolve<Framework::IFeatureLock>();
    // Buttons must match exactly, while News need only occur somewhere among the announced names.
    const struct {
        int Level;
        const char *Buttons, *News;
    } steps[] = {{2, "", "Contents.Mail.Name"},
                 {3, "Event ", "Contents.Event.Name"},
                 {4, "Event ", "Contents.CashShop.Name"},
                 {5, "Event Mission ", "Contents.DailyMission.Name"},
                 {6, "Event Mission ", "Contents.SeasonAchievement.Name"}};
    EXPECT_EQ("", ShownButtons());
    // The levels must rise, as what one step unlocks stays for the next. At level 5 both buttons
    // are there and DailyMission is open, but SeasonAchievement waits for level 6.
    for (const auto& [level, buttons, news] : steps) {
        Reach(Base::Level(level));
        EXPECT_EQ(buttons, ShownButtons()) << "at level " << level;
        EXPECT_NE(std::string::npos, Announced(Base::Level(level)).find(news)) << Announced(Base::Level(level));
        EXPECT_EQ(level >= 5, locks.IsUnlocked(DailyMission));
        EXPECT_EQ(level >= 6, locks.IsUnlocked(SeasonAchievement));
        EXPECT_EQ(level >= 6, locks.IsUnlocked(PinBadgeCollectionInventory));
    }
}

TEST_F(HomeLevels, NameWhatTheyOpen) {
    ShowSecondLevel();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Mailbox") && Fingers::Find("Day and night"); }));
}

TEST_F(HomeLevels, ExplainNothingBeforeItAppears) {
    const char* explanation = "Letters, with presents inside";
    ShowSecondLevel();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Mailbox"); }));
    Rest();
    Fingers::Tap("Mailbox");
    Rest();
    // The text can already be found while its entry is still scaled to zero. A tap at that moment
    // must not bring up the explanation.
    EXPECT_FALSE(Fingers::Find(explanation));
    // A scale above zero is the sign that the entry has begun to appear; from then on the same tap
    // has to work.
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Mailbox")->GetTransform().LossyScale().x > 0; }));
    Rest();
    Fingers::Tap("Mailbox");
    EXPECT_TRUE(StepUntil([=] { return Fingers::Find(explanation); }));
}

TEST_F(HomeLevels, CanBeTappedWhileTheNextOneWaits) {
    auto& robots = Services().Resolve<Model::CleanRobotRecordSet>();
    const Base::UtcTime now = Base::ClockUtils::Now(Services().Resolve<Base::IClock>());
    robots.SetWork(robots.begin()->Id(), Model::WorkStateType::HomeLevelUp, 0, now, now);
    const Model::SegmentRecord& home = *Services().Resolve<Model::VillageRecord>().SegmentRecordSet.Home;
    Services().Resolve<Model::GameEventBus>().OnSpawnedSegment(home.Guid, home.BuildingKey);
    Rest();
    // The ray starts high above the middle of the home and goes straight down, looking for 3D
    // segments only. Whatever else of that kind it meets first would give another Guid or none.
    const Vector3 above = Services().Resolve<Base::ICoordTranslator>().ToFloating(home.Center()).ToUnit3F(500);
    const auto hit = Services().Resolve<Raycaster3D>().Raycast({above, Vector3::Down}, RaycastMask::Segment3D);
    ASSERT_TRUE(hit) << "It is hidden behind what shines there.";
    EXPECT_EQ(home.Guid, RaycastResolver::ResolveSegmentGuid(*hit));
}

}
