/*
 * Declares the cell that shows one attraction and hands its segment's guid to OnClick, leaving it
 * to the list to decide what a click selects.
 */
#pragma once

#include <functional>

#include "Features/Profiles/Visits/Attractions/SomeoneVillageAttractionInfo.h"

namespace Nimb::Game {

class BuildingPreviewImage;

// One attraction in the list.
class UISomeoneVillageAttractionCellPresenter : public Component {
public:
    // Must be set before the first click, since calling an empty std::function throws.
    std::function<void(SegmentGuid)> OnClick;

    void LoadContents(const SomeoneVillageAttractionInfo& attraction, bool isSelected);
    void SetSelected(bool isSelected) { _selectionMark->SetActive(isSelected); }
    void HandleOnClick() { OnClick(_segmentGuid); }
    static void Describe(ComponentRecord<UISomeoneVillageAttractionCellPresenter>& record);

private:
    Handle<BuildingPreviewImage> _preview;
    Handle<SceneObject> _selectionMark;
    SegmentGuid _segmentGuid;
};

}
