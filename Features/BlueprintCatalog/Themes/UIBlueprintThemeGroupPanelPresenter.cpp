/*
 * Shows the themes of a magazine category as a grid and opens the one that is clicked. The opener
 * pushes the panel and hands it a table row; the panel collects the themes of that row and starts
 * the grid, which asks GetCell for each cell it needs. A cell shows its theme as open or locked by
 * the player's level, and a click leads either to the list of blueprints or to an alert.
 */
#include "Features/BlueprintCatalog/Themes/UIBlueprintThemeGroupPanelPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Preferences/SeenMarks.h"
#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/Log.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BlueprintCatalog/Lists/UIBlueprintListPanelOpener.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Game/Previews/Labels/TitledViews.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlueprintThemeGroupPanelPresenter> registeredUIBlueprintThemeGroupPanelPresenter;
const RegisterComponent<UIBlueprintThemeCellPresenter> registeredUIBlueprintThemeCellPresenter;
}

// The title is taken by value because it is used after the wait. The row is a reference and has to
// outlive the wait too, as a row of a loaded table does.
Task<> BlueprintThemeGroupPanelOpener::OpenAsync(TextKey title, const BlueprintOverrideDataInfo& overrideDataInfo) {
    auto* panel = co_await _panelOpener.PushAsync<UIBlueprintThemeGroupPanelPresenter>("UIBlueprintThemeGroupPanel");
    panel->LoadContents(title, overrideDataInfo);
}

void UIBlueprintThemeGroupPanelPresenter::LoadContents(const TextKey& title,
                                                       const BlueprintOverrideDataInfo& overrideDataInfo) {
    _category = overrideDataInfo.TabCategory;
    _title->SetTitle((*_textRepo)[title]);
    for (const BlueprintPresetThemeKey& key : overrideDataInfo.BlueprintPresetThemeList) {
        const BlueprintPresetThemeInfo* theme = _themeTable->TryGetValue(key);
        // An unknown key is logged and left out, and the other themes are still shown.
        if (!theme) {
            Log::Error(
                "[UIBlueprintThemeGroupPanelPresenter] 주어진 키에 해당하는 값을 찾지 못했습니다: " + key.ToString(),
                this);
        } else if (theme->UnlockLevel <= _generalSettings->PlayerMaxLevel) {
            // Only themes that no player can reach yet are dropped. With a highest level of 50,
            // one for level 50 stays and one for 51 goes. A theme above this player's own level
            // stays too and is shown as locked.
            _presetThemeInfos.push_back(theme);
        }
    }
    // The grid gets its count here, so the list has to be complete before. The callback holds this
    // and must not be called after the panel is gone.
    _loopGridView->Initialize(static_cast<int>(_presetThemeInfos.size()),
                              [this](GridView& view, int index, int, int) { return GetCell(view, index); });
}

ListViewItem* UIBlueprintThemeGroupPanelPresenter::GetCell(GridView& view, int index) const {
    ListViewItem& item = view.NewListViewItem();
    // Has to come before LoadContents, which already uses the injected texts and player record.
    item.InjectOnce(*_container);
    item.GetComponent<UIBlueprintThemeCellPresenter>()->LoadContents(
        _category, *_presetThemeInfos.at(static_cast<std::size_t>(index)));
    return &item;
}

// The handles and injected pointers are listed by member, and nothing else here sets them. A new
// one has to be added to its list as well.
void UIBlueprintThemeGroupPanelPresenter::Describe(ComponentRecord<UIBlueprintThemeGroupPanelPresenter>& record) {
    using Self = UIBlueprintThemeGroupPanelPresenter;
    record.Fields<&Self::_title, &Self::_loopGridView>();
    record.Injects<&Self::_container, &Self::_themeTable, &Self::_textRepo, &Self::_generalSettings>();
}

// Writes every part of the cell anew, so nothing of an earlier theme remains. The theme is kept by
// address for the click and must outlive the cell.
void UIBlueprintThemeCellPresenter::LoadContents(const BlueprintMagazineCategoryKey& category,
                                                 const BlueprintPresetThemeInfo& theme) {
    _categoryKey = category;
    _theme = &theme;
    SetText(_titleText, (*_textRepo)[theme.Title]);
    SetText(_blueprintCount, theme.BlueprintPresetList.size());
    SetText(_requireLevelText, theme.UnlockLevel);
    _image->SetCataloguedSpriteAsync(theme.RepresentImage.Small, Framework::Placeholder::Shown);
    // The comparison itself is the state: false is open, true is locked. A theme for level 10 is
    // locked at level 9 and open at 10.
    _simpleFSMController->SetStateWithoutTransition(_userRecord->Level < theme.UnlockLevel);
    _newDot->SetActive(_newBlueprintPresetThemeRegistry->ShouldShowNewDot(_userRecord->Level, theme));
}

// The level is read again at the click, so a player who has risen since the cell was filled can
// open the theme. The task is started and not waited for.
void UIBlueprintThemeCellPresenter::HandleOnClick() {
    if (_userRecord->Level >= _theme->UnlockLevel) return void(OpenAsync());
    _alert->Pop(Format(BlueprintMagazineTextKeys::AlerNotEnoughtHomeLevel, _theme->UnlockLevel.GetValue()));
}

Task<> UIBlueprintThemeCellPresenter::OpenAsync() {
    // Marked before the wait, so the theme counts as seen even if the cell is gone by the time the
    // list is open. The dot itself goes out only afterwards.
    _newBlueprintPresetThemeRegistry->Add(_theme->Key);
    co_await IfAlive(*this, _listPanelOpener->OpenAsync(_categoryKey, *_theme));
    _newDot->SetActive(false);
}

void UIBlueprintThemeCellPresenter::Describe(ComponentRecord<UIBlueprintThemeCellPresenter>& record) {
    using Self = UIBlueprintThemeCellPresenter;
    record.Fields<&Self::_titleText, &Self::_blueprintCount, &Self::_requireLevelText, &Self::_image,
                  &Self::_simpleFSMController, &Self::_newDot>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_userRecord, &Self::_textRepo, &Self::_listPanelOpener, &Self::_alert,
                   &Self::_newBlueprintPresetThemeRegistry>();
}

}
