/*
 * Applies an ordered list of modifications to the materials of an object and its children, without
 * touching the originals. Baking records each renderer with the index of its original material.
 * Each change to the list then builds the shown materials anew from those originals and hands them
 * to the renderers by that index. When no modification is left, the originals go back.
 */
#include "World/Graphics/Materials/MeshRendererManipulator.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UsingMeshRendererCollection> registeredUsingMeshRendererCollection;
const RegisterComponent<MeshRendererManipulator> registeredMeshRendererManipulator;
constexpr DebugLogger meshRendererManipulatorLogger{"MeshRendererManipulator"};

using RenderData = MeshRendererManipulator::RenderData;

std::vector<RenderData> BakeCollection(const UsingMeshRendererCollection& collection) {
    std::vector<RenderData> data;
    // Counts by index because MaterialIndexArray runs parallel to MeshRenderers. A lost renderer
    // is skipped without shifting the ones after it.
    for (std::size_t i = 0; i < collection.MeshRenderers.size(); ++i) {
        MeshRenderer* renderer = collection.MeshRenderers[i].Get();
        if (!renderer) {
            meshRendererManipulatorLogger.Error(&collection, "등록된 MeshRenderer 가 더이상 존재하지 않습니다.");
            continue;
        }
        auto* filter = renderer->GetComponent<MeshFilter>();
        if (filter) {
            data.push_back({renderer->GetTransform(), filter, renderer, collection.MaterialIndexArray.at(i)});
        } else {
            meshRendererManipulatorLogger.Error(
                renderer, "MeshRenderer 는 있는데 MeshFilter 가 존재하지 않습니다: " + renderer->Name());
        }
    }
    return data;
}

// Gives an empty text for a modification that isn't an Object.
std::string TextOf(const IMeshRendererModification& modification) {
    const auto* object = dynamic_cast<const Object*>(&modification);
    return object ? object->ToString() : std::string();
}

}

void UsingMeshRendererCollection::Describe(ComponentRecord<UsingMeshRendererCollection>& record) {
    using Self = UsingMeshRendererCollection;
    record.Fields<&Self::MeshRenderers, &Self::Materials, &Self::MaterialIndexArray>();
}

std::size_t MeshRendererManipulator::TryRegisterMaterial(MaterialRegistry& registry, Material& material) {
    const auto found = std::ranges::find(registry, &material, &Handle<Material>::Get);
    // Taken before emplace_back, which may invalidate the iterator. Renderers with the materials
    // A, B, A get 0, 1, 0.
    const auto index = static_cast<std::size_t>(found - registry.begin());
    if (found == registry.end()) registry.emplace_back(material);
    return index;
}

std::vector<RenderData> MeshRendererManipulator::Bake(const SceneObject& object, MaterialRegistry& registry) {
    // A prepared collection replaces the search through the children and brings its own materials
    // and indices.
    if (const auto* collection = object.GetComponent<UsingMeshRendererCollection>()) {
        registry.insert(registry.end(), collection->Materials.begin(), collection->Materials.end());
        return BakeCollection(*collection);
    }
    std::vector<RenderData> data;
    // Inactive children are included, so that they have the right material when they appear later.
    for (MeshFilter* filter : object.GetComponentsInChildren<MeshFilter>(Inactive::Included)) {
        auto* renderer = filter->GetComponent<MeshRenderer>();
        Material* material = renderer ? renderer->SharedMaterial() : nullptr;
        if (material) {
            data.push_back({renderer->GetTransform(), filter, renderer, TryRegisterMaterial(registry, *material)});
            continue;
        }
        const char* problem = renderer ? "MeshRenderer 에 연결된 Material 이 없습니다: "
                                       : "MeshFilter 는 있는데  MeshRenderer 가 존재하지 않습니다: ";
        meshRendererManipulatorLogger.Error(filter, problem + filter->Name());
    }
    return data;
}

const std::vector<RenderData>& MeshRendererManipulator::Data() {
    if (!_renderData) {
        _renderData = Bake(Owner(), _originalMaterials);
        // Modifications outlive ForceClearRenderData and are applied again here.
        // ApplyModifications calls Data in turn, which ends at once because _renderData is already
        // set.
        if (!_modifications.empty()) ApplyModifications();
    }
    return *_renderData;
}

void MeshRendererManipulator::ForceClearRenderData() {
    // Changed materials must not pass for originals.
    RestoreMaterials();
    _renderData.reset();
}

// One entry for each original material, in the same order, and empty while there are no
// modifications. The pointers hold until the next change to the list.
std::vector<Material*> MeshRendererManipulator::RenderMaterials() const {
    std::vector<Material*> materials;
    for (const RenderMaterial& material : _renderMaterials) materials.push_back(material.Shown);
    return materials;
}

void MeshRendererManipulator::AddModification(IMeshRendererModification& modification) {
    // Bakes first, so that the originals are on record before a modification changes what the
    // renderers show.
    Data();
    if (std::ranges::find(_modifications, &modification, &Handle<IMeshRendererModification>::Get) !=
        _modifications.end()) {
        meshRendererManipulatorLogger.Error("이미 적용된 Modification 입니다. 무시합니다: " + TextOf(modification));
        return;
    }
    _modifications.emplace_back(modification);
    // Must come before the sort, which dereferences each handle. The sort is stable, so
    // modifications of equal order stay in the order they were added.
    std::erase(_modifications, nullptr);
    std::ranges::stable_sort(_modifications, {}, [](const auto& each) { return each->ModificationOrder(); });
    ApplyModifications();
}

void MeshRendererManipulator::RemoveModification(IMeshRendererModification& modification) {
    Data();
    if (std::erase(_modifications, &modification) == 0) {
        meshRendererManipulatorLogger.Error("적용된 적이 없는 Modification 입니다. 무시합니다: " +
                                            TextOf(modification));
        return;
    }
    // The effect of one modification can't be taken out of a finished material, so the rest are
    // applied again from the originals.
    ApplyModifications();
}

void MeshRendererManipulator::ApplyModifications() {
    std::erase(_modifications, nullptr);
    if (_modifications.empty()) return RestoreMaterials();
    // Destroys the previous copies, so renderers must not draw until the loop at the end has given
    // them new materials.
    _renderMaterials.clear();
    // All are prepared before the first of them sees a material.
    for (const auto& modification : _modifications) modification->PrepareModification();
    for (const Handle<Material>& original : _originalMaterials) {
        // A lost original keeps an empty slot, as otherwise the indices of the materials after it
        // would no longer fit.
        _renderMaterials.push_back(original ? ApplyModificationsTo(*original) : RenderMaterial());
    }
    for (const RenderData& data : Data()) {
        if (data.Renderer) data.Renderer->SetSharedMaterial(_renderMaterials.at(data.OriginalMaterialIndex).Shown);
    }
}

// Each modification receives the result of those before it. If the first changes the copy, the
// second skips and the third replaces it, the third still sees the first one's change and its
// replacement is what gets shown.
MeshRendererManipulator::RenderMaterial MeshRendererManipulator::ApplyModificationsTo(Material& original) const {
    auto working = MakeOwned<Material>(original);
    bool isChanged = false;
    for (const auto& modification : _modifications) {
        Owned<Material> replacement;
        const MaterialModifyResult result = modification->TryCreateModifiedMaterial(*working, replacement);
        if (result == MaterialModifyResult::Skip) continue;
        if (result != MaterialModifyResult::Modify && result != MaterialModifyResult::Replace) {
            throw ArgumentOutOfRangeException("result");
        }
        if (replacement) working = std::move(replacement);
        isChanged = true;
    }
    // With nothing changed the original itself is shown and the copy is dropped.
    if (!isChanged) return {&original, nullptr};
    // Taken before the move, which leaves working empty.
    Material* shown = working.get();
    return {shown, std::move(working)};
}

void MeshRendererManipulator::RestoreMaterials() {
    _renderMaterials.clear();
    // Before baking there are no renderers on record, so there is nothing to put back.
    if (!_renderData) return;
    for (const RenderData& data : *_renderData) {
        if (data.Renderer) data.Renderer->SetSharedMaterial(_originalMaterials.at(data.OriginalMaterialIndex).Get());
    }
}

}
