#pragma once

#include <optional>
#include <vector>

#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Renderer.h"
#include "World/Graphics/Fwd.h"

namespace Nimb::Game {

enum class MaterialModifyResult {
    // Leaves the material alone.
    Skip = 0,
    // Goes on with the given material, which may be the changed one.
    Modify = 1,
    // Takes one of its own instead.
    Replace = 2
};

// Changes how a scene object looks, for a while.
struct IMeshRendererModification {
    virtual ~IMeshRendererModification() = default;
    // Lower ones come first.
    virtual int ModificationOrder() const = 0;
    // Before each round. Materials of earlier rounds are gone then.
    virtual void PrepareModification() = 0;
    // The material is a copy that may be changed. What it is replaced by belongs to the manipulator.
    virtual MaterialModifyResult TryCreateModifiedMaterial(Material& material, Owned<Material>& replacement) = 0;
};

// Says which renderers count, and which materials they have. Written when the object is made.
class UsingMeshRendererCollection : public Component {
public:
    std::vector<Handle<MeshRenderer>> MeshRenderers;
    std::vector<Handle<Material>> Materials;
    // The place of each renderer's material among them.
    std::vector<std::uint8_t> MaterialIndexArray;

    static void Describe(ComponentRecord<UsingMeshRendererCollection>& record);
};

// The one owner of all passing changes to the materials of a scene object. The shared materials stay as they are.
class MeshRendererManipulator : public Component {
public:
    struct RenderData {
        Handle<Transform> Place;
        Handle<MeshFilter> Filter;
        Handle<MeshRenderer> Renderer;
        std::size_t OriginalMaterialIndex = 0;
    };
    using MaterialRegistry = std::vector<Handle<Material>>;

    // Adding twice and removing what was never added is logged.
    void AddModification(IMeshRendererModification& modification);
    void RemoveModification(IMeshRendererModification& modification);

    // In the order of the original ones. Empty while nothing is changed.
    std::vector<Material*> RenderMaterials() const;
    const std::vector<RenderData>& Data();
    // Looks for the renderers again when they are needed next.
    void ForceClearRenderData();

    static std::vector<RenderData> Bake(const SceneObject& object, MaterialRegistry& registry);
    static std::size_t TryRegisterMaterial(MaterialRegistry& registry, Material& material);

    void OnAwake() override { Data(); }
    void OnDestroy() override { RestoreMaterials(); }

private:
    // Without a copy the original is shown.
    struct RenderMaterial {
        Material* Shown = nullptr;
        Owned<Material> Copy;
    };

    void ApplyModifications();
    RenderMaterial ApplyModificationsTo(Material& original) const;
    void RestoreMaterials();

    std::optional<std::vector<RenderData>> _renderData;
    std::vector<Handle<IMeshRendererModification>> _modifications;
    MaterialRegistry _originalMaterials;
    std::vector<RenderMaterial> _renderMaterials;
};

}
