#pragma once

#include <optional>
#include <unordered_map>

#include "Base/Types/PipoKeys.h"
#include "Engine/Entities/Entity.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"

namespace Nimb::Data {
class PerkPipoFashionTable;
}

namespace Nimb::Game {

struct IPipoMannequinFigures {
    virtual ~IPipoMannequinFigures() = default;
    // Without a Pipo the mannequin itself is seen again. Without a pose he just stands there.
    virtual void Show(Entity mannequin, std::optional<PerkKey> pipo, std::optional<int> pose) = 0;
    virtual void Remove(Entity mannequin) = 0;
};

// Shows Pipos in the place of their mannequins, wherever these are moved.
class PipoMannequinFigures : public Object, public IPipoMannequinFigures, public ILateTickable {
public:
    using Interfaces = Types<IPipoMannequinFigures, ILateTickable>;

    PipoMannequinFigures(EntityManager& entities, const BlockPropertyGetter& getter, const IStructureRootProvider& root,
                         const PipoAppearanceServiceCollection& appearances, const PerkPipoFashionTable& fashions,
                         const IPipoPoseProvider& poses, const CollisionStateSystem& collisions);

    void Show(Entity mannequin, std::optional<PerkKey> pipo, std::optional<int> pose) override;
    void Remove(Entity mannequin) override;
    void LateTick() override;

private:
    struct Figure {
        // Null until the first looks are there. Goes with the structure.
        Handle<SceneObject> Body;
        // The newest call. Earlier ones may take longer to load.
        int Call = 0;
    };

    Task<> ShowAsync(Entity mannequin, PerkKey pipo, std::optional<int> pose, int call);
    void Dress(Figure& figure, const PipoAppearanceAsset& looks, const SceneObject& original) const;
    void TakePose(PipoBaseSkeleton& skeleton, PerkKey pipo, std::optional<int> pose) const;
    // The whole way for one who has just come.
    void Follow(Entity mannequin, Transform& body, float part) const;
    void OutlineIfSelected(Entity mannequin, SceneObject& body) const;

    EntityManager& _entities;
    const BlockPropertyGetter& _getter;
    const IStructureRootProvider& _root;
    const PipoAppearanceServiceCollection& _appearances;
    const PerkPipoFashionTable& _fashions;
    const IPipoPoseProvider& _poses;
    const CollisionStateSystem& _collisions;
    std::unordered_map<Entity, Figure> _figures;
    int _lastCall = 0;
};

}
