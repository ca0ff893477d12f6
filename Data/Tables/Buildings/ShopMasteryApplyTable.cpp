/*
 * Describes the rows of shop mastery and registers their table, which is keyed by building tier.
 * Both lists are read by mastery level, so the position of a number matters.
 */
#include "Data/Tables/Buildings/ShopMasteryApplyTable.h"

namespace Nimb::Data {

void ShopMasteryApplyInfo::Describe(Record<ShopMasteryApplyInfo>& record) {
    using Self = ShopMasteryApplyInfo;
    record.Field<&Self::BuildingTier>().With(TV::Required(), TV::PositiveNum(), TV::Key());
    record.Field<&Self::BaseRewardStack>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Self::BaseMaxStorage>().With(TV::PositiveNum(), TV::Required());
}

const RegisterTable<ShopMasteryApplyTable> registeredShopMasteryApplyTable("Shop_MasteryApplyLv");

}
