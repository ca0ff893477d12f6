#pragma once

#include "Base/Geometry/Cell.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Streaming/Fwd.h"

// What features add to villages besides what the server tells of them: effects, bubbles and pins.
namespace Nimb::Game {

// What a decorator hangs its objects on. Those on the layer of pins are rectangles that can fade.
Transform& CreateScaffoldChild(const std::string& name, int layer, Transform& parent);

struct VillageScaffoldDecorateContext {
    // That of the main scene.
    Engine::Container& Container;
    std::shared_ptr<Model::VillageRecord> VillageRecord;
    const Base::VillageLayout& VillageLayout;
    FCell2 RenderCellCoord;

    Base::VillageGuid VillageGuid() const { return VillageRecord->Simple.Guid; }
};

// Made by the container for each village of another player, with the transform of its child.
struct IVillageScaffoldDecorator {
    virtual ~IVillageScaffoldDecorator() = default;
    virtual void Decorate(const VillageScaffoldDecorateContext& context) = 0;
    virtual void Undecorate() = 0;
};

// A component of the player's own village.
struct IMyVillageDecorator {
    virtual ~IMyVillageDecorator() = default;
    virtual void Decorate() = 0;
    virtual void Undecorate() = 0;
};

}
