/*
 * Declares a component that listens for taps while it is enabled and keeps what it needs to find
 * and use the tapped object.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Game {

class GestureProvider;

// Lets the player tap what he means, besides the button.
class VillageDirectInteractionBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override { _taps.Dispose(); }
    static void Describe(ComponentRecord<VillageDirectInteractionBehaviour>& record);

private:
    void HandleTap(Vector2 screenPosition) const;

    const GestureProvider* _gestures = nullptr;
    Named<Camera, "WorldCamera"> _worldCamera;
    const VillageInteractionObjectManager* _manager = nullptr;
    const PipoCharacterProvider* _player = nullptr;
    PipoInteractor* _interactor = nullptr;
    Framework::SoundPlayer* _soundPlayer = nullptr;
    // Held from OnEnable to OnDisable. Its callback captures this component, so it must not
    // outlive it.
    Subscription _taps;
};

}
