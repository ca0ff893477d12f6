/*
 * Fills one cell of the storage list with the name and a preview image of its attraction. The cell
 * remembers the record and the callback, and a later click brings the two together.
 */
#include "Features/VillageEdit/Storage/UIAttractionStorageCellPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Buildings/AttractionRecords.h"

namespace Nimb::Game {

void UIAttractionStorageCellPresenter::LoadContents(const Record& record, std::function<void(const Record&)> onClick) {
    _record = record;
    _onClick = std::move(onClick);
    // The record holds the name in a form that still has to be localized.
    _attractionName->Text = _nameProvider->GetLocalized(record->ArchivedAttractionInfo.AttractionName);
    const SegmentRecord& segment = *record->SegmentRecord;
    // A record without a structure of its own gets a default one, so the preview has the building
    // key to go by.
    _buildingPreviewImage->LoadBlueprint(segment.Structure.value_or(StructureModel()), segment.BuildingKey);
}

void UIAttractionStorageCellPresenter::Describe(ComponentRecord<UIAttractionStorageCellPresenter>& record) {
    using Self = UIAttractionStorageCellPresenter;
    record.Fields<&Self::_attractionName, &Self::_buildingPreviewImage, &Self::_selectedImage>();
    record.Injects<&Self::_nameProvider>();
    record.Operations<&Self::HandleOnClickCell>();
}

namespace {
const RegisterComponent<UIAttractionStorageCellPresenter> registeredUIAttractionStorageCellPresenter;
}

}
