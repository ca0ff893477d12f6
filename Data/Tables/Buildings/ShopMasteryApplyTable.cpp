#include "Data/Tables/Buildings/ShopMasteryApplyTable.h"

namespace Nimb::Data {

void ShopMasteryApplyInfo::Describe(Record<ShopMasteryApplyInfo>& record) {
    record.Field("BuildingTier", &ShopMasteryApplyInfo::BuildingTier)
        .With(TV::Required(), TV::PositiveNum(), TV::Key());
    record.Field("BaseRewardStack", &ShopMasteryApplyInfo::BaseRewardStack).With(TV::Required(), TV::PositiveNum());
    record.Field("BaseMaxStorage", &ShopMasteryApplyInfo::BaseMaxStorage).With(TV::PositiveNum(), TV::Required());
}

const RegisterTable<ShopMasteryApplyTable> registeredShopMasteryApplyTable(64, "Shop_MasteryApplyLv");

}
