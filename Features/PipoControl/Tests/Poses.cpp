/*
 * Opens the list of poses as a player would and checks how a pose begins and ends, and when the
 * list and its button are shown. The fixture adds an animator with three states and a table of two
 * poses to the walking character, announces him to the provider and only then instantiates the
 * screen. Choices go through the presenter by the names of animations, and the animator's current
 * state tells what came of them.
 */
#include "Data/Tables/Pipos/MypoTables.h"
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Core/Tests/HeardLog.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/DefaultScreens/ScreenCatalog.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Poses/UIPipoAnimationButton.h"
#include "Features/PipoControl/Poses/UIPipoAnimationSelectionPresenter.h"
#include "Features/PipoControl/Tests/WalkingCharacter.h"
#include "Framework/Sound/SfxAnimationBehaviours.h"
#include "Framework/System/SceneObjects/SceneObjectEventBus.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

class PosesOfTheCharacter : public WalkingCharacter {
protected:
    PosesOfTheCharacter() {
        AddProgramArt();
        // The catalogue outlives the tests, so icons and screens are added once, by the first
        // fixture that is built. The comma only gives the initialiser a value.
        [[maybe_unused]] static const bool areScreensKnown =
            (AddIcons(AssetCatalog::Instance()), AddScreens(AssetCatalog::Instance()), true);
        auto moves = std::make_shared<AnimatorController>("Moves");
        // States with nothing but names are enough, as the tests compare only which state is
        // current.
        moves->Machine = std::make_shared<StateMachine>(
            StateMachine{.Layers = {{.States = {{.Name = "Idle"}, {.Name = "Wave"}, {.Name = "Sit"}}}}});
        animator.SetController(std::move(moves));
        pipo->Owner().AddComponent<Framework::SfxAnimationEventPlayBehaviour>();
        container.BindSingle<Framework::GlobalEventBus>();
        container.BindSingle<Framework::SceneObjectRegistry>();
        container.BindSingle<Framework::SceneObjectEventBus>();
        container.BindSingle<MypoAnimationTable>().WithArguments(std::vector{Pose(1, "Wave"), Pose(2, "Sit")});
        container.BindSingle<PipoCharacterProvider>();
        // The provider hears of the character through the event below, so it must exist before
        // that is raised.
        const auto& provider = container.Resolve<PipoCharacterProvider>();
        events.OnCreateControllingCharacter(pipo->Owner());
        EXPECT_TRUE(provider.Get());
        const auto& original = *AssetCatalog::Instance().Load<SceneObject>("UIPipoAnimationButton");
        SceneObject& screen = Templates::Instantiate(original, nullptr, container);
        button = screen.GetComponent<UIPipoAnimationButton>();
        // The list may be inactive until the button opens it, and a plain search could miss it.
        choice = screen.GetComponentInChildren<UIPipoAnimationSelectionPresenter>(Inactive::Included);
    }
    static MypoAnimationInfo Pose(int key, const char* animation) {
        return {MypoAnimationKey(key), animation, "Icon_Pose", {true, true}, true};
    }
    bool IsIn(const char* pose) const { return animator.CurrentState().ShortNameHash == Animator::NameToHash(pose); }

    Animator& animator = *pipo->GetComponent<Animator>();
    UIPipoAnimationButton* button = nullptr;
    UIPipoAnimationSelectionPresenter* choice = nullptr;
};

TEST_F(PosesOfTheCharacter, LastUntilTheyAreChosenAgainOrHeMoves) {
    button->HandleOnClickPoseSelectionToggle();
    Step(30);
    choice->HandleOnSelectPose("Wave");
    Step(30);
    EXPECT_TRUE(IsIn("Wave"));
    // Another pose replaces the first, while the same one chosen again ends it. Both show at once,
    // without a frame in between.
    choice->HandleOnSelectPose("Sit");
    EXPECT_TRUE(IsIn("Sit"));
    choice->HandleOnSelectPose("Sit");
    EXPECT_TRUE(IsIn("Idle"));
    choice->HandleOnSelectPose("Sit");
    // The first ten frames of walking end the pose, and twenty more give the list time to close.
    Step(10, {1, 0});
    EXPECT_TRUE(IsIn("Idle"));
    Step(20);
    EXPECT_FALSE(choice->Owner().IsActiveSelf()) << "Whoever moves has chosen.";
}

TEST_F(PosesOfTheCharacter, MayGoWhileTheirListCloses) {
    button->HandleOnClickPoseSelectionToggle();
    Step(30);
    choice->HandleOnClickClose();
    // Two frames are too few for the list to have closed, so the screen is destroyed in the middle
    // of it. Whatever still waits for the closing then must end without a word in the log.
    Step(2);
    HeardLog log;
    DestroyImmediate(&button->Owner());
    Step(2);
    EXPECT_EQ("", log.Take());
}

TEST_F(PosesOfTheCharacter, AreNotOfferedWhileSomethingHoldsHim) {
    // The button hides and returns at once with the forced animation, as no frame is run here.
    pipo->SetForceAnimation("Sit", false);
    EXPECT_FALSE(button->Owner().IsActiveSelf());
    pipo->ResetAnimator();
    EXPECT_TRUE(button->Owner().IsActiveSelf());
}

}
