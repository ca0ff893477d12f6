/*
 * Turns what a story asks for into the acts of one villager. The interaction callbacks send the
 * story to a knot, the story calls the bound functions, and these merely append to _actionQueue.
 * RunActionsAsync, started by Initialize, takes the actions out in order and performs them under a
 * token of their own. Initialize has to come before the callbacks, since it supplies the story and
 * the bubble they use. The start and end of a dialogue are announced on _eventBus, and OnDestroy
 * stops the loop and takes back both registrations.
 */
#include "Features/VillageLife/NpcVillage/NPCInteractionBehaviour.h"

#include "Base/Scenes/Tasks.h"
#include "Base/Scenes/Tweens.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Stories/Story.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"
#include "Features/VillageLife/Near/VillagerDirectInteractionBubbleBehaviour.h"
#include "Game/Openers/Character.h"
#include "Game/Openers/Stories.h"

namespace Nimb::Game {

void NPCInteractionBehaviour::Initialize(NPCDescription description, std::shared_ptr<Character> character,
                                         std::unique_ptr<Story> story,
                                         VillagerDirectInteractionBubbleBehaviour& bubble) {
    _description = std::move(description);
    _character = std::move(character);
    _character->Body = GetTransform();
    _story = std::move(story);
    _bubble = bubble;
    bubble.SetInteractableObj(Owner());
    // Comes before RegisterObject, because a registered villager can be approached, and
    // HandleApproach runs the story into these functions.
    BindStory();
    // Throws for a name that is taken. By then the manager does not know him and _name is still
    // empty, so OnDestroy does not strike out the other bearer of the name.
    _characterRegistry->Register(_description.Name, _character);
    _name = Subscription([registry = Handle(_characterRegistry), name = _description.Name] {
        if (registry) registry->Unregister(name);
    });
    _registeredWith = _manager;
    _manager->RegisterObject(_description.Type, Owner(), this, this);
    PlayState(_description.IdleAnimation);
    RunActionsAsync();
}

void NPCInteractionBehaviour::BindStory() {
    // These functions change the queue, so the story must not run them while it only looks ahead.
    // Capturing this is enough, as the story belongs to this object.
    constexpr auto stops = StoryLookAhead::Stops;
    _story->BindExternalFunction(
        "PlayAnimation", [this](std::string name, int loops) { PlayAnimation(std::move(name), loops); }, stops);
    _story->BindExternalFunction("StartDialogue", [this](std::string name) { StartDialogue(std::move(name)); }, stops);
    _story->BindExternalFunction("FaceToPlayer", [this] { FaceToPlayer(); }, stops);
}

void NPCInteractionBehaviour::PlayAnimation(std::string animationName, int loopCount) {
    _actionQueue.emplace_back(NPCActionPlayAnimation{std::move(animationName), loopCount});
}
void NPCInteractionBehaviour::StartDialogue(std::string dialogueName) {
    _actionQueue.emplace_back(NPCActionStartDialogue{std::move(dialogueName)});
}
void NPCInteractionBehaviour::FaceToPlayer() { _actionQueue.emplace_back(NPCActionFaceToPlayer()); }

void NPCInteractionBehaviour::GoToKnot(std::string_view knot) {
    _story->GoTo(knot);
    _story->Continue();
}

void NPCInteractionBehaviour::OnInteraction(PipoCharacterController&) {
    // Ignores the player while a dialogue waits in the queue, so that it is not queued twice. An
    // action under way has left the queue and does not count here. Returning before Unregister
    // means that an ignored attempt does not use up a single interaction.
    const bool isAboutToSpeak = std::ranges::any_of(
        _actionQueue, [](const NPCAction& action) { return std::holds_alternative<NPCActionStartDialogue>(action); });
    if (isAboutToSpeak) return;
    if (_description.SingleInteraction) Unregister();
    GoToKnot("OnInteraction");
}

void NPCInteractionBehaviour::HandleApproach() {
    const bool isUsual = _story->Variable("useDefaultBubble").ToBool();
    _bubble->CreateBubble(isUsual ? _bubbles->DefaultBubble.Get() : _bubbles->BangBubble.Get());
    GoToKnot("OnApproach");
}
void NPCInteractionBehaviour::HandleLeave() {
    _bubble->ReleaseBubble();
    GoToKnot("OnLeave");
}
void NPCInteractionBehaviour::HandleBecameInteractable() { _bubble->HandleBecameInteractable(); }
void NPCInteractionBehaviour::HandleBecameNotInteractable() { _bubble->HandleBecameNotInteractable(); }

Task<> NPCInteractionBehaviour::RunActionsAsync() {
    const CancellationToken life = _life.Token();
    while (true) {
        co_await WaitWhile([this] { return _actionQueue.empty(); }, life);
        const NPCAction next = std::move(_actionQueue.front());
        _actionQueue.pop_front();
        // A counted animation may still be looping, since Perform does not wait for it; cancelling
        // ends it before the next action begins. The new source hangs on life, so destroying him
        // stops the action too.
        _action.CancelAndDispose();
        _action = CancellationSource({life});
        try {
            co_await PerformAsync(next, _action.Token());
        } catch (...) {
            // One that fails must not silence him for good.
            LogFailureUnlessCancelled(std::current_exception());
        }
        // The catch above takes cancellation as well, so this check is what leaves the loop once
        // he is destroyed.
        life.ThrowIfRequested();
    }
}

Task<> NPCInteractionBehaviour::PerformAsync(NPCAction action, CancellationToken token) {
    return std::visit([&](const auto& what) { return Perform(what, token); }, action);
}

// Returns a finished task in both cases, so the queue moves on at once. Three loops with
// FaceToPlayer queued behind them are cut short by the turn; with nothing behind them they run to
// the end.
Task<> NPCInteractionBehaviour::Perform(const NPCActionPlayAnimation& action, CancellationToken token) {
    if (action.LoopCount == NPCActionPlayAnimation::Endless) {
        PlayState(action.AnimationName);
    } else {
        LoopAsync(action, std::move(token));
    }
    return {};
}

Task<> NPCInteractionBehaviour::LoopAsync(NPCActionPlayAnimation animation, CancellationToken token) {
    // Runs however the coroutine ends, and brings back the idle animation. With a LoopCount of 0
    // the loop is skipped and he goes straight to idle.
    const Subscription idle([self = Handle(this)] {
        if (self) self->PlayState(self->_description.IdleAnimation);
    });
    for (int i = 0; i < animation.LoopCount; ++i) {
        PlayState(animation.AnimationName);
        co_await IfAlive(*this, Delay(GetComponent<Animator>()->CurrentState().Length, token));
    }
}

void NPCInteractionBehaviour::PlayState(const std::string& state) const {
    auto* animator = GetComponent<Animator>();
    if (!animator) return;
    animator->Play(state, 0);
    // An update of no duration lets the new state take hold now, because LoopAsync reads the
    // length of the current state right after this call.
    animator->Update(0);
}

Task<> NPCInteractionBehaviour::Perform(const NPCActionStartDialogue& action, CancellationToken token) {
    // Copied before the first co_await: the action refers to the parameter of PerformAsync, which
    // is gone once that has returned the task.
    const std::string story = action.StoryName;
    if (_decoProcessor) co_await IfAlive(*this, _decoProcessor->OnBeforeStartDialogue());
    _eventBus->OnStartDialogue(_description.Name);
    // The player gets his controls back, whatever becomes of the story.
    const Subscription ended([self = Handle(this), events = Handle(_eventBus), name = _description.Name] {
        if (events) events->OnEndDialogue(name);
        if (self && self->_decoProcessor) self->_decoProcessor->OnAfterEndDialogue();
    });
    co_await IfAlive(*this, _dialoguePlayer->PlayAsync(story, _character));
    // PlayAsync is given no token, so a cancellation during the story is noticed here and keeps
    // the bubble from being touched.
    token.ThrowIfRequested();
    _bubble->HandleBecameInteractable();
}

Task<> NPCInteractionBehaviour::Perform(const NPCActionFaceToPlayer&, CancellationToken token) {
    // The player's position is read once, when the turn starts, so he does not follow a player who
    // walks on. Without a player the action is done at once.
    const Transform* player = _player->GetTransform();
    return player ? FaceToTargetAsync(GetTransform(), *player, std::move(token)) : Task<>();
}

Task<> NPCInteractionBehaviour::FaceToTargetAsync(Transform& transform, const Transform& target,
                                                  CancellationToken token) {
    constexpr float seconds = 0.3f;
    return WaitAndKillAsync(TweenLookAt(transform, target.Position(), seconds, TurnAxis::Y), std::move(token));
}

void NPCInteractionBehaviour::Unregister() {
    // Emptying the handle first makes a second call harmless, as when OnDestroy follows a single
    // interaction that has already unregistered him.
    const auto manager = std::exchange(_registeredWith, {});
    // Stories let go of their people as well.
    if (manager && manager->IsObjectRegistered(Owner())) manager->UnregisterObject(Owner());
}

void NPCInteractionBehaviour::OnDisable() {
    if (_bubble) _bubble->ReleaseBubble();
}

void NPCInteractionBehaviour::OnDestroy() {
    // Stops the action loop before the registrations go, so that it takes up nothing more from the
    // queue.
    _life.CancelAndDispose();
    _action.CancelAndDispose();
    Unregister();
    _name.Dispose();
}

void NPCInteractionBehaviour::Describe(ComponentRecord<NPCInteractionBehaviour>& record) {
    using Self = NPCInteractionBehaviour;
    record.Injects<&Self::_bubbles, &Self::_manager, &Self::_eventBus, &Self::_characterRegistry,
                   &Self::_dialoguePlayer, &Self::_player>();
}

}
