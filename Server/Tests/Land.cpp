#include <algorithm>
#include <set>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Records/VillageLayout.h"
#include "Data/Preferences/BootingPrefs.h"
#include "Features/Restoration/Groups/SiteGroupBubble.h"
#include "Features/Restoration/Sites/Bubbles/ResourceSiteBubbleManager.h"
#include "Features/Restoration/Sites/SiteWorkCosts.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Protocol/Entities/User.pb.h"
#include "Saves.pb.h"
#include "Server/Players/SiteFlags.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Taps/TapDispatcher.h"

namespace Nimb::Server {

using Protocol::ProtoCurrencyType;

// Wild land beside the place of a beginner's home, who has some essence by now.
class LandOfABeginner : public WholeGameTest {
protected:
    LandOfABeginner() {
        const int http = server->HttpPort(), game = server->GamePort();
        server.reset();
        Start(http, game, PlayerStart::EmptyLand);
        // Reviewers need not build their home first.
        Data::BootingPrefs::AskForReview([] { return true; });
    }
    ~LandOfABeginner() override { Data::BootingPrefs::AskForReview(nullptr); }
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        Change([](Saves::Player& player) {
            for (auto& currency : *player.mutable_world()->mutable_currencyinfos()) {
                if (currency.currencytype() != ProtoCurrencyType::GreenEssence) continue;
                currency.set_freeamount(essence);
                currency.set_totalamount(essence);
            }
        });
        EnterAgain();
    }
    void Change(const std::function<void(Saves::Player& player)>& change) const {
        ChangePlayer(Get<Model::UserRecord>().Mid.ToString(), change);
    }
    void EnterAgain() {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Get<Nimb::Game::InterruptionManager>().AnyReserved(); }));
    }

    template <class T>
    static T& Get() {
        return Services().Resolve<T>();
    }
    static const Model::VillageRecord& Village() { return Get<Model::VillageRecord>(); }
    static std::int64_t Essence() { return Get<Model::WalletRecord>().GreenEssence.Total().GetValue(); }
    static std::int64_t Pieces() { return Get<Model::WalletRecord>().BlockPiece.Total().GetValue(); }
    static std::size_t Chunks() {
        return Village().SiteCleanRecordSet.GetOwnedChunks(Get<Base::VillageLayout>()).size();
    }

    static void TapOn(const CMeter2& place) {
        const GMeter2 onIsland = Village().ChunkMin().ToMeter() + place.ToScalar();
        const Vector3 above = Get<Base::ICoordTranslator>().ToFloating(onIsland).ToUnit3F(500);
        Get<Nimb::Game::TapDispatcher>().Tap({above, Vector3::Down});
    }
    static void TapOn(VillageSiteIndex site) { TapOn(Get<Base::VillageLayout>()[site].Center()); }
    static bool IsAnyRobotAtWork() { return Get<Model::CleanRobotRecordSet>().GetWorkCount() > 0; }
    // Until the land is drawn, a tap finds nothing there.
    template <class Condition>
    static bool TapUntil(VillageSiteIndex site, Condition condition) {
        return StepUntil([=] {
            if (condition()) return true;
            TapOn(site);
            for (int i = 0; i < 5 && !condition(); ++i) FrameLoop::Run(0.02f);
            return condition();
        });
    }
    // The first tap asks, the second one agrees.
    static void SendRobotTo(VillageSiteIndex site) { ASSERT_TRUE(TapUntil(site, &IsAnyRobotAtWork)); }

    static constexpr int essence = 500;
    // Of the ruins at chunk (44, 4).
    static constexpr VillageSiteIndex ruins{2'000'002};
};

TEST_F(LandOfABeginner, IsCollectedAndThenCleaned) {
    const SiteLayout site = Get<Base::VillageLayout>()[ruins];
    EXPECT_EQ(GreenEssence(22), Get<Nimb::Game::SiteWorkCosts>().GetPrice(site));
    SendRobotTo(ruins);
    EXPECT_EQ(essence - 22, Essence());
    const std::int64_t pieces = Pieces();
    Wait(Seconds(9));
    EnterAgain();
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
    StepUntil([] { return Nimb::Game::FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", Nimb::Game::FindLeftovers(Services()));
    EnterAgain();
    EXPECT_EQ(124u, Chunks());
}

// One that has come further: all land beside the clouds of group 1 is his, and he has a repair kit.
class LandUnderClouds : public LandOfABeginner {
protected:
    static constexpr SiteGroupIndex clouds{1};
    static constexpr VillageSiteIndex shipSites[] = {VillageSiteIndex(1'000'005), VillageSiteIndex(1'000'006)};
    static constexpr VillageSiteIndex besideTheShip{1'000'007};
    static constexpr int repairKit = 1010;

    void SetUp() override {
        LandOfABeginner::SetUp();
        Change([](Saves::Player& player) {
            player.mutable_world()->mutable_simpleuserinfo()->set_homelevel(3);
            for (int site = 0; site < 16; ++site) {
                SiteFlags::SetCleaned(*player.mutable_world()->mutable_villagedetailinfo(),
                                      VillageSiteIndex(2'000'000 + site));
            }
            for (auto& inventory : *player.mutable_inventory()->mutable_inventories()) {
                if (inventory.kind() != Protocol::FUNCTIONAL) continue;
                auto& kit = *inventory.add_slotitems();
                kit.set_itemkey(repairKit);
                kit.set_amount(1);
            }
        });
        EnterAgain();
        // They come with the camera.
        ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("SiteGroupBubble"); }));
    }
    static void HearOut(const char* speaker) {
        EXPECT_TRUE(StepUntil([=] { return Fingers::Find(speaker); })) << speaker;
        EXPECT_TRUE(StepUntil([] {
            if (Get<Framework::PopupStack>().Count() == 0) return true;
            SyntheticInput::Tap({50, 50});
            for (int i = 0; i < 5; ++i) FrameLoop::Run(0.02f);
            return false;
        }));
    }
    static int CountKits() { return Get<Model::FunctionalItemInventory>()[FunctionalItemKey(repairKit)]; }
    static bool IsOwned(VillageSiteIndex site) { return Village().SiteCleanRecordSet.IsOwnedSite(site); }
    // Over land of the village, by the numbers of their groups.
    static std::set<std::string> Bubbles() {
        std::set<std::string> names;
        for (const auto* bubble : Scenes::FindObject("SiteGroupBubble")
                                      ->GetComponentsInChildren<Nimb::Game::SiteGroupBubble>(Inactive::Included)) {
            names.insert(bubble->Owner().Name + (bubble->IsUnlockable() ? " open" : ""));
        }
        return names;
    }
};

TEST_F(LandUnderClouds, IsFreedAndTheShipThereRepaired) {
    EXPECT_EQ((std::set<std::string>{"0", "1 open", "11", "14", "15 open", "16", "21", "5 open", "7"}), Bubbles());
    EXPECT_TRUE(StepUntil([] {
        TapOn(besideTheShip);
        return Village().SiteGroupUnlockRecord.IsUnlocked(clouds);
    }));
    EXPECT_FALSE(Bubbles().contains("1 open"));

    Change([](Saves::Player& player) {
        SiteFlags::SetCleaned(*player.mutable_world()->mutable_villagedetailinfo(), besideTheShip);
    });
    EnterAgain();
    // All of its sites are restored at once, wherever it is tapped.
    SendRobotTo(shipSites[1]);
    EXPECT_EQ(0, CountKits());
    const std::int64_t pieces = Pieces();
    Wait(Seconds(121));
    EnterAgain();
    EXPECT_TRUE(TapUntil(shipSites[1], [] { return std::ranges::all_of(shipSites, &IsOwned); }));
    EXPECT_EQ(pieces + 300, Pieces());
    HearOut("Cosmo");
    StepUntil([] { return Nimb::Game::FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", Nimb::Game::FindLeftovers(Services()));
}

}
