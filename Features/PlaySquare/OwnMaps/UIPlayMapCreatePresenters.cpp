/*
 * Fills the two lists that a new map can be chosen from, the player's published maps and the
 * presets. The base owns the list view and the pending completion, while a derived presenter
 * counts its entries in LoadContents and fills one cell in LoadCell. LoadContents has to run
 * first, since ShowCells is what initializes the list. A click wraps its entry in the matching
 * alternative of CreatePlayMapSelectResult and passes it to Choose.
 */
#include "Features/PlaySquare/OwnMaps/UIPlayMapCreatePresenters.h"

#include <algorithm>

#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Data/Texts/TextRepo.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Game/Previews/PlayMaps/UIPlayMapCellBasePresenter.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"

namespace Nimb::Game {

void UIPlayMapCreatePresenterBase::Choose(std::optional<CreatePlayMapSelectResult> result) {
    // Clears the member before it completes the task, so that a waiter may wait again from within
    // its continuation.
    if (auto completion = std::exchange(_completion, std::nullopt)) completion->TrySetResult(std::move(result));
}

void UIPlayMapCreatePresenterBase::ShowCells(std::size_t count) {
    // LoadContents runs each time the list is opened, but the view is initialized only the first
    // time.
    if (!std::exchange(_isInitialized, true)) {
        _listView->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
    }
    // Each opening begins at the top, wherever the player had scrolled before.
    _listView->SetItemCount(static_cast<int>(count), ListPosition::Reset);
    _listView->RefreshAllShownItems();
}

ListViewItem* UIPlayMapCreatePresenterBase::GetCell(int index) {
    ListViewItem& cell = _listView->NewListViewItem();
    // Has to come before LoadCell, because a preset cell looks up its texts in the injected repo.
    cell.InjectOnce(*_container);
    LoadCell(cell.Owner(), static_cast<std::size_t>(index));
    return &cell;
}

void UIPlayMapCreatePresenterBase::Describe(ComponentRecord<UIPlayMapCreatePresenterBase>& record) {
    using Self = UIPlayMapCreatePresenterBase;
    record.Fields<&Self::_listView>();
    record.Injects<&Self::_container>();
    record.Operations<&Self::HandleOnClickClose>();
}

void UIPlayMapCreatePresenter_LoadCustomMap::LoadContents() {
    _playMapInfoRecords = _playMapInfoRecordSet->List();
    // Shrinks the presenter's own list and not the record set. Of five maps with three published,
    // three remain, and cell indices run from 0 to 2.
    std::erase_if(_playMapInfoRecords, [](const auto& map) { return map->Status != Model::PlayMapStatus::Published; });
    // Orders the records themselves, not the pointers. The sort is not stable, so maps that
    // compare equal have no fixed order.
    std::ranges::sort(_playMapInfoRecords, [](const auto& one, const auto& other) {
        return Model::PlayMapInfoRecordComparer()(*one, *other);
    });
    ShowCells(_playMapInfoRecords.size());
}

void UIPlayMapCreatePresenter_LoadCustomMap::LoadCell(SceneObject& cell, std::size_t index) {
    auto& map = *cell.GetComponent<UIPlayMapCellBasePresenter>();
    map.Init([this](const auto& chosen) { Choose(CreatePlayMapSelectResult_LoadCustomMap{chosen}); });
    // The index counts in the filtered and sorted list, so it must not be used on the record set.
    map.LoadContents(_playMapInfoRecords.at(index));
}

void UIPlayMapCreatePresenter_LoadCustomMap::Describe(ComponentRecord<UIPlayMapCreatePresenter_LoadCustomMap>& record) {
    record.Extends<UIPlayMapCreatePresenterBase>();
    record.Injects<&UIPlayMapCreatePresenter_LoadCustomMap::_playMapInfoRecordSet>();
}

void UIPlayMapCreatePresenter_LoadPreset::LoadContents() {
    // Counted by walking the table in the same order in which LoadCell later steps to an index.
    ShowCells(static_cast<std::size_t>(std::ranges::distance(*_playMapPresetTable)));
}

void UIPlayMapCreatePresenter_LoadPreset::LoadCell(SceneObject& cell, std::size_t index) {
    const Data::PlayMapPresetInfo& preset =
        *std::next(_playMapPresetTable->begin(), static_cast<std::ptrdiff_t>(index));
    auto& presenter = *cell.GetComponent<UIMyPlayMapPresetCellPresenter>();
    // Both the callback and the result point at the table's entry, so the table must outlive
    // whoever receives the choice.
    presenter.Init([this, &preset] { Choose(CreatePlayMapSelectResult_LoadPreset{&preset}); });
    presenter.LoadContents(preset);
}

void UIPlayMapCreatePresenter_LoadPreset::Describe(ComponentRecord<UIPlayMapCreatePresenter_LoadPreset>& record) {
    record.Extends<UIPlayMapCreatePresenterBase>();
    record.Injects<&UIPlayMapCreatePresenter_LoadPreset::_playMapPresetTable>();
}

void UIMyPlayMapPresetCellPresenter::LoadContents(const Data::PlayMapPresetInfo& presetInfo) {
    // Not awaited, so the texts below do not wait for the picture.
    _thumbnail->SetCataloguedSpriteAsync(presetInfo.Thumbnail, Framework::Placeholder::Shown);
    _nameText->Text = (*_textRepo)[presetInfo.Name];
    _descText->Text = (*_textRepo)[presetInfo.Desc];
}

void UIMyPlayMapPresetCellPresenter::Describe(ComponentRecord<UIMyPlayMapPresetCellPresenter>& record) {
    using Self = UIMyPlayMapPresetCellPresenter;
    record.Fields<&Self::_thumbnail, &Self::_nameText, &Self::_descText>();
    record.Injects<&Self::_textRepo>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
// The shared base has no constant here. Its list, container and close button reach both presenters
// through Extends.
const RegisterComponent<UIPlayMapCreatePresenter_LoadCustomMap> registeredUIPlayMapCreatePresenter_LoadCustomMap;
const RegisterComponent<UIPlayMapCreatePresenter_LoadPreset> registeredUIPlayMapCreatePresenter_LoadPreset;
const RegisterComponent<UIMyPlayMapPresetCellPresenter> registeredUIMyPlayMapPresetCellPresenter;
}

}
