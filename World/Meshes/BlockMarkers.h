#pragma once

// What the behaviours of blocks ask of whoever places the block.
namespace Nimb::Game {

// Messages between players name it, so it gets a BlockComponentIdentifier.
struct IBlockComponentIdentifier {
    virtual ~IBlockComponentIdentifier() = default;
};

// Takes services from the container of the world.
struct IBlockInject {
    virtual ~IBlockInject() = default;
};

// Moves out of its building, so it stays visible when that does not.
struct INonCullingRenderable {
    virtual ~INonCullingRenderable() = default;
};

}
