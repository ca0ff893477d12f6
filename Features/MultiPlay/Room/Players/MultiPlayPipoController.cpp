/*
 * Carries a player's identity, team and control lock in synchronised variables, and announces the
 * character to the room around it. The server fills in the login before the character is shown. On
 * clients OnStartClient makes it known and OnStopClient takes it out of the room.
 */
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/MultiPlay/Room/Players/PlayerFigure.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<MultiPlayPipoController> registeredPipoController;

}

// Overrides lie in a plain dictionary and not in a synchronised variable, so they exist only where
// this call runs.
const RemoteCall<MultiPlayPipoController, PlayerSettingType, int> MultiPlayPipoController::OverrideSetting{
    RunsOn::Owner,
    "System.Void "
    "Nimb.MultiPlay.MultiPlayPipoController::OverrideSetting(Nimb.MultiPlay.PlayerSettingType,System.Int32)",
    &MultiPlayPipoController::HandleOverrideSetting};
const RemoteCall<MultiPlayPipoController> MultiPlayPipoController::ClearOverrideSettings{
    RunsOn::Owner, "System.Void Nimb.MultiPlay.MultiPlayPipoController::ClearOverrideSettings()",
    &MultiPlayPipoController::HandleClearOverrideSettings};

// All three are optional, so each use tests them first.
void MultiPlayPipoController::Describe(ComponentRecord<MultiPlayPipoController>& record) {
    using Self = MultiPlayPipoController;
    record.Injects<&Self::_room, &Self::_multiPlayEventBus, &Self::_playMapPlayerInfoStorage>();
}

void MultiPlayPipoController::InitLoginInfo(const LoginMessage& login) {
    _mid = login.Mid;
    // Set by hand, so that GetMid is right at once and does not depend on the hook of _mid.
    _typedMid = Mid(login.Mid);
    _name = login.Name;
    _serialTag = login.SerialTag;
    _profileCardPoseIndex = login.ProfileCardState.PoseIndex;
    _profileCardBackgroundItemKey = login.ProfileCardState.BackgroundItemKey;
}

// The order matters: the player's info is stored before his figure appears, and both come before
// the room hears of him.
void MultiPlayPipoController::OnStartClient() {
    if (_playMapPlayerInfoStorage) {
        _playMapPlayerInfoStorage->Register(_typedMid, _name, SerialTag(), ProfileCardState());
    }
    if (auto* figure = GetComponent<IPlayerFigure>()) figure->Appear();
    if (_room) _room->AddPlayer(*this);
}

void MultiPlayPipoController::OnStartLocalPlayer() {
    if (_room) _room->StartLocalPlayer(*this);
}

void MultiPlayPipoController::OnStopClient() {
    if (_room) _room->RemovePlayer(*this);
}

void MultiPlayPipoController::HandleTeam(const Base::Team&, const Base::Team&) {
    if (_multiPlayEventBus) _multiPlayEventBus->OnTeamChanged(*this);
}

void MultiPlayPipoController::HandleOverrideSetting(PlayerSettingType type, int value) {
    _overrideSettings.Set(type, value);
    OnOverrideSettingsChanged();
}

void MultiPlayPipoController::HandleClearOverrideSettings() {
    _overrideSettings.Clear();
    OnOverrideSettingsChanged();
}

}
