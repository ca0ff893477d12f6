/*
 * Gives one scene object the looks, colliders and place of an instance record, and writes the
 * place back after it was changed. LoadContent takes the record, sets the transform and then
 * builds the looks as an area, a block or a template, all under Renderer. Bounds and outline are
 * made from those looks when first asked for and kept. Purge clears all of this, so that the same
 * object can be loaded again with another record.
 */
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"

#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Rendering/Renderer.h"
#include "Features/MapEditor/Editing/Areas/PlayStockAreaMeshRepo.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorAssets.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Props/PlayMapInstanceColliderFactory.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"

namespace Nimb::Game {

namespace {

constexpr Color chosenColor = Color32(47, 128, 201);

void SetLooks(MeshRenderer& renderer, Mesh& mesh, Material& material) {
    renderer.GetComponent<MeshFilter>()->SharedMesh = mesh;
    renderer.SetSharedMaterial(&material);
}

}

// The record is stored first, since the transform is read from it. A stock that is no
// PlayStockPropEdited is shown as an area.
void PlayMapInstanceEdited::LoadContent(const IPlayStockEdited& stock,
                                        std::shared_ptr<PlayPropInstancePacked> instance) {
    Instance = std::move(instance);
    // Whoever hides things may have hidden what this showed before.
    Owner().SetActive(true);
    Transform& transform = GetTransform();
    transform.SetLocalPosition(Instance->Position);
    transform.SetLocalRotation(Instance->Rotation);
    transform.SetLocalScale(Instance->Scale);
    if (const auto* prop = dynamic_cast<const PlayStockPropEdited*>(&stock)) return ShowProp(prop->AppearanceKey);
    ShowArea(stock.StockId);
}

void PlayMapInstanceEdited::ShowArea(PlayStockKey stock) {
    Renderer = Templates::Instantiate(*_asset->AreaInstanceTemplate, &GetTransform());
    const PlayStockAreaMeshRepo::Looks looks = _areaMeshRepo->Get(stock);
    const auto renderers = Renderer->GetComponentsInChildren<MeshRenderer>(Inactive::Included);
    // The order of renderers in the area template matters: the first gets the sides, the second
    // the edges. The template needs at least these two.
    SetLooks(*renderers.at(0), looks.Sides, looks.Material);
    SetLooks(*renderers.at(1), looks.Edges, looks.EdgeMaterial);
    UseCollidersOf(*Renderer);
}

void PlayMapInstanceEdited::ShowProp(PlayPropAppearanceKey appearance) {
    const PlayPropAppearanceInfo& looks = (*_propAppearanceTable)[appearance];
    // A block key goes before the art asset, which is used only when there is no key.
    if (!looks.BlockKey) return ShowTemplate(looks.ArtAsset);
    Renderer = _blockTemplateLoader->Instantiate(*looks.BlockKey, GetTransform(), SegmentRenderMode::Simple);
    // Goes with the looks, so that it never reaches what this object shows next.
    _colliderFactory->CreateCollider(*looks.BlockKey, Renderer->GetTransform(), DisguiseColliderLayer,
                                     ColliderUse::Edited);
    // The collider of a block is not looked up here, so the root of its looks stands for it.
    Collider = Renderer;
}

void PlayMapInstanceEdited::ShowTemplate(const std::string& address) {
    if (address.empty()) throw InvalidOperationException("Nothing shows this thing.");
    Renderer = Templates::Instantiate(*AssetCatalog::Instance().Load<SceneObject>(address), &GetTransform());
    UseCollidersOf(*Renderer);
}

// On the layer of the world, a thing that is dragged would land on itself and climb up to the camera.
void PlayMapInstanceEdited::UseCollidersOf(const SceneObject& looks) {
    // Inactive children count too, so that parts switched on later are already on the right layer.
    // All colliders change layer, but only the first is kept in Collider.
    for (const auto* collider : looks.GetComponentsInChildren<Engine::Collider>(Inactive::Included)) {
        collider->Owner().Layer = DisguiseColliderLayer;
        if (!Collider) Collider = collider->Owner();
    }
}

// The opposite way of LoadContent: local values go from the transform to the shared record, and
// the signal follows once all three are written.
void PlayMapInstanceEdited::ApplyTransform() {
    const Transform& transform = GetTransform();
    Instance->Position = transform.LocalPosition();
    Instance->Rotation = transform.LocalRotation();
    Instance->Scale = transform.LocalScale();
    _signalBus->Fire<AfterUpdateInstanceSignal>();
}

// Each mesh box goes from its renderer's space to the world and from there into the space of this
// object, so the object's own place, turn and scale cancel out. With a scale of 2, a child at
// local x 1 stands 2 away in the world and comes back as 1. The result is kept until Purge.
const Bounds& PlayMapInstanceEdited::RendererLocalBounds() {
    if (_bounds) return *_bounds;
    const Matrix4x4 toThis = GetTransform().WorldToLocalMatrix();
    for (const auto* renderer : Renderer->GetComponentsInChildren<MeshRenderer>(Inactive::Included)) {
        const auto* filter = renderer->GetComponent<MeshFilter>();
        if (!filter || !filter->SharedMesh) continue;
        const Bounds bounds =
            TransformBounds(filter->SharedMesh->Bounds, toThis * renderer->GetTransform().LocalToWorldMatrix());
        _bounds = _bounds ? _bounds->Encapsulating(bounds) : bounds;
    }
    // Looks without any mesh still get a box, so callers need not handle an empty one.
    if (!_bounds) _bounds = Bounds{{0, 0.5f, 0}, Vector3::One * 0.5f};
    return *_bounds;
}

void PlayMapInstanceEdited::SetOutlined(bool isOutlined) {
    // The outline is added the first time it is wanted and afterwards only switched on and off.
    // Switching it off before that does nothing.
    if (isOutlined && !_outline && Renderer) {
        _outline = SSOutlineFeed::AddComponent(*Renderer, OutlineCollecting::Now, chosenColor);
    }
    if (_outline) _outline->SetEnabled(isOutlined);
}

// The outline was added to Renderer and goes with it, so its handle is only cleared. Collider must
// be empty again, or UseCollidersOf would not take the first collider of the next looks.
void PlayMapInstanceEdited::Purge() {
    Destroy(Renderer.Get());
    Renderer = nullptr;
    Collider = nullptr;
    _outline = nullptr;
    _bounds.reset();
    Instance.reset();
}

void PlayMapInstanceEdited::Describe(ComponentRecord<PlayMapInstanceEdited>& record) {
    using Self = PlayMapInstanceEdited;
    record.Injects<&Self::_propAppearanceTable, &Self::_asset, &Self::_blockTemplateLoader, &Self::_colliderFactory,
                   &Self::_areaMeshRepo, &Self::_signalBus>();
}

namespace {
const RegisterComponent<PlayMapInstanceEdited> registeredPlayMapInstanceEdited;
}

}
