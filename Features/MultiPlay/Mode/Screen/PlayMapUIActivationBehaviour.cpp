/*
 * Decides which of two popups on the play screen are active. The one for variables is settled once
 * on awaking, from the room record. The host's one is worked out anew by Refresh whenever
 * something it depends on may have changed: the local player's creation, the active menu entries
 * or the admin.
 */
#include "Features/MultiPlay/Mode/Screen/PlayMapUIActivationBehaviour.h"

#include "Engine/Objects/SceneObject.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/RoomNotices.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Model/Records/PlayMaps/PlayRoomInfoRecord.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PlayMapUIActivationBehaviour> registeredUIActivation;

}

// Before the player is in the room: it says only once who the admin is.
void PlayMapUIActivationBehaviour::OnAwake() {
    // A missing record and an empty code both count as a test, and both show the variables.
    const bool isOfTheSquare = _playRoomInfoRecord && !_playRoomInfoRecord->PlayCode.empty();
    _variablePopup->SetActive(!isOfTheSquare);
    _news += _multiPlayEventBus->OnCreatedLocalPlayer.Subscribe([this](auto&) { Refresh(); });
    _news += _globalVariableStorage->ChangedHostMenuActivation.Subscribe([this] { Refresh(); });
    // Subscribed while awaking, since an announcement that came earlier would be missed and
    // _isAdmin would stay false.
    _news += _room->Subscribe<ChangeAdminMessage>([this](const auto& message, const Mid&) { Handle(message); });
    Refresh();
}

void PlayMapUIActivationBehaviour::Handle(const ChangeAdminMessage& message) {
    // A message that names somebody else leaves the flag as it was.
    _isAdmin |= message.TargetMid == _room->OwnMid().Text();
    Refresh();
}

void PlayMapUIActivationBehaviour::Refresh() {
    // Both conditions are read afresh, so it does not matter whether the admin or the menu entries
    // become known first. An admin without active entries sees nothing.
    _hostPopup->SetActive(_isAdmin && !_globalVariableStorage->HostMenuActivations().empty());
}

void PlayMapUIActivationBehaviour::Describe(ComponentRecord<PlayMapUIActivationBehaviour>& record) {
    using Self = PlayMapUIActivationBehaviour;
    record.Fields<&Self::_hostPopup, &Self::_variablePopup>();
    record
        .Injects<&Self::_globalVariableStorage, &Self::_multiPlayEventBus, &Self::_room, &Self::_playRoomInfoRecord>();
}

}
