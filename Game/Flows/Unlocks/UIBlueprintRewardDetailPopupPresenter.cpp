/*
 * Turns a list of blueprint items into pages, one for each preset, and fills the page that the
 * base class asks for. LoadContents merges the items and starts paging, which calls Show at once
 * for the first page. Taps then lead to further calls of Show, and closing ends in OnClose.
 */
#include "Game/Flows/Unlocks/UIBlueprintRewardDetailPopupPresenter.h"

#include <algorithm>

#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Flows/Unlocks/BlueprintRewardDetailPopupOpener.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

void UIBlueprintRewardDetailPopupPresenter::LoadContents(
    const std::vector<BlueprintRewardDetailPopupOpener::Item>& items) {
    _unlockTypeSimpleFSMController->SetStateWithoutTransition(0);
    _blueprints.clear();
    for (const auto& [record, key] : items) {
        // A preset seen before raises its count instead of adding a page, and the record of its
        // first item is kept. Items of presets A, B, A give two pages: A with 2, then B with 1.
        const auto known = std::ranges::find(_blueprints, key, &Blueprint::Key);
        known == _blueprints.end() ? _blueprints.push_back({record, key, 1}) : void(++known->Count);
    }
    // Comes after the merging, as the number of pages is that of presets, not of items.
    ShowPages(static_cast<int>(_blueprints.size()));
}

void UIBlueprintRewardDetailPopupPresenter::Show(int index) {
    const Blueprint& blueprint = _blueprints[static_cast<std::size_t>(index)];
    const BlueprintPresetInfo& info = (*_blueprintPresetTable)[blueprint.Key];
    _titleText->Text = (*_textRepo)[info.Name];
    _descText->Text = (*_textRepo)[info.Desc];
    ShowAmount(*_amountGO, *_amountText, blueprint.Count);
    // A structure may not be found for the record. The texts and the amount don't depend on it.
    if (const auto structure = _structureModelRecordRepo->TryGetStructure(*blueprint.Record)) {
        _buildingPreviewImage->LoadBlueprint(structure->StructureModel, blueprint.Record->BuildingKey);
    }
}

void UIBlueprintRewardDetailPopupPresenter::OnClose() {
    // The service is optional, and without it closing tells nobody.
    if (!_noticeNewBlueprintAcquiredService) return;
    // Counts the merged entries: A, B, A is reported as 2.
    _noticeNewBlueprintAcquiredService->NoticeNewBlueprintAcquiredNotShortCut(static_cast<int>(_blueprints.size()));
}

void UIBlueprintRewardDetailPopupPresenter::Describe(ComponentRecord<UIBlueprintRewardDetailPopupPresenter>& record) {
    using Self = UIBlueprintRewardDetailPopupPresenter;
    record.Extends<UIPagedPopup>();
    record.Fields<&Self::_unlockTypeSimpleFSMController, &Self::_buildingPreviewImage, &Self::_titleText,
                  &Self::_descText, &Self::_amountGO, &Self::_amountText>();
    record.Injects<&Self::_blueprintPresetTable, &Self::_textRepo, &Self::_structureModelRecordRepo,
                   &Self::_noticeNewBlueprintAcquiredService>();
}

namespace {
// Constructing this object at program start registers the component.
const RegisterComponent<UIBlueprintRewardDetailPopupPresenter> registeredUIBlueprintRewardDetailPopupPresenter;
}

}
