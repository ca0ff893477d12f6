#include "Data/Tables/Buildings/ShopMasteryApplyTable.h"

namespace Nimb::Data {

void ShopMasteryApplyInfo::Describe(Record<ShopMasteryApplyInfo>& record) {
    record.Field<&ShopMasteryApplyInfo::BuildingTier>().With(TV::Required(), TV::PositiveNum(), TV::Key());
    record.Field<&ShopMasteryApplyInfo::BaseRewardStack>().With(TV::Required(), TV::PositiveNum());
    record.Field<&ShopMasteryApplyInfo::BaseMaxStorage>().With(TV::PositiveNum(), TV::Required());
}

const RegisterTable<ShopMasteryApplyTable> registeredShopMasteryApplyTable("Shop_MasteryApplyLv");

}
