/*
 * Plays taxi flights through the whole game, from the minimap over the village map and a stop's
 * pin to the landing and the fare in crystals. AskForTaxi does the shared first part and leaves
 * "Fly there" on the screen, so a test decides for itself what happens from the tap on. Walking
 * has to begin first, because the minimap and the figure belong to it. The fare is checked against
 * a balance read before the flight, and mostly by waiting, since it may change later than the
 * landing. Other tests end the map or the walk early and look at what the flight has changed in
 * camera, shadows, time of day and lock.
 */
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Rendering/Quality.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Maps/UIMinimapPresenter.h"
#include "Features/PipoControl/Maps/UIVillageMapDroneTaxiPinGroupPresenter.h"
#include "Features/PipoControl/Maps/UIVillageMapPins.h"
#include "Features/PipoControl/Maps/UIVillageMapPresenter.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Server/Tests/WalkTest.h"
#include "World/DayNight/Time/DayNightTime.h"

namespace Nimb::Server {

// A taxi carries those who walk.
class FlightsOfTheGame : public WalkTest {
protected:
    // Searches anew below each root canvas at every call, so the result is a snapshot of that
    // moment. It is empty if there is no such part, and callers that take front() have to wait
    // until there is one.
    template <class T>
    static std::vector<T*> FindShown() {
        std::vector<T*> found;
        for (const Canvas* canvas : Canvas::Roots()) {
            for (T* part : canvas->Owner().GetComponentsInChildren<T>()) found.push_back(part);
        }
        return found;
    }
    // Gives where it is, far away from him.
    static XZ AskForTaxi(const PipoCharacterController& pipo) {
        FindShown<UIMinimapPresenter>().front()->HandleOnClickMinimap();
        StepUntil([] { return !FindShown<UIVillageMapDroneTaxiPin>().empty(); });
        Step(5);
        // Collected again after the extra frames, not taken from the check above. The search for
        // the farthest needs at least one pin, which that check has waited for.
        const auto stops = FindShown<UIVillageMapDroneTaxiPin>();
        const Vector3 place = pipo.GetTransform().Position();
        // Squared distances keep the order without a root: stops that lie (3, 4) and (6, 8) away
        // give 25 and 100, so the second wins.
        auto* farthest = *std::ranges::max_element(
            stops, {}, [&](const auto* stop) { return (stop->TargetPosition() - XZ(place)).SqrMagnitude(); });
        // Copied before the click, so that the goal does not depend on what becomes of the pin and
        // its map.
        const XZ goal = farthest->TargetPosition();
        farthest->OnClick();
        StepUntil([] { return Fingers::Find("Fly there"); });
        Rest();
        return goal;
    }
};

TEST_F(FlightsOfTheGame, LeadToTheFarthestStopForTheirFare) {
    PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    // A reference, so that the conditions below read the current amount each time, while crystals
    // keeps the one from before the first flight.
    const auto& wallet = Get<Model::WalletRecord>();
    const auto crystals = Model::WalletRecordUtils::GetAmount(wallet, Base::ItemCurrencyType::Crystal);
    auto& wall = SceneObject::Create<BoxCollider>("Wall");
    wall.SetSize({20, 40, 1});
    const Transform& body = pipo->GetTransform();
    // Turned as he is and put 5.5 behind him, the wall has its broad side of 20 by 40 at his back
    // and leaves the camera no way to retreat.
    wall.GetTransform().SetPositionAndRotation(body.TransformPoint(Vector3::Back * 5.5f), body.Rotation());
    const SceneObject& figure = *pipo->GetComponent<PipoControlCameraController>()->RenderTarget();
    // The figure has to be hidden before the flight, or the check in the air that it is shown
    // would prove nothing.
    EXPECT_TRUE(StepUntil([&] { return !figure.IsActiveSelf(); })) << "The camera has no room behind him.";
    // The first flight is flown to its end, the second is cut short. The second starts where the
    // first has landed, so its farthest stop is measured from there.
    for (const bool skips : {false, true}) {
        const XZ goal = AskForTaxi(*pipo);
        Fingers::Tap("Fly there");
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Skip"); }));
        Step(30);
        EXPECT_TRUE(figure.IsActiveSelf());
        EXPECT_TRUE(Get<Model::CharacterControllerLock>().Locked()) << "He cannot use what he flies over.";
        if (skips) Fingers::Tap("Skip");
        // Both have to hold: the button is gone when the flight is over, and he stands on the
        // ground again.
        ASSERT_TRUE(StepUntil([&] { return !Fingers::Find("Skip") && pipo->IsGrounded(); }));
        EXPECT_LT((XZ(pipo->GetTransform().Position()) - goal).Magnitude(), 3);
        // Counted from before both flights, at 5 for each: of 100 crystals 95 are left after the
        // first and 90 after the second. Skipping changes nothing in the fare.
        const int price = skips ? 10 : 5;
        EXPECT_TRUE(StepUntil([&] {
            return Model::WalletRecordUtils::GetAmount(wallet, Base::ItemCurrencyType::Crystal) == crystals - price;
        }));
    }
    EXPECT_EQ("", GoHome());
}

TEST_F(FlightsOfTheGame, ArePaidOnceWhenTheAnswerIsLost) {
    PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    const auto& wallet = Get<Model::WalletRecord>();
    const auto crystals = Model::WalletRecordUtils::GetAmount(wallet, Base::ItemCurrencyType::Crystal);
    AskForTaxi(*pipo);
    // Set before the tap, so that the fault already waits when the fare is sent.
    Post("/control/faults?path=PayForCityTourTaxiFare&kind=lost");
    Fingers::Tap("Fly there");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Skip"); }));
    Step(30);
    Fingers::Tap("Skip");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("OK"); }));
    Step(30);
    Fingers::Tap("OK");
    // The message about the lost answer must not leave him with the full amount, and the balance
    // has to come to exactly one fare less.
    EXPECT_TRUE(StepUntil(
        [&] { return Model::WalletRecordUtils::GetAmount(wallet, Base::ItemCurrencyType::Crystal) == crystals - 5; }));
    // He has to be free to move again, although the payment did not end in the usual way.
    EXPECT_TRUE(StepUntil([] { return !Get<Model::CharacterControllerLock>().Locked(); }));
    EXPECT_EQ("", GoHome());
}

TEST_F(FlightsOfTheGame, ArePaidByThoseWhoLeaveAsSoonAsTheyAreThere) {
    PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    const auto& wallet = Get<Model::WalletRecord>();
    const auto crystals = Model::WalletRecordUtils::GetAmount(wallet, Base::ItemCurrencyType::Crystal);
    AskForTaxi(*pipo);
    Fingers::Tap("Fly there");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Skip"); }));
    Step(30);
    Fingers::Tap("Skip");
    // Waits neither for the ground nor for the fare, so that going home falls into the time right
    // after the flight. The fare is therefore checked only when he is at home.
    ASSERT_TRUE(StepUntil([] { return !Fingers::Find("Skip"); }));
    EXPECT_EQ("", GoHome());
    EXPECT_TRUE(StepUntil(
        [&] { return Model::WalletRecordUtils::GetAmount(wallet, Base::ItemCurrencyType::Crystal) == crystals - 5; }));
}

TEST_F(FlightsOfTheGame, TakeNoTimeWhereNoWayLeads) {
    PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    const auto& wallet = Get<Model::WalletRecord>();
    const auto crystals = Model::WalletRecordUtils::GetAmount(wallet, Base::ItemCurrencyType::Crystal);
    FindShown<UIMinimapPresenter>().front()->HandleOnClickMinimap();
    ASSERT_TRUE(StepUntil([] { return !FindShown<UIVillageMapDroneTaxiPin>().empty(); }));
    Step(5);
    // One that lies beside all places that ways lead through.
    const Vector2 corner = Get<ICoordTranslator>().ToFloating(Get<Model::VillageRecord>().CellCoord()).Min().ToUnit2F();
    const Vector2 place = XZ(pipo->GetTransform().Position()).ToUnit2() - corner;
    // The cast cuts off the fraction and 1 is added: a place of (12.4, 7.9) gives the stop (13,
    // 8), about 0.6 away. It is thus always close to him, but never the very spot where he stands,
    // as long as his place is not negative.
    const CMeter2 stop(static_cast<int>(place.x) + 1, static_cast<int>(place.y) + 1);
    // Counted before the stop is added, because the new pin comes after those that are there: with
    // four pins they have the indices 0 to 3, and the new one has 4.
    const int index = static_cast<int>(FindShown<UIVillageMapDroneTaxiPin>().size());
    auto& stops = *FindShown<UIVillageMapDroneTaxiPinGroupPresenter>().front();
    stops.LoadContents(corner, {stop});
    stops.HandleOnClickPin(index);
    Touch("Fly there");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("No way through the air. You are there already."); }));
    ASSERT_TRUE(StepUntil([&] { return pipo->IsGrounded(); }));
    EXPECT_LT((XZ(pipo->GetTransform().Position()) - XZ(corner + stop.ToUnit2F())).Magnitude(), 1);
    // The fare is due even though there was nothing to fly.
    EXPECT_TRUE(StepUntil(
        [&] { return Model::WalletRecordUtils::GetAmount(wallet, Base::ItemCurrencyType::Crystal) == crystals - 5; }));
    EXPECT_EQ("", GoHome());
}

TEST_F(FlightsOfTheGame, BeginOnAMapThatPointsOutThePlayer) {
    ASSERT_TRUE(StartToWalk());
    FindShown<UIMinimapPresenter>().front()->HandleOnClickMinimap();
    ASSERT_TRUE(StepUntil([] { return !FindShown<UIVillageMapPin>().empty(); }));
    const SceneObject& pin = FindShown<UIVillageMapPin>().front()->Owner();
    // The pin has no animation until the ping below gives it one, so the second check can only be
    // met by that call.
    EXPECT_FALSE(pin.GetComponentInChildren<Animator>());
    FindShown<UIVillageMapPresenter>().front()->OnPingPlayerPin();
    EXPECT_TRUE(pin.GetComponentInChildren<Animator>());
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("You are here."); }));
    // Closes the words, then the map.
    for (int i = 0; i < 2; ++i) {
        SyntheticInput::Strike(Key::Escape);
        Step(30);
    }
    // The button belongs to walking, so finding it shows that the map is closed.
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Jump"); }));
    EXPECT_EQ("", GoHome());
}

TEST_F(FlightsOfTheGame, LeadToTheShopAndBackToTheMapWhenTheyCannotBePaid) {
    // Raised before the walk begins, to more than the player of the test owns.
    Get<Data::DroneTaxiSettings>().CrystalPrice = Base::Crystal(1'000'000);
    PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    AskForTaxi(*pipo);
    Fingers::Tap("Fly there");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("To the shop"); }));
    Fingers::Tap("To the shop");
    // The pins vanish as the shop takes the place of the map. The first Escape has to bring them
    // back, and the second leads from the map to the walk.
    ASSERT_TRUE(StepUntil([] { return FindShown<UIVillageMapDroneTaxiPin>().empty(); }));
    Step(60);
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return !FindShown<UIVillageMapDroneTaxiPin>().empty(); }));
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Jump"); }));
    EXPECT_FALSE(Get<Model::CharacterControllerLock>().Locked());
    EXPECT_EQ("", GoHome());
}

TEST_F(FlightsOfTheGame, EndWithTheProgramWhileTheMapIsOpen) {
    ASSERT_TRUE(StartToWalk());
    FindShown<UIMinimapPresenter>().front()->HandleOnClickMinimap();
    ASSERT_TRUE(StepUntil([] { return !FindShown<UIVillageMapPin>().empty(); }));
    // Makes sure that the map has changed the camera's view of the world before the program ends.
    EXPECT_EQ(CameraClearFlags::SolidColor, Scenes::Active().GetContainer().Resolve<Camera>("WorldCamera").ClearFlags);
    FrameLoop::Shutdown();
    // Read after the shutdown, so closing down has to give back the shadows by itself, without
    // anyone closing the map.
    EXPECT_NE(ShadowQuality::Disabled, Quality().Shadows);
}

// Whatever the player is at.
TEST_F(FlightsOfTheGame, LeaveNoTraceWhenTheWalkEndsBeforeThem) {
    const auto& wallet = Get<Model::WalletRecord>();
    const auto crystals = Model::WalletRecordUtils::GetAmount(wallet, Base::ItemCurrencyType::Crystal);
    // The -1 stands for leaving while the question is still open, without a tap on "Fly there".
    // The others leave after so many frames of the flight.
    for (const int framesOfFlight : {-1, 3, 25, 100}) {
        SCOPED_TRACE(framesOfFlight);
        PipoCharacterController* pipo = StartToWalk();
        ASSERT_TRUE(pipo);
        AskForTaxi(*pipo);
        if (framesOfFlight >= 0) {
            Fingers::Tap("Fly there");
            Step(framesOfFlight);
        }
        Get<IVillageRoamingStartService>().StartAsync_MyVillage(false);
        Container& container = Scenes::Active().GetContainer();
        // The result is not checked here, because the comparison below names what is left over if
        // the wait fails.
        StepUntil([&] { return IsIn(GameModeKeys::MyVillage) && FindLeftovers(container).empty(); });
        EXPECT_EQ("", FindLeftovers(container));
        EXPECT_NE(ShadowQuality::Disabled, Quality().Shadows);
        const auto& times = container.Resolve<DayNightTimeProvider>();
        // Compares addresses, not values: the provider has to give its first time again, and
        // another one that happens to be equal would not do.
        EXPECT_EQ(&times.GetFirst(), &times.Get()) << "It is as late as before.";
        EXPECT_FALSE(container.Resolve<Camera>("WorldCamera").TargetTexture);
    }
    // One balance covers all four rounds, so a fare taken in any of them would show.
    EXPECT_EQ(crystals, Model::WalletRecordUtils::GetAmount(wallet, Base::ItemCurrencyType::Crystal));
}

}
