/*
 * Declares a popup that holds the costumes of one category as pairs of key and state, and hands
 * them to a grid by item index. The table, record and inventory pointers start out null, so they
 * have to be filled before the contents are loaded.
 */
#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Features/LiveOps/Events/Costumes/UIEventHalloweenCostumeCellPresenter.h"

namespace Nimb::Game {

struct IMypoCustomizePopupOpener;

// All costumes of a party. It follows what the player puts on meanwhile.
class UIEventHalloweenCostumePopupPresenter : public Component {
public:
    using CostumeState = UIEventHalloweenCostumeCellPresenter::CostumeState;

    void Construct(TransactionNotifier& transactionNotifier);
    void LoadContents(const CostumeCategoryKey& category);
    CostumeState GetCostumeState(CostumeItemKey key) const;

    // Ends the subscription together with the component, so that a later change of appearance
    // can't call into a popup that is gone.
    void OnDestroy() override { _appearanceChanges.Dispose(); }
    static void Describe(ComponentRecord<UIEventHalloweenCostumePopupPresenter>& record);

private:
    using CostumeItem = std::pair<CostumeItemKey, CostumeState>;

    std::vector<CostumeItem> FindCostumes() const;
    ListViewItem* OnGetItemByRowColumn(GridView& grid, int itemIndex);
    void HandleOnClickWearButton(CostumeItemKey key);

    Handle<GridView> _gridView;
    Handle<Framework::SimpleFSMController> _costumeWearFSMController;
    // These are borrowed: the popup doesn't free them, so they have to outlive it.
    const CostumeItemInventory* _costumeItemInventory = nullptr;
    const PipoFashionPartTable* _pipoFashionPartTable = nullptr;
    const MypoRecord* _mypoRecord = nullptr;
    const CostumeItemTable* _costumeItemTable = nullptr;
    Optional<IMypoCustomizePopupOpener> _mypoCustomizePopupOpener;
    Container* _diContainer = nullptr;

    CostumeCategoryKey _costumeCategoryKey;
    // What an item index of the grid counts in. The state is stored beside its key, so it has to
    // be renewed when the appearance changes.
    std::vector<CostumeItem> _costumeItemKeys;
    Subscription _appearanceChanges;
};

}
