/*
 * Implements the two kinds of button: one that leads to a list of blueprints, for categories of
 * the game or of the server, and one that leads to a group of themes, for those of the game.
 * Loading hands the shared parts to the base class and then adds the picture and, for lists, the
 * timer and season badge. What was loaded is kept, since IsNew, CanOpen and Open are called later
 * and work from it. Opening a list also enters its category in the registry that IsNew reads.
 */
#include <algorithm>

#include "Base/Collections/Shuffle.h"
#include "Base/Scenes/SceneObjects.h"
#include "Base/Time/Calendar.h"
#include "Data/Preferences/SeenMarks.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BlueprintCatalog/Lists/UIBlueprintListPanelOpener.h"
#include "Features/BlueprintCatalog/Magazine/BlueprintMagazineCategoryImageRepo.h"
#include "Features/BlueprintCatalog/Magazine/UIBlueprintMagazineBridgeCellPresenter.h"
#include "Features/BlueprintCatalog/Themes/UIBlueprintThemeGroupPanelPresenter.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIBlueprintMagazineBridgeCellPresenter_Normal>
    registeredUIBlueprintMagazineBridgeCellPresenter_Normal;
const RegisterComponent<UIBlueprintMagazineBridgeCellPresenter_ThemeGroup>
    registeredUIBlueprintMagazineBridgeCellPresenter_ThemeGroup;

// For a preset the start comes from the text in StartDate, not from FromTo, so a category can be
// listed before it may be opened.
UtcTime StartOf(const CategoryData& category) {
    if (!category.PresetInfo) return category.CustomInfo->StartDateMilliSec;
    const std::string& start = category.PresetInfo->StartDate;
    // The parser wants a range, so the one date serves as both its ends and From gives it back.
    // Text that does not parse leaves the default UtcTime.
    const auto span = UtcFromTo::TryParse(start, start);
    return span ? span->From : UtcTime();
}

}

void UIBlueprintMagazineBridgeCellPresenter_Normal::LoadContents(const CategoryData& category) {
    _categoryData = category;
    // Both are hidden first, as the branches below turn them on only where they are needed:
    // loading during a download, the badge for a season.
    _loading->SetActive(false);
    SetGOActive(*_seasonBadgeImageAsync, false);
    if (const auto* preset = category.PresetInfo) {
        LoadPreset(*preset);
        Image().SetCataloguedSpriteAsync(preset->CategoryButtonImage, Framework::Placeholder::Shown);
        // A preset without a time limit has no end to count down to, so it gets no timer.
        return ShowTime(preset->FromTo ? std::optional(preset->FromTo->To()) : std::nullopt);
    }
    const CustomMagazineCategoryInfoRecord& custom = *category.CustomInfo;
    LoadCustom(custom.CategoryTitle.GetText(Texts()));
    // Not awaited: the title and the timer are there at once and the picture follows when it has
    // arrived.
    ShowDownloadAsync(custom.ButtonImageUrl);
    // The start decides whether the end is shown: if it is not later than the default UtcTime,
    // there is no timer, although ListCategories still drops the category at its end.
    ShowTime(custom.StartDateMilliSec > UtcTime() ? std::optional(custom.EndDateMilliSec) : std::nullopt);
    // The badge comes last because this return skips it; anything added for all of the server's
    // categories belongs above.
    if (custom.SeasonKey.IsNullOrEmpty()) return;
    SetGOActive(*_seasonBadgeImageAsync, true);
    _seasonBadgeImageAsync->SetCataloguedSpriteAsync((*_seasonTable)[custom.SeasonKey].BadgeIcon,
                                                     Framework::Placeholder::Shown);
}

Task<> UIBlueprintMagazineBridgeCellPresenter_Normal::ShowDownloadAsync(std::string url) const {
    _loading->SetActive(true);
    // The placeholder stands in while the picture is fetched. IfAlive ties the wait to this cell,
    // which OnDisable of the panel may destroy in the meantime.
    co_await IfAlive(*this,
                     Image().SetSpriteAsync(_imageRepo->GetImageAsync(std::move(url)), Framework::Placeholder::Shown));
    _loading->SetActive(false);
}

void UIBlueprintMagazineBridgeCellPresenter_Normal::ShowTime(const std::optional<UtcTime>& endTime) const {
    _timerGroup->SetActive(endTime.has_value());
    if (endTime) _timer->SetTimer(*endTime, {.Text = Texts()[TimerTextKeys::RemainTimeFormat]});
}

bool UIBlueprintMagazineBridgeCellPresenter_Normal::IsNew() const {
    // Presets are remembered by key and those of the server by guid. Being new means not being in
    // the registry yet.
    return _categoryData.PresetInfo ? !_newBlueprintCategoryRegistry->Contains(_categoryData.PresetInfo->CategoryKey)
                                    : !_newBlueprintCategoryRegistry->Contains(_categoryData.CustomInfo->CategoryGuid);
}

bool UIBlueprintMagazineBridgeCellPresenter_Normal::CanOpen() const {
    const UtcTime now = ClockUtils::Now(_calendar->Clock());
    // ListCategories lets through server categories that have not begun, so the start is checked
    // here, on each click. With a start at 12:00, a click at 11:59 gets the alert and one at 12:00
    // opens the list, if the feature is unlocked.
    return StartOf(_categoryData) <= now && UIBlueprintMagazineBridgeCellPresenter::CanOpen();
}

void UIBlueprintMagazineBridgeCellPresenter_Normal::Open() {
    // Adding to the registry does not touch the dot on this button; that is set anew when the
    // cells are next made and played.
    if (const auto* preset = _categoryData.PresetInfo) {
        _newBlueprintCategoryRegistry->Add(preset->CategoryKey);
        _listPanelOpener->OpenAsync(*preset);
    } else {
        _newBlueprintCategoryRegistry->Add(_categoryData.CustomInfo->CategoryGuid);
        _listPanelOpener->OpenAsync(*_categoryData.CustomInfo);
    }
}

void UIBlueprintMagazineBridgeCellPresenter_Normal::Describe(
    ComponentRecord<UIBlueprintMagazineBridgeCellPresenter_Normal>& record) {
    using Self = UIBlueprintMagazineBridgeCellPresenter_Normal;
    record.Extends<UIBlueprintMagazineBridgeCellPresenter>();
    record.Fields<&Self::_timerGroup, &Self::_loading, &Self::_timer, &Self::_seasonBadgeImageAsync>();
    record.Injects<&Self::_calendar, &Self::_seasonTable, &Self::_imageRepo, &Self::_newBlueprintCategoryRegistry,
                   &Self::_listPanelOpener>();
}

void UIBlueprintMagazineBridgeCellPresenter_ThemeGroup::LoadContents(const CategoryData& category) {
    _category = category.PresetInfo;
    LoadPreset(*_category);
    // The first row whose TabCategory is this category supplies the themes.
    const auto row =
        std::ranges::find(*_overrideDataTable, _category->CategoryKey, &BlueprintOverrideDataInfo::TabCategory);
    _overrideDataInfo = row == _overrideDataTable->end() ? nullptr : &*row;
    // Leaves the picture as the template has it. It also keeps RandomIndex from being asked for a
    // place in an empty list.
    if (!_overrideDataInfo || _overrideDataInfo->BlueprintPresetThemeList.empty()) return;
    const auto& themes = _overrideDataInfo->BlueprintPresetThemeList;
    // Drawn on each load, so the button may show another theme whenever the panel is enabled
    // again.
    const auto& shown = themes[static_cast<std::size_t>(RandomIndex(themes))];
    Image().SetCataloguedSpriteAsync((*_themeTable)[shown].RepresentImage.Big, Framework::Placeholder::Shown);
}

bool UIBlueprintMagazineBridgeCellPresenter_ThemeGroup::IsNew() const {
    // Depends on the level of the player as well as on the registry, so the dot can come back
    // without new data.
    return _overrideDataInfo &&
           _newBlueprintPresetThemeRegistry->ShouldShowNewDot(_userRecord->Level, *_themeTable, *_overrideDataInfo);
}

void UIBlueprintMagazineBridgeCellPresenter_ThemeGroup::Open() {
    // Unlike a list, this marks nothing as seen here.
    if (_overrideDataInfo) _themeGroupPanelOpener->OpenAsync(_category->CategoryTitle, *_overrideDataInfo);
}

void UIBlueprintMagazineBridgeCellPresenter_ThemeGroup::Describe(
    ComponentRecord<UIBlueprintMagazineBridgeCellPresenter_ThemeGroup>& record) {
    using Self = UIBlueprintMagazineBridgeCellPresenter_ThemeGroup;
    record.Extends<UIBlueprintMagazineBridgeCellPresenter>();
    record.Injects<&Self::_userRecord, &Self::_overrideDataTable, &Self::_themeTable,
                   &Self::_newBlueprintPresetThemeRegistry, &Self::_themeGroupPanelOpener>();
}

}
