/*
 * Drives the game as a new player would, from the title to the first free minutes in the village.
 * Waiting is done by stepping frames: WaitFor looks for words and answers OK, while ReadUntil also
 * taps on through whatever is said. Land, PutBlocks and Build deal with the building mode, and
 * FollowFinger with the guides after it. Most helpers are static and look up services and the
 * current activity afresh, because both the scene and the mode change under them. A failed ASSERT
 * in a void helper ends that helper, not the test that called it.
 */
#pragma once

#include "Base/Types/KeySets.h"
#include "CorvishSDK/Core/LoginData.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Button.h"
#include "Engine/Objects/ObjectContext.h"
#include "Engine/Timelines/Director.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Guide/TrackingGuideModel.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Features/Profiles/Looks/UIMypoPresetCellPresenter.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/Screens.h"
#include "Game/Previews/Widgets/UIDragGuidePresenter.h"
#include "Model/Records/RecordCollection.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// What a new player meets between the title and the own village.
class FirstRoad : public WholeGameTest {
protected:
    FirstRoad() { BeginWith("nothing"); }
    static bool WaitFor(const char* text) {
        const bool isThere = StepUntil([text] {
            // An OK in the way is tapped first, so a notice does not hide the words for good. An
            // error's OK goes the same way, so tests that care must look for it themselves.
            if (Fingers::Find("OK")) Fingers::Tap("OK"), Rest();
            return Fingers::Find(text);
        });
        Rest();
        return isThere;
    }
    static void Rest() {
        // 40 frames of 0.02 s, 0.8 s of game time.
        for (int i = 0; i < 40; ++i) FrameLoop::Run(0.02f);
    }
    template <class T>
    static std::vector<T*> FindAll() {
        // Searches below the root canvases, so parts outside of them are not found. The pointers
        // belong to the scene and last no longer than it does.
        std::vector<T*> found;
        for (const Canvas* canvas : Canvas::Roots()) {
            for (T* part : canvas->Owner().GetComponentsInChildren<T>()) found.push_back(part);
        }
        return found;
    }
    static void ChooseLook(std::size_t index) {
        ASSERT_TRUE(WaitFor("That is me!"));
        FindAll<Nimb::Game::UIMypoPresetCellPresenter>().at(index)->HandleOnClick();
        // The tap is repeated until the next screen shows, and that screen is looked for first, so
        // there is no further tap once it is there.
        ASSERT_TRUE(StepUntil([] {
            if (Fingers::Find("Confirm")) return true;
            Fingers::Tap("That is me!");
            Rest();
            return false;
        }));
    }
    static void ChooseName(const char* name) {
        ASSERT_TRUE(WaitFor("Confirm"));
        // The last popup found is the one that gets the name.
        FindAll<Framework::UIInputPopup>().back()->SetInputText(name);
        Fingers::Tap("Confirm");
    }
    static void Answer(const char* words) {
        ASSERT_TRUE(WaitFor(words)) << words;
        // Its outcome is not checked: if the loading sign stays, the tap is tried all the same.
        StepUntil([=] { return !IsUnderLoadingSign(words); });
        Fingers::Tap(words);
    }
    static void Begin(std::size_t look, const char* name, const char* practice) {
        Scenes::Load("Splash");
        ChooseLook(look);
        ChooseName(name);
        Answer(practice);
    }
    static const Nimb::Game::GameModeManager& Modes() { return Services().Resolve<Nimb::Game::GameModeManager>(); }
    static bool IsBuilding() {
        // The scene is asked first, so the modes are not looked up outside of the main scene.
        return Scenes::Active().Name == "Main" &&
               Modes().CurrentGameModeKey() == Base::GameModeKeys::BuildTutorialMode && Modes().HasActivity();
    }
    // Reads all that is said on the way.
    static bool Land() { return ReadUntil(&IsBuilding); }
    static bool ReadUntil(const std::function<bool()>& condition) {
        return StepUntil([&] {
            // The tap comes before the condition is looked at, so at least one is made even if it
            // holds from the start. Use StepUntil where a stray tap would do harm.
            Fingers::Find("OK") ? (Fingers::Tap("OK"), Rest()) : SyntheticInput::Tap({400, 100});
            for (int i = 0; i < 10; ++i) FrameLoop::Run(0.02f);
            return condition();
        });
    }
    // Needs a mode that has its activity. What is resolved from it goes with the mode, so don't
    // keep it across Build or Leave.
    static Container& Activity() {
        return Modes().CurrentGameModeEnvironment()->GetActivity()->GetComponent<ObjectContext>()->GetContainer();
    }
    static void PutStep() {
        Container& editor = Activity();
        auto& progress = editor.Resolve<Nimb::Game::BuildTutorialProgress>();
        // Held in a local before the first block is added, so that the loop does not ask again
        // while the progress changes.
        const auto missing = progress.BlocksToPlace();
        for (const auto& block : missing) editor.Resolve<Nimb::Game::BuildModeModel>().AddBlock(block);
        progress.TryProceedStep();
        Rest();
    }
    // All that the plan asks for.
    static void PutBlocks() {
        Rest();
        // Asks for the mode again before each step, since it may end after any of them and take
        // the activity along. A hundred steps are the limit.
        for (int step = 0; step < 100 && IsBuilding(); ++step) {
            if (Activity().Resolve<Nimb::Game::BuildTutorialProgress>().IsComplete()) break;
            PutStep();
        }
    }
    // The mode goes with its last block.
    static bool Build() {
        PutBlocks();
        return StepUntil([] { return !IsBuilding(); });
    }
    static void RequestExit() {
        Modes().CurrentGameModeEnvironment()->DiContainer().Resolve<Nimb::Game::IGameModeExit>().RequestExit();
    }
    // Before all is done, or when it cannot be.
    static bool Leave() {
        RequestExit();
        return StepUntil([] { return !IsBuilding(); });
    }
    static void LookAround() {
        SyntheticInput::Press({300, 300});
        // Fifteen moves, from 300 to 580 in steps of 20, one frame each; the release at 600 ends
        // the drag.
        for (float x = 300; x < 600; x += 20) {
            SyntheticInput::MoveTo({x, 300});
            FrameLoop::Run(0.02f);
        }
        SyntheticInput::Release({600, 300});
    }
    static SceneObject& Find(const char* name) {
        using namespace Nimb::Game;
        const auto people = IVillageInteractionObjectManager::CurrentActive()->GetRegisteredObjects(
            VillageInteractionObjectType::NPCForTable);
        // The name must be among those registered, for the result is used without a check. The
        // reference is to the scene's object, not to the list, and so outlives it.
        return **std::ranges::find(people, name, &SceneObject::Name);
    }
    static void TalkTo(const char* name) {
        using namespace Nimb::Game;
        SceneObject& person = Find(name);
        PipoCharacterController& pipo = *Activity().Resolve<PipoCharacterProvider>().GetCharacterController();
        // Puts him 4 in front and 1 above, then lets him settle before he speaks.
        pipo.ForcePosition(person.GetTransform().Position() + Vector3{0, 1, -4}, Quaternion::Identity);
        Rest();
        pipo.GetComponent<IPipoInteraction>()->Interaction(person, 0);
    }
    // Cosmo says what comes next, and a finger points at it.
    static void FollowFinger(const char* words) {
        ASSERT_TRUE(ReadUntil([=] { return Fingers::Find(words); })) << words;
        TapWhereAFingerPoints();
    }
    // After the cottage is built.
    static void LearnToWalk() {
        ASSERT_TRUE(Build());
        ASSERT_TRUE(ReadUntil([] { return Fingers::Find("Drag to look around"); }));
        LookAround();
        // A guide that has just opened takes no taps yet.
        ASSERT_TRUE(StepUntil([] {
            Rest();
            if (Fingers::Find("Got it!")) Fingers::Tap("Got it!");
            return Fingers::Find("Walk with W, A, S, D or the stick");
        }));
    }
    // Behind Alro, who keeps him company from there on.
    static void ExpectToFindCompany() {
        using namespace Nimb::Game;
        const auto& guide = Activity().Resolve<TrackingGuideModel>();
        const Transform& alro = *guide.Target()->Transform;
        PipoCharacterController& pipo = *Activity().Resolve<PipoCharacterProvider>().GetCharacterController();
        const auto walkTo = [&](Vector3 place) { pipo.ForcePosition(place, Quaternion::Identity); };
        ASSERT_TRUE(StepUntil([&] {
            // Repeated because Alro may move on meanwhile. It ends when the guide has turned to
            // another target, which is why Alro was taken down before.
            walkTo(alro.Position() + Vector3{3, 0, 0});
            return guide.Target()->Transform != &alro;
        }));
        const auto& moves = *alro.Owner().GetComponentInChildren<Animator>();
        const auto shows = [&](const char* state) {
            return StepUntil([&] { return moves.CurrentState().ShortNameHash == Animator::NameToHash(state); });
        };
        for (int i = 0; i < 2; ++i) {
            EXPECT_TRUE(shows("Walk"));
            EXPECT_TRUE(shows("Idle")) << "He stands when the player does.";
            // Being 20 away again starts the next round: he has to walk, then stand.
            walkTo(alro.Position() + Vector3{20, 0, 0});
        }
    }
    void RestoreFirstSite() {
        FollowFinger("Tap the pink trees.");
        FollowFinger("Restore the land! A robot does it for you.");
        // 50 less than the 1000 that a new player starts with, so the helper works only before
        // anything else is spent.
        ASSERT_TRUE(StepUntil([] { return Records().Wallet.GreenEssence.Total().GetValue() == 950; }));
        Wait(Base::Seconds(10));
        FollowFinger("The robot is done. Take the land!");
        EXPECT_TRUE(StepUntil([] { return Records().TutorialFlagRecord[3]; }));
        EXPECT_TRUE(ReadUntil([] { return Fingers::Find("All buildings are in here."); })) << "A house comes next.";
    }
    // By following the finger, until there is nothing more to point at for the moment.
    void ExpectToGoOnPlaying(const char* name) {
        ASSERT_TRUE(ReadUntil(&Nimb::Game::MainScene::IsInPlay));
        EXPECT_EQ(name, Records().User.Name);
        EXPECT_EQ(Base::Level::One, Records().VillageRecord.SegmentRecordSet.Home->Level);
        RestoreFirstSite();
        FollowFinger("All buildings are in here.");
        FollowFinger("Homes for new people.");
        EXPECT_TRUE(StepUntil([] { return Scenes::FindObject("UIBuildingCatalogPanel"); }));
        LeaveCatalog();
    }
    // Whoever only looks around is called back, but need not follow.
    static void LeaveCatalog() {
        ASSERT_TRUE(StepUntil([] {
            // Escape is struck only while a panel lies over the first, until the finger's words
            // are back.
            if (Services().Resolve<Framework::PanelStack>().Count() > 1) SyntheticInput::Strike(Key::Escape);
            Rest();
            return Fingers::Find("All buildings are in here.");
        }));
        WaitForAnswers();
        // A tap beside the finger, to show that the guide lets go of those who do not follow.
        SyntheticInput::Tap({400, 100});
        EXPECT_EQ("", WaitForRest());
    }
    static const Model::RecordCollection& Records() { return Services().Resolve<Model::RecordCollection>(); }
};

}
