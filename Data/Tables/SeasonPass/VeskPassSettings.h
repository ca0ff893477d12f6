#pragma once

#include "Base/Records/RewardItems.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

enum class VeskPassPeriodEffectType { RemoveAdvertisement, RemoveCityTourTaxiCost };

struct VeskPassSettings {
    struct VeskPassExpPrice {
        Crystal CrystalPrice;

        static void Describe(Record<VeskPassExpPrice>& record);
    };
    struct MaxLevelRewardUnit {
        Base::VeskPassExp VeskPassExp;

        static void Describe(Record<MaxLevelRewardUnit>& record);
    };
    struct MaxLevelRepeatReward {
        Base::RewardItems RewardItems;

        static void Describe(Record<MaxLevelRepeatReward>& record);
    };

    // What owners of the pass are spared.
    std::vector<VeskPassPeriodEffectType> VeskPassPeriodEffect;
    MailPresetKey SendMailKey;

    Price VeskPassExpPricePer10() const { return _veskPassExpPricePer10.CrystalPrice; }
    // For buying the pass.
    Crystal VeskPassPurchaseReward() const { return _rewardItems.Crystal(); }
    // Players at the top level get the reward each time they earn so much experience.
    VeskPassExp MaxLevelRewardPrice() const { return _maxLevelRewardPrice.VeskPassExp; }
    // Throws an InvalidOperationException when the reward holds no block pieces.
    std::pair<BlockPiece, Crystal> MaxLevelReward() const;
    static void Describe(Record<VeskPassSettings>& record);

private:
    VeskPassExpPrice _veskPassExpPricePer10;
    RewardItems _rewardItems;
    MaxLevelRewardUnit _maxLevelRewardPrice;
    MaxLevelRepeatReward _maxLevelReward;
};

}
