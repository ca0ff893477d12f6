/*
 * Keeps the lit sides and the time they have left. LightSides sets both on a signal, and LateTick
 * uses them up; once the time is over the sides stay stored but are not drawn.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Effects/GuideSquares.h"

namespace Nimb::Game {

// Lights up the sides of the plot against which the player pushes blocks.
class BuildAreaVisualizer : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    BuildAreaVisualizer(const CollisionStateSystem& collisionState, const IBuildArea& buildArea,
                        const IStructureRootProvider& structure, SignalBus& signalBus);
    void LateTick() override;

private:
    // Takes the direction from the collision state, not from the signal.
    void LightSides();

    const CollisionStateSystem& _collisionState;
    const IBuildArea& _buildArea;
    const IStructureRootProvider& _structure;
    std::vector<Matrix4x4> _sides;
    // In seconds.
    float _timeLeft = 0;
    // Not const, because LateTick sets a new colour before each draw.
    GuideSquares _squares{{}};
    Subscription _subscription;
};

}
