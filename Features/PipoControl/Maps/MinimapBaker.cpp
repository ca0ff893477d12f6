/*
 * Renders one village cell from straight above into a texture, and holds one such picture in
 * MinimapProvider. A capture changes shared world state for a moment: the look, the element mask
 * and the LOD of the render groups. It then draws at once with a camera made for that single
 * picture, and the state is put back as the scope ends. Nothing in between may wait for a later
 * frame, or the world would be seen in its stripped state.
 */
#include "Features/PipoControl/Maps/MinimapBaker.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Entities/EntityQuery.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "Features/PipoControl/Maps/MapLook.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Features/PipoControl/Mode/PipoControlParts.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/ElementMaskManager.h"
#include "World/Core/RenderGroupCullSystem.h"

namespace Nimb::Game {

namespace {

const RegisterPipoControlPart registeredMinimap("Minimap", [](Container& container) {
    container.BindSingle<MinimapBaker>();
    container.BindSingle<MinimapProvider>();
});

constexpr int cellLength = CellShape::LengthInUnit;

// Looks down from where no building reaches, with the far side of the village below.
void TakePicture(RenderTexture& target, Vector3 center) {
    // With the centre at height 0, the camera stands at 500 and sees down to -100.
    constexpr float height = 500, farthest = 600;
    SceneObject& object = SceneObject::Create("Minimap Camera");
    object.SetActive(false);
    // Half a turn about the vertical. The code that lays things on the map relies on it and moves
    // them against the x and z of the world.
    object.GetTransform().SetPositionAndRotation(center + Vector3::Up * height, Quaternion::Euler(90, 180, 0));
    auto& camera = object.AddComponent<Camera>();
    camera.IsOrthographic = true;
    // This is half the height of the view, so a square target spans exactly one cell.
    camera.OrthographicSize = static_cast<float>(cellLength) / 2;
    camera.NearClipPlane = 0;
    camera.FarClipPlane = farthest;
    camera.ClearFlags = CameraClearFlags::SolidColor;
    camera.BackgroundColor = Color::Clear;
    camera.CullingMask = 1;
    camera.TargetTexture = target;
    camera.Render();
    DestroyImmediate(&object);
}

}

Owned<RenderTexture> MinimapBaker::CaptureMinimap(const GCell2& cell, int multiplier) const {
    const int size = cellLength * multiplier;
    auto texture = MakeOwned<RenderTexture>(RenderTextureDescription{.Width = size, .Height = size, .DepthBits = 24});
    CaptureMinimap(*texture, cell);
    return texture;
}

void MinimapBaker::CaptureMinimap(RenderTexture& target, const GCell2& cell) const {
    const FCell2 place = _coords.ToFloating(cell);
    const Subscription plain = _look.Apply();
    _elements.SetOverride(ElementMask::Building | ElementMask::Road, this);
    // SetRenderAllInCell overwrites the LOD values and keeps no copy, so the culling has to work
    // them out again. The override goes first, so that this update no longer runs under it.
    const Subscription asBefore([this] {
        _elements.UnsetOverride(this);
        _culling.Update();
    });
    SetRenderAllInCell(place);
    TakePicture(target, place.Center().ToUnit3F());
}

void MinimapBaker::SetRenderAllInCell(const FCell2& cell) const {
    // Culling everything must come first. In the other order it would also wipe out the cell
    // chosen below.
    EntityQuery(_entities, With<ActiveRenderGroup>()).ForEach([](ActiveRenderGroup& active) {
        active.LOD = LOD::Culled;
    });
    EntityQuery(_entities, With<const CellCoordShared, const RenderGroup, ActiveRenderGroup>())
        .FilterBy(CellCoordShared{cell})
        .ForEach([](const RenderGroup& group, ActiveRenderGroup& active) {
            active.LOD = GetHighest(group.DefaultMask & RenderMask::SimpleOrBasic);
        });
}

MinimapProvider::MinimapProvider(const MinimapBaker& baker, const PipoControlModeInputModel& inputs)
    : _minimap(baker.CaptureMinimap(inputs.VillageRecord->CellCoord(), 1)) {}

}
