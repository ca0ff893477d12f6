/*
 * Keeps a character's looks in synchronised variables that its owner writes and the server
 * receives. The setters go through Write, which skips equal values and makes sure that listeners
 * on the writing device hear of the change. The server also collects the map triggers that the
 * player reports, and OnStopServer sends an exit for those still open.
 */
#include "Features/MultiPlay/Room/Players/MultiPlayMypoSyncBehaviour.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/NetworkWrapMessage.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<MultiPlayMypoSyncBehaviour> registeredMypoSync;

}

const RemoteCall<MultiPlayMypoSyncBehaviour, int, int, bool> MultiPlayMypoSyncBehaviour::RegisterTriggerOnServer{
    RunsOn::Server,
    "System.Void Nimb.MultiPlay.MultiPlayMypoSyncBehaviour::RegisterTriggerOnServer(System.Int32,System.Int32,"
    "System.Boolean)",
    &MultiPlayMypoSyncBehaviour::HandleRegisterTrigger};
// The room only asks for the team costume. The owner's device sets the flag, and it travels back
// as the other looks do.
const RemoteCall<MultiPlayMypoSyncBehaviour, bool> MultiPlayMypoSyncBehaviour::SetTeamCostumeOnClient{
    RunsOn::Owner, "System.Void Nimb.MultiPlay.MultiPlayMypoSyncBehaviour::SetTeamCostumeOnClient(System.Boolean)",
    &MultiPlayMypoSyncBehaviour::HandleTeamCostume};

void MultiPlayMypoSyncBehaviour::Describe(ComponentRecord<MultiPlayMypoSyncBehaviour>& record) {
    record.Injects<&MultiPlayMypoSyncBehaviour::_room>();
}

// Only the costume comes from the login. Prop, scale and team costume keep their defaults.
void MultiPlayMypoSyncBehaviour::InitLoginInfo(const LoginMessage& login) {
    _pipoCostumeAppearanceJson = login.CostumeAppearanceJsonStr;
}

// On a host the variable tells of its change by itself.
template <class T>
void MultiPlayMypoSyncBehaviour::Write(SyncVariable<T>& variable, T value,
                                       void (MultiPlayMypoSyncBehaviour::*hook)(const T&, const T&)) {
    // An equal value raises no event. On a client whose scale is 100, setting 150 calls
    // HandleScale(100, 150) and so OnScaleChanged(150). Setting 150 again does nothing.
    if (variable.Get() == value) return;
    const T before = variable;
    variable = value;
    if (!IsServer()) (this->*hook)(before, value);
}

void MultiPlayMypoSyncBehaviour::SetCostumeAppearanceJson(std::string costume) {
    Write(_pipoCostumeAppearanceJson, std::move(costume), &MultiPlayMypoSyncBehaviour::HandleCostume);
}
void MultiPlayMypoSyncBehaviour::SetPropAppearanceKey(int key) {
    Write(_propAppearanceKey, key, &MultiPlayMypoSyncBehaviour::HandlePropAppearance);
}
void MultiPlayMypoSyncBehaviour::SetScalePercent(int percent) {
    Write(_scalePercent, percent, &MultiPlayMypoSyncBehaviour::HandleScale);
}
void MultiPlayMypoSyncBehaviour::HandleTeamCostume(bool isActive) {
    Write(_overrideAppearanceWithTeamCostume, isActive, &MultiPlayMypoSyncBehaviour::HandleOverride);
}

// A plain field, so nothing is sent, and listeners are called even if the value stays the same.
void MultiPlayMypoSyncBehaviour::SetHide(bool isHidden) {
    _isHide = isHidden;
    OnHidingChanged();
}

// A set, so entering scene 2, instance 40 twice and leaving once leaves nothing behind. Leaving
// something never entered changes nothing.
void MultiPlayMypoSyncBehaviour::HandleRegisterTrigger(int scene, int instance, bool isInside) {
    if (isInside) {
        _triggers.emplace(scene, instance);
    } else {
        _triggers.erase({scene, instance});
    }
}

// Whoever goes leaves all that he touched.
void MultiPlayMypoSyncBehaviour::OnStopServer() {
    if (!_room) return;
    // The set is emptied before the first message goes out, so a trigger is not reported twice.
    // The id comes from the controller, which has to sit on the same object.
    for (const auto& [scene, instance] : std::exchange(_triggers, {})) {
        auto message = std::make_shared<PipoTriggerEventMessage>();
        message->Event = TriggerEvent::Exit;
        message->SceneIndex = scene;
        message->InstanceId = instance;
        _room->SendNetworkMessage(std::move(message), GetComponent<MultiPlayPipoController>()->GetMid());
    }
}

}
