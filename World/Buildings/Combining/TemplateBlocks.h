#pragma once

#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/SegmentRenderMode.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

// The blocks of a building that move, play or answer taps, as scene objects right below it.
class TemplateBlocks {
public:
    TemplateBlocks(BlockTemplateLoader& loader, Container& container, Transform& building, SegmentRenderMode mode)
        : _loader(loader), _container(container), _building(building), _mode(mode) {}

    void Add(SegmentGuid building, const BlockBufferElement& block);
    const std::vector<Transform*>& Blocks() const { return _blocks; }
    // Their parts that stay visible when the building does not.
    const std::vector<Transform*>& NonCulling() const { return _nonCulling; }
    void Destroy();

private:
    void Prepare(Component& component);

    BlockTemplateLoader& _loader;
    Container& _container;
    Transform& _building;
    SegmentRenderMode _mode;
    std::vector<Transform*> _blocks, _nonCulling;
};

}
