/*
 * Plays the way into a tour twice, once for its films and map marks and once for the photo panel.
 * The helpers of TourTest step the game until something appears, so the order of the waits is the
 * order of the scenes, and a wait left out would check a scene that has not come yet. Both tests
 * finish with Leave(), whose empty string means that nothing was left over at home.
 */
#include "Engine/Objects/Layers.h"
#include "Features/CityTour/Finds/UICityTourPanelPresenter.h"
#include "Features/CityTour/Photos/UICityTourTakingImagePanelPresenter.h"
#include "Features/PipoControl/Guide/TrackingGuideModel.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Features/PipoControl/Things/MapMarkers.h"
#include "Features/Showcase/Pictures/UIActiveVehicleAndPipoToggleBehaviour.h"
#include "Server/Tests/TourTest.h"

namespace Nimb::Server {

// What players see on their way into a tour, and what they take pictures of there.
using FilmsOfTours = TourTest;

TEST_F(FilmsOfTours, LeadInByFilmsAndMarkOnTheMapsWhatWaits) {
    StartFirstOfList();
    ASSERT_TRUE(StepUntil(&IsOnTheWay));
    // An arm whose own down points upwards in the world is a raised one.
    const auto greets = [] {
        const SceneObject* shuttle = Scenes::FindObject("Shuttle");
        if (!shuttle) return false;
        const Transform& arm = *shuttle->GetTransform().Find("Player")->GetChild(0).Find("Puppet/ArmR");
        return arm.TransformDirection(Vector3::Down).y > 0;
    };
    // Raised, lowered and raised again, one wait after the other: an arm that is merely held up
    // would fail the second.
    for (const bool isGreeting : {true, false, true}) EXPECT_TRUE(StepUntil([&] { return greets() == isGreeting; }));
    ASSERT_TRUE(StepUntil([&] { return !IsOnTheWay() && Scenes::FindObject("EntryFilm"); }));
    const SceneObject& panel = *Scenes::FindObject("UICityTourPanel");
    EXPECT_FALSE(panel.GetTransform().Find("Content")->Owner().IsActiveSelf()) << "He only watches.";
    const PipoCharacterController* player = Arrive();
    ASSERT_TRUE(player);
    EXPECT_TRUE(panel.GetTransform().Find("Content")->Owner().IsActiveSelf());
    const Vector3 start = Mode().Resolve<PipoControlModeInputModel>().StartPosition;
    // Both places lose their height first, so only the distance on the ground counts.
    EXPECT_LT(Distance(XZ(start).X0Z(), XZ(player->GetTransform().Position()).X0Z()), 1);

    // A reference to the living list, so the waits below see marks come and go without resolving
    // it again.
    const std::list<MapMarker>& markers = Mode().Resolve<MapMarkers>().All();
    // Six boxes and the Pipo make seven marks; once the boxes are open, one is left.
    ASSERT_TRUE(StepUntil([&] { return markers.size() == boxesOfTour + 1; })) << "The last one is the Pipo's.";
    markers.front().OnClickTooltip();
    EXPECT_TRUE(Mode().Resolve<TrackingGuideModel>().Target());
    OpenBoxes(boxesOfTour);
    EXPECT_TRUE(StepUntil([&] { return markers.size() == 1; }));
    EXPECT_FALSE(Mode().Resolve<TrackingGuideModel>().Target());
    EXPECT_EQ("", Leave());
}

TEST_F(FilmsOfTours, ShowPhotosWithoutThoseWhoWalkThere) {
    const PipoCharacterController* player = Enter();
    ASSERT_TRUE(player);
    Scenes::FindObject("UICityTourPanelCorner")
        ->GetComponentInChildren<UICityTourPanelPresenter>()
        ->HandleClickTakePhotoButton();
    // Looks anew at each call, since its null is what tells below that the panel has closed.
    const auto find = [] { return Scenes::FindObject("UIRepresentativeImageTakePanel_CityTour"); };
    ASSERT_TRUE(StepUntil(find));
    Rest();
    find()->GetComponent<UIActiveVehicleAndPipoToggleBehaviour>()->HandleClickToggle();
    EXPECT_FALSE(player->Owner().IsActiveSelf());
    EXPECT_EQ(HiddenLayer, Boxes().front()->Owner().Layer);
    EXPECT_FALSE(Fingers::Find("Save")) << "There is no photo yet.";
    find()->GetComponent<UICityTourTakingImagePanelPresenter>()->HandleOnClickTakeScreenShot();
    Touch("Save");
    ASSERT_TRUE(StepUntil([&] { return !find(); })) << "Whoever has his photo walks on.";
    Rest();
    EXPECT_TRUE(player->Owner().IsActiveSelf()) << "They are back with the walk.";
    EXPECT_EQ(WorldLayer, Boxes().front()->Owner().Layer);
    EXPECT_EQ("", Leave());
}

}
