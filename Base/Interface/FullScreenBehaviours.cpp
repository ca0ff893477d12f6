/*
 * One component holds a still picture of the world through an injected manager, the other fits its
 * object to the canvas. The picture is set and unset in pairs: on awake and destroy if it must
 * never change, on enable and disable otherwise. The fitting looks up its two rectangles on awake
 * and measures anew in each update.
 */
#include "Base/Interface/FullScreenBehaviours.h"

#include "Base/Numbers/Vectors.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Objects/RectTransform.h"

namespace Nimb::Base {

namespace {
const RegisterComponent<ShowFullScreenWorldScreenShotBehaviour> registeredShowFullScreenWorldScreenShotBehaviour;
const RegisterComponent<FullScreenResizeBehaviour> registeredFullScreenResizeBehaviour;
}

using ShowPicture = ShowFullScreenWorldScreenShotBehaviour;

void ShowPicture::Set() {
    if (!_fullScreenWorldScreenShotManager) return;
    _fullScreenWorldScreenShotManager->Set();
    _fullScreenWorldScreenShotManager->SetBlockRaycast(_blockRaycast);
}
void ShowPicture::Unset() {
    if (_fullScreenWorldScreenShotManager) _fullScreenWorldScreenShotManager->Unset();
}

void ShowPicture::OnAwake() {
    if (_neverUpdateCapture) Set();
}
void ShowPicture::OnDestroy() {
    if (_neverUpdateCapture) Unset();
}

void ShowPicture::OnEnable() {
    if (_neverUpdateCapture) return;
    Set();
    if (_useAfterUpdate && _cameraSystem) _afterUpdate = _cameraSystem->SubscribeAfterUpdate([this] { RenewOnce(); });
}

void ShowPicture::OnDisable() {
    if (_neverUpdateCapture) return;
    _afterUpdate.Dispose();
    Unset();
}

void ShowPicture::RenewOnce() {
    // Later enablings no longer subscribe, so the picture is renewed once in the component's life,
    // not once for each enabling.
    _useAfterUpdate = false;
    _afterUpdate.Dispose();
    Unset();
    Set();
}

void ShowPicture::Describe(ComponentRecord<ShowPicture>& record) {
    using Self = ShowPicture;
    record.Fields<&Self::_neverUpdateCapture, &Self::_useAfterUpdate, &Self::_blockRaycast>();
    record.Injects<&Self::_fullScreenWorldScreenShotManager, &Self::_cameraSystem>();
}

void FullScreenResizeBehaviour::OnAwake() {
    _canvasTransform = GetComponentInParent<CanvasScaler>()->Owner().GetRectTransform();
    _rectTransform = Owner().GetRectTransform();
}

void FullScreenResizeBehaviour::OnUpdate() {
    constexpr Vector2 middle{0.5f, 0.5f};
    _rectTransform->SetAnchorMin(middle);
    _rectTransform->SetAnchorMax(middle);
    // Has to come before the measuring: the corners are read in the object's own space, and the
    // offset of the last frame would otherwise falsify the centre.
    _rectTransform->SetAnchoredPosition(Vector2::Zero);
    const auto corners = _canvasTransform->WorldCorners();
    const Vector3 first = _rectTransform->InverseTransformPoint(corners[0]);
    // Starts at a corner, as a box begun at the origin would take in the origin as well.
    Bounds box{first, {}};
    for (const Vector3& corner : corners) box = box.Encapsulating(_rectTransform->InverseTransformPoint(corner));
    // With both anchors in one point, the size delta is the whole size.
    _rectTransform->SetSizeDelta(XY(box.Size()));
    // If the parent's middle lies 100 units to the right of the canvas's, without scale, the
    // centre comes out at -100 and makes up for it.
    _rectTransform->SetAnchoredPosition(XY(box.Center));
}

void FullScreenResizeBehaviour::Describe(ComponentRecord<FullScreenResizeBehaviour>& record) {
    record.Requires<RectTransform>();
}

}
