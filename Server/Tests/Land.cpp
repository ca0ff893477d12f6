/*
 * Follows land from its wild state to the player's own, by tapping the village of the whole game.
 * A beginner's ruins are worked on twice, first collected and then cleaned, and land under clouds
 * is freed so that a ship there can be repaired with a kit. Tests change the save or let time
 * pass, enter the village again so that the game loads the outcome, and then tap until the
 * expected state is reached. Balances are read before a step and compared after it.
 */
#include <set>

#include "Features/Restoration/Groups/SiteGroupBubble.h"
#include "Features/Restoration/Sites/Bubbles/ResourceSiteBubbleManager.h"
#include "Features/Restoration/Sites/SiteWorkCosts.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Openers/Guides.h"
#include "Server/Players/SiteFlags.h"
#include "Server/Tests/LandTest.h"

namespace Nimb::Server {

TEST_F(LandOfABeginner, IsCollectedAndThenCleaned) {
    const SiteLayout site = Get<Base::VillageLayout>()[ruins];
    // The first step costs 22 and the second 50, so the essence goes from 500 to 478 and then to
    // 428.
    EXPECT_EQ(GreenEssence(22), Get<Nimb::Game::SiteWorkCosts>().GetPrice(site));
    SendRobotTo(ruins);
    EXPECT_EQ(essence - 22, Essence());
    const std::int64_t pieces = Pieces();
    Wait(Seconds(9));
    EnterAgain();
    // Waiting does not finish the job: the robot counts as at work until a tap collects what it
    // has done, and that brings the 33 pieces.
    EXPECT_TRUE(TapUntil(ruins, [] { return !IsAnyRobotAtWork(); }));
    EXPECT_EQ(pieces + 33, Pieces());

    // The bubble comes back by itself and offers the next step.
    const auto& bubble = Get<Nimb::Game::IResourceSiteBubbleManager>();
    EXPECT_TRUE(StepUntil([&] { return bubble.IsOpened(); }));
    EXPECT_EQ(GreenEssence(50), Get<Nimb::Game::SiteWorkCosts>().GetPrice(site));
    SendRobotTo(ruins);
    EXPECT_EQ(essence - 22 - 50, Essence());
    Wait(Seconds(6));
    EnterAgain();
    EXPECT_TRUE(TapUntil(ruins, [] { return Chunks() == 124; }));
    EXPECT_EQ("", WaitForRest());
    EnterAgain();
    // The count must be the same after a fresh entry, which shows that the new land was saved and
    // not just drawn.
    EXPECT_EQ(124u, Chunks());
}

// Of somebody who owns all land beside the clouds of group 1, and has a repair kit.
class LandUnderClouds : public LandOfABeginner {
protected:
    static constexpr SiteGroupIndex clouds{1};
    static constexpr VillageSiteIndex shipSites[] = {VillageSiteIndex(1'000'005), VillageSiteIndex(1'000'006)};
    static constexpr VillageSiteIndex besideTheShip{1'000'007};
    static constexpr int repairKit = 1010;

    // Sites 2'000'000 to 2'000'015 become the player's. The save is changed only after the
    // beginner's own setup, which enters the village and so makes the player known.
    void SetUp() override {
        LandOfABeginner::SetUp();
        Change([](Saves::Player& player) {
            player.mutable_world()->mutable_simpleuserinfo()->set_homelevel(3);
            for (int site = 0; site < 16; ++site) {
                SiteFlags::SetCleaned(*player.mutable_world()->mutable_villagedetailinfo(),
                                      VillageSiteIndex(2'000'000 + site));
            }
            Give(player, repairKit);
        });
        EnterAgain();
        // They come with the camera.
        ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("SiteGroupBubble"); }));
    }
    static void HearOut(const char* speaker) {
        EXPECT_TRUE(StepUntil([=] { return Fingers::Find(speaker); })) << speaker;
        // The stack is looked at before each tap, so no tap falls through to the village once the
        // last popup has closed. Five frames between taps give a popup time to react.
        EXPECT_TRUE(StepUntil([] {
            if (Get<Framework::PopupStack>().Count() == 0) return true;
            SyntheticInput::Tap({50, 50});
            for (int i = 0; i < 5; ++i) FrameLoop::Run(0.02f);
            return false;
        }));
    }
    // The condition reads as "at least one kit to spend", and the answer tells whether the game
    // could lead the player to a use for it.
    static bool IsThereAWayForKits() {
        const std::string spend[] = {"Home_SpendFunctionalItem", std::to_string(repairKit), ">=", "1"};
        return Get<Nimb::Game::IForceUIMoveService>().CanMove(Base::PlayCondition(spend));
    }
    static int CountKits() { return Get<Model::FunctionalItemInventory>()[FunctionalItemKey(repairKit)]; }
    // Over land of the village, by the numbers of their groups.
    static std::set<std::string> Bubbles() {
        std::set<std::string> names;
        // Inactive bubbles are included, so those out of sight count too. A group that can be
        // unlocked gets " open" after its number.
        for (const auto* bubble : Scenes::FindObject("SiteGroupBubble")
                                      ->GetComponentsInChildren<Nimb::Game::SiteGroupBubble>(Inactive::Included)) {
            names.insert(bubble->Owner().Name + (bubble->IsUnlockable() ? " open" : ""));
        }
        return names;
    }
};

TEST_F(LandUnderClouds, IsShownByWhatPointsThereFromTheEdge) {
    using Framework::KeepInPinCameraViewportBehaviour;
    const auto findAtEdge = [] {
        for (auto* place :
             Scenes::FindObject("SiteGroupBubble")->GetComponentsInChildren<KeepInPinCameraViewportBehaviour>()) {
            if (place->OutOfViewport) return place;
        }
        // The cast gives both returns of the lambda the same pointer type, which its deduced
        // return type demands.
        return static_cast<KeepInPinCameraViewportBehaviour*>(nullptr);
    };
    ASSERT_TRUE(StepUntil([&] { return findAtEdge(); }));
    KeepInPinCameraViewportBehaviour& place = *findAtEdge();
    auto& bubble = *place.GetComponentInParent<Nimb::Game::SiteGroupBubble>();
    EXPECT_TRUE(bubble.IsUnlockable()) << "Locks stay where they are.";
    // A click on a bubble held at the edge must bring its real place into view, after which it no
    // longer counts as outside.
    bubble.HandleOnClick();
    EXPECT_TRUE(StepUntil([&] { return !place.OutOfViewport; }));
}

TEST_F(LandUnderClouds, IsFreedAndTheShipThereRepaired) {
    // Groups 1, 5 and 15 can be unlocked from the land owned so far. A set sorts by text, so the
    // order written here does not matter.
    EXPECT_EQ((std::set<std::string>{"0", "1 open", "11", "14", "15 open", "16", "21", "5 open", "7"}), Bubbles());
    EXPECT_FALSE(IsThereAWayForKits());
    EXPECT_TRUE(StepUntil([] {
        // The site lies under the clouds, so tapping it is what unlocks their group. The tap is
        // repeated until the record says so.
        TapOn(besideTheShip);
        return Village().SiteGroupUnlockRecord.IsUnlocked(clouds);
    }));
    EXPECT_FALSE(Bubbles().contains("1 open"));
    EXPECT_TRUE(IsThereAWayForKits());

    // The site beside the ship is cleaned in the save, which spares the test a robot's work there.
    Change([](Saves::Player& player) {
        SiteFlags::SetCleaned(*player.mutable_world()->mutable_villagedetailinfo(), besideTheShip);
    });
    EnterAgain();
    // All of its sites are restored at once, wherever it is tapped.
    SendRobotTo(shipSites[1]);
    // The kit is spent when the work begins, not when it is collected.
    EXPECT_EQ(0, CountKits());
    const std::int64_t pieces = Pieces();
    Wait(Seconds(121));
    EnterAgain();
    // One site is tapped, but both sites of the ship must be owned afterwards.
    EXPECT_TRUE(TapUntil(shipSites[1], [] { return std::ranges::all_of(shipSites, &IsOwned); }));
    EXPECT_EQ(pieces + 300, Pieces());
    EXPECT_FALSE(IsThereAWayForKits());
    HearOut("Cosmo");
    EXPECT_EQ("", WaitForRest());
}

}
