/*
 * Common ground for list cells that show a published blueprint. LoadContentsBase keeps the record
 * and shows name and grade, LoadContentsAsLoading puts the loading image in place of the picture,
 * and SetPreviewImage turns that round once the blocks are there. LoadContentsBase must come
 * before SetPreviewImage, which reads the building key from the kept record.
 */
#include "Game/Previews/Blueprints/UIPublishedBlueprintCellPresenterBase.h"

#include "Base/Interface/Texts.h"
#include "Base/Scenes/SceneObjects.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/AttractionRecords.h"

namespace Nimb::Game {

void UIPublishedBlueprintCellPresenterBase::LoadContentsBase(std::shared_ptr<BlueprintRecord> blueprint) {
    _blueprint = std::move(blueprint);
    Owner().Name = _blueprint->Guid.ToString();
    TrySetText(_attractionNameText, _blueprint->Name);
    _blueprintGrade->SetGrade(_blueprint->Grade);
}

void UIPublishedBlueprintCellPresenterBase::SetPreviewImage(const StructureModelRecord& structureModelRecord) {
    _loadingImage->SetActive(false);
    SetGOActive(*_previewImage, true);
    _previewImage->LoadBlueprint(structureModelRecord.StructureModel, _blueprint->BuildingKey);
}

bool UIPublishedBlueprintCellPresenterBase::IsLoading(const BlueprintRecord& blueprint) const {
    // Both checks are needed: the guid alone also matches a finished cell, and the loading image
    // may still stand for another blueprint.
    return _blueprint && _blueprint->Guid == blueprint.Guid && _loadingImage->IsActiveSelf();
}

bool UIPublishedBlueprintCellPresenterBase::LoadContentsAsLoading(const BlueprintRecord& blueprint) {
    // The new record is not kept here, so a repeated call returns true only after LoadContentsBase
    // has stored that blueprint.
    if (IsLoading(blueprint)) return true;
    SetGOActive(*_previewImage, false);
    _loadingImage->SetActive(true);
    return false;
}

void UIPublishedBlueprintCellPresenterBase::Describe(ComponentRecord<UIPublishedBlueprintCellPresenterBase>& record) {
    using Self = UIPublishedBlueprintCellPresenterBase;
    record.Fields<&Self::_previewImage, &Self::_attractionNameText, &Self::_blueprintGrade, &Self::_loadingImage>();
}

}
