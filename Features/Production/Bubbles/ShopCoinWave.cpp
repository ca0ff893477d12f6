/*
 * Collects from all shops with coins in one request, then plays the result as a wave: bubbles
 * vanish by distance from the tapped shop, and its own coin goes last and sends the whole sum to
 * the purse. The records are changed as soon as the answer is there, so the animation only shows
 * what has already happened. When the token is cancelled the bubbles are left alone, but the sum
 * still flies and the talents' items are still shown.
 */
#include "Features/Production/Bubbles/ShopCoinWave.h"

#include <algorithm>

#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/Production/Bubbles/ShopBubbles.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Openers/Flows.h"
#include "Game/Previews/Bubbles/UIBlockPieceBubble.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/ShopProductionApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

// In chunks a second, and in seconds.
constexpr float waveSpeed = 25;
constexpr float lastBubbleDelay = 0.5f;

// What the talents of the staff have brought besides the coins.
RewardGroup SelectItems(const RewardGroup& rewards) {
    std::vector<RewardPair> items;
    std::ranges::copy_if(rewards, std::back_inserter(items), &RewardPair::IsFunctionalItem);
    return RewardGroup(std::move(items));
}

Task<> VanishAsync(UIBlockPieceBubble* coin, SegmentGuid shop, ShopCoinWave::OnCollected onCollected,
                   CancellationToken token) {
    // A shop whose bubble is gone still counts as collected, without an animation.
    if (coin) co_await coin->PlayDisappearAsync();
    if (!token.IsRequested()) onCollected(shop);
}

}

Task<> ShopCoinWave::CollectAsync(const ShopBubbles& bubbles, SegmentGuid startShop, OnCollected onCollected,
                                  CancellationToken token) {
    // Taken once, so the shops asked for are the same that the wave passes, whatever appears
    // meanwhile.
    const Shops shops = bubbles.ShopsWithCoins();
    InputIgnoreFlagScope input(_services.InputIgnoreFlag, *this);
    // Before the request, or the purse would not wait for the coins.
    const Subscription flight = _services.Gains.IssueToken(GainEffectSource::ResidenceProduction);
    // The gain is the difference in the wallet around the commit: 1000 before and 1250 after make
    // 250.
    const BlockPiece before = _services.Wallet.BlockPiece.Total();
    const auto result = co_await _services.Api.AllCollectProfitFromShopSegmentAsync(shops);
    const CommitResults commits = TransactorUtils::Commit(_services.Transactor, result);
    const BlockPiece acquired = _services.Wallet.BlockPiece.Total() - before;
    // Nobody sees the coins of a village that he has left, but the purse rises all the same.
    if (!token.IsRequested()) co_await PlayAsync(bubbles, startShop, shops, onCollected, token);
    co_await FlyAsync(token.IsRequested() ? nullptr : bubbles.FindCoin(startShop), acquired);
    if (!token.IsRequested()) onCollected(startShop);
    // Given back before the reward popup, which the player has to be able to close.
    input.Dispose();
    RewardGroup talents = SelectItems(ItemUpdateCommitResult(result.Response->itemupdateresult(), commits).RewardGroup);
    if (!talents.IsEmpty()) co_await _services.Rewards.OpenRewardPopupAsync(std::move(talents), {});
}

// The nearest first. The one that was tapped waits until all others have gone.
Task<> ShopCoinWave::PlayAsync(const ShopBubbles& bubbles, SegmentGuid startShop, Shops shops, OnCollected onCollected,
                               CancellationToken token) const {
    const GChunk2 origin = _services.Segments[startShop].ChunkMin();
    const auto distanceTo = [&](SegmentGuid shop) {
        return static_cast<float>(_services.Segments[shop].ChunkMin().GetManhattanDistance(origin));
    };
    // The tapped shop is at distance 0 from itself; the loop skips it wherever it stands.
    std::ranges::stable_sort(shops, {}, distanceTo);
    for (const SegmentGuid shop : shops) {
        if (UIBlockPieceBubble* coin = bubbles.FindCoin(shop)) coin->BlockClick();
    }
    UIBlockPieceBubble* start = bubbles.FindCoin(startShop);
    // Starts now and runs alongside the wave; it is awaited only at the end.
    const Task<> popping = start ? start->PlayPoppingAsync() : Task<>();
    float reach = 0;
    for (std::size_t i = 0; i < shops.size(); ++i) {
        if (shops[i] == startShop) continue;
        // Nobody waits for the wave to cross empty land.
        if (i + 1 < shops.size()) reach = std::max(reach, distanceTo(shops[i + 1]) - 1);
        while (reach <= distanceTo(shops[i])) {
            // At 25 chunks a second a frame of 0.02 seconds moves the wave on by half a chunk.
            reach += Time::Delta() * waveSpeed;
            co_await NextFrame();
            if (token.IsRequested()) co_return;
        }
        // Not awaited, so that several bubbles can vanish at the same time; it gets its own copies
        // of the callback and the token.
        VanishAsync(bubbles.FindCoin(shops[i]), shops[i], onCollected, token);
    }
    co_await Delay(lastBubbleDelay);
    co_await popping;
}

Task<> ShopCoinWave::FlyAsync(UIBlockPieceBubble* coin, BlockPiece acquired) const {
    const Transform& start = coin ? *coin->SpawnEffectTransform() : _services.System.WorldCamera->GetTransform();
    bool hasLeft = false;
    // The place is worked out now, while the coin is surely there, and not when the animation gets
    // to its event.
    const auto leave = [&, place = _services.System.WorldToUI(start.Position())] {
        // The event of the animation and the call at the end may both come; the coins must leave
        // once.
        if (std::exchange(hasLeft, true)) return;
        _services.Gains.RunWithTrackingAsync(GainEffectSource::ResidenceProduction, RewardGroup(RewardPair(acquired)),
                                             place);
    };
    if (coin) co_await coin->PlayEndAsync(leave);
    // No event comes from a coin that is not seen.
    leave();
}

}
