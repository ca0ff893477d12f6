#pragma once

#include "Base/Scenes/SceneObjectPool.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/Cancellation.h"
#include "Features/Production/Shops/ShopProductionSummary.h"
#include "Game/Travel/Focus/SegmentFocusService.h"

namespace Nimb::Game {

class UIBuildingNamePresenter;
class UIBuildingTypePresenter;
class ShopNavigator;

// A shop, its staff and what they make, beside the building.
class UIShopDetailPanelPresenter : public Component, public IRecyclable {
public:
    void LoadContents(std::shared_ptr<SegmentRecord> segmentRecord);
    // Shows another shop. The camera goes straight there.
    void Reload(std::shared_ptr<SegmentRecord> segmentRecord);
    void Purge() override;
    void HandleOnClickStaffBoardButton();
    void HandleClickNextBuilding();
    void HandleClickPrevBuilding();

    void OnAwake() override;
    static void Describe(ComponentRecord<UIShopDetailPanelPresenter>& record);

private:
    // Each tells the team's view what to show, after the staff is shown anew.
    template <class Signal>
    void ShowStaffChange(void (UIShopTeamMasteryPresenter::*show)(const PlaceOrRemovePipoResult& result));
    void Focus();
    void Leave();
    void Summarize();
    void RememberSeenPipos() const;
    void HandleOnClickEmptyCell(int slotIndex, bool placeable);
    void OpenInventory(int slotIndex);
    void HandleOnInventoryClosed();

    // Hidden behind the staff board.
    Handle<SceneObject> _root;
    Handle<UIBuildingNamePresenter> _buildingName;
    Handle<UIBuildingTypePresenter> _buildingType;
    Handle<UIShopStaffPipoListPresenter> _staffPipoList;
    Handle<UIShopTeamMasteryPresenter> _teamMastery;
    Handle<UIShopProductionDetailPresenter> _productionDetailPresenter;
    Handle<UIShopStaffBoardPresenter> _staffBoardPresenter;
    Handle<UIShopPipoInventoryPresenter> _pipoInventory;
    // The building stands in its middle.
    Handle<RectTransform> _focusArea;
    // Hidden when there is no other shop.
    Handle<SceneObject> _arrows;
    Handle<RectTransform> _normalStateStaffListParent, _openedInventoryStaffListParent;
    const ShopProductionSummarizeService* _summaries = nullptr;
    ShopNavigator* _navigator = nullptr;
    IShopDetailPanelOpener* _opener = nullptr;
    ISegmentFocusService* _focusService = nullptr;
    SignalBus* _signals = nullptr;
    Framework::UIItemSimpleTooltipOpener* _itemTooltips = nullptr;
    ForceUIMovePopupOpener* _ways = nullptr;
    Data::LastCheckedPipoLevelInShopRegistry* _lastCheckedLevels = nullptr;

    std::shared_ptr<SegmentRecord> _loadedSegmentRecord;
    SegmentFocusLink _camera, _surroundings;
    ShopProductionSummary _lastSummary;
    // Ends all that runs for this shop.
    CancellationSource _cts;
    Subscriptions _subscriptions;
};

}
