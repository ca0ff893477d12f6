/*
 * Builds a road of tiles with sidewalks under its own object and rebuilds it when the rounded
 * length changes. OnUpdate watches the length, Lay removes the old pieces and adds new tiles, and
 * each tile gets its sidewalks as children. Every piece goes through AddPiece, which registers its
 * material in the shared collection, and ApplyLighting then reaches the pieces through those
 * materials.
 */
#include "Features/Onboarding/Views/BuildRoadTutorialRenderer.h"

#include <cmath>

#include "Base/Geometry/Ground.h"
#include "Base/Geometry/RotationCW4.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Renderer.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Catalogs/RoadCatalogs.h"
#include "World/DayNight/Model/DayNightModelProviders.h"
#include "World/Land/SidewalkCreator.h"

namespace Nimb::Game {

namespace {

// Bits of a connection, joined with OR: a tile with neighbours on both sides has 8 | 2 = 10.
constexpr int ahead = 8, behind = 2;

const SceneObject& TemplateOf(const SidewalkCatalog& catalog, SidewalkType type) {
    switch (type) {
        case SidewalkType::InnerCorner: return *catalog.InnerCornerTemplate;
        case SidewalkType::OuterCorner: return *catalog.OuterCornerTemplate;
        default: return *catalog.StraightTemplate;
    }
}

}

void BuildRoadTutorialRenderer::OnUpdate() {
    const int length = static_cast<int>(std::nearbyint(_roadLength));
    // The exchange stores the new length while comparing the old one, so an animated value moving
    // from 2.6 to 3.4 stays at 3 and lays nothing anew.
    if (length != std::exchange(_spawnedRoadLength, length)) Lay(length);
}

void BuildRoadTutorialRenderer::Lay(int length) {
    // Counting upwards works as long as Destroy leaves the child list unchanged during this loop.
    for (int i = 0; i < GetTransform().ChildCount(); ++i) Destroy(&GetTransform().GetChild(i).Owner());
    for (int i = 0; i < length; ++i) {
        // The ends connect on one side. For length 3 the tiles get 8, 10 and 2; for length 1 the
        // single tile gets 0.
        AddTile(i, ConnectionDigitArray((i + 1 < length ? ahead : 0) | (i > 0 ? behind : 0)));
    }
    // Has to follow the tiles, as their materials enter the collection while they are added.
    ApplyLighting(_dayNightModelProvider->Get(0).ToCustomLighting());
}

void BuildRoadTutorialRenderer::AddTile(int place, ConnectionDigitArray connection) {
    RotationCW4 rotation;
    // Reduces the connection to its unrotated shape and writes the turn that leads back into
    // rotation, which is used further down.
    const ConnectionDigitArray shape(connection.GetUnrotated(rotation));
    Transform& tile = AddPiece(*_roadCatalogRepo->TileTemplate, GetTransform(),
                               _roadCatalogRepo->GetTile(_roadTileSet, shape, 0).GetUv4());
    tile.SetLocalPosition({0, 0, static_cast<float>(place) * 2 * UChunk2::HalfInUnit3.z});
    tile.SetLocalRotation(RotationCW4Utils::GetQuaternionAroundUpAxis(rotation));
    // Takes the unrotated shape because the sidewalks are children of the tile and turn with it.
    // The original connection would turn them twice.
    AddSidewalks(tile, shape);
}

void BuildRoadTutorialRenderer::AddSidewalks(Transform& tile, ConnectionDigitArray connection) {
    const SidewalkCatalog& catalog = *_roadCatalogRepo->SidewalkCatalogs().At(_roadTileSet);
    const Vector4 picture = catalog.GetVariant().GetUv4();
    for (const auto& [type, rotation] : FindSidewalks(connection)) {
        AddPiece(TemplateOf(catalog, type), tile, picture)
            .SetLocalRotation(RotationCW4Utils::GetQuaternionAroundUpAxis(rotation));
    }
}

Transform& BuildRoadTutorialRenderer::AddPiece(const SceneObject& original, Transform& parent, const Vector4& picture) {
    SceneObject& piece = Templates::Instantiate(original, &parent);
    piece.Layer = Owner().Layer;
    auto& renderer = *piece.GetComponent<Renderer>();
    renderer.SetSharedMaterial(&_materialCollection.IncreaseRefCount(*renderer.SharedMaterial()));
    // The picture goes into the renderer's own properties, so pieces can share a material and
    // still differ in their texture area.
    MaterialPropertyBlock look;
    look.SetVector(ShaderPropertyIds::Uv, picture);
    renderer.SetProperties(std::move(look));
    return piece.GetTransform();
}

void BuildRoadTutorialRenderer::ApplyLighting(const CustomLighting& lighting) {
    for (Material* material : _materialCollection.ExposeInstanceMaterials()) lighting.Apply(*material);
}

void BuildRoadTutorialRenderer::Describe(ComponentRecord<BuildRoadTutorialRenderer>& record) {
    using Self = BuildRoadTutorialRenderer;
    record.Fields<&Self::_roadLength, &Self::_roadTileSet, &Self::_dayNightModelProvider>();
    record.Injects<&Self::_roadCatalogRepo>();
}

namespace {
const RegisterComponent<BuildRoadTutorialRenderer> registeredBuildRoadTutorialRenderer;
}

}
