#pragma once

#include "Engine/Core/Shapes.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/MapEditor/Editing/Handles/IInstanceEditHandler.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {
class DragButton;
}

namespace Nimb::Game {

class PlayMapBorder;

// A cross in the interface that stays below the chosen thing, and moves it over the ground and all that stands there.
class MoveInstanceHandle : public Component, public IInstanceEditHandler {
public:
    void OnSelectInstance(PlayMapInstanceEdited& instance) override;
    void UnSelectInstance() override { Close(); }
    // Under the finger, with the thing above it.
    void SetHandleAndMoveTarget(Vector2 handlePosition);
    void ApplyTransform();
    void Close();

    void OnAwake() override;
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<MoveInstanceHandle>& record);

private:
    void MoveTarget();
    Vector3 PlaceUnderCrosshair() const;

    // The button, and the whole of it with its middle at the thing.
    Handle<Framework::DragButton> _moveButton;
    Handle<Transform> _crosshairGroup;
    const Base::CameraTranslator* _cameraTranslator = nullptr;
    const PlayMapBorder* _border = nullptr;
    Handle<PlayMapInstanceEdited> _target;
    bool _isDragging = false;
};

}
