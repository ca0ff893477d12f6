/*
 * Declares a cell of the storage list. It reports clicks but does not select itself: whoever owns
 * the list calls SetActiveSelected.
 */
#pragma once

#include <functional>

#include "Engine/Interface/UIText.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

class BuildingPreviewImage;

// An attraction in the list of the storage.
class UIAttractionStorageCellPresenter : public Component {
public:
    using Record = std::shared_ptr<ArchivedAttractionRecord>;

    const Record& AttractionRecord() const { return _record; }
    void LoadContents(const Record& record, std::function<void(const Record&)> onClick);
    void SetActiveSelected(bool value) { _selectedImage->SetActive(value); }
    // Needs LoadContents first, as calling an empty std::function throws.
    void HandleOnClickCell() { _onClick(_record); }
    static void Describe(ComponentRecord<UIAttractionStorageCellPresenter>& record);

private:
    Handle<UIText> _attractionName;
    Handle<BuildingPreviewImage> _buildingPreviewImage;
    Handle<SceneObject> _selectedImage;
    const BlueprintItemRecordNameProvider* _nameProvider = nullptr;
    // Shared ownership, so the record lives at least as long as the cell shows it.
    Record _record;
    std::function<void(const Record&)> _onClick;
};

}
