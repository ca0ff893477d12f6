#pragma once

#include "Engine/Tasks/OneFlow.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Model {
class CharacterControllerLock;
}

namespace Nimb::Game {

// Lets the character use something for the player, who may have pressed a key or a button, or tapped the thing or its
// bubble. Several of them at once are one.
class PipoInteractor : public Object {
public:
    PipoInteractor(const PipoCharacterProvider& characterProvider, Model::CharacterControllerLock& lock)
        : _characterProvider(characterProvider), _characterControllerLock(lock) {}

    // The character stands still for a moment.
    void Interact(SceneObject& object);

private:
    Task<> InteractAsync(SceneObject& object);

    const PipoCharacterProvider& _characterProvider;
    Model::CharacterControllerLock& _characterControllerLock;
    OneFlow _interaction;
};

}
