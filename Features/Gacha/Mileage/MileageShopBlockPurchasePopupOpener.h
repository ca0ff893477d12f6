#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Gacha/Fwd.h"
#include "Game/Openers/Attractions.h"

namespace Nimb::Game {

// Asks how many of a block the player wants for his mileage, and sells them.
class MileageShopBlockPurchasePopupOpener : public Object, public IMileageShopBlockPurchasePopupOpener {
public:
    using Interfaces = Types<IMileageShopBlockPurchasePopupOpener>;

    MileageShopBlockPurchasePopupOpener(Framework::PopupOpener& popupOpener,
                                        const SpecialBlockGachaMachineTable& machines,
                                        const SpecialBlockGachaMachineTabTable& tabs,
                                        const SpecialBlockGachaPoolTable& pools,
                                        const SeasonCurrencyService& seasonCurrencies, Framework::IAlert& alert)
        : _popupOpener(popupOpener),
          _machines(machines),
          _tabs(tabs),
          _pools(pools),
          _seasonCurrencies(seasonCurrencies),
          _alert(alert) {}

    Task<MileageShopBlockPurchasePopupResult> PromptAsync(SpecialBlockMachineKey machine, BlockKey block,
                                                          int countOfSet);
    // Closed at once, with a word about it, for a block that no mileage shop sells.
    Task<MileageShopBlockPurchasePopupResult> PromptAsFillBlockAsync(BlockKey block, int requiredCount,
                                                                     PurchaseBlockEnterSource source) override;

private:
    bool IsSold(SpecialBlockMachineKey machine, BlockKey block) const;
    // The first machine of the tabs whose mileage shop has the block.
    std::optional<SpecialBlockMachineKey> FindShop(BlockKey block) const;

    Framework::PopupOpener& _popupOpener;
    const SpecialBlockGachaMachineTable& _machines;
    const SpecialBlockGachaMachineTabTable& _tabs;
    const SpecialBlockGachaPoolTable& _pools;
    const SeasonCurrencyService& _seasonCurrencies;
    Framework::IAlert& _alert;
};

}
