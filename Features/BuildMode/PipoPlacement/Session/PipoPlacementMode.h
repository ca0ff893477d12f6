#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"
#include "Model/Events/Fwd.h"

namespace Nimb::Game {

class PlacePipoActionMode;
struct BuildModeInputModel;
struct PipoPlacementInputModel;

// Shows the building with its mannequins, and passes taps on to the one tool that there is.
class PipoPlacementMode : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<PipoPlacementMode>& record);

private:
    void Subscribe();
    template <class Signal, class Handle>
    void PassOn(Handle handle);

    Container* _diContainer = nullptr;
    SignalBus* _signalBus = nullptr;
    BuildModeModel* _buildModeModel = nullptr;
    BlockSelection* _blockSelection = nullptr;
    const BuildModeInputModel* _inputModel = nullptr;
    const PipoPlacementInputModel* _pipoInputModel = nullptr;
    PipoPlacementRepo* _repo = nullptr;
    const BuildModeFlagCollection* _flagCollection = nullptr;
    std::shared_ptr<PlacePipoActionMode> _currentActionMode;
    Subscriptions _subscriptions;
};

// Tells the game when a mannequin was put somewhere.
class PutMannequinEventDispatcher : public Object {
public:
    PutMannequinEventDispatcher(SignalBus& signalBus, GameEventBus& gameEventBus,
                                const CollisionStateSystem& collisionState);

private:
    Subscription _subscription;
};

}
