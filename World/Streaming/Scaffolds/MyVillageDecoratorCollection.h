#pragma once

#include <vector>

#include "Engine/Objects/SceneObject.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

namespace Nimb::Game {

// What features show on the player's own village, which is always the same.
class MyVillageDecoratorCollection : public Component {
public:
    // A decorator that fails is logged, and the others go on. Doing either twice is an error in the log.
    void Decorate();
    void Undecorate();
    bool IsDecorated() const { return _isDecorated; }
    void Add(Component& decorator) { _decorators.emplace_back(decorator); }
    // On an object of its own, at the origin of the village. That of pins can be registered as a group of them.
    template <class T>
    T& Create(const std::string& name) {
        T& decorator = CreateScaffoldChild(name, Owner().Layer, GetTransform()).Owner().template AddComponent<T>();
        Add(decorator);
        return decorator;
    }

    void OnDestroy() override;
    static void Describe(ComponentRecord<MyVillageDecoratorCollection>& record);

private:
    void ForEach(void (IMyVillageDecorator::*operation)());

    // Each an IMyVillageDecorator.
    std::vector<Handle<Component>> _decorators;
    bool _isDecorated = false;
};

}
