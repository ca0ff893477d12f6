#pragma once

#include <functional>

#include "Base/Types/Amounts.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Game {

// Collects from several shops at once: their coins go in a wave that sets out from one of them, whose own fly to the
// purse.
class ShopCoinWave : public Object {
public:
    // Told of each shop once its coin has gone.
    using OnCollected = std::function<void(SegmentGuid shop)>;
    using Shops = std::vector<SegmentGuid>;

    struct Services {
        Network::IShopProductionApi& Api;
        Model::Transactor& Transactor;
        InputIgnoreFlag& InputIgnoreFlag;
        GainFlow& Gains;
        IRewardReceiveFlow& Rewards;
        const WalletRecord& Wallet;
        const SegmentRecordSet& Segments;
        const SystemServiceContainer& System;
    };
    explicit ShopCoinWave(const Services& services) : _services(services) {}

    // The bubbles are not touched any more once the token is cancelled.
    Task<> CollectAsync(const ShopBubbles& bubbles, SegmentGuid startShop, OnCollected onCollected,
                        CancellationToken token);

private:
    Task<> PlayAsync(const ShopBubbles& bubbles, SegmentGuid startShop, Shops shops, OnCollected onCollected,
                     CancellationToken token) const;
    Task<> FlyAsync(UIBlockPieceBubble* coin, BlockPiece acquired) const;

    const Services _services;
};

}
