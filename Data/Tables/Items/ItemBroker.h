/*
 * Gives the shape of the item broker's reward rows and settings, with a table type that stores
 * nothing.
 */
#pragma once

#include "Base/Records/RewardItems.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"

// Only the server uses these.
namespace Nimb::Data {

struct ItemBrokerRewardInfo {
    std::string Key;
    Base::RewardItems RewardItems;

    static void Describe(Record<ItemBrokerRewardInfo>& record);
};

class ItemBrokerRewardTable {
public:
    using Row = ItemBrokerRewardInfo;
    // The rows are accepted and dropped, so they cannot be looked up through this object.
    explicit ItemBrokerRewardTable(const std::vector<ItemBrokerRewardInfo>&) {}
};

struct ItemBrokerSettings {
    Base::MailPresetKey MailPresetKey;

    static void Describe(Record<ItemBrokerSettings>& record);
};

}
