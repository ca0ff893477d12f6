/*
 * Shows chosen objects only inside a window cut by the stencil buffer. Setup turns their own
 * renderers off and makes a copy of each material that passes only where the window's bit is set.
 * When a camera is about to draw the mask, ShowTo gives it a command list that clears the stencil,
 * draws the mask and then draws the hidden objects with the copies. Cleanup takes the lists back
 * and turns the renderers on again.
 */
#include "World/DayNight/Effects/MaskRenderer.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Mesh.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Graphics/Materials/MaterialInstances.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<MaskRenderer> registeredMaskRenderer;
// Of the usual order of comparisons.
constexpr int stencilEqual = 3;

}

// The first Setup comes from OnStart. Later enabling has to repeat it, since OnDisable has undone
// everything.
void MaskRenderer::OnEnable() {
    if (_initialized) Setup();
}

void MaskRenderer::Setup() {
    // Setting up twice would otherwise list the same renderers twice.
    Cleanup();
    if (!_stencilClearMaterial) _stencilClearMaterial = MakeOwned<Material>("Nimb/StencilClear");
    _mask = GetComponent<Engine::Renderer>();
    if (!_mask) return;
    _mask->OwnMaterial().SetInt(ShaderPropertyIds::Stencil, StencilMask());
    _willRender = _mask->OnWillRender.Subscribe([this](Camera& camera) { ShowTo(camera); });
    if (RenderedObjects.empty()) return;
    for (const Handle<SceneObject>& object : RenderedObjects) {
        if (object) Hide(*object);
    }
    _initialized = true;
}

void MaskRenderer::Hide(const SceneObject& object) {
    for (auto* renderer : object.GetComponentsInChildren<Engine::Renderer>(Inactive::Included)) {
        Material* source = renderer->SharedMaterial();
        // Renderers without a material or inactive at this moment are left as they are.
        if (!source || !renderer->Owner().IsActiveInHierarchy()) continue;
        // From now on only the window shows it.
        renderer->SetEnabled(false);
        _renderers.push_back({renderer, source, CreateInstanceMaterial(*source)});
    }
}

// Works on a copy, because other objects may share the source. With a StencilId of 3 the copy is
// drawn where the stencil equals 8.
Owned<Material> MaskRenderer::CreateInstanceMaterial(const Material& source) const {
    auto copy = MakeOwned<Material>(source);
    copy->Keywords.Enable("USE_MATERIAL_SHA");
    copy->SetInt(ShaderPropertyIds::StencilComp, stencilEqual);
    copy->SetInt(ShaderPropertyIds::Stencil, StencilMask());
    return copy;
}

void MaskRenderer::ShowTo(Camera& camera) {
    // The subscription outlasts OnDisable, so the mask can still call this while the component is
    // off.
    if (!IsActiveAndEnabled()) return Cleanup();
    auto& [handle, commands] = _commandBuffers[&camera];
    // A live handle means this camera already has its list. An empty one is either new or left by
    // a dead camera at the same address, and gets a fresh list.
    if (handle) return;
    handle = camera;
    commands = MakeOwned<DrawCommandList>("MaskRenderer");
    Record(*commands);
    camera.AddCommandList(DrawEvent, *commands);
}

void MaskRenderer::Record(DrawCommandList& commands) {
    if (!_mask) return;
    // The order matters: old marks are cleared, the mask sets its bit, and the copies are tested
    // against it.
    commands.DrawMesh(Mesh::Quad(), *_stencilClearMaterial, Matrix4x4::Identity);
    commands.DrawRenderer(*_mask, _mask->OwnMaterial());
    for (HiddenRenderer& hidden : _renderers) {
        if (!hidden.Renderer) continue;
        Material* current = hidden.Renderer->SharedMaterial();
        if (current && hidden.Source != current) {
            hidden.Source = current;
            hidden.Copy = CreateInstanceMaterial(*current);
        }
        commands.DrawRenderer(*hidden.Renderer, *hidden.Copy);
    }
}

void MaskRenderer::OnUpdate() {
    for (const HiddenRenderer& hidden : _renderers) {
        if (_customLighting) _customLighting->Apply(*hidden.Copy);
        // The probe is read at the origin, not where the objects stand, so all copies get the same
        // coefficients.
        LightProbeUtility::SetSHCoefficients(InterpolatedLightProbe(Vector3::Zero), *hidden.Copy);
    }
}

void MaskRenderer::Cleanup() {
    // The lists must leave their cameras before clear destroys them.
    for (const auto& [key, buffer] : _commandBuffers) {
        if (buffer.first) buffer.first->RemoveCommandList(DrawEvent, *buffer.second);
    }
    _commandBuffers.clear();
    for (const HiddenRenderer& hidden : _renderers) {
        if (hidden.Renderer) hidden.Renderer->SetEnabled(true);
    }
    _renderers.clear();
    if (!_mask || !StencilMaterial) return;
    _mask->SetSharedMaterial(StencilMaterial.Get());
    // The material was just replaced, so the stencil value has to be written again.
    _mask->OwnMaterial().SetInt(ShaderPropertyIds::Stencil, StencilMask());
}

void MaskRenderer::Describe(ComponentRecord<MaskRenderer>& record) {
    using Self = MaskRenderer;
    record.Fields<&Self::RenderedObjects, &Self::StencilMaterial, &Self::StencilId, &Self::DrawEvent>();
}

}
