#pragma once

#include <functional>
#include <optional>
#include <unordered_map>
#include <vector>

#include "Base/Records/CompositeKeys.h"
#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Vector.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/Production/Shops/ShopPipoListComparer.h"

namespace Nimb::Game {

struct TeamMasteryInfo;

// Hires the staff of shops and collects what they have made. Each change is committed before anybody hears of it.
class ShopDetailPanelServant : public Object {
public:
    struct Services {
        const ShopProductionRecord& Production;
        const PerkPipoRecordSet& Pipos;
        const SegmentRecordSet& Segments;
        const ShopBuildingTable& Shops;
        const PerkCategoryTable& Categories;
        const FunctionalItemTable& FunctionalItems;
        const ShopPipoListComparer& Order;
        const ShopProductionSummarizeService& Summaries;
        Network::IShopProductionApi& Api;
        Model::Transactor& Transactor;
        SignalBus& Signals;
        ShopDetailEventBus& Events;
        const Framework::IFeatureLock& FeatureLock;
        Framework::IAlert& Alert;
        CommonPopupOpener& Popups;
        IRewardReceiveFlow& Rewards;
        GainFlow& Gains;
        Framework::TopCurrencyListOpener& Currencies;
    };
    using ShopStaffPipos = std::vector<ShopStaffPipo>;

    explicit ShopDetailPanelServant(const Services& services) : _services(services) {}

    // The player's Pipos of a trade, or of all trades.
    ShopStaffPipos GetPipos(SegmentGuid shop, const PerkCategoryKey& targetCategory) const;
    // Of the trade that the slot is for.
    ShopStaffPipos GetMatchedCategoryPipos(SegmentGuid shop, int slotIndex) const;
    // Those who work nowhere yet.
    std::unordered_map<PerkKey, std::shared_ptr<PerkPipoRecord>> GetPlaceablePipos(
        const PerkCategoryKey& category) const;
    // The trade of each slot that the shop has.
    const std::vector<PerkCategoryKey>& GetTargetSlots(SegmentGuid shop) const;
    std::vector<SegmentGuid> GetAllCollectibleSegmentGuids() const;

    // The tasks tell whether the staff has changed. A request that fails ends them with its error.
    Task<bool> PlacePipoToShopAsync(SegmentGuid shop, PerkPipoGuid pipo, int slotIndex);
    // Asks before the last one leaves.
    Task<bool> RemovePipoFromShopAsync(SegmentGuid shop, int slotIndex);
    Task<bool> ReplacePipoFromShopAsync(SegmentGuid shop, PerkPipoGuid newPipo, int slotIndex);

    // From all shops at once. The coins fly from the place on the screen to a balance that is shown in the parent.
    Task<> CollectProductItemsAsync(Handle<RectTransform> parent, Vector2 hudPosition, std::function<void()> onCommit,
                                    CancellationToken token);

private:
    bool IsOf(const PerkCategoryKey& category, PerkKey pipo) const;
    Task<bool> AskRemoveLastPipoAsync();
    Task<> PlaceAsync(SegmentGuid shop, PerkPipoGuid pipo, int slotIndex);
    Task<> RemoveAsync(SegmentGuid shop, int slotIndex);
    template <class Signal>
    void Announce(SegmentGuid shop, const TeamMasteryInfo& before, int slotIndex);

    const Services _services;
};

}
