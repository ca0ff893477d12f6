/*
 * Registers two game screens that each play one story in the dialogue popup. Tell makes the
 * function that does it: it binds what dialogues need into the container, and only then resolves
 * the story player and starts the story.
 */
#include "Engine/Injection/Container.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/Stories.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Events/GameEventBus.h"
#include "Samples/GameScreens.h"
#include "World/DayNight/Time/DayNightTime.h"

// People of the sample world speak.
namespace Nimb::Samples {

using namespace Game;

namespace {

// Gives the same answer to both kinds of question, whatever the key, so stories with conditions
// can run without an account.
struct NothingDone : Object, IAccountConditionChecker {
    using Interfaces = Types<IAccountConditionChecker>;
    PlayConditionProgress GetProgress(const PlayCondition&) const override { return {0, 1}; }
    PlayConditionProgress GetProgress(const EventMissionKey&) const override { return {0, 1}; }
};

void BindDialogues(Container& container) {
    // Static, so it outlives this call and both screens share it.
    static GlobalDayNightTime morning;
    container.BindSingle(std::make_shared<DayNightTimeProvider>(morning));
    container.BindSingle<InterruptionEnvironmentState>();
    container.BindInterfacesAndSelfSingle<InterruptionLock>();
    container.BindSingle<DialogueEventBus>();
    // Stories may blur it.
    Camera& world = SceneObject::Create<Camera>("World");
    // Switched off, it draws nothing, but it can still be found under its id.
    world.SetEnabled(false);
    container.BindSingle(world).WithId("WorldCamera");
    container.BindInterfacesSingle<NothingDone>();
    Framework::MainSceneParts::InstallPart("Dialogues", container);
}

auto Tell(const std::string& story) {
    // Captures the story by value, since the function runs after Tell has returned.
    return [story](Container& container) {
        BindDialogues(container);
        container.Resolve<IStoryPlayer>().PlayAsync(story, std::string("UIDialoguePopup"));
    };
}

const RegisterGameScreens talk("talk", Tell("QuestWelcome2"));
const RegisterGameScreens question("talk-question", Tell("BlueprintHelp"));

}

}
