/*
 * Describes the reward rows and the settings record of the item broker, and declares both under
 * their data names.
 */
#include "Data/Tables/Items/ItemBroker.h"

namespace Nimb::Data {

void ItemBrokerRewardInfo::Describe(Record<ItemBrokerRewardInfo>& record) {
    using Self = ItemBrokerRewardInfo;
    record.Field<&Self::Key>().With(TV::Key());
    record.Fields<&Self::RewardItems>();
}

void ItemBrokerSettings::Describe(Record<ItemBrokerSettings>& record) {
    // The key has to refer to a row of the mail preset table.
    record.Field<&ItemBrokerSettings::MailPresetKey>().With(TV::TableKeyRef<MailPresetTable>());
}

const DeclareTable<ItemBrokerRewardTable> registeredItemBrokerRewardTable("ItemBroker_RewardItems");
const DeclareSettingsRecord<ItemBrokerSettings> registeredItemBrokerSettings("ItemBroker_Setting");

}
