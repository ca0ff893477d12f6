#pragma once

#include <memory>

#include "Base/Geometry/Rect.h"
#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Fwd.h"
#include "World/Core/SegmentPlacement.h"

namespace Nimb::Framework {
struct ISoundPlayer;
}

namespace Nimb::Game {

class RolyPolySimulator;

// Where the building in the player's hand is, and which way it looks. Its copy goes there in steps of a chunk.
class EditingSegmentController : public Component {
public:
    // Null while there is none.
    const std::shared_ptr<SegmentProxy>& Segment() const { return _segment; }

    // At the place that the building has.
    void CreateHandle(std::shared_ptr<SegmentProxy> segment);
    // The copy keeps its place in the world, and belongs to the caller from now on. Null makes it a root of its scene.
    SegmentHandle& DetachHandle(Transform* parent);

    // What it would cover, and where it would stand, if it were put down now.
    FChunkRect CalculateAABB() const;
    FChunk2 CalculatePivot() const;
    ScenePlacement CalculatePlacement() const { return {CalculatePivot(), _rotation}; }

    // Its middle, in metres. False when it stands there already.
    bool Snap(const XZ& position);
    void RotateAndSnap(bool ccw);
    void RefreshTintColor(bool isOccupied);
    // Shakes its head.
    void PlayNopeAnimation();

    void OnStart() override;
    static void Describe(ComponentRecord<EditingSegmentController>& record);

private:
    // From its smallest corner to its middle, as it is turned.
    UMeter2 Half() const;
    XZ ToGrid(const XZ& position) const;
    void PlaceAtOnce();

    Handle<RolyPolySimulator> _rolyPolySimulator;
    Handle<Transform> _contentRoot;
    // Lies below the building, one metre wide before it is stretched.
    Handle<Transform> _dropDownGuide;
    const VillageEditModeConfig* _config = nullptr;
    Framework::ISoundPlayer* _soundPlayer = nullptr;
    const SegmentHandleFactory* _handleFactory = nullptr;

    Handle<SegmentHandle> _handle;
    XZ _position;
    RotationCW4 _rotation = RotationCW4::_0;
    std::shared_ptr<SegmentProxy> _segment;
};

}
