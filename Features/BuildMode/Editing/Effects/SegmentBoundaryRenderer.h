#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Effects/GuideSquares.h"
#include "Features/BuildMode/Editing/Session/BuildModeOptions.h"

namespace Nimb::Game {

class CameraArm;
class SegmentSkinCatalogRepo;
struct BuildModeInputModel;

// Shows where the player may build: the part of the plot that takes blocks stands in a beam of light, tells by its
// colour what kind of block he holds, and whoever builds high sees where he has to end.
class SegmentBoundaryRenderer : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    struct Plot {
        const SegmentConstraint& Constraint;
        const BuildModeInputModel& Opened;
        const SegmentSkinCatalogRepo& Skins;
        Optional<BuildModeOptions> Options;
    };

    SegmentBoundaryRenderer(const Plot& plot, const IBuildArea& buildArea, const IStructureRootProvider& structure,
                            const CameraArm& camera, SignalBus& signalBus);
    void LateTick() override;

private:
    // Stays when the village around the plot is away.
    void LayGround(const Plot& plot) const;
    void DrawHighlight(Vector3 middle, Vector3 extent, const Matrix4x4& root) const;
    void DrawLimit(Vector3 size, const Matrix4x4& root);

    const bool _isHighlighted;
    const IBuildArea& _buildArea;
    const IStructureRootProvider& _structure;
    const CameraArm& _camera;
    GuideSquares _ground;
    const GuideSquares _highlight{{1, 1, 1, 0.05f}};
    Material _border{"Nimb/FlatTransparent"}, _limit{"Nimb/FlatTransparent"};
    Subscription _subscription;
};

}
