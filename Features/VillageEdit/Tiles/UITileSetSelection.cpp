/*
 * Lets the player choose a road, a ground or the eraser, and shows the choice. A pressed cell only
 * sends OnTileSelect on the event bus; the marks change when that event comes back to
 * SetSelectedTile, so choices made elsewhere are marked the same way. OnSelectTileList switches
 * between the two lists, and UISelectedTile listens to the same selection event to show or hide
 * its panel.
 */
#include "Features/VillageEdit/Tiles/UITileSetSelection.h"

#include "Data/Tables/Village/TileTables.h"
#include "Engine/Interface/LayoutElement.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/VillageEdit/Tiles/UITileSelectionCell.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

namespace {

// Returns a reference into the table, which stays the owner of the string. Any type other than
// RoadTile is looked up among the grounds.
const std::string& IconOf(const SelectedTileSet& tile, const Data::RoadTileTable& roads,
                          const Data::SiteTileTable& siteTiles) {
    return tile.Type == VillageEditType::RoadTile ? roads[tile.Index].Icon : siteTiles[tile.Index].Icon;
}

}

void UITileSetSelection::OnStart() {
    _removeCell->OnClick = [this](std::uint8_t tileSet) { HandleSelectTile(tileSet); };
    _subscriptions += _eventBus->OnSelectTileList.Subscribe([this](VillageEditType type) {
        // Pressing the tab that is already open changes nothing, so the mark in it survives.
        if (type != _currentVillageEditType) SetTileType(type);
    });
    _subscriptions += _eventBus->OnTileSelect.Subscribe([this](const std::optional<SelectedTileSet>& selected) {
        SetSelectedTile(selected ? std::optional(selected->Index) : std::nullopt);
    });
    // The list starts with no items; SetTileType below gives it its count, and so has to come
    // after this.
    _listView->Initialize(0, [this](ListView& list, int index) { return OnGetItemByIndex(list, index); });
    SetTileType(_villageEditTypeInit ? *_villageEditTypeInit : VillageEditType::RoadTile);
}

std::vector<std::uint8_t> UITileSetSelection::FindTileSets(VillageEditType type) const {
    std::vector<std::uint8_t> tileSets;
    if (type == VillageEditType::RoadTile) {
        for (const auto& road : *_roadTileTable) tileSets.push_back(road.Key);
    } else {
        // Only grounds can be hidden by their table; roads are all offered.
        for (const auto& siteTile : *_siteTileTable) {
            if (siteTile.Visible) tileSets.push_back(siteTile.Key);
        }
    }
    // The eraser has a cell of its own.
    std::erase(tileSets, 0);
    return tileSets;
}

// Also runs once from OnStart. The type, the tile sets and the cleared mark must be in place
// before the list is refreshed, because OnGetItemByIndex and SetupTileCell read all three.
void UITileSetSelection::SetTileType(VillageEditType type) {
    _currentVillageEditType = type;
    _currentTileSets = FindTileSets(type);
    _lastTileSet.reset();
    _tabs->TransitionToState(type == VillageEditType::SiteTile);
    FitList();
    _listView->SetItemCount(static_cast<int>(_currentTileSets.size()));
    _listView->RefreshAllShownItems();
    // The eraser lies outside the list, so it is set up separately, with the icon of entry 0 in
    // the current table.
    SetupTileCell(*_removeCell, 0);
}

void UITileSetSelection::FitList() {
    // With _mostCells at 5, three tile sets make the list three cells wide, and eight make it
    // five.
    const int cells = std::min(static_cast<int>(_currentTileSets.size()), _mostCells);
    _listSize->PreferredWidth = static_cast<float>(cells) * _cellWidth;
}

ListViewItem* UITileSetSelection::OnGetItemByIndex(ListView& list, int index) {
    ListViewItem& item = list.NewListViewItem();
    auto* cell = item.GetComponent<UITileSelectionCell>();
    // Set on every request, so the cell has its handler whether or not it was used before.
    cell->OnClick = [this](std::uint8_t tileSet) { HandleSelectTile(tileSet); };
    SetupTileCell(*cell, _currentTileSets[static_cast<std::size_t>(index)]);
    return &item;
}

void UITileSetSelection::SetupTileCell(UITileSelectionCell& cell, std::uint8_t tileSet) {
    // An empty _lastTileSet equals no number, not even 0, so without a choice the eraser is
    // unmarked too.
    cell.SetSelected(_lastTileSet == tileSet);
    cell.LoadContent(IconOf({_currentVillageEditType, tileSet}, *_roadTileTable, *_siteTileTable), tileSet);
}

void UITileSetSelection::HandleSelectTile(std::uint8_t tileSet) {
    // Pressing the marked cell again sends an empty selection, which puts the brush away.
    if (_lastTileSet == tileSet) return _eventBus->OnTileSelect({});
    _eventBus->OnTileSelect(SelectedTileSet{_currentVillageEditType, tileSet});
}

void UITileSetSelection::SetSelectedTile(std::optional<std::uint8_t> tileSet) {
    _lastTileSet = tileSet;
    _removeCell->SetSelected(tileSet == 0);
    // Only cells on show are touched here. The others get their mark from SetupTileCell when the
    // list asks for them.
    for (int i = 0; i < _listView->ShownItemCount(); ++i) {
        auto* cell = _listView->ShownItem(i).GetComponent<UITileSelectionCell>();
        cell->SetSelected(tileSet == cell->TileSet());
    }
}

void UITileSetSelection::Describe(ComponentRecord<UITileSetSelection>& record) {
    using Self = UITileSetSelection;
    record.Fields<&Self::_listView, &Self::_removeCell, &Self::_tabs, &Self::_listSize, &Self::_cellWidth,
                  &Self::_mostCells>();
    record.Injects<&Self::_roadTileTable, &Self::_siteTileTable, &Self::_eventBus, &Self::_villageEditTypeInit>();
}

void SelectTileListBehaviour::Describe(ComponentRecord<SelectTileListBehaviour>& record) {
    using Self = SelectTileListBehaviour;
    record.Fields<&Self::_villageEditType>();
    record.Injects<&Self::_eventBus>();
    // Registered by name as an operation and not called here; it sends this tab's type, which
    // UITileSetSelection picks up.
    record.Operations<&Self::SelectTileList>();
}

void UISelectedTile::OnAwake() {
    _selection = _eventBus->OnTileSelect.Subscribe([this](const auto& selected) { SetSelectedTile(selected); });
    // Hides the panel until the first selection arrives.
    SetSelectedTile({});
}

void UISelectedTile::SetSelectedTile(const std::optional<SelectedTileSet>& selected) {
    _panel->SetActive(selected.has_value());
    // The image is left as it was, since the panel around it has just been hidden.
    if (!selected) return;
    _imageAsync->SetCataloguedSpriteAsync(IconOf(*selected, *_roadTileTable, *_siteTileTable),
                                          Framework::Placeholder::Shown);
}

void UISelectedTile::Describe(ComponentRecord<UISelectedTile>& record) {
    using Self = UISelectedTile;
    record.Fields<&Self::_panel, &Self::_imageAsync>();
    record.Injects<&Self::_roadTileTable, &Self::_siteTileTable, &Self::_eventBus>();
    record.Operations<&Self::OnConfirm>();
}

namespace {
const RegisterComponent<UITileSetSelection> registeredUITileSetSelection;
const RegisterComponent<SelectTileListBehaviour> registeredSelectTileListBehaviour;
const RegisterComponent<UISelectedTile> registeredUISelectedTile;
}

}
