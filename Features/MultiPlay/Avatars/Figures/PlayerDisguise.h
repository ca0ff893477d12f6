#pragma once

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Data {
class PlayPropAppearanceTable;
}
namespace Nimb::Framework {
class BlockTemplateLoader;
}

namespace Nimb::Game {

// The thing that a player looks like instead of himself.
class PlayerDisguise : public Component {
public:
    // In place of the last one, which is dropped even if it still loads.
    Task<> CreateAppearanceAsync(PlayPropAppearanceKey key);
    void TakeOff();

    void OnDestroy() override { _loading.Cancel(); }
    static void Describe(ComponentRecord<PlayerDisguise>& record);

private:
    void PutOn(SceneObject& block);
    void NameBehaviours(const SceneObject& block) const;
    void ReplaceMaterials(const SceneObject& block) const;
    // No player is in his own way.
    void SettleColliders(const SceneObject& block) const;
    // He can neither use himself, nor is he moved by what he looks like.
    void SpareOwner(SceneObject& block) const;

    Handle<SceneObject> _block;
    CancellationSource _loading;
    Container* _container = nullptr;
    const Data::PlayPropAppearanceTable* _propAppearanceTable = nullptr;
    Framework::BlockTemplateLoader* _blockTemplateLoader = nullptr;
    PlayMapInstanceColliderFactory* _colliderFactory = nullptr;
    Optional<const BuildingMaterialReplacementCatalog> _materials;
    Optional<VillageInteractionObjectManager> _villageInteractionObjectManager;
};

}
