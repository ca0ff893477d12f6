/*
 * Declares the list that owns the rows' data and their listener, while the cells only show copies
 * of single rows.
 */
#pragma once

#include <set>
#include <vector>

#include "Engine/Interface/ListView.h"
#include "Features/MapEditor/Editing/Settings/PlaySettingRows.h"

namespace Nimb::Game {

// All settings of the map, and of as many teams as it has.
class UIPlaySettingsListPresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIPlaySettingsListPresenter>& record);

private:
    template <class Types>
    void AddRows(int groupIndex, const Types& properties);
    void CreateRows();
    void UpdateShownRows();
    ListViewItem* OnGetItemByIndex(int index);
    void HandleOnFoldoutToggle(int groupIndex);
    void HandleOnRequestRefresh();

    Handle<ListView> _listView2;
    Container* _container = nullptr;
    PlayMapEdited* _playMap = nullptr;
    const PlaySettingProperties* _playSettingProperties = nullptr;
    // Must stay in place while cells exist, as they keep a pointer to it.
    PlaySettingRowItemBase::Listener _listener;
    // Holds the folded groups, so all are open at first.
    std::set<int> _hiddenFoldoutGroups;
    // The shown rows are derived from all rows and are never changed on their own.
    std::vector<PlaySettingRow> _allRows, _shownRows;
};

}
