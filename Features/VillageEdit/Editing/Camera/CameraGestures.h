/*
 * Declares two components that link the player's camera gestures to the view: one shows the zoom
 * on a slider, the other ends a camera tween when a pan is seen.
 */
#pragma once

#include <optional>

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Fwd.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Engine {
class Slider;
}

namespace Nimb::Game {

// Tells how near the camera is while two fingers zoom.
class UICameraZoomSliderPresenter : public Component {
public:
    void OnStart() override;
    // The callbacks hold this, so they have to go before the object does.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UICameraZoomSliderPresenter>& record);

private:
    void Refresh();

    Handle<Slider> _slider;
    // The least and the greatest.
    Vector2 _defaultDistanceRange{80, 1000};
    const CameraArm* _cameraArm = nullptr;
    GestureHandler* _gestures = nullptr;
    CameraDistanceRangeOverride* _rangeOverride = nullptr;
    // The override while there is one, else the default. Not set before OnStart.
    Vector2 _distanceRange;
    Subscriptions _subscriptions;
};

// Whoever drags moves the camera himself.
class CancelCameraTweenOnDragDetected : public Component {
public:
    void OnUpdate() override;
    static void Describe(ComponentRecord<CancelCameraTweenOnDragDetected>& record);

private:
    const GestureFrameBuffer* _gestures = nullptr;
    const CameraArmTweenerProvider* _cameras = nullptr;
};

}
