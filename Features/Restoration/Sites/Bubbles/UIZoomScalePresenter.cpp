/*
 * Scales a target by the camera's distance, late in each frame and once on enabling.
 */
#include "Features/Restoration/Sites/Bubbles/UIZoomScalePresenter.h"

#include "Base/Scenes/Transforms.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

void UIZoomScalePresenter::OnLateUpdate() {
    const float greatest = _cameraHandlerProvider->CameraConfig.CameraDistanceLimitConfig->MaxDistance;
    // The curve is read by the share of the greatest distance: 30 of 120 reads it at 0.25. The
    // limit is fetched each time, so a changed one counts at once.
    SetLocalScale(*_target, _scaleCurve.Evaluate(_cameraArm->CameraDistance() / greatest));
}

void UIZoomScalePresenter::Describe(ComponentRecord<UIZoomScalePresenter>& record) {
    using Self = UIZoomScalePresenter;
    record.Fields<&Self::_target, &Self::_scaleCurve>();
    record.Injects<&Self::_cameraArm, &Self::_cameraHandlerProvider>();
}

namespace {
const RegisterComponent<UIZoomScalePresenter> registeredUIZoomScalePresenter;
}

}
