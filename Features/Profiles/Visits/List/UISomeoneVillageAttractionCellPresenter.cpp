/*
 * Fills a list cell with the preview of one attraction and its selection mark. The list calls
 * LoadContents each time it supplies a cell, so everything that differs between attractions has to
 * be set there.
 */
#include "Features/Profiles/Visits/List/UISomeoneVillageAttractionCellPresenter.h"

#include "Game/Previews/Buildings/BuildingPreviewImage.h"

namespace Nimb::Game {

void UISomeoneVillageAttractionCellPresenter::LoadContents(const SomeoneVillageAttractionInfo& attraction,
                                                           bool isSelected) {
    // HandleOnClick reports this guid, so a cell that is filled again also answers for its new
    // attraction.
    _segmentGuid = attraction.SegmentGuid();
    _preview->LoadBlueprint(attraction.StructureModel(), attraction.BuildingKey());
    SetSelected(isSelected);
}

void UISomeoneVillageAttractionCellPresenter::Describe(
    ComponentRecord<UISomeoneVillageAttractionCellPresenter>& record) {
    using Self = UISomeoneVillageAttractionCellPresenter;
    record.Fields<&Self::_preview, &Self::_selectionMark>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UISomeoneVillageAttractionCellPresenter> registeredUISomeoneVillageAttractionCellPresenter;
}

}
