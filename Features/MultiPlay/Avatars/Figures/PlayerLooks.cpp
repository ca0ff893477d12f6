/*
 * Turns the synced state of one player into what this device shows of him. Show subscribes to
 * changes of costume, disguise, hiding, scale and team, then applies the costume, disguise and
 * scale that the state already holds. The work is handed to the sibling components for disguise,
 * scale, hit effect and active parts, which must sit on the same object. For the local player it
 * also runs the other way: a change of his own appearance is written into the synced state.
 */
#include "Features/MultiPlay/Avatars/Figures/PlayerLooks.h"

#include "Engine/Core/Log.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/Json.h"
#include "Features/MultiPlay/Avatars/Figures/PlayerAvatar.h"
#include "Features/MultiPlay/Avatars/Figures/PlayerDisguise.h"
#include "Features/MultiPlay/Avatars/Figures/PlayerHitEffect.h"
#include "Features/MultiPlay/Avatars/Figures/PlayerScale.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMypoSyncBehaviour.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Mode/IPositionOnWaterTileCheckService.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PlayerLooks> registeredPlayerLooks;
}

void PlayerLooks::Show() {
    auto& state = *GetComponent<MultiPlayMypoSyncBehaviour>();
    state.OnCostumeChanged.Add(*this, &PlayerLooks::ShowCostume);
    state.OnPropAppearanceChanged.Add(*this, &PlayerLooks::ShowProp);
    state.OnHidingChanged.Add(*this, &PlayerLooks::ShowBody);
    state.OnScaleChanged.Add(*GetComponent<PlayerScale>(), &PlayerScale::ChangeTo);
    _multiPlayEventBus->OnTeamChanged.Add(*this, &PlayerLooks::OnChangeTeam);
    _subscriptions += _room->Subscribe<PipoActionMessage>([this](const PipoActionMessage& message, const Mid&) {
        // The message reaches the looks of each character in the room, so each compares the target
        // with his own mid, and only the one who was hit flashes.
        const bool isMeant = GetComponent<MultiPlayPipoController>()->GetMid() == Mid(message.TargetMid);
        if (isMeant) GetComponent<PlayerHitEffect>()->PlayHitEffect();
    });
    if (GetComponent<PlayerAvatar>()->IsLocalPlayer()) {
        _subscriptions +=
            _transactionNotifier->Subscribe<Model::UpdateMypoAppearanceCommand>([this] { ApplyMyAppearance(); });
    }
    // Events tell of changes only, so what was set before the subscription is applied by hand. The
    // scale is set at once here, while later changes are animated by ChangeTo.
    ShowCostume();
    if (state.PropAppearanceKey() != MultiPlayMypoSyncBehaviour::OwnPipo) ShowProp(state.PropAppearanceKey());
    GetComponent<PlayerScale>()->SetAtOnce(state.ScalePercent());
}

void PlayerLooks::ApplyMyAppearance() {
    // Without a costume of his own nothing is written, and the synced one stays.
    if (!_mypo->PipoCostumeAppearance) return;
    GetComponent<MultiPlayMypoSyncBehaviour>()->SetCostumeAppearanceJson(Json::Write(*_mypo->PipoCostumeAppearance));
}

// It is as his device has written it. He stays as he was when it makes no sense.
void PlayerLooks::ShowCostume() {
    const std::string& costume = GetComponent<MultiPlayMypoSyncBehaviour>()->CostumeAppearanceJson();
    if (!costume.empty()) RunLogged([&] { ApplyAppearance(Json::Read<PipoCostumeAppearance>(costume)); }, this);
}

void PlayerLooks::ApplyAppearance(PipoCostumeAppearance costume) const {
    const auto& player = *GetComponent<MultiPlayPipoController>();
    // Stored before the team costume alters it, so that the storage keeps the coat which is taken
    // off below.
    _playMapPlayerInfoStorage->SetPlayerPipoCostumeAppearance(player.GetMid(), costume);
    const bool isInTeamCostume = GetComponent<MultiPlayMypoSyncBehaviour>()->IsInTeamCostume();
    // It would cover the team's top.
    if (isInTeamCostume) costume.CoatItemKey = {};
    PipoAppearance appearance = _appearances->ToPipoAppearance(&costume);
    const PipoFashionKey* top =
        isInTeamCostume ? _multiPlayConstSettings->TeamFashionKeys.Find(player.Team()) : nullptr;
    // A team without an entry in TeamFashionKeys leaves the top from his own costume.
    if (top) appearance.TopFashionKey = *top;
    _appearances->ApplyAppearance(*_pipoBaseSkeleton, appearance);
}

void PlayerLooks::OnChangeTeam(MultiPlayPipoController& player) {
    const bool isOwn = &player == GetComponent<MultiPlayPipoController>();
    // The event bus tells of everyone's team changes. Only this character's matters, and only in
    // team costume, since the top then depends on the team.
    if (isOwn && GetComponent<MultiPlayMypoSyncBehaviour>()->IsInTeamCostume()) ShowCostume();
}

void PlayerLooks::ShowProp(int key) {
    auto& avatar = *GetComponent<PlayerAvatar>();
    auto& disguise = *GetComponent<PlayerDisguise>();
    auto& pipo = *GetComponent<PipoCharacterController>();
    const bool isOwn = avatar.IsLocalPlayer(), isObserver = key == MultiPlayMypoSyncBehaviour::Observer;
    const bool isProp = key != MultiPlayMypoSyncBehaviour::OwnPipo && !isObserver;
    if (isOwn) pipo.BlockForceExit();
    // Needed for his own body and for observers too, as CreateAppearanceAsync, which also takes
    // off the old one, runs for things alone.
    disguise.TakeOff();
    _observerModel->SetActive(isOwn && isObserver);
    // ShowBody reads the key from the synced state and not from the parameter, so the state must
    // hold the new key by the time this runs.
    ShowBody();
    if (isOwn && isObserver) {
        _controlCameraController->SetOverrideRenderTarget(*_observerModel);
    } else {
        _controlCameraController->UnsetOverrideRenderTarget();
    }
    // The last one has the last word on what both switch.
    if (isProp) avatar.SetObserverState(false);
    avatar.SetPropState(isProp);
    if (!isProp) avatar.SetObserverState(isObserver);
    // Comes after the camera's override is cleared above, because the disguise sets its own for
    // the local player.
    if (isProp) disguise.CreateAppearanceAsync(PlayPropAppearanceKey(key));
    if (!isOwn) return;
    // Water is switched first, so that the check that follows already goes by the new setting.
    _positionOnWaterTileCheckService->SetForceDisableWater(isProp);
    pipo.CheckOnWaterAndSetTrigger();
}

void PlayerLooks::ShowBody() {
    const auto& state = *GetComponent<MultiPlayMypoSyncBehaviour>();
    // Both conditions must hold: a hidden player stays hidden when he takes his disguise off, and
    // a disguised one does not show his body when hiding ends.
    _rootModel->SetActive(state.PropAppearanceKey() == MultiPlayMypoSyncBehaviour::OwnPipo && !state.IsHidden());
}

void PlayerLooks::Describe(ComponentRecord<PlayerLooks>& record) {
    using Self = PlayerLooks;
    record
        .Fields<&Self::_pipoBaseSkeleton, &Self::_controlCameraController, &Self::_rootModel, &Self::_observerModel>();
    record.Injects<&Self::_room, &Self::_multiPlayEventBus, &Self::_multiPlayConstSettings,
                   &Self::_positionOnWaterTileCheckService, &Self::_appearances, &Self::_playMapPlayerInfoStorage,
                   &Self::_mypo, &Self::_transactionNotifier>();
}

}
