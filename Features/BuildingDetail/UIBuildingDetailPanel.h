#pragma once

#include "Base/Scenes/SceneObjectPool.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/BuildingDetail/Fwd.h"
#include "Game/Travel/Focus/SegmentFocusService.h"

namespace Nimb::Game {

// What the panels of all buildings have: the building's name, and the building itself beside them between two arrows.
// They are pooled: whatever an opening begins, Purge ends.
class UIBuildingDetailPanel : public Component, public IRecyclable {
public:
    void HandleClickNextBuilding();
    void HandleClickPrevBuilding();

    void Purge() override;
    static void Describe(ComponentRecord<UIBuildingDetailPanel>& record);

protected:
    // Also in place of the former one. The camera goes from one to the other without a way home in between.
    void ShowBuilding(std::shared_ptr<SegmentRecord> segmentRecord);
    const std::shared_ptr<SegmentRecord>& Segment() const { return _segmentRecord; }

    virtual SegmentNavigator& Navigator() const = 0;
    virtual void GoTo(std::shared_ptr<SegmentRecord> segmentRecord) = 0;

private:
    void Focus(const SegmentRecord& segmentRecord);

    Handle<UIBuildingNamePresenter> _buildingName;
    Handle<UIBuildingTypePresenter> _buildingType;
    // The building stands in its middle.
    Handle<RectTransform> _focusArea;
    // Hidden when there is no other building.
    Handle<SceneObject> _arrows;
    ISegmentFocusService* _segmentFocusService = nullptr;
    std::shared_ptr<SegmentRecord> _segmentRecord;
    SegmentFocusLink _camera;
    SegmentFocusLink _surroundings;
};

}
