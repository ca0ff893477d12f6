#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "Engine/Core/Vector.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Season/Missions/DailyMissionCellItem.h"

namespace Nimb::Game {

class PlayConditionTextBuilder;
struct IAdService;

// The missions of the day for their panel, as long as that is open. What the server answers is committed even when the
// panel has gone by then; only the player sees no more of it.
class DailyMissionPanelServant : public Object {
public:
    struct Services {
        DailyMissionRecordSet& Missions;
        const DailyMissionTable& Table;
        const VeskPassRecord& Pass;
        const VeskPassSeason& Season;
        const VeskPassSettings& Settings;
        Network::IDailyMissionApi& Api;
        Network::IVeskPassApi& PassApi;
        Model::Transactor& Transactor;
        IRewardReceiveFlow& Rewards;
        GainFlow& Gains;
        IAdService& Advertisements;
        GameEventBus& Events;
        Framework::InputIgnoreFlag& Input;
        Framework::ILoadingFlag& Loading;
        const PlayConditionTextBuilder& Conditions;
        const Base::Calendar& Calendar;
    };
    // When the experience sets out: whether the pass has reached its last level by it.
    using OnStartGainEffect = std::function<void(bool reachedMaxLevel)>;
    using OnReachedGainEffect = std::function<void(VeskPassExp previous, VeskPassExp current)>;

    DailyMissionPanelServant(const Services& services, VeskPassPanelServant& pass) : _services(services), _pass(pass) {}

    // They are those of an earlier day.
    bool IsExpiredDailyMission() const;
    // How many have paid their reward, and how many there are.
    std::pair<int, int> GetDailyMissionProgress() const;
    std::vector<DailyMissionCellItem> GetDailyMissionCellItems() const;
    Task<> RefreshDailyMissionRecordAsync();

    // False when the reward was not claimed. The experience flies from the place on the screen.
    Task<bool> ReceiveDailyMissionRewardAsync(DailyMissionKey key, Vector2 hudPosition, OnStartGainEffect onStart,
                                              OnReachedGainEffect onReached);
    // The same for owners of the pass at its last level. The second answer is whether the surplus of experience has
    // paid a reward, of which there is one at most.
    Task<std::pair<bool, bool>> ReceiveDailyMissionRewardOnEnabledMaxLevelRewardAsync(DailyMissionKey key,
                                                                                      Vector2 hudPosition,
                                                                                      OnStartGainEffect onStart,
                                                                                      OnReachedGainEffect onReached);
    // Who has no pass watches an advertisement for the paid part.
    Task<bool> ReceiveDailyMissionAllCompleteRewardAsync(bool wantToReceiveFreeReward, bool wantToReceivePaidReward);
    // Tells the player that the season is over, and closes the panel.
    Task<> HandleOnNotExistVeskPassPeriodAsync();

private:
    Subscription KeepButtons() const;
    bool AskForToday() const;
    template <class Error>
    void Explain(Error error);
    VeskPassExp Surplus() const;
    Task<std::pair<bool, bool>> ReceiveOverMaxLevelRewardAsync();

    const Services& _services;
    VeskPassPanelServant& _pass;
};

}
