#pragma once

#include "Engine/Core/Rotation.h"
#include "Engine/Entities/ComponentType.h"

namespace Nimb::Engine {

// Where an entity stands. Drawing reads it.
struct LocalToWorld {
    Matrix4x4 Value = Matrix4x4::Identity;
};

// Where a child stands relative to its parent. Its LocalToWorld follows from both.
struct LocalToParent {
    using WriteGroup = LocalToWorld;
    Matrix4x4 Value = Matrix4x4::Identity;
};

struct Parent {
    using WriteGroup = LocalToWorld;
    Entity Value;
};

// The two notes of the parent system: which list a child stands in, and the list on its parent.
struct PreviousParent {
    static constexpr auto StoredAs = ComponentKind::State;
    Entity Value;
};
struct Child {
    static constexpr auto StoredAs = ComponentKind::StateBuffer;
    Entity Value;
    bool operator==(const Child&) const = default;
};

// The transform that the entity refers to follows its LocalToWorld.
struct CopyTransformToSceneObject {};

// The entity goes when it has no parent.
struct DestroyWithoutParent {};

}
