/*
 * Describes the decorations of a site as templates plus placements, and declares the repo that
 * looks such blueprints up. A placement refers to its template by index, so the two lists of a
 * blueprint must be changed together. Whoever changes them in code has to call BakeMeshPlacements
 * afterwards, or MeshPlacements still shows the former state.
 */
#pragma once

#include <string>
#include <vector>

#include "Base/Geometry/MeshMatrix.h"
#include "Base/Geometry/Site.h"
#include "Base/Types/Value.h"
#include "Data/Tables/Fwd.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Framework/Assets/TypedAssetBundles.h"
#include "World/Catalogs/Fwd.h"

// What stands on sites before they are restored.
namespace Nimb::Game {

struct DecoPlacement {
    // Among the templates of the blueprint.
    int TemplateIndex = 0;
    Vector3 LocalPosition;
    Quaternion LocalRotation = Quaternion::Identity;
    Vector3 LocalScale = Vector3::One;

    // Without an offset this is the placement's own matrix, which is what baking uses.
    Matrix4x4 Translate(Vector3Int offset = {}) const;
    static void Describe(Record<DecoPlacement>& record);
};

class SiteDecoBlueprint : public Asset {
public:
    using Asset::Asset;

    std::vector<Handle<SceneObject>> Templates;
    std::vector<DecoPlacement> SiteDecoPlacements;
    // Where effects appear.
    std::vector<DecoPlacement> EffectPlacements;
    // All meshes of the decorations, in their places.
    std::vector<MeshMatrix> MeshPlacements;
    UChunk2 Size;

    void Clear();
    bool NeedToReplace(const std::vector<MeshMatrix>& meshPlacements) const;
    void BakeMeshPlacements();
    static void Describe(Record<SiteDecoBlueprint>& record);
};

class SiteDecoBlueprintRepo : public Object {
public:
    SiteDecoBlueprintRepo(SiteDecoBlueprintAssetBundle assetBundle, const ResourcePropTable& resourcePropTable)
        : _assetBundle(std::move(assetBundle)), _resourcePropTable(resourcePropTable) {}

    // These never fail: what is missing is logged and empty.
    const SiteDecoBlueprint& operator[](const SitePropKey& key);
    const SiteDecoBlueprint& Get(const SiteDecoBlueprintKey& key);
    SiteDecoBlueprintKey SearchBlueprintKey(const SitePropKey& key) const;
    static Owned<SiteDecoBlueprint> CreateErrorBlueprint();

private:
    const SiteDecoBlueprint& AddErrorBlueprint();

    SiteDecoBlueprintAssetBundle _assetBundle;
    // Held by reference, so the table must outlive the repo.
    const ResourcePropTable& _resourcePropTable;
    // Has handles to loaded blueprints and to the empty ones that stand in for missing keys.
    Dictionary<SiteDecoBlueprintKey, Handle<const SiteDecoBlueprint>> _blueprintCache;
    // Prop keys that lead to the same valid blueprint key share one blueprint.
    Dictionary<SitePropKey, Handle<const SiteDecoBlueprint>> _blueprintCacheByPropKey;
    // Owns the empty blueprints to which the caches and callers refer, so entries must stay as
    // long as the repo does. Growth of the vector moves the owners, not the blueprints.
    std::vector<Owned<SiteDecoBlueprint>> _errorBlueprints;
};

}
