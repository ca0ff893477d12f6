/*
 * Finds what a block looks like and puts it into the scene. The constructor copies the template
 * names out of the detail table, and each later request starts from that copy. Instantiate and
 * TryInstantiate first ask for a template made for the render mode, then fall back on a plain
 * object with mesh and material. For colour variants that mesh is generated from a shared
 * prototype and cached. The two differ at the end: one puts an error cube where nothing is found,
 * the other returns null.
 */
#include "Framework/Assets/BlockTemplateLoader.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Framework {

namespace {

constexpr DebugLogger blockTemplateLogger{"BlockTemplateLoader"};
constexpr const char* errorCubeTemplateName = "error_cube";

const RegisterSettings<BlockMaterialRepo> registeredBlockMaterialRepo;

}

// Color is filled only for rows marked as colour variants, so its presence alone later decides
// whether TryLoadSimple generates a mesh or takes the one in the template.
BlockTemplateLoader::BlockTemplateLoader(const BlockAssetBundle& blockAssetBundle,
                                         const BlockDetailTable& blockDetailTable)
    : _blockAssetBundle(blockAssetBundle) {
    for (const BlockDetailInfo& block : blockDetailTable) {
        _looks[block.Key] = {block.ArtAsset, block.RoamingModeArtAsset, block.ControlModeArtAsset,
                             block.BlockGachaResultArtAsset,
                             block.IsColorVariant ? std::optional(block.ColorKey) : std::nullopt};
    }
}

// Null for a key that the detail table did not have. The pointer survives later insertions, since
// an unordered_map does not move its elements, but the entry's contents can be changed by
// UseErrorBlock.
const BlockTemplateLoader::Looks* BlockTemplateLoader::Find(BlockKey key) const {
    const auto found = _looks.find(key);
    return found == _looks.end() ? nullptr : &found->second;
}

SceneObject* BlockTemplateLoader::TryLoadNamed(const std::string& name) const {
    // An empty name means that the block has no look of this kind, which is normal and not logged.
    // Only a name that the bundle cannot supply is.
    if (name.empty()) return nullptr;
    SceneObject* found = _blockAssetBundle.TryLoad(name);
    if (!found) blockTemplateLogger.ResourceNotExists(name);
    return found;
}

SceneObject* BlockTemplateLoader::TryLoadSimpleOriginalTemplate(BlockKey key) const {
    const Looks* looks = Find(key);
    return looks ? TryLoadNamed(looks->ArtAsset) : nullptr;
}
SceneObject* BlockTemplateLoader::TryLoadRoamingTemplate(BlockKey key) const {
    const Looks* looks = Find(key);
    return looks ? TryLoadNamed(looks->Roaming) : nullptr;
}
SceneObject* BlockTemplateLoader::TryLoadControlTemplate(BlockKey key) const {
    const Looks* looks = Find(key);
    return looks ? TryLoadNamed(looks->Control) : nullptr;
}
SceneObject* BlockTemplateLoader::TryLoadBlockGachaResultTemplate(BlockKey key) const {
    const Looks* looks = Find(key);
    return looks ? TryLoadNamed(looks->GachaResult) : nullptr;
}

SceneObject* BlockTemplateLoader::TryLoadTemplate(BlockKey key, SegmentRenderMode renderMode) const {
    switch (renderMode) {
        // There is no special template for this view, so the null sends callers on to mesh and
        // material.
        case SegmentRenderMode::Simple: return nullptr;
        case SegmentRenderMode::Roaming: return TryLoadRoamingTemplate(key);
        case SegmentRenderMode::PipoControl: return TryLoadControlTemplate(key);
        case SegmentRenderMode::BlockGacha: return TryLoadBlockGachaResultTemplate(key);
    }
    // Reached only by a value outside the cases above, such as a new mode that has no case yet.
    throw ArgumentOutOfRangeException("renderMode");
}

MeshAndMaterial BlockTemplateLoader::Extract(const SceneObject& original) {
    // Inactive children count too, so a template whose parts are switched off still yields its
    // looks. Filter and renderer are sought separately: either half of the result can be null, and
    // they may come from different children.
    const auto* filter = original.GetComponentInChildren<MeshFilter>(Inactive::Included);
    const auto* renderer = original.GetComponentInChildren<MeshRenderer>(Inactive::Included);
    return {filter ? filter->SharedMesh.Get() : nullptr, renderer ? renderer->SharedMaterial() : nullptr};
}

std::optional<MeshAndMaterial> BlockTemplateLoader::TryLoadSimpleDirect(BlockKey key) const {
    const SceneObject* original = TryLoadSimpleOriginalTemplate(key);
    return original ? std::optional(Extract(*original)) : std::nullopt;
}

// Blocks without a colour go straight to the template. A variant passes two caches: first the
// finished one by block key, then the prototype by template name. Three colours of one shape thus
// load one prototype and make three meshes, and asking again for any of them makes nothing new.
std::optional<MeshAndMaterial> BlockTemplateLoader::TryLoadSimple(BlockKey key) {
    const Looks* looks = Find(key);
    if (!looks || !looks->Color) return TryLoadSimpleDirect(key);
    const auto known = _membershipCache.find(key);
    if (known != _membershipCache.end()) return known->second;

    auto prototype = _prototypeCache.find(looks->ArtAsset);
    if (prototype == _prototypeCache.end()) {
        const auto loaded = TryLoadSimpleDirect(key);
        // A failure is not cached, so the next call tries again. The mesh is checked here because
        // the factory dereferences it below.
        if (!loaded || !loaded->Mesh) return std::nullopt;
        prototype = _prototypeCache.emplace(looks->ArtAsset, *loaded).first;
    }
    // The vector owns the generated mesh and the cache entry refers to it, so the mesh has to stay
    // in the vector for as long as the entry is used. Variants are not released one by one.
    _variantMeshes.push_back(_blockColorVariantFactory.Create(*prototype->second.Mesh, *looks->Color));
    return _membershipCache.emplace(key, MeshAndMaterial(_variantMeshes.back().get(), prototype->second.Material.Get()))
        .first->second;
}

MeshAndMaterial BlockTemplateLoader::LoadSimple(BlockKey key) {
    const auto found = TryLoadSimple(key);
    return found ? *found : UseErrorBlock(key);
}

// Rewrites the block's entry so that later lookups by this key lead to the error cube's template.
// For a key that was not in the table, the subscript first creates an entry, whose other names
// stay empty.
MeshAndMaterial BlockTemplateLoader::UseErrorBlock(BlockKey key) {
    blockTemplateLogger.KeyNotFound(key);
    // From now on without looking for it, and without another log line.
    Looks& looks = _looks[key];
    looks.ArtAsset = errorCubeTemplateName;
    // With a colour left in place, TryLoadSimple would treat the error cube as a prototype and
    // make a recoloured copy of it.
    looks.Color.reset();
    return Extract(_blockAssetBundle.LoadErrorBlock());
}

SceneObject* BlockTemplateLoader::InstantiateTemplate(BlockKey key, Transform& parent,
                                                      SegmentRenderMode renderMode) const {
    const SceneObject* original = TryLoadTemplate(key, renderMode);
    return original ? &Templates::Instantiate(*original, &parent) : nullptr;
}

// Builds the object from nothing instead of copying a template, so it has no components beyond
// these two and whatever a new object comes with.
SceneObject& BlockTemplateLoader::MakeObject(BlockKey key, const MeshAndMaterial& looks, Transform& parent) {
    SceneObject& object = SceneObject::Create(key.ToString(), &parent);
    object.AddComponent<MeshFilter>().SharedMesh = looks.Mesh;
    object.AddComponent<MeshRenderer>().SetSharedMaterial(looks.Material.Get());
    return object;
}

// A null from InstantiateTemplate covers both a block without a template for this mode and one
// whose template failed to load. Either way the simple looks serve.
SceneObject& BlockTemplateLoader::Instantiate(BlockKey key, Transform& parent, SegmentRenderMode renderMode) {
    SceneObject* made = InstantiateTemplate(key, parent, renderMode);
    return made ? *made : MakeObject(key, LoadSimple(key), parent);
}

SceneObject& BlockTemplateLoader::Instantiate(BlockKey key, const BlockPlacement& placement, Transform& parent,
                                              SegmentRenderMode renderMode) {
    SceneObject& made = Instantiate(key, parent, renderMode);
    // Applied last, so it works the same on a copied template and on an object made from a mesh.
    placement.Place(made.GetTransform());
    return made;
}

SceneObject* BlockTemplateLoader::TryInstantiate(BlockKey key, Transform& parent, SegmentRenderMode renderMode) {
    if (SceneObject* made = InstantiateTemplate(key, parent, renderMode)) return made;
    // Uses TryLoadSimple and not LoadSimple, because the latter would replace the block's entry
    // with the error cube.
    const auto looks = TryLoadSimple(key);
    return looks ? &MakeObject(key, *looks, parent) : nullptr;
}

// Being a static member, this may name the private fields and hand out pointers to them.
void BlockMaterialRepo::Describe(Record<BlockMaterialRepo>& record) {
    using Self = BlockMaterialRepo;
    record.Field("_opaque", &Self::_opaque);
    record.Field("_transparent", &Self::_transparent);
}

}
