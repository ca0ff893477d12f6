/*
 * Collects the visible street lights on each update and records two command lists for the camera.
 * The first, before the opaque pass, draws the lights into a temporary texture and publishes it as
 * a global shader texture. The second, after everything, puts black back and releases the
 * temporary. Clear returns to the state without lights and comes first in each update, so an early
 * return leaves no old commands behind.
 */
#include "World/Land/LightTextureRendererSystem.h"

#include "Engine/Entities/ComponentLookup.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Texture.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Catalogs/SiteCatalogs.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/RenderGroups.h"

namespace Nimb::Game {

namespace {

const InternedText lightTarget("_StreetLightRenderTexture");
constexpr std::size_t MostLightsInBatch = 1023;

}

LightTextureRendererProperty::LightTextureRendererProperty(const PrimitiveMeshCatalog& meshes,
                                                           const RoamingWorldMaterialCatalog& materials)
    : Mesh(meshes.Quad), Material(materials.StreetLight) {}

// Differs from the other constructor only in where the material comes from.
LightTextureRendererProperty::LightTextureRendererProperty(const PrimitiveMeshCatalog& meshes,
                                                           const VillageExploreAssetCatalog& assets)
    : Mesh(meshes.Quad), Material(assets.NightLightMaterial) {}

void LightTextureRendererSystem::OnCreate() {
    _lights = Query(
        With<const RenderMember, const LocalToWorld, const LightRendererTagComponent>().Without<StashedComponent>());
    // The lists are attached once, still empty, and refilled in place by each update.
    _camera->AddCommandList(CameraEvent::BeforeOpaque, _beforeCommand);
    _camera->AddCommandList(CameraEvent::AfterEverything, _afterCommand);
    Clear();
}

void LightTextureRendererSystem::Clear() {
    // Black adds no glow, so shaders that read the texture stay valid when no lights are drawn.
    Shader::Globals().SetTexture(ShaderPropertyIds::StreetLightTex, &Texture2D::Black());
    _beforeCommand.Clear();
    _afterCommand.Clear();
}

void LightTextureRendererSystem::OnUpdate() {
    Clear();
    if (!_camera || !Shader::GlobalKeywords().IsEnabled(ShaderPropertyIds::UseStreetLight)) return;
    // A world that is left keeps its commands, which must not put out the lights of the next one.
    const std::vector<Matrix4x4> lights = VisibleLights();
    if (lights.empty()) return;
    // A quarter of the camera size on each side, so 1920 by 1080 pixels become 480 by 270, a
    // sixteenth of the pixels.
    const RenderTextureDescription size{_camera->PixelWidth() / 4, _camera->PixelHeight() / 4, 0,
                                        RenderTextureFormat::ArgbHalf};
    _beforeCommand.GetTemporary(lightTarget, size);
    _beforeCommand.SetTarget(lightTarget);
    _beforeCommand.ClearTarget(ClearColor);
    DrawLights(lights);
    // Without this, the opaque pass that follows would draw into the light texture.
    _beforeCommand.SetTarget(CommandTarget::Camera());
    _beforeCommand.SetGlobalTexture(ShaderPropertyIds::StreetLightTex, CommandTarget(lightTarget));
    // The global texture is switched to black before the temporary is released, so that it does
    // not go on pointing to a released target.
    _afterCommand.SetGlobalTexture(ShaderPropertyIds::StreetLightTex, Texture2D::Black());
    _afterCommand.ReleaseTemporary(lightTarget);
}

std::vector<Matrix4x4> LightTextureRendererSystem::VisibleLights() const {
    const ComponentLookup<const ActiveRenderGroup> groups(Entities());
    std::vector<Matrix4x4> visible;
    _lights.ForEach([&](const RenderMember& member, const LocalToWorld& place) {
        // Visibility is decided by the group entity, not by the light itself. A light whose group
        // has no ActiveRenderGroup counts as hidden.
        const ActiveRenderGroup* group = groups.Find(member.Group);
        if (group && member.IsVisible(*group)) visible.push_back(place.Value);
    });
    return visible;
}

void LightTextureRendererSystem::DrawLights(std::span<const Matrix4x4> places) {
    while (!places.empty()) {
        // With 2500 lights, the loop draws 1023, 1023 and then 454.
        const std::size_t count = std::min(places.size(), MostLightsInBatch);
        _beforeCommand.DrawMeshInstanced(*_property.Mesh, *_property.Material, places.first(count));
        places = places.subspan(count);
    }
}

void LightTextureRendererSystem::OnDestroy() {
    // The global texture outlives this system, so it is reset even if the camera is already gone.
    // The lists are members and must be detached before they are destroyed.
    Clear();
    if (!_camera) return;
    _camera->RemoveCommandList(CameraEvent::BeforeOpaque, _beforeCommand);
    _camera->RemoveCommandList(CameraEvent::AfterEverything, _afterCommand);
}

}
