#pragma once

#include "Base/Geometry/BlockTransform.h"
#include "Engine/Entities/ComponentType.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

// A block of a building that stands in a village.
struct BlockBufferElement {
    static constexpr auto StoredAs = ComponentKind::Buffer;
    BlockKey Key;
    BlockPlacement Placement;
    bool UseConstructionBox = false;

    constexpr BlockBufferElement() = default;
    constexpr BlockBufferElement(const BlockNode& node, bool useConstructionBox)
        : Key(node.BlockKey), Placement(node.Placement), UseConstructionBox(useConstructionBox) {}
    constexpr BlockNode ToBlockNode() const { return {Key, Placement}; }
    constexpr bool operator==(const BlockBufferElement&) const = default;
};

// A block of the structure that is being edited.
struct BlockComponent {
    BlockKey Key;
    EditedBlockId BlockId;
};

// Its box, and the one that keeps others off, before any turn.
struct BlockGeometryComponent {
    UMeter3 Size;
    UMeter3 Offset;
    UMeter3 CollisionSize;
    UMeter3 CollisionOffset;
    bool IsBuildingPart = false;
    bool ShowTemplateArea = false;

    // For keys that no table knows: a plain block of four metres.
    static BlockGeometryComponent CreateErrorBlock();
    // The smallest corner of its footprint after a turn about the middle of the four metres that hold it.
    UMeter3 GetRotatedOffset(const FixedRotation& rotation) const;
    bool operator==(const BlockGeometryComponent&) const = default;
};

struct BlockTransformComponent {
    BlockTransform Value;
};

// The group of blocks that is selected. A world has one.
struct BlockGroupSingleton {
    Entity Representative;
    bool IsBuilding = false;
    bool IsExpanded = false;
};

}
