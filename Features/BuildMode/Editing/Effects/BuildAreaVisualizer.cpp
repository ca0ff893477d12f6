/*
 * Lights the sides of the build area that blocks collide with and lets them fade. A collision
 * signal with a direction makes LightSides store the matrices and restart the timer; LateTick
 * counts it down and draws with falling opacity.
 */
#include "Features/BuildMode/Editing/Effects/BuildAreaVisualizer.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

namespace {

constexpr float duration = 0.6f;
// The underside has no entry, so it is never lit.
constexpr std::pair<CollisionDir, Dir3> sides[] = {{CollisionDir::Up, Dir3::Up},
                                                   {CollisionDir::Left, Dir3::Left},
                                                   {CollisionDir::Right, Dir3::Right},
                                                   {CollisionDir::Back, Dir3::Back},
                                                   {CollisionDir::Forward, Dir3::Forward}};

}

BuildAreaVisualizer::BuildAreaVisualizer(const CollisionStateSystem& collisionState, const IBuildArea& buildArea,
                                         const IStructureRootProvider& structure, SignalBus& signalBus)
    : _collisionState(collisionState),
      _buildArea(buildArea),
      _structure(structure),
      _subscription(signalBus.Subscribe<CollisionStateChangedSignal>([this](const auto&) {
          // A signal without a direction does not clear the sides; those already lit fade out as
          // usual.
          if (_collisionState.CollisionDirection() != CollisionDir::None) LightSides();
      })) {}

void BuildAreaVisualizer::LightSides() {
    const BlockCube area = _buildArea.AsBlockCube();
    const Vector3 size = ToFloat(area.Size.ToUnit());
    // Each new push starts the fade again from full length.
    _timeLeft = duration;
    _sides.clear();
    for (const auto& [flag, side] : sides) {
        // The direction is a set of flags, so pushing into a corner can light two sides at once.
        if ((_collisionState.CollisionDirection() & flag) == CollisionDir::None) continue;
        _sides.push_back(_structure.Get().LocalToWorldMatrix() * GuideSquares::InnerFaceOf(area.Center(), size, side));
    }
}

void BuildAreaVisualizer::LateTick() {
    if (_timeLeft <= 0) return;
    // Unscaled time lets the fade go on while game time is slowed or stopped.
    _timeLeft -= Time::UnscaledDelta();
    // Opacity falls in step with the time: 0.3 s left of 0.6 gives 0.5 * 0.3 / 0.6 = 0.25. The
    // last step may go below zero, which max turns into fully clear.
    _squares.SetColor({0.95f, 0.35f, 0.3f, 0.5f * std::max(_timeLeft, 0.0f) / duration});
    _squares.Draw(_sides);
}

}
