/*
 * Carries out orders that arrive as messages of the room, on the player's own character, his
 * screen and his controls. OnAwake makes all the subscriptions. Most pass through the Subscribe
 * helpers, which drop a message unless its list of targets holds the player's own id; visual
 * effects and interactions choose for themselves. Flashes and effects load their asset in the
 * background and appear when it is there. The lock of the controls is the one order whose state is
 * remembered, so that it can be given back.
 */
#include "Features/MultiPlay/Avatars/Orders/MultiPlayMypoUpdateHandler.h"

#include <algorithm>

#include "Base/Scenes/Tasks.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MultiPlay/Room/Display/MultiPlayTrackingGuideService.h"
#include "Features/MultiPlay/Room/Display/MultiPlayUIState.h"
#include "Features/MultiPlay/Room/Leaderboard/ILeaderboardPanelOpener.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMypoSyncBehaviour.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Triggers/PipoCharacterTriggerController.h"
#include "Framework/System/UILayerManager.h"
#include "Model/Events/CharacterControllerLock.h"
#include "World/Meshes/BlockComponentRepo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<MultiPlayMypoUpdateHandler> registeredMypoUpdateHandler;
}

template <class Message>
void MultiPlayMypoUpdateHandler::Subscribe(std::function<void(const Message& message)> handle) {
    // The own id is asked for at each message and not once, so it need not be known yet when
    // OnAwake runs. A message with an empty list reaches nobody.
    _subscriptions += _room->Subscribe<Message>([this, handle = std::move(handle)](const Message& message, const Mid&) {
        if (std::ranges::find(message.Targets, _room->OwnMid().Text()) != message.Targets.end()) handle(message);
    });
}

// Here the message type is deduced from the parameter of the member function. It cannot be deduced
// from a lambda, so calls that pass one name the type themselves.
template <class Message>
void MultiPlayMypoUpdateHandler::Subscribe(void (MultiPlayMypoUpdateHandler::*handle)(const Message& message)) {
    Subscribe<Message>([this, handle](const Message& message) { (this->*handle)(message); });
}

void MultiPlayMypoUpdateHandler::OnAwake() {
    using Self = MultiPlayMypoUpdateHandler;
    Subscribe(&Self::HandleTransform);
    Subscribe(&Self::HandleTeam);
    Subscribe<MypoUpdatePropSkinMessage>([this](const MypoUpdatePropSkinMessage& message) {
        // If the character is not there, the order is dropped and not kept for later.
        if (auto* state = OwnState()) state->SetPropAppearanceKey(message.PropAppearanceKey);
    });
    Subscribe<MypoUpdateVisibleUIMessage>(
        [this](const MypoUpdateVisibleUIMessage& message) { _multiPlayUIState->SetUIVisibility(message.Value); });
    Subscribe(&Self::HandleFlash);
    // All see it.
    _subscriptions += _room->Subscribe<SpawnPipoVfxMessage>(
        [this](const SpawnPipoVfxMessage& message, const Mid&) { HandleVfx(message); });
    Subscribe<UpdateMypoScaleMessage>([this](const UpdateMypoScaleMessage& message) {
        if (auto* state = OwnState()) state->SetScalePercent(message.ScalePercent);
    });
    Subscribe<OpenLeaderboardMessage>([this](const OpenLeaderboardMessage&) {
        if (_leaderboardPanelOpener) _leaderboardPanelOpener->OpenAsync(LeaderboardView::RankingAlone);
    });
    Subscribe(&Self::HandleTrackingGuide);
    Subscribe(&Self::HandleLockControl);
    // This message names a single target and has no list to search, so it goes past the filter and
    // its handler compares the id.
    _subscriptions += _room->Subscribe<TryInteractionFromServerMessage>(
        [this](const TryInteractionFromServerMessage& message, const Mid&) { HandleInteraction(message); });
}

MultiPlayMypoSyncBehaviour* MultiPlayMypoUpdateHandler::OwnState() const {
    return _pipoCharacterProvider->GetComponent<MultiPlayMypoSyncBehaviour>();
}

void MultiPlayMypoUpdateHandler::HandleTransform(const MypoUpdateTransformMessage& message) {
    PipoCharacterController* pipo = _pipoCharacterProvider->GetCharacterController();
    if (!pipo) return;
    // Or the bench that he sits on would keep him.
    pipo->BlockForceExit();
    pipo->GetTransform().SetPositionAndRotation(message.Transform.Position, message.Transform.Rotation);
    // Setting the position skips the way in between, so whether he stands in water has to be found
    // out anew at the new place.
    pipo->CheckOnWaterAndSetTrigger();
}

// The room tells the same by his state, and either may come first.
void MultiPlayMypoUpdateHandler::HandleTeam(const MypoUpdateTeamInfoMessage& message) {
    auto* player = _pipoCharacterProvider->GetComponent<MultiPlayPipoController>();
    // Whichever comes second finds the team already set and stops here, so the change is not
    // announced again.
    if (!player || player->Team() == message.TeamInfo) return;
    player->ChangeTeamType(message.TeamInfo);
    // Only after the change, so that listeners who ask the player for his team get the new one.
    _multiPlayEventBus->OnTeamChanged(*player);
}

void MultiPlayMypoUpdateHandler::HandleFlash(const FlashDisplayMessage& message) {
    // The name of the enum value is part of the asset's address, so renaming one means renaming
    // the other. Nobody awaits the task, and a second flash may begin while the first still loads.
    ShowFlashAsync("FlashDisplayType_" + EnumName(message.Type));
}

Task<> MultiPlayMypoUpdateHandler::ShowFlashAsync(std::string address) {
    // The load can end after this component is gone. IfAlive stands in between, so that the
    // members used below are not touched then.
    const auto* original = co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<SceneObject>(std::move(address)));
    Templates::Instantiate(*original, &(*_layers)[Framework::UILayerType::Effect], *_container);
}

void MultiPlayMypoUpdateHandler::HandleVfx(const SpawnPipoVfxMessage& message) {
    for (const std::string& target : message.Targets) {
        // A target who is not in the room is passed over, and the rest still get their effect.
        const MultiPlayPipoController* player = _room->FindMultiPlayPipoController(Mid(target));
        // The position is read before the load begins. The effect therefore appears where he stood
        // when the message came, even if he has walked on or left by then.
        if (player) ShowVfxAsync("PipoVfxType_" + EnumName(message.Type), player->GetTransform().Position());
    }
}

Task<> MultiPlayMypoUpdateHandler::ShowVfxAsync(std::string address, Vector3 position) {
    const auto* original = co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<SceneObject>(std::move(address)));
    // It gets no parent, so it stays at its place and does not follow the player.
    Templates::Instantiate(*original, nullptr, *_container).GetTransform().SetPosition(position);
}

void MultiPlayMypoUpdateHandler::HandleTrackingGuide(const SetTrackingGuideMessage& message) {
    if (!_trackingGuide) return;
    // A negative id is the order to take the guide away. From 0 on, the id names a thing together
    // with its scene index.
    if (message.InstanceId < 0) return _trackingGuide->DismissTrackingGuide();
    _trackingGuide->SetTrackingGuide(message.SceneIndex, message.InstanceId);
}

void MultiPlayMypoUpdateHandler::HandleLockControl(const SetLockControlMessage& message) { SetLocked(message.Value); }

void MultiPlayMypoUpdateHandler::SetLocked(bool isLocked) {
    // The exchange stores the new state and returns the old one, so a repeated order ends here.
    // Two orders to lock and one to unlock make one Lock and one Unlock.
    if (std::exchange(_isLockControl, isLocked) == isLocked) return;
    isLocked ? _characterControllerLock->Lock() : _characterControllerLock->Unlock();
}

void MultiPlayMypoUpdateHandler::HandleInteraction(const TryInteractionFromServerMessage& message) {
    // Every device that gets the message compares the target, and just the one whose player is
    // meant goes on.
    if (Mid(message.Target) != _room->OwnMid()) return;
    const auto* player = _room->FindMultiPlayPipoController(_room->OwnMid());
    auto* triggers = player ? player->GetComponent<PipoCharacterTriggerController>() : nullptr;
    // The block is looked up by its template id. If it is not found, or the player has no trigger
    // controller, the order is dropped.
    const Component* block = BlockComponentRepo::Get(TemplateBlockId(message.TemplateId));
    if (triggers && block) triggers->Interaction(block->Owner(), message.SystemCallCount);
}

void MultiPlayMypoUpdateHandler::Describe(ComponentRecord<MultiPlayMypoUpdateHandler>& record) {
    using Self = MultiPlayMypoUpdateHandler;
    record.Injects<&Self::_room, &Self::_multiPlayEventBus, &Self::_pipoCharacterProvider, &Self::_container,
                   &Self::_layers, &Self::_characterControllerLock, &Self::_multiPlayUIState,
                   &Self::_leaderboardPanelOpener, &Self::_trackingGuide>();
}

}
