/*
 * Records commands that copy the camera's picture into a temporary texture and draw it back
 * through a material, and runs them after the transparent objects while the behaviour is enabled.
 * The applier adds such a behaviour to the camera it is constructed with, records the commands
 * with its own material, and from then on passes its own enabling, disabling and destruction on to
 * it.
 */
#include "World/DayNight/Effects/PostProcessWithStencil.h"

#include "Base/Scenes/EngineApp.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PostProcessWithStencilBehaviour> registeredPostProcessWithStencilBehaviour;
const RegisterComponent<PostProcessWithStencilApplier> registeredPostProcessWithStencilApplier;

}

void PostProcessWithStencilBehaviour::SetupCommandBuffer(Material& material) {
    // Without clearing, a second call would append its blits to those of the material before.
    _commandBuffer.Clear();
    _commandBuffer.GetTemporary(ShaderPropertyIds::GrabTexture, {});
    // The picture takes a detour through a temporary, since a blit cannot read the target it is
    // writing to.
    _commandBuffer.Blit(CommandTarget::Camera(), ShaderPropertyIds::GrabTexture);
    _commandBuffer.Blit(ShaderPropertyIds::GrabTexture, CommandTarget::Camera(), &material);
    _commandBuffer.ReleaseTemporary(ShaderPropertyIds::GrabTexture);
}

void PostProcessWithStencilBehaviour::OnAwake() {
    if (_defaultMaterial) SetupCommandBuffer(*_defaultMaterial);
}
void PostProcessWithStencilBehaviour::OnEnable() {
    GetComponent<Camera>()->AddCommandList(CameraEvent::AfterTransparent, _commandBuffer);
}
void PostProcessWithStencilBehaviour::OnDisable() {
    if (auto* camera = GetComponent<Camera>()) camera->RemoveCommandList(CameraEvent::AfterTransparent, _commandBuffer);
}

void PostProcessWithStencilBehaviour::Describe(ComponentRecord<PostProcessWithStencilBehaviour>& record) {
    record.Fields<&PostProcessWithStencilBehaviour::_defaultMaterial>();
}

void PostProcessWithStencilApplier::Construct(Camera& camera) {
    _postProcess = camera.Owner().AddComponent<PostProcessWithStencilBehaviour>();
    // A behaviour added from code has no default material, so its OnAwake records nothing and the
    // commands have to come from here.
    _postProcess->SetupCommandBuffer(*_material);
    // OnEnable does nothing while the behaviour does not exist yet, so the present state is copied
    // over once here.
    _postProcess->SetEnabled(Owner().IsActiveInHierarchy());
}

void PostProcessWithStencilApplier::OnEnable() {
    if (_postProcess) _postProcess->SetEnabled(true);
}
void PostProcessWithStencilApplier::OnDisable() {
    if (_postProcess) _postProcess->SetEnabled(false);
}
void PostProcessWithStencilApplier::OnDestroy() {
    if (!ApplicationState::IsQuitting()) Destroy(_postProcess.Get());
}

void PostProcessWithStencilApplier::Describe(ComponentRecord<PostProcessWithStencilApplier>& record) {
    using Self = PostProcessWithStencilApplier;
    record.Fields<&Self::_material>();
    record.Construct(&Self::Construct);
}

}
