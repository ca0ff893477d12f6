/*
 * Declares a villager driven by a story, the actions that can be queued for him, and the event bus
 * that reports his dialogues. Requests become NPCAction values in _actionQueue and are carried out
 * by the Perform overload for their type. A new kind of action needs a struct, a place in the
 * variant and an overload, and a binding in BindStory if stories are to call it.
 */
#pragma once

#include <deque>
#include <memory>
#include <string>
#include <variant>

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Game {

struct Character;
struct IStoryPlayer;

// Objects of a village that tell of themselves, by their names.
struct VillageInteractionObjectEventBus : Object {
    // The name is the one in the village's data and can be empty, while the object itself then
    // bears a generated one.
    Event<SceneObject&, const std::string&> OnSpawnedInteractionObject;
    // OnEndDialogue follows even when the story fails or is cancelled, so listeners may take
    // something at the start and give it back at the end.
    Event<const std::string&> OnStartDialogue, OnEndDialogue;
};

// What surrounds the dialogues of somebody.
struct INPCPlayDialogueDecoProcessor {
    virtual ~INPCPlayDialogueDecoProcessor() = default;
    // Awaited before OnStartDialogue is raised, so the dialogue waits until this is done.
    virtual Task<> OnBeforeStartDialogue() = 0;
    virtual void OnAfterEndDialogue() = 0;
};

struct NPCActionPlayAnimation {
    // Starts the state once and leaves it on, without returning to idle. Positive counts replay
    // the state that many times and then go back to idle.
    static constexpr int Endless = -1;
    std::string AnimationName;
    int LoopCount = 1;
};
struct NPCActionStartDialogue {
    std::string StoryName;
};
struct NPCActionFaceToPlayer {};
using NPCAction = std::variant<NPCActionPlayAnimation, NPCActionStartDialogue, NPCActionFaceToPlayer>;

struct NPCDescription {
    // Also the key in the character registry, so it must be unique among those registered.
    std::string Name;
    std::string IdleAnimation;
    VillageInteractionObjectType Type = VillageInteractionObjectType::NPCForTable;
    // He can be spoken to once.
    bool SingleInteraction = false;
};

// Somebody who does what a story says when the player comes, speaks to him, or goes. The story only names what is to be
// done, and he does it one thing after the other.
class NPCInteractionBehaviour : public Component,
                                public IVillageInteractableObject,
                                public IVillageInteractionObjectStateChangeListener {
public:
    // Throws an ArgumentException when stories know somebody else by his name.
    void Initialize(NPCDescription description, std::shared_ptr<Character> character, std::unique_ptr<Story> story,
                    VillagerDirectInteractionBubbleBehaviour& bubble);
    // Kept as a handle, not owned; without one, dialogues simply run unaccompanied.
    void SetPlayDialogueDecoProcessor(INPCPlayDialogueDecoProcessor& processor) { _decoProcessor = processor; }

    void PlayAnimation(std::string animationName, int loopCount);
    void StartDialogue(std::string dialogueName);
    // Joins the end of the queue like the others and does not overtake what waits there.
    void ForceStartDialogue(std::string dialogueName) { StartDialogue(std::move(dialogueName)); }
    void FaceToPlayer();
    void GoToKnot(std::string_view knot);

    void OnInteraction(PipoCharacterController& pipo) override;
    // Interaction is ended by unregistering him from the manager, not by this answer.
    bool IsEnableInteraction() const override { return true; }
    void HandleApproach() override;
    void HandleLeave() override;
    void HandleBecameInteractable() override;
    void HandleBecameNotInteractable() override;

    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<NPCInteractionBehaviour>& record);

    static Task<> FaceToTargetAsync(Transform& transform, const Transform& target, CancellationToken token);

private:
    void BindStory();
    void Unregister();
    Task<> RunActionsAsync();
    Task<> PerformAsync(NPCAction action, CancellationToken token);
    Task<> Perform(const NPCActionPlayAnimation& action, CancellationToken token);
    Task<> Perform(const NPCActionStartDialogue& action, CancellationToken token);
    Task<> Perform(const NPCActionFaceToPlayer& action, CancellationToken token);
    // Takes the animation by value, because nobody awaits the loop and the queued action is gone
    // before it ends.
    Task<> LoopAsync(NPCActionPlayAnimation animation, CancellationToken token);
    void PlayState(const std::string& state) const;

    const InteractionObjectBubbleCatalog* _bubbles = nullptr;
    VillageInteractionObjectManager* _manager = nullptr;
    VillageInteractionObjectEventBus* _eventBus = nullptr;
    ICharacterRegistry* _characterRegistry = nullptr;
    IStoryPlayer* _dialoguePlayer = nullptr;
    const PipoCharacterProvider* _player = nullptr;

    NPCDescription _description;
    std::shared_ptr<Character> _character;
    std::unique_ptr<Story> _story;
    Handle<VillagerDirectInteractionBubbleBehaviour> _bubble;
    Handle<INPCPlayDialogueDecoProcessor> _decoProcessor;
    // Set only while he is registered; Unregister empties it.
    Handle<VillageInteractionObjectManager> _registeredWith;
    Subscription _name;
    std::deque<NPCAction> _actionQueue;
    // _life lasts as long as he does, while _action is replaced for each action and linked to
    // _life.
    CancellationSource _life, _action;
};

}
