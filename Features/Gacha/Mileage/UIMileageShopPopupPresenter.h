/*
 * Keeps what the shop popup needs between filling its grid and finishing a purchase: the machine,
 * its season key and the sorted offers. LoadContents sets these, and the cell and purchase methods
 * read them later. The raw pointers start as null and are filled by the injection set up in
 * Describe, so nothing here deletes them.
 */
#pragma once

#include <optional>
#include <vector>

#include "Base/Types/Amounts.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Gacha/Fwd.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Framework {
struct ISoundPlayer;
}

namespace Nimb::Game {

class UIMileageShopCellPresenter;
struct IBlockDetailPopupOpener;

// Sells the blocks of one machine for the mileage that draws earn, as many at once as a draw gives.
class UIMileageShopPopupPresenter : public Component {
public:
    void LoadContents(SpecialBlockMachineKey machine);

    void OnAwake() override;
    static void Describe(ComponentRecord<UIMileageShopPopupPresenter>& record);

private:
    struct Offer {
        BlockKey Block;
        // Of a single block.
        BlockMileage Price;
        int CountOfSet = 0;
    };

    // Gives null for an index outside the offers.
    ListViewItem* GetCell(int index);
    void ShowDetail(BlockKey block);
    void Buy(BlockKey block, int countOfSet, bool isEnough);
    Task<> BuyAsync(BlockKey block, int countOfSet);

    Handle<GridView> _gridView;
    const SpecialBlockGachaMachineTable* _machines = nullptr;
    const SpecialBlockGachaPoolTable* _pools = nullptr;
    const BlockDetailTable* _blocks = nullptr;
    const SeasonCurrencyService* _seasonCurrencyService = nullptr;
    MileageShopBlockPurchasePopupOpener* _purchasePopupOpener = nullptr;
    IBlockDetailPopupOpener* _blockDetailPopupOpener = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::ISoundPlayer* _sounds = nullptr;
    Container* _container = nullptr;

    SpecialBlockMachineKey _machineKey;
    // Empty when the machine has no season mileage info.
    std::optional<SeasonCurrencyKey> _seasonBlockMileageKey;
    // Index i here is cell i of the grid.
    std::vector<Offer> _allBlocks;
    // Both the detail popup and the purchase are started through this one flow.
    OneFlow _flow;
};

}
