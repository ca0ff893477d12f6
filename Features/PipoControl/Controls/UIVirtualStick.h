/*
 * Declares an on-screen stick that follows one pointer at a time and passes its direction to the
 * character's input. Two optionals carry the state of a drag: the pointer that owns it and the
 * direction last measured. Graphics and distances are set as fields, while input and lock are
 * injected.
 */
#pragma once

#include <optional>

#include "Engine/Core/Event.h"
#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

// Leads the character. It comes to wherever the finger touches its area.
class UIVirtualStick : public Component,
                       public IPointerDownHandler,
                       public IPointerUpHandler,
                       public IInitializePotentialDragHandler,
                       public IDragHandler {
public:
    void OnPointerDown(PointerEventData& data) override;
    void OnPointerUp(PointerEventData& data) override;
    // The first movement counts.
    void OnInitializePotentialDrag(PointerEventData& data) override { data.UseDragThreshold = false; }
    void OnDrag(PointerEventData& data) override;

    void OnAwake() override;
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<UIVirtualStick>& record);

private:
    void CompleteDrag();
    void SetState(int state) const;

    Handle<RectTransform> _stickGraphic, _stickPointGraphic;
    bool _hideIdleStick = false;
    // Around the middle, without a direction, and as far as the knob goes.
    float _deadZone = 20, _maxDistance = 90;
    // May be unset; SetState then does nothing.
    Handle<Framework::SimpleFSMController> _fsmController;
    CharacterControllerInput* _input = nullptr;
    Model::CharacterControllerLock* _characterControllerLock = nullptr;

    // Has a value from the press until CompleteDrag, and decides which pointer's events count.
    std::optional<int> _pointerId;
    // Still empty between the press and the first drag. Zero is different: it stands for a finger
    // inside the dead zone and is sent each frame.
    std::optional<Vector2> _inputDirection;
    Vector3 _stickIdlePosition;
    Subscription _lock;
};

}
