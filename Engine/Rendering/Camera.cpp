/*
 * Keeps the list of enabled cameras and converts points between world, viewport and screen. Screen
 * points go through viewport points, and those through the view and projection matrices. The
 * matrices are worked out anew at each call from the object's place and the fields, so a change of
 * position, lens or target shows in the next call. Drawing is left to a CameraPicture that lives
 * for one Render.
 */
#include "Engine/Rendering/Camera.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/CameraPicture.h"
#include "Engine/Rendering/RenderTexture.h"

namespace Nimb::Engine {

namespace {

// Nothing here reads it; it exists for what its constructor does at start-up.
const RegisterComponent<Camera> registeredCamera;

std::vector<Camera*>& EnabledCameras() {
    static std::vector<Camera*> cameras;
    return cameras;
}

}

// SecondTarget and the command lists are not described, so code has to set them.
void Camera::Describe(ComponentRecord<Camera>& record) {
    using Self = Camera;
    record.Field("depth", &Self::Depth);
    record.Field("cullingMask", &Self::CullingMask);
    record.Field("clearFlags", &Self::ClearFlags);
    record.Field("backgroundColor", &Self::BackgroundColor);
    record.Field("isOrthographic", &Self::IsOrthographic);
    record.Field("orthographicSize", &Self::OrthographicSize);
    record.Field("fieldOfView", &Self::FieldOfView);
    record.Field("nearClipPlane", &Self::NearClipPlane);
    record.Field("farClipPlane", &Self::FarClipPlane);
    record.Field("targetTexture", &Self::TargetTexture);
}

void Camera::OnEnable() { EnabledCameras().push_back(this); }
void Camera::OnDisable() { std::erase(EnabledCameras(), this); }

std::vector<Camera*> Camera::All() {
    // A copy, so cameras may be enabled or disabled while the result is walked through. The sort
    // is stable: those of equal Depth stay in the order in which they were enabled.
    std::vector<Camera*> cameras = EnabledCameras();
    std::ranges::stable_sort(cameras, {}, &Camera::Depth);
    return cameras;
}

Event<Camera&>& Camera::OnAnyPreCull() {
    static Event<Camera&> event;
    return event;
}

int Camera::PixelWidth() const { return TargetTexture ? TargetTexture->Width() : Graphics::ScreenSize().x; }
int Camera::PixelHeight() const { return TargetTexture ? TargetTexture->Height() : Graphics::ScreenSize().y; }

Matrix4x4 Camera::WorldToCameraMatrix() const {
    const Transform& transform = GetTransform();
    // The scale of its object does not matter to a camera.
    const Matrix4x4 place = Matrix4x4::TRS(transform.Position(), transform.Rotation(), Vector3::One);
    // Mirrors z, so that what lies in front has a negative one: a point 5 ahead is at z = -5,
    // which WorldToViewportPoint turns back to 5.
    return Matrix4x4::Scale({1, 1, -1}) * place.Inverse();
}

Matrix4x4 Camera::ProjectionMatrix() const {
    if (!IsOrthographic) return Matrix4x4::Perspective(FieldOfView, Aspect(), NearClipPlane, FarClipPlane);
    // With a size of 5 and an aspect of 2 the view is 20 wide and 10 high.
    const float width = OrthographicSize * Aspect();
    return Matrix4x4::Orthographic(-width, width, -OrthographicSize, OrthographicSize, NearClipPlane, FarClipPlane);
}

Vector3 Camera::WorldToViewportPoint(Vector3 world) const {
    const Vector3 view = WorldToCameraMatrix().MultiplyPoint3x4(world);
    const Vector3 clip = ProjectionMatrix().MultiplyPoint(view);
    return {(clip.x + 1) / 2, (clip.y + 1) / 2, -view.z};
}

Vector3 Camera::WorldToScreenPoint(Vector3 world) const {
    const Vector3 point = WorldToViewportPoint(world);
    return {point.x * static_cast<float>(PixelWidth()), point.y * static_cast<float>(PixelHeight()), point.z};
}

Vector3 Camera::ViewportToWorldPoint(Vector3 viewport) const {
    const Matrix4x4 projection = ProjectionMatrix();
    // How far from the middle the point lies at its distance.
    const float reach = IsOrthographic ? 1 : viewport.z;
    // With projection(0, 0) = 1, a viewport x of 0.75 at distance 10 gives (1.5 - 1) * 10 / 1 = 5
    // in perspective. An orthographic view does not widen, so there it is 0.5 at any distance.
    const Vector3 view{(viewport.x * 2 - 1) * reach / projection(0, 0), (viewport.y * 2 - 1) * reach / projection(1, 1),
                       -viewport.z};
    return WorldToCameraMatrix().Inverse().MultiplyPoint3x4(view);
}

Vector3 Camera::ScreenToViewportPoint(Vector3 screen) const {
    return {screen.x / static_cast<float>(PixelWidth()), screen.y / static_cast<float>(PixelHeight()), screen.z};
}

Vector3 Camera::ScreenToWorldPoint(Vector3 screen) const { return ViewportToWorldPoint(ScreenToViewportPoint(screen)); }

Ray Camera::ViewportPointToRay(Vector3 viewport) const {
    // Two points one unit apart in depth give the direction, which serves both projections:
    // orthographic rays come out parallel.
    const Vector3 near = ViewportToWorldPoint({viewport.x, viewport.y, NearClipPlane});
    const Vector3 far = ViewportToWorldPoint({viewport.x, viewport.y, NearClipPlane + 1});
    return {near, (far - near).Normalized()};
}

Ray Camera::ScreenPointToRay(Vector3 screen) const { return ViewportPointToRay(ScreenToViewportPoint(screen)); }

void Camera::Render() { CameraPicture(*this).Take(); }

void Camera::AddCommandList(CameraEvent event, DrawCommandList& list) { _commandLists.push_back({event, &list}); }

void Camera::RemoveCommandList(CameraEvent event, DrawCommandList& list) {
    // Also drops lists that were destroyed, and every entry of a pair that was added twice.
    std::erase_if(_commandLists, [&](const AttachedList& attached) {
        return !attached.list || (attached.event == event && attached.list == &list);
    });
}

}
