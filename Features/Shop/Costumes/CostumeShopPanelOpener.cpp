/*
 * Opens the costume shop from its HUD button or for a quest. Both paths meet in OpenAsync, which
 * runs PushAsync through one shared flow object. PushAsync waits for a pending save of the
 * wardrobe, fetches missing buy counts, and only then pushes the panel and fills it.
 */
#include "Features/Shop/Costumes/CostumeShopPanelOpener.h"

#include "Base/Records/PlayCondition.h"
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

Task<> CostumeShopPanelOpener::OpenAsync(std::optional<CostumeItemKey> wanted) {
    return _opening.Run([=, this] { return PushAsync(wanted); });
}

Task<> CostumeShopPanelOpener::PushAsync(std::optional<CostumeItemKey> wanted) {
    // What he tries on lies over what he has just put on at home.
    if (_wardrobe) co_await _wardrobe->WaitForSaveAsync();
    // Before the push, so that the counts are in the record when the panel loads its contents.
    co_await GetItemBuyCountIfRequiredAsync();
    using Panel = UICostumeShopPanelPresenter;
    auto* panel = co_await _panelOpener.PushAsync<Panel>("UICostumeShopPanel");
    panel->LoadContents(true);
    if (wanted) panel->Show(*wanted);
}

Task<> CostumeShopPanelOpener::GetItemBuyCountIfRequiredAsync() {
    for (const ItemStoreInfo& store : _itemStoreTable) {
        const auto period = store.TryGetFromTo();
        // A store without a period does not count as open here, so no counts are fetched for it.
        const bool isOpen = period && period->Contains(ClockUtils::Now(_clock));
        // A store already in the record is skipped, so opening the shop again does not ask for it
        // again.
        if (!isOpen || _itemStoreBuyCountRecord.Contains(store.Key)) continue;
        co_await CommitAsync(_transactor, _itemStoreApi.GetLimitedBuyLogListByStoreAsync(store.Key));
    }
}

std::vector<Way> CostumeShopPanelOpener::GetWays() {
    // Reads the lock when it is called, not when the list of ways is built.
    const auto isOpen = [this](const PlayCondition&) { return _featureLock.IsUnlocked(FeatureType::CostumeShop); };
    return {{{PlayEventType::PipoCostumeItemCount, PlayEventType::Event_PipoCostumeItemCount},
             isOpen,
             [this](const PlayCondition&) { return OpenAsync(); }},
            {{PlayEventType::Achievement_CollectCostumeKey}, isOpen, [this](const PlayCondition& condition) {
                 // This way names one costume, so the shop opens at it; the way above opens
                 // without one.
                 return OpenAsync(PlayConditionUtils::GetValue1AsCostumeItemKey(condition));
             }}};
}

}
