#pragma once

#include <optional>
#include <vector>

#include "Base/Records/RewardPair.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Tasks/OneFlow.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Season/Fwd.h"

namespace Nimb::Game {

enum class VeskPassRewardState { Locked, Activated, Received };
enum class VeskPassRewardType { NormalReward, VeskPassReward };

// A level of the pass in its list.
struct VeskPassRewardItem {
    // Stays with its table.
    const VeskPassRewardInfo* RewardInfo = nullptr;
    VeskPassRewardState NormalRewardState{};
    Game::VeskPassRewardState VeskPassRewardState{};

    bool IsSpecialReward() const;
    Base::Level Level() const;
};

// What experience beyond the last level buys.
struct VeskPassMaxLevelRewardItem {
    VeskPassExp PriceExp;
    Base::BlockPiece BlockPiece;
    Base::Crystal Crystal;
};

// The pass for the panel of missions, as long as that is open. What the player buys or takes goes one at a time,
// however often he taps.
class VeskPassPanelServant : public Object {
public:
    struct Services {
        const Game::VeskPassSeason& Season;
        VeskPassRecord& Record;
        const VeskPassRewardTable& Rewards;
        const VeskPassSettings& Settings;
        Network::IVeskPassApi& Api;
        Model::Transactor& Transactor;
        IRewardReceiveFlow& RewardFlow;
        SignalBus& Signals;
        CommonPopupOpener& Popups;
        Framework::TopCurrencyListOpener& Currencies;
        const WalletRecord& Wallet;
        INotEnoughOpener& NotEnough;
        GameEventBus& Events;
    };

    VeskPassPanelServant(const Services& services, ActivateVeskPassFlow& activateFlow, Framework::IPanelExit& panelExit)
        : _services(services), _activateFlow(activateFlow), _panelExit(panelExit) {}

    bool IsActivatedPaidVeskPassReward() const;
    VeskPassRewardGroupKey ActivatedRewardGroupKey() const;
    Level VeskPassLevel() const;
    Base::VeskPassExp VeskPassExp() const;
    Level MaxLevelOfActivatedVeskPass() const;
    Base::VeskPassExp MaxLevelExpOfActivatedVeskPass() const;
    std::vector<VeskPassRewardItem> BuildVeskPassRewards() const;
    // Only for owners of the pass at its last level.
    std::optional<VeskPassMaxLevelRewardItem> GetMaxLevelRewardItem() const;
    // Null when the season is over.
    const VeskPassPeriodInfo* GetPeriodInfo() const;
    std::optional<std::pair<Level, RewardPair>> GetNextSpecialReward() const;

    // Sells the pass. Ends at once; what comes of it is told by RefreshDailyMissionUI.
    Task<> ActivateVeskPassAsync();
    // False when the season is over, which the player is then told.
    Task<bool> RefreshVeskPassRecordAsync();
    // All that can be had, on both tracks.
    Task<> ReceiveVeskPassRewardAsync();
    Task<> UnlockVeskPassLevelAsync(Level targetLevel);
    // Tells the player that the season is over, and closes the panel.
    Task<> HandleOnNotExistVeskPassPeriodAsync();

private:
    Task<> ActivateInTurnAsync();
    Task<> ReceiveInTurnAsync();
    Task<> UnlockInTurnAsync(Level targetLevel);
    // Whether the player wants to pay for it, and can.
    Task<bool> ConfirmUnlockAsync(Level targetLevel);
    Task<> EndSeasonAsync();
    template <class Error>
    void HandleRefusal(Error error);

    const Services& _services;
    ActivateVeskPassFlow& _activateFlow;
    Framework::IPanelExit& _panelExit;
    OneFlow _flow, _seasonEnd;
};

}
