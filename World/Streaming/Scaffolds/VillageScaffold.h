#pragma once

#include <vector>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Scenes/SceneObjectPool.h"
#include "Engine/Objects/Component.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDef.h"

namespace Nimb::Game {

// Carries what features show on one village.
class VillageScaffold : public Component, public IRecyclable {
public:
    std::vector<std::shared_ptr<IVillageScaffoldDecorator>> Decorators;

    // A decorator that fails is logged, and the others go on. Doing either twice is an error in the log.
    void Decorate(const VillageScaffoldDecorateContext& context);
    void Undecorate();
    void Purge() override;
    bool IsDecorated() const { return _isDecorated; }

    // Null when there is none.
    Transform* GetChild(std::string_view name) const { return GetTransform().Find(name); }
    // Throws an InvalidOperationException when there is none.
    template <class T>
    T& First() const {
        for (const auto& decorator : Decorators) {
            if (T* found = dynamic_cast<T*>(decorator.get())) return *found;
        }
        throw InvalidOperationException("The village has no " + TypeName<T>() + ".");
    }

private:
    bool _isDecorated = false;
};

// Lends the scaffolds of one kind.
class VillageScaffoldFactory : public Object {
public:
    VillageScaffoldFactory(Container& container, Transform& root, const ICoordTranslator& coords,
                           VillageScaffoldDef def);

    VillageScaffold& Create(const GCell2& cell);
    // Leaves alone what another factory has made.
    void Destroy(VillageScaffold& scaffold);

private:
    const ICoordTranslator& _coords;
    Handle<Transform> _root;
    SceneObjectPool<VillageScaffold> _pool;
};

}
