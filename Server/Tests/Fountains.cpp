/*
 * Checks the payments of the coin fountain, from the bubble above it to the pieces in the wallet,
 * and the panel that tells how happy the village is. Each test starts logged in and calls LogIn
 * again after it has moved the clock or changed what is stored, so that the village is entered in
 * the new state. Pieces and FindBubble look things up at each call and so hold good across those
 * logins.
 */
#include "Data/Preferences/PreferenceCollection.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Openers/Buildings.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// That of the sample village pays 220 pieces every ten minutes.
class Fountains : public WholeGameTest {
protected:
    void SetUp() override { LogIn(); }
    // Returns when no interruption is waiting any more. A failed ASSERT leaves only this function:
    // in SetUp that keeps the test from running, but within a test the next line still runs.
    static void LogIn() {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<Nimb::Game::InterruptionManager>().AnyReserved(); }));
    }
    static std::int64_t Pieces() { return Services().Resolve<Model::WalletRecord>().BlockPiece.GetTotalValue(); }
    // Null while there is nothing to collect, which the tests use as the sign that the fountain
    // has paid.
    static Button* FindBubble() { return FindPin("CoinFountain"); }
    static void TapBubble() {
        ASSERT_TRUE(StepUntil([] { return FindBubble(); }));
        FindBubble()->OnClick.Invoke();
    }
    static void Open() { Services().Resolve<Nimb::Game::ICoinFountainDetailPanelOpener>().OpenAsync(); }
};

TEST_F(Fountains, PayOnceInTenMinutes) {
    const std::int64_t before = Pieces();
    TapBubble();
    EXPECT_TRUE(StepUntil([&] { return Pieces() == before + 220; }));
    // The purse follows when the pieces have arrived.
    const auto& shown = Services().Resolve<Model::DisplayRecordValue>();
    EXPECT_TRUE(StepUntil([&] { return shown.BlockPiece.Get().GetTotalValue() == Pieces(); }));
    EXPECT_TRUE(StepUntil([] { return !FindBubble(); }));

    // 570 seconds are half a minute short of the ten minutes. The 30 seconds further down make it
    // 600, so logging in meanwhile must not start the time again.
    Wait(Seconds(570));
    LogIn();
    EXPECT_EQ(before + 220, Pieces());
    EXPECT_FALSE(FindBubble());
    Wait(Seconds(30));
    LogIn();
    TapBubble();
    EXPECT_TRUE(StepUntil([&] { return Pieces() == before + 440; }));
}

TEST_F(Fountains, TellOnceThatTheVillageIsHappier) {
    // One level below the 4 that is expected further down, so that the next tap has something to
    // tell.
    Services().Resolve<Data::PreferenceCollection>().LastCheckedHappinessLevel.Set(3);
    LogIn();
    TapBubble();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Happier than ever!"); }));
    // Taps within the condition, as often as the message is still there, until the panel behind it
    // appears.
    EXPECT_TRUE(StepUntil([] {
        if (Fingers::Find("Happier than ever!")) Fingers::Tap("Happier than ever!");
        return Fingers::Find("Build homes");
    }));
    EXPECT_TRUE(Fingers::Find("220 pieces every 10m"));
    EXPECT_EQ(4, Services().Resolve<Data::PreferenceCollection>().LastCheckedHappinessLevel.ForceGet());
    // Counted only after the message, so the whole payment has to come from this second tap.
    const std::int64_t before = Pieces();
    TapBubble();
    EXPECT_TRUE(StepUntil([&] { return Pieces() == before + 220; }));
}

TEST_F(Fountains, AreMissingInOldVillages) {
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [](Saves::Player& player) {
        auto& segments = *player.mutable_world()->mutable_villagedetailinfo()->mutable_segments();
        // The sample village has to contain the fountain, as erase must not be given the end of
        // the list.
        segments.erase(std::ranges::find(segments, "pCoinFountain", &Protocol::ProtoSegment::buildingkey));
    });
    LogIn();
    EXPECT_FALSE(FindBubble());
    Open();
    // That something stays away cannot be waited for, so the panel gets 40 frames of 0.02 each,
    // 0.8 in all, to appear.
    for (int i = 0; i < 40; ++i) FrameLoop::Run(0.02f);
    EXPECT_FALSE(Fingers::Find("Build homes"));
}

}
