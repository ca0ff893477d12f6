/*
 * Declares the opener of the costume shop, which is also a source of ways for quests. It holds
 * references to the services it uses, so they must outlive it and any opening still under way.
 */
#pragma once

#include <optional>

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Shop/Fwd.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Network {
struct IItemStoreApi;
}

namespace Nimb::Game {

// Opens the shop for clothes, also for quests that ask for some.
class CostumeShopPanelOpener : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    // The wardrobe may be missing; opening then skips the wait for its save.
    CostumeShopPanelOpener(Framework::PanelOpener& panelOpener, Network::IItemStoreApi& itemStoreApi,
                           Transactor& transactor, const ItemStoreTable& itemStoreTable,
                           const ItemStoreBuyCountRecord& itemStoreBuyCountRecord, const IClock& clock,
                           const Framework::IFeatureLock& featureLock, Optional<IMypoCustomizePopupOpener> wardrobe)
        : _panelOpener(panelOpener),
          _itemStoreApi(itemStoreApi),
          _transactor(transactor),
          _itemStoreTable(itemStoreTable),
          _itemStoreBuyCountRecord(itemStoreBuyCountRecord),
          _clock(clock),
          _featureLock(featureLock),
          _wardrobe(wardrobe) {}

    // Ends when the panel is there, at the page that sells what is wanted.
    Task<> OpenAsync(std::optional<CostumeItemKey> wanted = {});
    std::vector<Way> GetWays() override;

private:
    // Does the steps of one opening. Call it through OpenAsync, or it bypasses _opening.
    Task<> PushAsync(std::optional<CostumeItemKey> wanted);
    // Asks store by store, each after the answer for the one before.
    Task<> GetItemBuyCountIfRequiredAsync();

    Framework::PanelOpener& _panelOpener;
    Network::IItemStoreApi& _itemStoreApi;
    Transactor& _transactor;
    const ItemStoreTable& _itemStoreTable;
    const ItemStoreBuyCountRecord& _itemStoreBuyCountRecord;
    const IClock& _clock;
    const Framework::IFeatureLock& _featureLock;
    const Optional<IMypoCustomizePopupOpener> _wardrobe;
    // Shared by openings from the button and from quests, so both go through the same flow.
    OneFlow _opening;
};

}
