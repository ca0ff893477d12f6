#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Injection/Container.h"
#include "Engine/Objects/Transform.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

namespace Nimb::Game {

// What hangs on the villages of other players: in the world or as pins, and what else depends on the game's mode.
enum class ScaffoldKind { SomeoneVillageWorld, SomeoneVillagePin, CityRatingVillagePin, PipoControlWorld };

struct VillageScaffoldDef {
    // Gets the transform of its child.
    using MakeDecorator = std::function<std::shared_ptr<IVillageScaffoldDecorator>(Container&, Transform&)>;
    struct Decorator {
        std::string ChildName;
        MakeDecorator Make;
    };

    static constexpr int WorldLayer = 0;
    static constexpr int PinLayer = 10;

    int Layer = WorldLayer;
    std::vector<Decorator> Decorators;

    // With all decorators that features have registered, in the order of their names.
    static VillageScaffoldDef Of(ScaffoldKind kind);
};

// A feature adds what it shows on other players' villages from its own folder:
//     const RegisterScaffoldDecorator<BlueprintBubbleDecorator> blueprint("Blueprint",
//     ScaffoldKind::SomeoneVillagePin);
class AnyScaffoldDecorator {
protected:
    AnyScaffoldDecorator(std::string childName, ScaffoldKind kind, VillageScaffoldDef::MakeDecorator make);
};

template <class T>
struct RegisterScaffoldDecorator : AnyScaffoldDecorator {
    RegisterScaffoldDecorator(std::string childName, ScaffoldKind kind)
        : AnyScaffoldDecorator(std::move(childName), kind, [](Container& container, Transform& child) {
              return std::shared_ptr<T>(container.Instantiate<T>(child));
          }) {}
};

}
