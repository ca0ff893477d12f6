#pragma once

#include <optional>

#include "Engine/Interface/Slider.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Widgets/Cameras/IGameModeCameraPostprocess.h"

namespace Nimb::Framework {

// Raises and lowers the camera by a slider, which follows the camera while nobody touches it.
class CameraAltitudeController : public Component,
                                 public IPointerDownHandler,
                                 public IPointerUpHandler,
                                 public IDragHandler {
public:
    // The height of the camera's elbow at the upper end. Nothing happens before it is set.
    float MaxHeight = 0;

    float AltitudeRatio() const { return _altitudeRatio; }
    // While the slider is held, or the camera moves by itself.
    bool IsControlling() const { return _isControlling; }

    // A cancelled one leaves the camera under control until the player lets go of the slider.
    Task<> StartGoAndComeBackAsync(float destElbowHeight, float durationSec, float destWaitDuration,
                                   std::function<void()> destWaitBeforeAction,
                                   std::function<void()> destWaitAfterAction, CancellationToken ct);
    // Cancelling ends only the wait.
    Task<> TweenAltitudeAsync(float destElbowHeight, float durationSec, CancellationToken ct);

    void OnPointerDown(PointerEventData&) override { _isControlling = true; }
    void OnPointerUp(PointerEventData&) override { _isControlling = false; }
    void OnDrag(PointerEventData& data) override;
    void OnStart() override;
    void OnDisable() override { _isControlling = false; }
    void OnDestroy() override;
    static void Describe(ComponentRecord<CameraAltitudeController>& record);

private:
    CameraState UpdateCamera(CameraState state);
    void SetRatio(float ratio);

    Handle<Slider> _slider;
    float _altitudeRatio = 0;
    // How far a drag over the whole slider goes.
    float _dragRatio = 1;
    bool _isControlling = false;
    // For the next update of the camera.
    std::optional<float> _modifyRatio;
    IGameModeCameraPostprocess* _postprocess = nullptr;
    // Gone already when the whole mode ends at once.
    Handle<IGameModeCameraPostprocess> _follows;
    ActionPass _additionalPass{[this](const CameraState& state, float) { return UpdateCamera(state); }};
};

}
