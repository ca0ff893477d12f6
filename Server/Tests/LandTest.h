/*
 * Gives tests the means to work on a village's land: change the saved player, enter again, tap a
 * place on the island and read balances and owned land. Change touches only the save, so
 * EnterAgain must follow before the running game knows of it. LandOfABeginner builds on this with
 * a server started on empty land and a fixed amount of essence. SendRobotTo and TapUntil run
 * frames between taps, because the effect of a tap comes later.
 */
#pragma once

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Records/VillageLayout.h"
#include "Data/Preferences/BootingPrefs.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Protocol/Entities/User.pb.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Taps/TapDispatcher.h"

namespace Nimb::Server {

// The land around a village of the whole game, and robots at work on it.
class LandTest : public WholeGameTest {
protected:
    void Change(const std::function<void(Saves::Player& player)>& change) const {
        ChangePlayer(Get<Model::UserRecord>().Mid.ToString(), change);
    }
    // Adds a new slot without looking for one that holds the item, so it is meant for items the
    // player does not have yet.
    static void Give(Saves::Player& player, int item) {
        for (auto& inventory : *player.mutable_inventory()->mutable_inventories()) {
            if (inventory.kind() != Protocol::FUNCTIONAL) continue;
            auto& given = *inventory.add_slotitems();
            given.set_itemkey(item);
            given.set_amount(1);
        }
    }
    void EnterAgain() {
        ASSERT_TRUE(EnterVillage());
        // Interruptions that are still reserved could get in the way of the taps that follow.
        ASSERT_TRUE(StepUntil([] { return !Get<Nimb::Game::InterruptionManager>().AnyReserved(); }));
    }

    // Resolved anew at each call from the active scene's container, so the answer after EnterAgain
    // may be another object than before.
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

    // The place counts from the village's lowest chunk, which is added to get a position on the
    // island. The tap is a ray from high above, straight down.
    static void TapOn(const CMeter2& place) {
        const GMeter2 onIsland = Village().ChunkMin().ToMeter() + place.ToScalar();
        const Vector3 above = Get<Base::ICoordTranslator>().ToFloating(onIsland).ToUnit3F(500);
        Get<Nimb::Game::TapDispatcher>().Tap({above, Vector3::Down});
    }
    static void TapOn(VillageSiteIndex site) { TapOn(Get<Base::VillageLayout>()[site].Center()); }
    static bool IsOwned(VillageSiteIndex site) { return Village().SiteCleanRecordSet.IsOwnedSite(site); }
    static bool IsAnyRobotAtWork() { return Get<Model::CleanRobotRecordSet>().GetWorkCount() > 0; }
    // Until the land is drawn, a tap finds nothing there. One that comes too soon pays for nothing.
    template <class Condition>
    static bool TapUntil(VillageSiteIndex site, Condition condition) {
        // The condition is checked before tapping, so nothing is tapped once it holds. After a tap
        // up to 40 frames of 0.02 seconds, 0.8 in all, wait for its effect; only then does the
        // next attempt tap again.
        return StepUntil([=] {
            if (condition()) return true;
            TapOn(site);
            for (int i = 0; i < 40 && !condition(); ++i) FrameLoop::Run(0.02f);
            return condition();
        });
    }
    // The first tap asks, the second one agrees.
    static void SendRobotTo(VillageSiteIndex site) { ASSERT_TRUE(TapUntil(site, &IsAnyRobotAtWork)); }
};

// Wild land beside the place of a beginner's home, who has some essence by now.
class LandOfABeginner : public LandTest {
protected:
    // The base class has started a server already. Its ports are read while it exists, and it is
    // gone before the new one takes them over.
    LandOfABeginner() {
        const int http = server->HttpPort(), game = server->GamePort();
        server.reset();
        Start(http, game, PlayerStart::EmptyLand);
    }
    // The hook is static and would otherwise outlast this test and reach the next one.
    ~LandOfABeginner() override { Data::BootingPrefs::AskForReview(nullptr); }
    void SetUp() override {
        // Change needs the Mid of a player who has entered, so the village is entered once before
        // the save is altered.
        ASSERT_TRUE(EnterVillage());
        Change([](Saves::Player& player) {
            player.mutable_world()->mutable_simpleuserinfo()->set_name("Mira");
            for (auto& currency : *player.mutable_world()->mutable_currencyinfos()) {
                if (currency.currencytype() != Protocol::ProtoCurrencyType::GreenEssence) continue;
                // The free and the total amount are set alike, so that the save does not
                // contradict itself.
                currency.set_freeamount(essence);
                currency.set_totalamount(essence);
            }
        });
        EnterAgain();
    }

    // The tests subtract prices from this number, so changing it here moves the save and their
    // expectations together.
    static constexpr int essence = 500;
    // Of the ruins at chunk (44, 4).
    static constexpr VillageSiteIndex ruins{2'000'002};

private:
    // Reviewers need not build their home first. Each login asks the platform anew.
    const Subscription _review =
        FrameLoop::On(FrameLoop::Step::Input).Subscribe([] { Data::BootingPrefs::AskForReview([] { return true; }); });
};

}
