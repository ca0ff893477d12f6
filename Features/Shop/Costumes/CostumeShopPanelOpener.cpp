#include "Features/Shop/Costumes/CostumeShopPanelOpener.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Shops/ItemStoreTables.h"
#include "Engine/Injection/Container.h"
#include "Features/Shop/Costumes/UICostumeShopPanelPresenter.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Hud/TabBar/HudButtons.h"
#include "Game/Openers/Screens.h"
#include "Model/Records/Shops/ItemStoreBuyCountRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/StoreApis.h"

namespace Nimb::Game {

namespace {
const RegisterHudButton costumesButton("Costumes", [](Container& container) {
    container.Resolve<CostumeShopPanelOpener>().OpenAsync();
});
}

Task<> CostumeShopPanelOpener::OpenAsync() {
    return _opening.Run([this] { return PushAsync(); });
}

Task<> CostumeShopPanelOpener::PushAsync() {
    // What he tries on lies over what he has just put on at home.
    if (_wardrobe) co_await _wardrobe->WaitForSaveAsync();
    co_await GetItemBuyCountIfRequiredAsync();
    using Panel = UICostumeShopPanelPresenter;
    auto* panel = co_await _panelOpener.PushAsync<Panel>("UICostumeShopPanel");
    panel->LoadContents(true);
}

Task<> CostumeShopPanelOpener::GetItemBuyCountIfRequiredAsync() {
    for (const ItemStoreInfo& store : _itemStoreTable) {
        const auto period = store.TryGetFromTo();
        const bool isOpen = period && period->Contains(ClockUtils::Now(_clock));
        if (!isOpen || _itemStoreBuyCountRecord.Contains(store.Key)) continue;
        co_await CommitAsync(_transactor, _itemStoreApi.GetLimitedBuyLogListByStoreAsync(store.Key));
    }
}

std::vector<Way> CostumeShopPanelOpener::GetWays() {
    return {{{PlayEventType::PipoCostumeItemCount, PlayEventType::Event_PipoCostumeItemCount,
              PlayEventType::Achievement_CollectCostumeKey},
             [this](const PlayCondition&) { return _featureLock.IsUnlocked(FeatureType::CostumeShop); },
             [this](const PlayCondition&) { return OpenAsync(); }}};
}

}
