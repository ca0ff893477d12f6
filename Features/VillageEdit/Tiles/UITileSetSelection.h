#pragma once

#include <optional>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Engine {
class LayoutElement;
class ListView;
class ListViewItem;
}

namespace Nimb::Game {

class UITileSelectionCell;

// What the player can paint with: roads or grounds, and the eraser. It only tells what he chooses, and marks what the
// edit then takes.
class UITileSetSelection : public Component {
public:
    void OnStart() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UITileSetSelection>& record);

private:
    // Puts away what was chosen from the other list.
    void SetTileType(VillageEditType type);
    void SetSelectedTile(std::optional<std::uint8_t> tileSet);
    void HandleSelectTile(std::uint8_t tileSet);
    ListViewItem* OnGetItemByIndex(ListView& list, int index);
    void SetupTileCell(UITileSelectionCell& cell, std::uint8_t tileSet);
    std::vector<std::uint8_t> FindTileSets(VillageEditType type) const;
    void FitList();

    Handle<ListView> _listView;
    Handle<UITileSelectionCell> _removeCell;
    Handle<Framework::SimpleFSMController> _tabs;
    // Grows with the list, up to so many cells.
    Handle<LayoutElement> _listSize;
    float _cellWidth = 0;
    int _mostCells = 5;
    const Data::RoadTileTable* _roadTileTable = nullptr;
    const Data::SiteTileTable* _siteTileTable = nullptr;
    VillageEditModeEventBus* _eventBus = nullptr;
    Optional<VillageEditType> _villageEditTypeInit;

    VillageEditType _currentVillageEditType{};
    std::vector<std::uint8_t> _currentTileSets;
    std::optional<std::uint8_t> _lastTileSet;
    Subscriptions _subscriptions;
};

// The tab of a list.
class SelectTileListBehaviour : public Component {
public:
    void SelectTileList() { _eventBus->OnSelectTileList(_villageEditType); }
    static void Describe(ComponentRecord<SelectTileListBehaviour>& record);

private:
    VillageEditType _villageEditType{};
    VillageEditModeEventBus* _eventBus = nullptr;
};

// The brush in the player's hand, and how to put it away.
class UISelectedTile : public Component {
public:
    void OnConfirm() { _eventBus->OnTileSelect({}); }

    void OnAwake() override;
    void OnDestroy() override { _selection.Dispose(); }
    static void Describe(ComponentRecord<UISelectedTile>& record);

private:
    void SetSelectedTile(const std::optional<SelectedTileSet>& selected);

    Handle<SceneObject> _panel;
    Handle<Framework::UIElementImageAsync> _imageAsync;
    const Data::RoadTileTable* _roadTileTable = nullptr;
    const Data::SiteTileTable* _siteTileTable = nullptr;
    VillageEditModeEventBus* _eventBus = nullptr;
    Subscription _selection;
};

}
