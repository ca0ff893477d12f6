#pragma once

#include <optional>
#include <string>
#include <unordered_map>

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Types/SegmentRenderMode.h"
#include "Framework/Assets/BlockColorVariantFactory.h"
#include "Framework/Assets/TypedAssetBundles.h"
#include "Framework/Widgets/Previews/IBlockTemplateLoader.h"

namespace Nimb::Framework {

// The looks of every kind of block. Those whose looks are missing are shown as an error cube.
class BlockTemplateLoader : public Object, public IBlockTemplateLoader {
public:
    using Interfaces = Types<IBlockTemplateLoader>;
    BlockTemplateLoader(const BlockAssetBundle& blockAssetBundle, const BlockDetailTable& blockDetailTable);

    // Mesh and material, which are all that most blocks consist of. Colour variants are made once and kept.
    std::optional<MeshAndMaterial> TryLoadSimple(BlockKey key) override;
    std::optional<MeshAndMaterial> TryLoadSimpleDirect(BlockKey key) const;
    MeshAndMaterial LoadSimple(BlockKey key);
    MeshAndMaterial Load(BlockKey key) { return LoadSimple(key); }
    // The first ones on the object or below it.
    static MeshAndMaterial Extract(const SceneObject& original);

    // What replaces the mesh in that view. Null for most blocks, and for all in the simple view.
    SceneObject* TryLoadTemplate(BlockKey key, SegmentRenderMode renderMode) const;
    SceneObject* TryLoadSimpleOriginalTemplate(BlockKey key) const;
    SceneObject* TryLoadRoamingTemplate(BlockKey key) const;
    SceneObject* TryLoadControlTemplate(BlockKey key) const;
    SceneObject* TryLoadBlockGachaResultTemplate(BlockKey key) const;

    SceneObject& Instantiate(BlockKey key, Transform& parent, SegmentRenderMode renderMode);
    SceneObject& Instantiate(BlockKey key, const BlockPlacement& placement, Transform& parent,
                             SegmentRenderMode renderMode);
    // Null, and silent, where the other ones put an error cube.
    SceneObject* TryInstantiate(BlockKey key, Transform& parent, SegmentRenderMode renderMode);

private:
    // The names of templates.
    struct Looks {
        std::string ArtAsset, Roaming, Control, GachaResult;
        std::optional<BlockColorKey> Color;
    };

    const Looks* Find(BlockKey key) const;
    SceneObject* TryLoadNamed(const std::string& name) const;
    MeshAndMaterial UseErrorBlock(BlockKey key);
    SceneObject* InstantiateTemplate(BlockKey key, Transform& parent, SegmentRenderMode renderMode) const;
    static SceneObject& MakeObject(BlockKey key, const MeshAndMaterial& looks, Transform& parent);

    const BlockAssetBundle& _blockAssetBundle;
    BlockColorVariantFactory _blockColorVariantFactory;
    std::unordered_map<BlockKey, Looks> _looks;
    std::unordered_map<std::string, MeshAndMaterial> _prototypeCache;
    std::unordered_map<BlockKey, MeshAndMaterial> _membershipCache;
    std::vector<Owned<Mesh>> _variantMeshes;
};

// The two materials of all plain blocks.
class BlockMaterialRepo : public Asset {
public:
    Material* Opaque() const { return _opaque.Get(); }
    Material* Transparent() const { return _transparent.Get(); }
    static void Describe(Record<BlockMaterialRepo>& record);

private:
    Handle<Material> _opaque;
    Handle<Material> _transparent;
};

}
