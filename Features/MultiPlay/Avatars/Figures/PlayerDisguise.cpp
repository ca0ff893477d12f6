/*
 * Swaps a player's visible figure for a block or an art asset, chosen by an appearance key. The
 * new object hangs under the player's transform and gets its services, identifiers, materials and
 * collider layer in one pass; on the player's own device it is also kept from hindering him.
 * Putting on a new one first takes off the last, and the cancellation token from _loading tells a
 * load that still waits that it has been overtaken.
 */
#include "Features/MultiPlay/Avatars/Figures/PlayerDisguise.h"

#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MultiPlay/Avatars/Figures/PlayerAvatar.h"
#include "Features/MultiPlay/Props/PlayMapInstanceColliderFactory.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Triggers/PipoBlockTriggers.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Meshes/BlockComponentRepo.h"
#include "World/Meshes/BlockMarkers.h"
#include "World/Meshes/BlockServices.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PlayerDisguise> registeredPlayerDisguise;
}

void PlayerDisguise::TakeOff() {
    // The source is replaced as well as cancelled: the old load sees its token requested, while
    // the next one starts with a fresh token.
    std::exchange(_loading, CancellationSource()).Cancel();
    Destroy(_block.Get());
    _block = nullptr;
}

Task<> PlayerDisguise::CreateAppearanceAsync(PlayPropAppearanceKey key) {
    TakeOff();
    const CancellationToken token = _loading.Token();
    const Data::PlayPropAppearanceInfo looks = (*_propAppearanceTable)[key];
    // A block key wins over an art asset, and with neither it throws, when the last disguise is
    // already gone. An asset has to load before anything shows, whereas a block is put on at once
    // and only its colliders come later.
    if (!looks.BlockKey) {
        if (looks.ArtAsset.empty()) throw InvalidOperationException("Nothing shows appearance " + key.ToString());
        const SceneObject* original =
            co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<SceneObject>(looks.ArtAsset));
        // Without this, an asset that arrives after TakeOff or after a newer key would still be
        // put on.
        token.ThrowIfRequested();
        PutOn(Templates::Instantiate(*original, &GetTransform()));
        co_return;
    }
    // Its behaviours start soon, and must have their names by then.
    SceneObject& block =
        _blockTemplateLoader->Instantiate(*looks.BlockKey, GetTransform(), SegmentRenderMode::PipoControl);
    block.Name = looks.BlockKey->ToString();
    PutOn(block);
    co_await IfAlive(*this, _colliderFactory->CreateCollider(*looks.BlockKey, block.GetTransform(),
                                                             DisguiseColliderLayer, ColliderUse::Played));
    // The colliders made during the wait missed the pass in PutOn, so they are settled here. If
    // the load was overtaken meanwhile, _block is empty or belongs to a later one.
    if (_block && !token.IsRequested()) SettleColliders(*_block);
}

void PlayerDisguise::PutOn(SceneObject& block) {
    _block = block;
    NameBehaviours(block);
    ReplaceMaterials(block);
    SettleColliders(block);
    if (GetComponent<PlayerAvatar>()->IsLocalPlayer()) SpareOwner(block);
}

// The same on the devices of all players.
void PlayerDisguise::NameBehaviours(const SceneObject& block) const {
    const Mid& player = GetComponent<MultiPlayPipoController>()->GetMid();
    // Counts only the components that can be identified, in the order of the search: after a plain
    // component, two identifiable ones get 0 and 1. Inactive ones count too, or a part switched
    // off on one device would shift the numbers there.
    int index = 0;
    for (Component* component : block.GetComponentsInChildren<Component>(Inactive::Included)) {
        GiveServices(*component, *_container);
        if (!dynamic_cast<IBlockComponentIdentifier*>(component)) continue;
        component->Owner().AddComponent<BlockComponentIdentifier>().Init(player, *component, index++);
    }
}

void PlayerDisguise::ReplaceMaterials(const SceneObject& block) const {
    if (!_materials) return;
    for (MeshRenderer* renderer : block.GetComponentsInChildren<MeshRenderer>(Inactive::Included)) {
        std::vector<Handle<Material>> materials = renderer->SharedMaterials();
        for (Handle<Material>& material : materials) material = _materials->Replace(material.Get());
        renderer->SetSharedMaterials(std::move(materials));
    }
}

void PlayerDisguise::SettleColliders(const SceneObject& block) const {
    const bool isOwn = GetComponent<PlayerAvatar>()->IsLocalPlayer();
    for (Collider* collider : block.GetComponentsInChildren<Collider>(Inactive::Included)) {
        collider->Owner().Layer = DisguiseColliderLayer;
        if (isOwn) collider->SetEnabled(false);
    }
}

void PlayerDisguise::SpareOwner(SceneObject& block) const {
    // PlayerLooks::ShowProp clears the camera's override before it asks for a disguise, so this
    // target is not wiped by it.
    GetComponent<PipoControlCameraController>()->SetOverrideRenderTarget(block);
    for (auto* trigger : block.GetComponentsInChildren<PipoBlockTriggerBehaviour>(Inactive::Included)) {
        trigger->OwnerMid = GetComponent<MultiPlayPipoController>()->GetMid();
    }
    auto* button = block.GetComponentInChildren<PipoInteractionButtonTriggerBehaviour>(Inactive::Included);
    if (!button || !_villageInteractionObjectManager) return;
    // The action may run long after this, so it holds the manager by a handle and checks it then.
    button->InitBlockAction =
        [button, manager = Handle<VillageInteractionObjectManager>(_villageInteractionObjectManager.target)] {
            if (manager) manager->DisableInteraction(button->Owner());
        };
}

void PlayerDisguise::Describe(ComponentRecord<PlayerDisguise>& record) {
    using Self = PlayerDisguise;
    record.Injects<&Self::_container, &Self::_propAppearanceTable, &Self::_blockTemplateLoader, &Self::_colliderFactory,
                   &Self::_materials, &Self::_villageInteractionObjectManager>();
}

}
