#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/UIText.h"
#include "Features/Production/Shops/ShopPipoListComparer.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"

namespace Nimb::Framework {
class UIPerkCategoryIcon;
}

namespace Nimb::Game {

class UIShopPipoInventoryCellPresenter : public Component {
public:
    // Called with the Pipo.
    void Init(std::function<void(PerkPipoRecord&)> onClickCell);
    void LoadContents(const ShopStaffPipo& pipo);
    void SetActiveNewDot(bool isActive);
    static void Describe(ComponentRecord<UIShopPipoInventoryCellPresenter>& record);

private:
    Handle<UIPipoCellPresenter> _pipoCell;
    // Its states are those of the Pipo.
    Handle<Framework::SimpleFSMController> _stateFSMController;
};

// The Pipos that can work in one slot of a shop. The one that works there can be compared with another.
class UIShopPipoInventoryPresenter : public Component, public Framework::ISceneObjectResolver {
public:
    // When it is closed, in whatever way.
    Event<> OnClosed;

    void Init(UIShopStaffPipoListPresenter& staffPipoList) { _staffPipoList = staffPipoList; }
    void LoadContents(SegmentGuid segmentGuid, int slotIndex);
    void Close();
    // The argument is the place of a Pipo in the list. Throws an ArgumentException for one that is not shown.
    Task<SceneObject*> GetAsync(std::optional<std::string> argument) override;

    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<UIShopPipoInventoryPresenter>& record);

private:
    // Null for a free slot.
    std::shared_ptr<PerkPipoRecord> CurrentPipo() const;
    ListViewItem* OnGetItem(int index);
    void HandleOnClickCell(const PerkPipoRecord& selected);
    void ShowDetails(const std::shared_ptr<PerkPipoRecord>& selected, const std::shared_ptr<PerkPipoRecord>& current);
    MasteryPoint GetMasteryPoint(const PerkPipoRecord& pipo) const;
    void ClosePipoDetail();

    Handle<GridView> _gridView;
    Handle<UIText> _totalCountText;
    Handle<Framework::UIPerkCategoryIcon> _targetCategoryIcon;
    Handle<SceneObject> _pipoDetailPopupRoot;
    Handle<UIShopPipoDetailPresenter> _leftPipoDetail, _rightPipoDetail;
    Container* _container = nullptr;
    const ShopDetailPanelServant* _servant = nullptr;
    ShopDetailEventBus* _events = nullptr;
    const ShopProductionRecord* _production = nullptr;
    const PerkPipoRecordSet* _pipoRecords = nullptr;
    const PerkPipoRichTable* _perks = nullptr;
    Data::LastCheckedPipoLevelInShopRegistry* _lastCheckedLevels = nullptr;
    const TextRepo* _texts = nullptr;
    SignalBus* _signals = nullptr;

    std::vector<ShopStaffPipo> _pipos;
    SegmentGuid _segmentGuid;
    int _targetSlotIndex = 0;
    Handle<UIShopStaffPipoListPresenter> _staffPipoList;
    Subscriptions _subscriptions;
};

}
