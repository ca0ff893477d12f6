#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Core/Vector.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

// All that the parts of one walk tell each other.
struct PipoControlModeEventBus {
    Event<SceneObject&> OnCreateControllingCharacter;
    Event<PipoCharacterController&> OnCreatePipoCharacterControl;
    Event<PipoCharacterController&> OnLandingEvent;
    Event<PipoCharacterController&> OnStartMoveEvent;
    Event<PipoCharacterController&> OnStopMoveEvent;
    Event<PipoCharacterController&> OnStartRunEvent;
    Event<PipoCharacterController&> OnStopRunEvent;
    // Whatever block holds him lets him go.
    Event<PipoCharacterController&> OnBlockForceExitEvent;
    Event<PipoCharacterController&> OnTryActionEvent;
    Event<PipoCharacterController&, Vector3> OnFireProjectileEvent;
    // From 0 to 1, in every frame.
    Event<float> OnUpdateCurrentStaminaRatio;
    Event<PipoCharacterController&> OnBeginStunEvent;
    Event<PipoCharacterController&> OnEndStunEvent;
    Event<SceneObject&> OnInteractionBlockEnterEvent;
    // His action, whether he may run, and how much longer than usual the action rests.
    Event<PlayerActionType, EnabledType, float> OnChangeControlPanel;
    Event<> OnHandleOpenCameraPanel;
    Event<bool> OnChangedOnWaterState;
    Event<bool> OnSetForceAnimation;
    // The new ground, or null, and whether he has left the old one for good.
    Event<PipoCharacterController&, Transform*, bool> OnChangeGround;
};

}
