/*
 * Keeps track of who has appeared in the first village and lets the tutorial's steps act on them
 * by name. Spawn events fill _people; steps that need somebody wait for him in MeetAsync, while
 * cheering and the tracking guide pass over those who are missing. Talks are started on the person
 * and end when the event bus reports that speaker's end. Whether the player can move hangs on
 * _standsStill, which holds the lock until it is disposed. ActivateAlroAndMoveAsync has to come
 * before GoToWaypointAlroAsync, which uses the companion it creates.
 */
#include "Features/Onboarding/LongTake/FirstEntryModeController.h"

#include "Base/Collections/Sequences.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Onboarding/LongTake/FirstEntryCompanion.h"
#include "Features/Onboarding/LongTake/FirstEntryModeSettings.h"
#include "Features/Onboarding/LongTake/MovementGuides.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Guide/TrackingGuideModel.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"
#include "Features/VillageLife/NpcVillage/NPCInteractionBehaviour.h"
#include "Model/Events/CharacterControllerLock.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Handlers/PreserveCameraHandler.h"
#include "World/Camera/Mixing/CameraSystem.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<FirstEntryModeController> registeredFirstEntryModeController;

// From far enough to see the whole village.
constexpr float distanceAbove = 230, tiltAbove = 42, spinAbove = 200;
// Both in seconds: how long the view from above stands still, and how long MeetAsync waits for
// somebody.
constexpr double secondsAbove = 2, patience = 10;

}

// Has to run before people spawn. Somebody whose spawn event was missed never enters _people, and
// MeetAsync would give up on him.
void FirstEntryModeController::Construct(VillageInteractionObjectEventBus& eventBus,
                                         VillageInteractionObjectManager& people) {
    _eventBus = &eventBus;
    _villageInteractionObjectManager = &people;
    people.OnInteractableObjectChanged.Add(*this, &FirstEntryModeController::HandleOnInteractableObjectChanged);
    eventBus.OnSpawnedInteractionObject.Add(*this, &FirstEntryModeController::HandleOnSpawnedInteractionObject);
    eventBus.OnStartDialogue.Add(*this, &FirstEntryModeController::HandleOnStartDialogue);
    eventBus.OnEndDialogue.Add(*this, &FirstEntryModeController::HandleOnEndDialogue);
}

// Gives the controls back first, whether or not the player still exists. OnLeave is called only
// when there is a player to report and somebody has set it.
void FirstEntryModeController::OnDisable() {
    _standsStill.Dispose();
    const Transform* player = _player->GetTransform();
    if (player && OnLeave) OnLeave(*player);
}

void FirstEntryModeController::ShowSigns(bool areShown) const {
    for (const Handle<SceneObject>& sign : _signs) {
        if (sign) sign->SetActive(areShown);
    }
}

void FirstEntryModeController::HandleOnSpawnedInteractionObject(SceneObject& person, const std::string& name) {
    // A second spawn under the same name replaces the first. Alro is entered too, although he is
    // hidden below, because MeetAsync must find him later.
    _people[name] = person;
    if (name != _settings->AlroNpcName) return;
    // His time comes later.
    _villageInteractionObjectManager->UnregisterObject(person);
    person.SetActive(false);
}

void FirstEntryModeController::HandleOnInteractableObjectChanged(SceneObject* object, SceneObject*) {
    // When the village goes, people leave after the guide.
    if (!_interactionButtonTouchGuide) return;
    // No object at all, or anybody but Doctor P, hides the guide.
    _interactionButtonTouchGuide->SetActive(object && object->Name == _settings->DoctorPNpcName);
}

// Looks again until the person is there or the time is up. Called at second 100, it returns at 103
// if he spawns then, and throws at 110 if he does not. Asking the map for an unknown name adds an
// empty handle, which counts as missing just as a destroyed person does. The last check looks at
// the person and not at the clock, so an arrival at the very end still counts.
Task<SceneObject*> FirstEntryModeController::MeetAsync(std::string name) {
    const double limit = Time::Now() + patience;
    co_await IfAlive(*this, WaitWhile([&] { return !_people[name] && Time::Now() < limit; }));
    if (!_people[name]) throw InvalidOperationException("Somebody is missing in the first village: " + name);
    co_return _people[name].Get();
}

Task<> FirstEntryModeController::ShowVillageAsync() {
    co_await IfAlive(*this, WaitUntil([this] { return _player->Get() != nullptr; }));
    co_await IfAlive(*this, NextFrame());
    auto& camera = *_player->GetComponent<PipoControlCameraController>();
    // Taken before the player's camera is released, as the start for the view from above. Only
    // position, spin, distance and tilt are replaced; the rest stays as the player's camera would
    // have it.
    CameraState above = camera.CreateInitialCameraState();
    camera.ReleaseCamera();
    // With the default offset, a player at x 50 and z 60 gives a root at x 38 and z 26.
    above.RootPosition = XZ(_player->GetTransform()->Position() + _settings->EntranceCameraOffset);
    above.RootSpin = spinAbove;
    above.CameraDistance = distanceAbove;
    above.ElbowTilt = tiltAbove;
    // The next one begins behind the player.
    const auto view = MakeOwned<PreserveCameraHandler>(above, _cameraSystem->Mixer(), 0.0f, CameraStateFlag::None);
    // Held to the end of the method, so it covers the glide as well. Declared after the view, it
    // is given back before the view is destroyed.
    const CameraOwnershipAcquireScope given(_cameraSystem->Ownership, *view);
    co_await IfAlive(*this, Delay(secondsAbove));
    // The player's camera must exist before the blend, which leads from the view above to it. With
    // the default settings the whole takes about four seconds, two standing and two gliding. The
    // component is fetched anew because time has passed since the first look.
    _player->GetComponent<PipoControlCameraController>()->CreateCamera();
    co_await IfAlive(*this, _cameraSystem->Graph.BlendFromAsync(above, _settings->ChangeToPipoCameraDuration));
}

Task<> FirstEntryModeController::ForceStartDialogue(std::string name, std::string story) {
    const SceneObject* person = co_await IfAlive(*this, MeetAsync(name));
    CompletionSource<> end;
    // Listens before the talk is started, so an end reported during that very call is not missed.
    // Ends of other speakers are ignored, or somebody else's talk would let the tutorial go on too
    // early.
    const Subscription listening = _eventBus->OnEndDialogue.Subscribe([&](const std::string& speaker) {
        if (speaker == name) end.TrySetResult();
    });
    person->GetComponent<NPCInteractionBehaviour>()->ForceStartDialogue(std::move(story));
    co_await IfAlive(*this, end.GetTask());
}

Task<> FirstEntryModeController::LookAtTargetAsync(std::string name) {
    const SceneObject* person = co_await IfAlive(*this, MeetAsync(std::move(name)));
    co_await IfAlive(*this, NPCInteractionBehaviour::FaceToTargetAsync(*_player->Get()->GetComponent<Transform>(),
                                                                       person->GetTransform(), {}));
}

void FirstEntryModeController::PlayCheerAnimationOfGraceFriends() const {
    const auto& moves = _settings->GraceFriendCheerAnimationNames;
    for (const std::string& name : _settings->GraceFriendsNpcName) {
        // Searches without adding an entry and without waiting: a friend who is not there simply
        // does not cheer. Each of the others gets his own random pick.
        const auto found = _people.find(name);
        if (found == _people.end() || !found->second) continue;
        if (auto* animator = found->second->GetComponentInChildren<Animator>()) animator->Play(PickRandom(moves), 0);
    }
}

Task<> FirstEntryModeController::ActivateAlroAndMoveAsync() {
    SceneObject* alro = co_await IfAlive(*this, MeetAsync(_settings->AlroNpcName));
    alro->SetActive(true);
    // The companion is added to Alro only now. GoToWaypointAlroAsync fetches it from the same
    // object and counts on its being there.
    auto& companion = InstantiateComponent2<FirstEntryCompanion>(*_container, *alro);
    co_await IfAlive(*this, companion.WalkToAsync(_settings->AlroFirstTargetWaypointName));
}

Task<> FirstEntryModeController::GoToWaypointAlroAsync() {
    const SceneObject* alro = co_await IfAlive(*this, MeetAsync(_settings->AlroNpcName));
    co_await IfAlive(*this, alro->GetComponent<FirstEntryCompanion>()->LeadPlayerAsync());
    // Only after both have arrived does Alro change from leading to following, and the arrow,
    // which pointed at him, turns to Doctor P.
    alro->GetComponent<FirstEntryCompanion>()->FollowPlayer();
    StartTrackingGuide(_settings->DoctorPNpcName);
}

Task<> FirstEntryModeController::WaitForCompleteDragGuideAsync() { return _uiCameraDragGuidePresenter->WaitAsync(); }
Task<> FirstEntryModeController::WaitForJoystickGuideAsync() { return _joyStickGuidePresenter->WaitAsync(); }

void FirstEntryModeController::SetActivePipoControlPanel(bool isActive) {
    _pipoControlPanel->SetActive(isActive);
    // Lets go of an earlier lock before a new one is taken, so repeated calls do not pile up:
    // after false, false, true none is left.
    _standsStill.Dispose();
    if (isActive) return;
    const auto lock = std::make_shared<Model::CharacterControllerLockScope>(*_characterControllerLock);
    // What he cannot use yet must not stand out before those who talk to him.
    _villageInteractionObjectManager->SetForceDisableInteraction(true);
    // Everything needed to undo the standstill travels with the subscription. The lock is shared
    // into it and lives as long as it does; the manager is held by a Handle, as it may be gone
    // when the village is torn down.
    _standsStill = Subscription([lock, people = Handle(_villageInteractionObjectManager)] {
        lock->Dispose();
        if (people) people->SetForceDisableInteraction(false);
    });
}

// For somebody who is not there nothing changes, and an earlier target stays. The text key is made
// from the name, so Alro needs a text under $client.FirstEntry.WayToAlro, and every other name
// used here needs its own.
void FirstEntryModeController::StartTrackingGuide(const std::string& name) const {
    const auto found = _people.find(name);
    if (found == _people.end() || !found->second) return;
    _trackingGuideModel->SetTarget({_trackingIcon, found->second->GetTransform()});
    _wayText->Text = (*_texts)[TextKey("$client.FirstEntry.WayTo" + name)];
    _wayText->GetTransform().Parent()->Owner().SetActive(true);
}

void FirstEntryModeController::Describe(ComponentRecord<FirstEntryModeController>& record) {
    using Self = FirstEntryModeController;
    record.Fields<&Self::_pipoControlPanel, &Self::_uiCameraDragGuidePresenter, &Self::_joyStickGuidePresenter,
                  &Self::_signs, &Self::_interactionButtonTouchGuide, &Self::_trackingIcon, &Self::_wayText>();
    // The event bus and the interaction manager are not in this list, because Construct receives
    // them and subscribes to them in the same step.
    record.Injects<&Self::_container, &Self::_settings, &Self::_texts, &Self::_player, &Self::_cameraSystem,
                   &Self::_trackingGuideModel, &Self::_characterControllerLock>();
    record.Construct(&Self::Construct);
}

}
