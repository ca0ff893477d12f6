#include "Features/Production/Fountain/CoinFountainCollector.h"

#include "Game/Gains/GainFlow.h"
#include "Game/Previews/Bubbles/UIBlockPieceBubble.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BuildingManagementApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

Task<> CoinFountainCollector::CollectAsync(Handle<UIBlockPieceBubble> coin, std::function<Vector2()> getPlace,
                                           CancellationToken token) {
    // Before the request, or the purse would not wait for the pieces.
    const Subscription waiting = _gains.IssueToken(GainEffectSource::ResidenceProduction);
    const BlockPiece before = _wallet.BlockPiece.Total();
    co_await CommitAsync(_transactor, _api.CollectResidenceAsync());
    const RewardGroup acquired(RewardPair(_wallet.BlockPiece.Total() - before));
    Task<> flight;
    // The purse has to rise even when nobody waits for the coin any more.
    Subscription leave([&, gains = Handle(&_gains), place = getPlace()] {
        if (gains) flight = gains->RunWithTrackingAsync(GainEffectSource::ResidenceProduction, acquired, place);
    });
    coin->BlockClick();
    co_await coin->PlayPoppingAsync(token);
    co_await coin->PlayEndAsync([&] { leave.Dispose(); }, token);
    leave.Dispose();
    co_await flight;
}

}
