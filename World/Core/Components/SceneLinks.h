#pragma once

#include "Engine/Entities/ComponentType.h"
#include "World/Core/Fwd.h"

// For entities that are shown by a scene object, whose transform they hold.
namespace Nimb::Game {

// What the scene object was last told.
struct HybridActiveComponent {
    // By its level of detail and its kind together.
    bool CombineActive = false;
    // By its kind alone.
    bool ElementActive = false;

    constexpr HybridActiveComponent() = default;
    constexpr explicit HybridActiveComponent(bool combineActive) : CombineActive(combineActive) {}
};

// The scene object goes, or is switched off, when the entity goes. No entity has both.
struct NeedDestroyHybridComponent {};
struct NeedDisableHybridComponent {};

// Notes of the system that does it, which outlive the entity.
struct NeedDestroyHybridStateComponent {
    static constexpr auto StoredAs = ComponentKind::State;
    Handle<SceneObject> Target;
};
struct NeedDisableHybridStateComponent {
    static constexpr auto StoredAs = ComponentKind::State;
    Handle<SceneObject> Target;
};

}
