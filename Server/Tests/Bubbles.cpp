/*
 * Plays over a village whose shops have something to collect, by tapping shops and bubbles and by
 * moving the camera with fingers that begin on them. Taps on buildings are sent into the world as
 * rays, while fingers use screen points that are computed from where things are drawn. Money is
 * seen in three places: what the shops still hold, the wallet record, and the purse on the screen,
 * which follows the record later and is therefore awaited apart. The tests with a bad line or a
 * change of mode check that these three agree again afterwards.
 */
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Time/ClockUtils.h"
#include "Base/Types/KeySets.h"
#include "Features/Production/Shops/ShopProductionSummarizeService.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Previews/Bubbles/UIBlockPieceBubble.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Taps/TapDispatcher.h"

namespace Nimb::Server {

// Over the sample village, whose shops have been at work for a minute.
class BubblesOverTheVillage : public WholeGameTest {
protected:
    // The first login sets the shops to work and the second one fetches what a minute has brought.
    // Interruptions that are still reserved could come between a test and its taps, so they have
    // to be over first.
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        Wait(Seconds(60));
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<Nimb::Game::InterruptionManager>().AnyReserved(); }));
    }
    // Like the helpers below, this resolves its record on each call and keeps nothing, since a
    // test may enter the village again.
    static const Model::SegmentRecordSet& Buildings() {
        return Services().Resolve<Model::VillageRecord>().SegmentRecordSet;
    }
    static BlockPiece Pieces() { return Services().Resolve<Model::WalletRecord>().BlockPiece.Total(); }
    // Adds up what each shop could pay out now, starting from zero, so it is zero again once all
    // of them have been emptied.
    static BlockPiece Receivable() {
        BlockPiece sum;
        for (const auto& shop : Buildings().Shops()) {
            const auto& summaries = Services().Resolve<Nimb::Game::ShopProductionSummarizeService>();
            sum = sum + summaries.Summarize(shop->Guid).ReceivableBlockPiece;
        }
        return sum;
    }
    // The ray starts high above the middle of the building and goes straight down. It depends
    // neither on the camera nor on what the screen shows in front.
    static void TapOn(const Model::SegmentRecord& building) {
        const Vector3 above = Services().Resolve<Base::ICoordTranslator>().ToFloating(building.Center()).ToUnit3F(500);
        Services().Resolve<Nimb::Game::TapDispatcher>().Tap({above, Vector3::Down});
    }
    // Until the shop is drawn, a tap finds nothing there.
    template <class Condition>
    static bool TapOnBakeryUntil(Condition condition) {
        // The condition is asked before each tap, so no further tap follows the one that fulfilled
        // it. While the touch-ignoring layer exists, the step passes without a tap.
        return StepUntil([=] {
            if (condition()) return true;
            if (!Scenes::FindObject("TouchIgnoreLayer")) TapOn(Buildings().First(Base::BuildingKey("sBakery")));
            return false;
        });
    }
    // The purse follows when the coins have arrived.
    static bool IsPurseShown() {
        // Both sides are read at each step, as the record may change while the coins are still on
        // their way.
        const auto& shown = Services().Resolve<Model::DisplayRecordValue>();
        return StepUntil([&] { return shown.BlockPiece.Get().Total() == Pieces(); });
    }
};

TEST_F(BubblesOverTheVillage, CollectFromAllShopsAtOnce) {
    const BlockPiece before = Pieces(), receivable = Receivable();
    ASSERT_GT(receivable, BlockPiece());
    ASSERT_TRUE(TapOnBakeryUntil([=] { return Pieces() > before; }));
    // More is allowed, because the shops may go on earning between the reading above and the
    // answer to the tap.
    EXPECT_GE(Pieces(), before + receivable);
    // One tap on the bakery has to empty the other shops as well.
    EXPECT_EQ(BlockPiece(), Receivable());
    EXPECT_TRUE(IsPurseShown());
    const Transform& sign = *Scenes::FindObject("UITopRightGroup")->GetTransform().Find("Content/BlockPiece/Icon");
    // A single frame in which the icon is turned is enough, so it does not matter when the shaking
    // starts.
    EXPECT_TRUE(StepUntil([&] { return sign.LocalRotation() != Quaternion::Identity; })) << "Nothing shakes.";
}

TEST_F(BubblesOverTheVillage, AreFoundByGuides) {
    auto& resolvers = Services().Resolve<Framework::SceneObjectResolverRegistry>();
    // No frame is run between asking and taking the result, so the object has to be found at once.
    // An id is the kind of bubble, a dot and the key of the building.
    const auto find = [&](const char* id) { return resolvers.GetAsync(id).GetResult(); };
    const SceneObject* coin = find("CoinFountainBubble.pCoinFountain");
    ASSERT_TRUE(coin);
    EXPECT_TRUE(coin->GetComponentInChildren<Nimb::Game::UIBlockPieceBubble>());
    // Relies on the sample village having at least one building site, for front() of an empty list
    // would be undefined.
    const std::string site = Buildings().SelectUnderConstruction().front()->BuildingKey.ToString();
    EXPECT_TRUE(find(("ConstructionBubble." + site).c_str()));
    // The bakery is in use, so it has no bubble of this kind, and the registry has to answer with
    // null.
    EXPECT_FALSE(find("ConstructionBubble.sBakery"));
}

// Of a finger that begins there, only taps are for the bubble.
TEST_F(BubblesOverTheVillage, LetFingersMoveTheVillage) {
    auto& resolvers = Services().Resolve<Framework::SceneObjectResolverRegistry>();
    const SceneObject* coin = resolvers.GetAsync("CoinFountainBubble.pCoinFountain").GetResult();
    // Asked again before each gesture, because the bubble moves over the screen whenever the
    // camera does.
    const auto place = [=] {
        const Transform& touch = coin->GetComponentInChildren<Button>()->GetTransform();
        const Vector3 point = Services().Resolve<Camera>("PinCamera").WorldToScreenPoint(touch.Position());
        return Vector2{point.x, point.y};
    };
    const auto& arm = Services().Resolve<Nimb::Game::CameraArm>();
    const float distance = arm.CameraDistance();
    SyntheticInput::Scroll(place(), {0, 3});
    Rest();
    // Scrolling over the bubble has to reach the camera and bring it nearer.
    EXPECT_LT(arm.CameraDistance(), distance);

    const XZ before = arm.RootPosition();
    const Vector2 start = place();
    SyntheticInput::Press(start);
    // Ten small steps from 0 to 54 pixels and a release at 60 make a drag that cannot pass for a
    // tap.
    for (float way = 0; way < 60; way += 6) {
        SyntheticInput::MoveTo(start + Vector2{way, 0});
        FrameLoop::Run(0.02f);
    }
    SyntheticInput::Release(start + Vector2{60, 0});
    Rest();
    // The root has to have moved by more than the tolerance of 1, or the bubble has kept the drag
    // for itself.
    EXPECT_FALSE(before.Approximately(arm.RootPosition(), 1));

    const BlockPiece pieces = Pieces();
    SyntheticInput::Tap(place());
    EXPECT_TRUE(StepUntil([=] { return Pieces() > pieces; }));
}

TEST_F(BubblesOverTheVillage, CanBeNearedWithAFingerOnAButton) {
    const UIText* button = Fingers::Find("Build");
    ASSERT_TRUE(button);
    const Vector3 point = button->Canvas()->WorldCamera()->WorldToScreenPoint(button->GetTransform().Position());
    const Vector2 first{point.x, point.y};
    Vector2 second{400, 300};
    const auto& arm = Services().Resolve<Nimb::Game::CameraArm>();
    const float distance = arm.CameraDistance();
    // The first finger lies on the button and never moves. Each press gets a frame of its own, so
    // the second one arrives while the first is already held.
    SyntheticInput::Press(first, 1);
    FrameLoop::Run(0.02f);
    SyntheticInput::Press(second, 2);
    FrameLoop::Run(0.02f);
    for (int i = 0; i < 20; ++i) {
        // The second finger heads for the first by 15 pixels a frame, 300 in all. The gap between
        // them shrinks, and so the camera has to draw back.
        second += (first - second).Normalized() * 15;
        SyntheticInput::MoveTo(second, 2);
        FrameLoop::Run(0.02f);
    }
    SyntheticInput::Release(first, 1);
    SyntheticInput::Release(second, 2);
    Rest();
    EXPECT_GT(arm.CameraDistance(), distance);
    EXPECT_EQ("", WaitForRest()) << "The button was not meant.";
}

// The first attempt does not reach the server, and the answer to the second is lost.
TEST_F(BubblesOverTheVillage, PayOnceOnABadLine) {
    const BlockPiece before = Pieces(), receivable = Receivable();
    // Two faults for one path are met in the order in which they are posted: the first attempt is
    // refused, the second loses its answer.
    Post("/control/faults?path=AllCollectProfitFromShopSegment&kind=refused&status=14");
    Post("/control/faults?path=AllCollectProfitFromShopSegment&kind=lost");
    ASSERT_TRUE(TapOnBakeryUntil([] { return Fingers::Find(lostAnswerQuestion) != nullptr; }));
    // Each failure brings the same question, and OK sends the request again. The third attempt is
    // the first whose answer arrives.
    for (int attempt = 0; attempt < 2; ++attempt) {
        ASSERT_TRUE(StepUntil([] { return Fingers::Find(lostAnswerQuestion); }));
        // As long as no answer has come the game must not count the money, even if the server has
        // already paid.
        EXPECT_EQ(before, Pieces());
        Touch("OK");
    }
    EXPECT_TRUE(StepUntil([=] { return Pieces() >= before + receivable; }));
    EXPECT_TRUE(IsPurseShown());
    EXPECT_EQ("", WaitForRest());
    // After a new login the amount comes from the server. Had it paid for both the second and the
    // third attempt, the two numbers would differ.
    const BlockPiece after = Pieces();
    ASSERT_TRUE(EnterVillage());
    EXPECT_EQ(after, Pieces());
}

TEST_F(BubblesOverTheVillage, GiveWayToAnEditInTheMiddleOfTheWave) {
    const BlockPiece before = Pieces();
    ASSERT_TRUE(TapOnBakeryUntil([=] { return Pieces() > before; }));
    const auto& modes = Services().Resolve<Nimb::Game::GameModeManager>();
    // The result is not awaited. The mode changes while the coins of the tap above may still be
    // flying, which is the point of this test.
    Services().Resolve<Nimb::Game::IVillageEditModeStarter>().StartAsync();
    ASSERT_TRUE(StepUntil([&] { return modes.CurrentGameModeKey() == Base::GameModeKeys::VillageEdit; }));
    // Coins that were under way when the mode changed must not leave the purse behind the record.
    EXPECT_TRUE(IsPurseShown());
    Services().Resolve<Nimb::Game::IVillageRoamingStartService>().StartAsync_MyVillage(false);
    ASSERT_TRUE(StepUntil([&] { return modes.CurrentGameModeKey() == Base::GameModeKeys::MyVillage; }));
    EXPECT_EQ("", WaitForRest());
    // Then everything goes on as before.
    Wait(Seconds(60));
    // Unlike in SetUp no login follows the waiting, so the game's own clock is put forward by the
    // same minute.
    Base::ClockUtils::AddAdjustOffset(Services().Resolve<Base::IClockAdjustable>(), Seconds(60));
    Rest();
    const BlockPiece after = Pieces();
    EXPECT_TRUE(TapOnBakeryUntil([=] { return Pieces() > after; }));
}

}
