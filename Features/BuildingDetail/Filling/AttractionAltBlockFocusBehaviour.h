#pragma once

#include "Engine/Objects/RectTransform.h"
#include "Features/BuildingDetail/Filling/FillSpecialMeshCombineBehaviour.h"
#include "Game/Travel/Focus/SegmentFocusService.h"

namespace Nimb::Game {

// Leads the camera to the blocks that an attraction lacks.
class AttractionAltBlockFocusBehaviour : public Component {
public:
    // The camera stays where it is.
    void LoadContents(std::shared_ptr<SegmentRecord> segmentRecord, const FillSpecialBlockContext& context);
    // To all blocks of that kind together.
    void FocusAltBlock(BlockKey key);
    // Back to where the camera was before.
    void Unlink() { _focus = {}; }
    void Purge();

    FillSpecialMeshCombineBehaviour& FillView() const { return *_fillView; }
    static void Describe(ComponentRecord<AttractionAltBlockFocusBehaviour>& record);

private:
    float CalculateDistance(const Bounds& bounds) const;

    Handle<FillSpecialMeshCombineBehaviour> _fillView;
    Handle<RectTransform> _focusArea;
    Handle<Framework::CameraDistanceCurve> _distanceByArea, _distanceByHeight;
    ISegmentFocusService* _segmentFocusService = nullptr;
    std::shared_ptr<SegmentRecord> _segmentRecord;
    SegmentFocusLink _focus;
};

}
