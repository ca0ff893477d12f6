#include "Engine/Objects/Layers.h"
#include "Features/CityTour/Finds/CityTourBoxRewardInteractionBehaviour.h"
#include "Features/CityTour/Finds/CityTourModeInputModel.h"
#include "Features/CityTour/Finds/UICityTourPanelPresenter.h"
#include "Features/CityTour/Photos/CityTourActiveObjectsToggleBehaviour.h"
#include "Features/CityTour/Ways/Entry/UICityTourEntryCellPresenter.h"
#include "Features/PipoControl/Guide/TrackingGuideModel.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Features/PipoControl/Things/MapMarkers.h"
#include "Game/Openers/CityTours.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Server/Tests/WalkTest.h"

namespace Nimb::Server {

// What players see on their way into a tour, and what they take pictures of there.
class FilmsOfTours : public WalkTest {
protected:
    static constexpr int boxesOfTour = 6;

    static void OpenList() {
        Get<ICityTourEntryPanelOpener>().OpenAsync();
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Tours"); }));
        Rest();
    }
    static void StartFirstOfList() {
        OpenList();
        std::vector<UICityTourEntryCellPresenter*> villages;
        ASSERT_TRUE(StepUntil([&] {
            for (const Canvas* canvas : Canvas::Roots()) {
                if (villages.empty())
                    villages = canvas->Owner().GetComponentsInChildren<UICityTourEntryCellPresenter>();
            }
            return !villages.empty();
        }));
        villages.front()->HandleClickCell();
        Touch("Visit");
    }
    // Null when he does not get there.
    static PipoCharacterController* Enter() {
        StartFirstOfList();
        return Arrive();
    }
    // He walks when the films are over.
    static PipoCharacterController* Arrive() {
        PipoCharacterController* player = StartToWalk(GameModeKeys::CityTour);
        return StepUntil(&IsFree) ? player : nullptr;
    }
    static Container& Mode() {
        const SceneObject& activity = *Get<GameModeManager>().CurrentGameModeEnvironment()->GetActivity();
        return activity.GetComponent<ObjectContext>()->GetContainer();
    }
    static const Model::CityTourRecord& Tour() { return *Mode().Resolve<CityTourModeInputModel>().CityTourRecord; }
    static std::vector<CityTourBoxRewardInteractionBehaviour*> Boxes() {
        return Mode()
            .Resolve<SceneObject>("CityTourBoxRewardInteractionObjectRoot")
            .GetComponentsInChildren<CityTourBoxRewardInteractionBehaviour>();
    }
    // Taps on whatever waits for it.
    template <class Condition>
    static bool TapUntil(Condition condition) {
        return StepUntil([&] {
            if (condition()) return true;
            SyntheticInput::Tap({30, 30});
            Step(10);
            return false;
        });
    }
    static bool IsFree() { return !Get<Model::CharacterControllerLock>().Locked(); }
    // As hasty players do.
    static void OpenBoxes(int count) {
        for (auto* box : Boxes()) {
            if (count-- == 0) return;
            const int left = Tour().TotalRemainRewardCount();
            box->HandleOnInteraction();
            box->HandleOnInteraction();
            ASSERT_TRUE(TapUntil([&] { return Tour().TotalRemainRewardCount() < left && IsFree(); }));
            Rest();
            EXPECT_EQ(left - 1, Tour().TotalRemainRewardCount());
        }
    }
    // Names what is left over at home.
    static std::string Leave() {
        SyntheticInput::Strike(Key::Escape);
        Touch("OK");
        TapUntil(
            [] { return IsIn(GameModeKeys::MyVillage) && FindLeftovers(Scenes::Active().GetContainer()).empty(); });
        return WaitForRest();
    }
};

TEST_F(FilmsOfTours, LeadInByFilmsAndMarkOnTheMapsWhatWaits) {
    StartFirstOfList();
    const auto isOnTheWay = [] {
        return Scenes::FindObject("CityTourEnterLongTake_Day") || Scenes::FindObject("CityTourEnterLongTake_Evening");
    };
    ASSERT_TRUE(StepUntil(isOnTheWay));
    ASSERT_TRUE(StepUntil([&] { return !isOnTheWay() && Scenes::FindObject("EntryFilm"); }));
    const SceneObject& panel = *Scenes::FindObject("UICityTourPanel");
    EXPECT_FALSE(panel.GetTransform().Find("Content")->Owner().IsActiveSelf()) << "He only watches.";
    const PipoCharacterController* player = Arrive();
    ASSERT_TRUE(player);
    EXPECT_TRUE(panel.GetTransform().Find("Content")->Owner().IsActiveSelf());
    const Vector3 start = Mode().Resolve<PipoControlModeInputModel>().StartPosition;
    EXPECT_LT(Distance(XZ(start).X0Z(), XZ(player->GetTransform().Position()).X0Z()), 1);

    const std::list<MapMarker>& markers = Mode().Resolve<MapMarkers>().All();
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
    const auto find = [] { return Scenes::FindObject("UIRepresentativeImageTakePanel_CityTour"); };
    ASSERT_TRUE(StepUntil(find));
    Rest();
    find()->GetComponent<CityTourActiveObjectsToggleBehaviour>()->HandleClickToggle();
    EXPECT_FALSE(player->Owner().IsActiveSelf());
    EXPECT_EQ(HiddenLayer, Boxes().front()->Owner().Layer);
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([&] { return !find(); }));
    Rest();
    EXPECT_TRUE(player->Owner().IsActiveSelf()) << "They are back with the walk.";
    EXPECT_EQ(WorldLayer, Boxes().front()->Owner().Layer);
    EXPECT_EQ("", Leave());
}

}
