#pragma once

#include <vector>

#include "Engine/Objects/Component.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// What features show on the player's own village, which is always the same.
class MyVillageDecoratorCollection : public Component {
public:
    // A decorator that fails is logged, and the others go on. Doing either twice is an error in the log.
    void Decorate();
    void Undecorate();
    bool IsDecorated() const { return _isDecorated; }
    void Add(Component& decorator) { _decorators.emplace_back(decorator); }

    void OnDestroy() override;
    static void Describe(ComponentRecord<MyVillageDecoratorCollection>& record);

private:
    void ForEach(void (IMyVillageDecorator::*operation)());

    // Each an IMyVillageDecorator.
    std::vector<Handle<Component>> _decorators;
    bool _isDecorated = false;
};

}
