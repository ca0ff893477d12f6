#pragma once

#include "Base/Records/ItemTypes.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/CurrencyTypes.h"
#include "Base/Types/PlayEventType.h"
#include "Base/Types/ShopKeys.h"
#include "Base/Types/VillageKeys.h"
#include "Model/Records/Wire/ProtoList.h"
#include "Model/Transactions/Command.h"

// What counts for the quest, the missions of the day and those of the home's level.
namespace Nimb::Model {

struct CollectingCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Collecting> {};

struct IncreaseCollectingDetailCommand : CollectingCommand {
    explicit IncreaseCollectingDetailCommand(PlayEventType event, int amount = 1) : Event(event), Amount(amount) {}
    PlayEventType Event;
    int Amount;
};

// Counts for attractions only.
struct IncreaseCollectingBlockEditCommand : CollectingCommand {
    IncreaseCollectingBlockEditCommand(int amount, Base::BuildingKey key) : Amount(amount), BuildingKey(key) {}
    int Amount;
    Base::BuildingKey BuildingKey;
};

// The prop of a site was collected.
struct IncreaseCollectingResourcePropCommand : CollectingCommand {
    explicit IncreaseCollectingResourcePropCommand(Base::VillageSiteIndex index) : VillageSiteIndex(index) {}
    Base::VillageSiteIndex VillageSiteIndex;
};
struct IncreaseCollectingRestrictCorePropCommand : CollectingCommand {
    explicit IncreaseCollectingRestrictCorePropCommand(Base::RestrictAreaKey key) : RestrictAreaKey(key) {}
    Base::RestrictAreaKey RestrictAreaKey;
};

struct IncreaseCollectingFunctionalItemCommand : CollectingCommand {
    IncreaseCollectingFunctionalItemCommand(FunctionalItemKey key, int amount) : Key(key), Amount(amount) {}
    // One for each item, whether there are more or fewer of it now.
    static void Appends(CommandList& commands, const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates);
    FunctionalItemKey Key;
    int Amount;
};

// The amount is the change of the balance, below 0 for what was spent.
struct IncreaseCollectingSpendCurrencyCommand : CollectingCommand {
    IncreaseCollectingSpendCurrencyCommand(ItemCurrencyType key, int amount) : Key(key), Amount(amount) {}
    static void TryAppend(CommandList& commands, const ProtoList<Protocol::ProtoCurrencyUpdatePair>& updates);
    ItemCurrencyType Key;
    int Amount;
};
struct IncreaseCollectingSpendTimeCurrencyCommand : CollectingCommand {
    IncreaseCollectingSpendTimeCurrencyCommand(TimeCurrencyType key, int amount) : Key(key), Amount(amount) {}
    static void TryAppend(CommandList& commands, const ProtoList<Protocol::ProtoTimeCurrencyUpdateResult>& updates);
    TimeCurrencyType Key;
    int Amount;
};

// The amount is what was used up.
struct IncreaseCollectingSpendFunctionalItemCommand : CollectingCommand {
    IncreaseCollectingSpendFunctionalItemCommand(FunctionalItemKey key, int amount) : Key(key), Amount(amount) {}
    static void Appends(CommandList& commands, const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates);
    FunctionalItemKey Key;
    int Amount;
};

// An attraction is complete.
struct IncreaseCollectingRunningSegmentCountCommand : CollectingCommand {
    // By a blueprint that was bought, or by the player's own design.
    enum class BuildingFrom { Market, Create };

    IncreaseCollectingRunningSegmentCountCommand(Base::BuildingKey key, BuildingFrom maker)
        : BuildingKey(key), Maker(maker) {}
    Base::BuildingKey BuildingKey;
    BuildingFrom Maker;
};

}
