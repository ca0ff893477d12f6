#pragma once

#include "Base/Geometry/BlockFaceCoord.h"
#include "World/Core/Components/Blocks.h"

// The structure as entities. Parts of a building's shell stand on a grid of four metres and hold each other by hard
// magnets, one on each side. Decorations stand anywhere: their root points rest on the soft magnets of other blocks, or
// on the ground.
namespace Nimb::Game {

// The block belongs to the selected group.
struct BlockGroupComponent {};
// The block was made by itself, in the corner of the structure, for somebody to put it elsewhere.
struct AwaitsPlaceComponent {};
// Something else is seen in the block's place.
struct HiddenBlockComponent {};

// Only parts of a building's shell have it.
struct BuildingBlockTransformComponent {
    BuildingBlockCoord WorldPosition;
};

struct HardMagnetElement {
    static constexpr auto StoredAs = ComponentKind::Buffer;
    Dir3 Direction{};
    Engine::Entity Entity;
};
struct SoftMagnetElement {
    static constexpr auto StoredAs = ComponentKind::Buffer;
    BlockFaceCoord Coord;
    Engine::Entity Entity;
};
struct RootPointElement {
    static constexpr auto StoredAs = ComponentKind::Buffer;
    BlockFaceCoord Coord;
    Engine::Entity Entity;
};

// Each names the block that it is a part of.
struct HardMagnetComponent {
    EditedBlockId BlockId;
    Dir3 Direction{};
    Entity Block;
};
struct SoftMagnetComponent {
    EditedBlockId BlockId;
    BlockFaceCoord Coord;
    Entity Block;
};
struct RootPointComponent {
    EditedBlockId BlockId;
    BlockFaceCoord Coord;
    Entity Block;
};

// Where it is once the block is turned: the grid cell that it sits on, and the one that it faces.
struct HardMagnetTransformComponent {
    Dir3 WorldDirection{};
    BuildingBlockCoord WorldPosition;
    BuildingBlockCoord Adjacent;
};
// Of soft magnets and root points: the metre at the face, and where that faces.
struct BlockFaceTransformComponent {
    Dir3 WorldDirection{};
    UMeter3 WorldPosition;
};

// What holds what, as of the last time that it was found out.
struct HardMagnetConnectionComponent {
    Entity Attached;
};
struct SoftMagnetConnectionComponent {
    Entity RootPoint;
};
struct RootPointConnectionComponent {
    Entity SoftMagnet;
};

}
