/*
 * Turns the stored placements of a blueprint into a flat list of meshes with matrices, and finds
 * blueprints by prop or by blueprint key. Baking follows the reading of a blueprint's fields, so
 * MeshPlacements is derived and never stored. The repo goes from a prop key to a blueprint key and
 * from there to the asset bundle, with a cache at each of the two steps. Where nothing is found,
 * it hands out an empty blueprint that it owns itself.
 */
#include "World/Catalogs/SiteDecoBlueprints.h"

#include <algorithm>

#include "Base/Geometry/CoordForms.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"
#include "World/Catalogs/ModelProperty.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger siteDecoLogger{"SiteDecoBlueprintRepo"};
const RegisterSettings<SiteDecoBlueprint> registeredSiteDecoBlueprint;
}

// The offset is added to the position before rotation and scale are combined with it, so it moves
// by whole units along the outer axes, however the decoration is turned.
Matrix4x4 DecoPlacement::Translate(Vector3Int offset) const {
    const Vector3 step{static_cast<float>(offset.x), static_cast<float>(offset.y), static_cast<float>(offset.z)};
    return Matrix4x4::TRS(LocalPosition + step, LocalRotation, LocalScale);
}

void DecoPlacement::Describe(Record<DecoPlacement>& record) {
    using Self = DecoPlacement;
    record.Fields<&Self::TemplateIndex, &Self::LocalPosition, &Self::LocalRotation, &Self::LocalScale>();
}

void SiteDecoBlueprint::Clear() {
    Templates.clear();
    SiteDecoPlacements.clear();
    MeshPlacements.clear();
}

bool SiteDecoBlueprint::NeedToReplace(const std::vector<MeshMatrix>& meshPlacements) const {
    // Lengths and order count as well: the same meshes in another order are a difference.
    return !std::ranges::equal(MeshPlacements, meshPlacements, [](const MeshMatrix& a, const MeshMatrix& b) {
        return a.Mesh == b.Mesh && a.Matrix == b.Matrix;
    });
}

void SiteDecoBlueprint::BakeMeshPlacements() {
    std::vector<MeshMatrix> baked;
    for (const DecoPlacement& placement : SiteDecoPlacements) {
        // An index outside the templates, negative ones included, throws std::out_of_range here,
        // as the cast turns a negative number into a huge one.
        const SceneObject& original = *Templates.at(static_cast<std::size_t>(placement.TemplateIndex));
        // Takes out the template's own place in the world, so that only the offsets of its meshes
        // from its root remain. With a template at x = 5, its mesh at x = 7 and a placement at x =
        // 10, all unturned and unscaled, the mesh ends at 10 + (7 - 5) = 12.
        const Matrix4x4 place = placement.Translate() * original.GetTransform().WorldToLocalMatrix();
        for (const MeshFilter* filter : ModelPropertyUtils::FindMeshes(original)) {
            baked.push_back({filter->SharedMesh, place * filter->GetTransform().LocalToWorldMatrix()});
        }
    }
    // An equal result is dropped, which leaves the present list and its elements untouched.
    if (NeedToReplace(baked)) MeshPlacements = std::move(baked);
}

void SiteDecoBlueprint::Describe(Record<SiteDecoBlueprint>& record) {
    using Self = SiteDecoBlueprint;
    record.Fields<&Self::Templates, &Self::SiteDecoPlacements, &Self::EffectPlacements, &Self::Size>();
    record.AfterReading<&Self::BakeMeshPlacements>();
}

SiteDecoBlueprintKey SiteDecoBlueprintRepo::SearchBlueprintKey(const SitePropKey& key) const {
    const ResourcePropBlueprintInfo& blueprint = _resourcePropTable[key.PropKey].Blueprint;
    return key.UseDefaultBlueprint ? blueprint.Default : blueprint.CompleteCollect;
}

const SiteDecoBlueprint& SiteDecoBlueprintRepo::operator[](const SitePropKey& key) {
    // A hit spares both the table and the search by blueprint key.
    if (const auto* known = _blueprintCacheByPropKey.Find(key)) return **known;
    return *_blueprintCacheByPropKey.Add(key, Get(SearchBlueprintKey(key)));
}

const SiteDecoBlueprint& SiteDecoBlueprintRepo::Get(const SiteDecoBlueprintKey& key) {
    // Nothing is cached under a null key, so each direct call logs again and adds another empty
    // blueprint. Calls by prop key do so once for each prop, since their result is cached there.
    if (key.GetValue().IsNull()) {
        siteDecoLogger.Error("유효하지 않은 SiteDecoBlueprintKey 입니다.");
        return AddErrorBlueprint();
    }
    if (const auto* known = _blueprintCache.Find(key)) return **known;
    std::string filename;
    if (_assetBundle.ContainsBlueprint(key.Text(), filename)) {
        return *_blueprintCache.Add(key, _assetBundle.Load<SiteDecoBlueprint>(filename));
    }
    siteDecoLogger.ResourceNotExists(key.Text());
    // The empty blueprint is cached like a loaded one, so a missing key is looked for in the
    // bundle and logged only once.
    return *_blueprintCache.Add(key, AddErrorBlueprint());
}

Owned<SiteDecoBlueprint> SiteDecoBlueprintRepo::CreateErrorBlueprint() {
    return MakeOwned<SiteDecoBlueprint>("Error_");
}

const SiteDecoBlueprint& SiteDecoBlueprintRepo::AddErrorBlueprint() {
    return *_errorBlueprints.emplace_back(CreateErrorBlueprint());
}

}
