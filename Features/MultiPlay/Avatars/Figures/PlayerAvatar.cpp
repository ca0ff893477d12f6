/*
 * Turns the parts of a character on or off, depending on whether it belongs to the player of this
 * device. Each method asks MultiPlayPipoController for that, so it has to know the answer before
 * Appear is called.
 */
#include "Features/MultiPlay/Avatars/Figures/PlayerAvatar.h"

#include "Engine/Objects/SceneObject.h"
#include "Features/MultiPlay/Avatars/Figures/PlayerLooks.h"
#include "Features/MultiPlay/Avatars/Figures/TeamSettings.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/PipoControl/Mode/PipoControlParts.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PlayerAvatar> registeredPlayerAvatar;
}

bool PlayerAvatar::IsLocalPlayer() const { return GetComponent<MultiPlayPipoController>()->IsLocalPlayer(); }

void PlayerAvatar::Appear() {
    const bool isOwn = IsLocalPlayer();
    // Control parts are added and local components switched before SetActive, so the object does
    // not become active with the parts of the wrong side.
    if (isOwn) PipoControlParts::AddAll(Owner(), *_container);
    Switch(_localPlayerOnlyComponents, isOwn);
    Owner().SetActive(true);
    GetComponent<PlayerLooks>()->Show();
    if (!isOwn) return;
    // The team settings begin before the event bus is told of the character, so whoever listens
    // finds them begun.
    GetComponent<TeamSettings>()->Begin();
    _pipoControlModeEventBus->OnCreateControllingCharacter(Owner());
}

void PlayerAvatar::Switch(const Parts& parts, bool isOn) {
    for (const Handle<Component>& part : parts) part->SetEnabled(isOn);
}

// His own device has nothing but the looks of the thing, and he goes on as before.
void PlayerAvatar::SetPropState(bool isProp) {
    // The list names what has to be off for a prop, hence the negation.
    if (!IsLocalPlayer()) Switch(_disablePropOtherPlayerStateComponents, !isProp);
}

void PlayerAvatar::SetObserverState(bool isObserver) {
    // The characters of others have a list of their own and no team settings to change.
    if (!IsLocalPlayer()) return Switch(_disableObserverStateComponents, !isObserver);
    Switch(_disableObserverLocalPlayerStateComponents, !isObserver);
    GetComponent<TeamSettings>()->SetObserver(isObserver);
}

void PlayerAvatar::Describe(ComponentRecord<PlayerAvatar>& record) {
    using Self = PlayerAvatar;
    record.Fields<&Self::_localPlayerOnlyComponents, &Self::_disableObserverLocalPlayerStateComponents,
                  &Self::_disableObserverStateComponents, &Self::_disablePropOtherPlayerStateComponents>();
    record.Injects<&Self::_container, &Self::_pipoControlModeEventBus>();
}

}
