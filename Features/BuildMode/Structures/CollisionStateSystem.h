#pragma once

#include <vector>

#include "Base/Types/Flags.h"
#include "Engine/Core/Event.h"
#include "Engine/Entities/ComponentSystem.h"
#include "Features/BuildMode/Structures/Components.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// The sides on which the group leaves the area.
enum class CollisionDir { None = 0, Up = 1, Left = 2, Right = 4, Back = 8, Forward = 16 };

// A rule of the activity on top of those for all blocks.
struct IAdditionalValidityChecker {
    virtual ~IAdditionalValidityChecker() = default;
    virtual bool CheckValid() = 0;

    // Whether the player has to turn the group.
    Event<bool> OnRotationNeededStateUpdate;
};

// Decides whether the selected group may stay where it is.
class CollisionStateSystem : public ComponentSystem {
public:
    CollisionStateSystem(SignalBus& signalBus, const IBuildArea& buildArea, MagnetOccupancySystem& magnets,
                         SpaceOccupancySystem& space)
        : _signalBus(signalBus), _buildArea(buildArea), _magnets(magnets), _space(space) {}

    void UpdateCollisionState();
    // Says again what was found last.
    void InvokeCollisionUpdateEvent();
    // Null for none.
    void SetValidityChecker(IAdditionalValidityChecker* checker) { _validityChecker = checker; }

    bool IsPlacementValid() const { return _isPlacementValid; }
    CollisionDir CollisionDirection() const { return _collisionDirection; }

private:
    bool CheckGroupValid() const;
    bool IsHeld(Entity block) const;
    bool IsHeldByMagnet(const HardMagnetTransformComponent& magnet) const;
    bool CanRest(const BlockFaceTransformComponent& root) const;
    bool CheckSpaceValid();
    void CollectAreaCollision(const BlockCube& bound);

    SignalBus& _signalBus;
    const IBuildArea& _buildArea;
    MagnetOccupancySystem& _magnets;
    SpaceOccupancySystem& _space;
    IAdditionalValidityChecker* _validityChecker = nullptr;
    std::vector<BlockCube> _collisions;
    bool _isPlacementValid = true;
    CollisionDir _collisionDirection = CollisionDir::None;
};

// The parts of a box that lie outside another one.
std::vector<BlockCube> CalculateOutOfAreaCubes(const BlockCube& bound, const BlockCube& area);

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::CollisionDir> = true;
