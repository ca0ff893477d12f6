#include "Features/VillageEdit/Storage/UIAttractionStorageCellPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Buildings/AttractionRecords.h"

namespace Nimb::Game {

void UIAttractionStorageCellPresenter::LoadContents(const Record& record, std::function<void(const Record&)> onClick) {
    _record = record;
    _onClick = std::move(onClick);
    _attractionName->Text = _nameProvider->GetLocalized(record->ArchivedAttractionInfo.AttractionName);
    const SegmentRecord& segment = *record->SegmentRecord;
    _buildingPreviewImage->LoadBlueprint(segment.Structure.value_or(StructureModel()), segment.BuildingKey);
}

void UIAttractionStorageCellPresenter::Describe(ComponentRecord<UIAttractionStorageCellPresenter>& record) {
    record.Field<&UIAttractionStorageCellPresenter::_attractionName>();
    record.Field<&UIAttractionStorageCellPresenter::_buildingPreviewImage>();
    record.Field<&UIAttractionStorageCellPresenter::_selectedImage>();
    record.Inject(&UIAttractionStorageCellPresenter::_nameProvider);
    record.Operation("HandleOnClickCell", &UIAttractionStorageCellPresenter::HandleOnClickCell);
}

namespace {
const RegisterComponent<UIAttractionStorageCellPresenter> registeredUIAttractionStorageCellPresenter;
}

}
