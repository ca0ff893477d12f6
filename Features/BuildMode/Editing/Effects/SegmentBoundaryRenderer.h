#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Effects/GuideSquares.h"

namespace Nimb::Game {

// Shows where the player may build: the plot stands in a beam of light, its ground tells by its colour what kind of
// block he holds, and lines show how high the building may get.
class SegmentBoundaryRenderer : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    SegmentBoundaryRenderer(const IBuildArea& buildArea, const IStructureRootProvider& structure, SignalBus& signalBus);
    void LateTick() override;

private:
    const IBuildArea& _buildArea;
    const IStructureRootProvider& _structure;
    GuideSquares _ground;
    const GuideSquares _highlight{{1, 1, 1, 0.05f}};
    Material _edges{"Nimb/FlatTransparent"};
    Subscription _subscription;
};

}
