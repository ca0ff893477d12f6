/*
 * Declares the board on which a shop's staff is inspected. LoadContents is handed the shop, its
 * building and the staff by the caller. The slots are left to a list presenter, the master info to
 * a ListView that asks for its items by index, and the clicked Pipo to a detail view with a root
 * of its own.
 */
#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/LevelKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Features/Production/Shops/Staff/UIShopStaffPipoListPresenter.h"

namespace Nimb::Game {

// The team of a shop and what it makes at each of its levels. Pipos can be dismissed here.
class UIShopStaffBoardPresenter : public Component {
public:
    // Whether it is shown.
    Event<bool> OnShown;

    // An entry's index in placed is its slot, and an empty entry is a slot where nobody works.
    void LoadContents(SegmentGuid segmentGuid, const BuildingKey& buildingKey,
                      const UIShopStaffPipoListPresenter::PlacedPipos& placed);
    // Closing only deactivates the owner object, so the fields of the last load are kept.
    void HandleOnClose() { Owner().SetActive(false); }

    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<UIShopStaffBoardPresenter>& record);

private:
    ListViewItem* OnGetItemByIndex(int index);
    void HandleOnClickPipoCell(int slotIndex, const PerkPipoRecord& pipo);
    void ClosePipoDetail();

    Handle<UIText> _teamMasteryPointText;
    Handle<UIShopStaffPipoListPresenter> _pipoListPresenter;
    Handle<ListView> _masterInfoListView;
    Handle<SceneObject> _pipoDetailRoot;
    Handle<UIShopPipoDetailPresenter> _pipoDetail;
    Container* _container = nullptr;
    const ShopBuildingTable* _shops = nullptr;
    const PerkPipoRecordSet* _pipos = nullptr;
    const ShopProductionSummarizeService* _summaries = nullptr;
    ShopDetailEventBus* _events = nullptr;

    BuildingKey _buildingKey;
    Level _activatedLevel;
    Subscriptions _subscriptions;
};

}
