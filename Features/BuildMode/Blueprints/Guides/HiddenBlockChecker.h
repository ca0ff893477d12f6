#pragma once

#include <optional>
#include <span>

#include "Base/Geometry/BlockPlacement.h"
#include "Engine/Core/Shapes.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Data {
class CameraConfigTable;
}

namespace Nimb::Game {

class CameraArm;

// Tells whether the player can see where a block goes, or has to turn the camera.
class HiddenBlockChecker : public Object {
public:
    struct Services {
        EntityManager& Entities;
        SpaceOccupancySystem& Space;
        MagnetOccupancySystem& Magnets;
        const BlockRichTable& Blocks;
        const CameraArm& Camera;
        const IStructureRootProvider& Root;
    };

    HiddenBlockChecker(const Services& services, CameraConfigTable& cameras);

    bool CheckHiddenFromCamera(const BlockNode& block);
    // From all four sides, as of the last time that the space was recalculated.
    bool CheckHiddenCompletely(const BlockNode& block) const;
    // The preferred one when it shows the block, and also when none does.
    float GetVisibleRootSpin(const BlockNode& block, float preferredRootSpin);

private:
    void CalculateTargetPoints(const BlockNode& block);
    bool CheckPointHiddenFromCamera(float rootSpin) const;
    bool IsCovered(const Ray& ray) const;

    const Services _services;
    float _standardRootSpin, _standardMinTilt;
    std::optional<BlockNode> _lastBlockNode;
    // Just before the faces that will hold the block.
    std::vector<Vector3> _targetPoints;
    bool _hangsInTheAir = false;
};

}
