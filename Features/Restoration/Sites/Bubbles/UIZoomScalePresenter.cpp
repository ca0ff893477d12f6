#include "Features/Restoration/Sites/Bubbles/UIZoomScalePresenter.h"

#include "Base/Scenes/Transforms.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

void UIZoomScalePresenter::OnLateUpdate() {
    const float greatest = _cameraHandlerProvider->CameraConfig.CameraDistanceLimitConfig->MaxDistance;
    SetLocalScale(*_target, _scaleCurve.Evaluate(_cameraArm->CameraDistance() / greatest));
}

void UIZoomScalePresenter::Describe(ComponentRecord<UIZoomScalePresenter>& record) {
    record.Field<&UIZoomScalePresenter::_target>();
    record.Field<&UIZoomScalePresenter::_scaleCurve>();
    record.Inject(&UIZoomScalePresenter::_cameraArm);
    record.Inject(&UIZoomScalePresenter::_cameraHandlerProvider);
}

namespace {
const RegisterComponent<UIZoomScalePresenter> registeredUIZoomScalePresenter;
}

}
