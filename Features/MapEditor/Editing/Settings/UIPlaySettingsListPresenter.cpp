/*
 * Builds the list of settings and keeps it in step with folding and with the number of teams.
 * _allRows holds every row, and _shownRows, from which the list draws, leaves out those of folded
 * teams. Whenever _shownRows is rebuilt later, the list must be told the new count and refreshed,
 * or its indices no longer fit.
 */
#include "Features/MapEditor/Editing/Settings/UIPlaySettingsListPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"

namespace Nimb::Game {

namespace {

PlaySettingParsedKey KeyOf(int, GeneralSettingType type) { return type; }
// The team's number is used directly as the target, so the two must keep the same numbering.
PlaySettingParsedKey KeyOf(int team, PlayerSettingType type) { return {static_cast<SettingTarget>(team), type}; }

// In the order of the list's templates.
int TemplateOf(const PlaySettingRow& row) {
    if (!row.Key) return 0;
    // Whatever is no selector gets the slider's template, whose LoadContents throws if the
    // property is no slider either.
    return dynamic_cast<const PlaySettingSelector*>(row.Property) ? 1 : 2;
}

}

void UIPlaySettingsListPresenter::OnStart() {
    // Set before the list is filled, since the cells are handed its address.
    _listener = {[this](int group) { HandleOnFoldoutToggle(group); }, [this] { HandleOnRequestRefresh(); }};
    CreateRows();
    _listView2->Initialize(static_cast<int>(_shownRows.size()),
                           [this](ListView&, int index) { return OnGetItemByIndex(index); });
}

template <class Types>
void UIPlaySettingsListPresenter::AddRows(int groupIndex, const Types& properties) {
    for (const auto& [type, property] : properties) {
        _allRows.push_back({groupIndex, KeyOf(groupIndex, type), property.get()});
    }
}

void UIPlaySettingsListPresenter::CreateRows() {
    _allRows.clear();
    AddRows(0, _playSettingProperties->GeneralSettings());
    // With 5 general settings, 3 per team and 2 teams this makes 5 + 2 * (1 + 3) = 13 rows.
    // Folding one team leaves 10, because its own row stays.
    for (int team = 1; team <= _playMap->Settings.TeamCount(); ++team) {
        _allRows.push_back({team});
        AddRows(team, _playSettingProperties->PlayerSettings());
    }
    UpdateShownRows();
}

void UIPlaySettingsListPresenter::UpdateShownRows() {
    _shownRows.clear();
    // Works on a copy, so _allRows does not change when a group is folded.
    for (PlaySettingRow row : _allRows) {
        row.IsActive = !_hiddenFoldoutGroups.contains(row.GroupIndex);
        if (row.IsActive || !row.Key) _shownRows.push_back(row);
    }
}

ListViewItem* UIPlaySettingsListPresenter::OnGetItemByIndex(int index) {
    const PlaySettingRow& row = _shownRows.at(static_cast<std::size_t>(index));
    ListViewItem& item = _listView2->NewListViewItem(TemplateOf(row));
    auto& cell = *item.GetComponent<PlaySettingRowItemBase>();
    // Injection must come before LoadContents, which reads the map and the texts.
    if (item.InjectOnce(*_container)) {
        cell.Init(_listener);
    }
    cell.LoadContents(row);
    return &item;
}

void UIPlaySettingsListPresenter::HandleOnFoldoutToggle(int groupIndex) {
    // Folds an open group and opens a folded one. The set outlasts CreateRows, so a team stays
    // folded when the rows are built anew.
    if (!_hiddenFoldoutGroups.erase(groupIndex)) _hiddenFoldoutGroups.insert(groupIndex);
    UpdateShownRows();
    _listView2->SetItemCount(static_cast<int>(_shownRows.size()), ListPosition::Kept);
    _listView2->RefreshAllShownItems();
}

void UIPlaySettingsListPresenter::HandleOnRequestRefresh() {
    _playMap->Settings.TrimTeamSettings(_playMap->Settings.TeamCount());
    CreateRows();
    _listView2->SetItemCount(static_cast<int>(_shownRows.size()), ListPosition::Kept);
    _listView2->RefreshAllShownItems();
}

void UIPlaySettingsListPresenter::Describe(ComponentRecord<UIPlaySettingsListPresenter>& record) {
    using Self = UIPlaySettingsListPresenter;
    record.Fields<&Self::_listView2>();
    record.Injects<&Self::_container, &Self::_playMap, &Self::_playSettingProperties>();
}

namespace {
const RegisterComponent<UIPlaySettingsListPresenter> registeredUIPlaySettingsListPresenter;
}

}
