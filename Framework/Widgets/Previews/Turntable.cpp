/*
 * Turns the mesh view of an object about its upright axis, and builds the lit view that the
 * previews use in default screens. On awakening the view is looked up and set to its starting
 * angle. From then on each update adds a step in proportion to the frame's length, until SetRotate
 * hands the turning over to the caller.
 */
#include "Framework/Widgets/Previews/Turntable.h"

#include "Engine/Interface/Controls.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Framework {

void Turntable::OnAwake() {
    // A view set in the field wins. The lookup comes before ResetRotate, which writes to the view.
    if (!_meshRenderer) _meshRenderer = GetComponent<UIMeshRender>();
    ResetRotate();
}

void Turntable::OnUpdate() {
    if (_useRotation) Turn(1);
}

void Turntable::SetRotate(Vector2 dir) {
    _useRotation = false;
    Turn(dir.x);
}

// A share of 1 is the automatic step: at -60 degrees a second, a frame of 0.1 s adds -6.
void Turntable::Turn(float share) { _meshRenderer->EulerAngle.y += share * _rotationSpeed * Time::Delta(); }

void Turntable::Describe(ComponentRecord<Turntable>& record) {
    using Self = Turntable;
    record.Fields<&Self::_meshRenderer, &Self::_referenceSize, &Self::_referenceHeight, &Self::_rotationSpeed,
                  &Self::_useRotation, &Self::_rotationOrigin>();
    record.Operations<&Self::ResetRotate>();
}

namespace {

// Soft, from the upper left, whatever the hour.
class PreviewLight : public Component {
public:
    void OnAwake() override {
        constexpr Color around{0.62f, 0.64f, 0.70f};
        GetComponent<UIMeshRender>()->ApplyLighting({.Phase = {1, 0, 0, 0},
                                                     .LightDir = {-0.4f, 0.7f, -0.6f},
                                                     .LightColor = {0.75f, 0.73f, 0.68f},
                                                     .AmbientColors = {around, around, around, around},
                                                     .Saturation = 1});
    }
};
const RegisterComponent<PreviewLight> registeredPreviewLight;

}

UIMeshRender& AddMeshView(const std::string& name, Transform& parent) {
    constexpr float side = 240;
    RawImage& image = Controls::AddRectangle(name, parent).Owner().AddComponent<RawImage>();
    image.RaycastTarget = false;
    Controls::SetPreferredSize(image, side, side);
    auto& view = image.Owner().AddComponent<UIMeshRender>();
    // Added after the view, which the light looks up on the same object when it awakens.
    view.Owner().AddComponent<PreviewLight>();
    // A model of the reference size fills it, seen a little from above.
    view.Scale = Vector3::One * 0.3f;
    view.Position = {0, -0.6f, 0};
    view.ViewAngle = {-20, 0, 0};
    return view;
}

}
