/*
 * Moves the camera to the blocks of one kind that are missing. The fill view gives the box around
 * them, and the focus service a link that holds the camera until _focus is replaced or emptied.
 * LoadContents has to come before FocusAltBlock, which reads the record.
 */
#include "Features/BuildingDetail/Filling/AttractionAltBlockFocusBehaviour.h"

#include "Base/Geometry/XZ.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

void AttractionAltBlockFocusBehaviour::LoadContents(std::shared_ptr<SegmentRecord> segmentRecord,
                                                    const FillSpecialBlockContext& context) {
    _segmentRecord = std::move(segmentRecord);
    _fillView->LoadContents(*_segmentRecord, context);
}

void AttractionAltBlockFocusBehaviour::FocusAltBlock(BlockKey key) {
    _fillView->SetSelected(key);
    const Bounds* bounds = _fillView->GetAltBlockBounds(key);
    // A kind of which nothing was missing at loading has no box, so the camera goes back.
    if (!bounds) return Unlink();
    SegmentFocusLink focus = _segmentFocusService->FocusSegment(
        _segmentRecord->Guid, XZ(_fillView->WorldBlockRoot().TransformPoint(bounds->Center)),
        CalculateDistance(*bounds), *_focusArea, SegmentFocusFlag::Camera);
    // Linked before the old focus is dropped, so that there is no gap between two kinds.
    focus.Link();
    _focus = std::move(focus);
}

// The area counts in chunks.
float AttractionAltBlockFocusBehaviour::CalculateDistance(const Bounds& bounds) const {
    // Two by three chunks give an area of 6. The height has a curve of its own, and the greater
    // distance wins.
    const Vector3 size = bounds.Size();
    const float area = size.x * size.z / (MetersPerChunk * MetersPerChunk);
    return std::max(_distanceByArea->Calculate(area), _distanceByHeight->Calculate(size.y));
}

void AttractionAltBlockFocusBehaviour::Purge() {
    Unlink();
    _fillView->Clear();
    _segmentRecord = nullptr;
}

void AttractionAltBlockFocusBehaviour::Describe(ComponentRecord<AttractionAltBlockFocusBehaviour>& record) {
    using Self = AttractionAltBlockFocusBehaviour;
    record.Fields<&Self::_fillView, &Self::_focusArea, &Self::_distanceByArea, &Self::_distanceByHeight>();
    record.Injects<&Self::_segmentFocusService>();
}

namespace {
const RegisterComponent<AttractionAltBlockFocusBehaviour> registeredAttractionAltBlockFocusBehaviour;
}

}
