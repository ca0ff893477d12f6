/*
 * Takes a player from the list of tours through the films into a foreign village, lets him open
 * boxes there and brings him home again. Enter() joins StartFirstOfList(), which ends with the
 * visit requested, and Arrive(), which waits until he can walk; tests that look at the films call
 * the two apart. Mode(), and with it Tour() and Boxes(), reads the game mode that runs at the
 * moment, so these work only during a tour and are resolved anew at each call. The waits step the
 * game themselves, and their conditions are asked again and again.
 */
#pragma once

#include "Features/CityTour/Finds/CityTourBoxRewardInteractionBehaviour.h"
#include "Features/CityTour/Finds/CityTourModeInputModel.h"
#include "Features/CityTour/Ways/Entry/UICityTourEntryCellPresenter.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Openers/CityTours.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WalkTest.h"

namespace Nimb::Server {

// The player walks through the village of somebody else.
class TourTest : public WalkTest {
protected:
    static constexpr int boxesOfTour = 6;

    static void OpenList() {
        Get<ICityTourEntryPanelOpener>().OpenAsync();
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Tours"); }));
        Rest();
    }
    static void TapFirstOfList() {
        std::vector<UICityTourEntryCellPresenter*> villages;
        ASSERT_TRUE(StepUntil([&] {
            // While the game asks the server, a sign lies over the list.
            if (Get<Framework::ILoadingFlag>().IsActive()) return false;
            for (const Canvas* canvas : Canvas::Roots()) {
                // The first canvas that has cells wins; later ones are not searched.
                if (villages.empty())
                    villages = canvas->Owner().GetComponentsInChildren<UICityTourEntryCellPresenter>();
            }
            return !villages.empty();
        }));
        villages.front()->HandleClickCell();
    }
    static void StartFirstOfList() {
        OpenList();
        TapFirstOfList();
        Touch("Visit");
    }
    static bool IsOnTheWay() {
        return Scenes::FindObject("CityTourEnterLongTake_Day") || Scenes::FindObject("CityTourEnterLongTake_Evening");
    }
    // Null when he does not get there.
    static PipoCharacterController* Enter() {
        StartFirstOfList();
        return Arrive();
    }
    // He walks when the films are over.
    static PipoCharacterController* Arrive() {
        // A null from here is handed on even if the wait succeeds, because that looks only at the
        // film and the lock.
        PipoCharacterController* player = StartToWalk(GameModeKeys::CityTour);
        return StepUntil([] { return !Scenes::FindObject("EntryFilm") && IsFree(); }) ? player : nullptr;
    }
    static Container& Mode() {
        // Nothing is checked for null on this way, so a mode with an activity must be running.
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
            // A question about trying again is answered first; only without one does the tap go to
            // the corner, where it moves talks and films on.
            if (!TryAgainIfAsked()) SyntheticInput::Tap({30, 30});
            Step(10);
            return false;
        });
    }
    static bool IsFree() { return !Get<Model::CharacterControllerLock>().Locked(); }
    static void OpenByHand(PipoCharacterController& player, const CityTourBoxRewardInteractionBehaviour& box) {
        // Read before the box opens, since the wait below is for exactly one less.
        const int left = Tour().TotalRemainRewardCount();
        // Three units from the box and turned towards it, which brings up the button.
        player.ForcePosition(box.GetTransform().Position() + Vector3{0, 0.2f, -3}, Quaternion::Identity);
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Open"); }));
        Rest();
        // While the game asks again for what was lost, nothing can be pressed.
        ASSERT_TRUE(StepUntil([] { return !Get<Framework::ILoadingFlag>().IsActive(); }));
        Fingers::Tap("Open");
        EXPECT_TRUE(TapUntil([&] { return Tour().TotalRemainRewardCount() == left - 1 && IsFree(); }));
        Rest();
    }
    // As hasty players do.
    static void OpenBoxes(int count) {
        for (auto* box : Boxes()) {
            // Compares before it counts down: with 2 it opens two boxes and returns at the third,
            // with 0 none.
            if (count-- == 0) return;
            const int left = Tour().TotalRemainRewardCount();
            box->HandleOnInteraction();
            // The second call is meant to come too early: of 6 rewards 5 must be left, not 4.
            box->HandleOnInteraction();
            // Waits for fewer rather than for one less, so that a box paid twice ends the wait and
            // shows up in the comparison below.
            ASSERT_TRUE(TapUntil([&] { return Tour().TotalRemainRewardCount() < left && IsFree(); }));
            Rest();
            EXPECT_EQ(left - 1, Tour().TotalRemainRewardCount());
        }
    }
    // The key is dead while the game asks the server, as it does about the host when the walk begins.
    template <class Condition>
    static bool GoBackUntil(Condition condition) {
        return StepUntil([&]() -> bool {
            if (condition()) return true;
            SyntheticInput::Strike(Key::Escape);
            Step(10);
            // Asked again right after the steps, or the next round's key could close what has just
            // appeared.
            return condition();
        });
    }
    // Names what is left over there.
    static std::string ArriveAtHome() {
        // The result is dropped, as WaitForRest() tells more: it names what did not go away.
        TapUntil(
            [] { return IsIn(GameModeKeys::MyVillage) && FindLeftovers(Scenes::Active().GetContainer()).empty(); });
        return WaitForRest();
    }
    static std::string Leave() {
        // The key only brings up the question; the tour ends with the answer to it.
        GoBackUntil([] { return Fingers::Find("OK") != nullptr; });
        Touch("OK");
        return ArriveAtHome();
    }
};

}
