#pragma once

#include <optional>

#include "Base/Types/LevelKeys.h"
#include "Engine/Core/Vector.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/MasterLevel/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Game {

enum class VeskMasterRewardBubbleState { Active, Received, Disable };

// Knows which reward of the master levels can be taken, and takes it. They come strictly one after the other.
class VeskMasterRewardPanelServant : public Object {
public:
    struct Services {
        const VeskMasterLevelTable& Levels;
        const VeskMasterRewardRecord& Record;
        const UserRecord& User;
        Network::IUserApi& Api;
        Model::Transactor& Transactor;
        GainFlow& Gains;
        Framework::TopCurrencyListOpener& Currencies;
        IRewardReceiveFlow& Rewards;
        Named<RectTransform, "VeskMasterLevelPanelRoot"> Panel;
    };

    explicit VeskMasterRewardPanelServant(const Services& services) : _services(services) {}

    // Null when there is nothing to take.
    const VeskMasterLevelRewardInfo* TryGetActivatedRewardInfo() const;
    VeskMasterRewardBubbleState StateOf(const VeskMasterLevelRewardInfo& reward) const;
    // That of the reward to take, or the player's own.
    Level GetFocusedLevelOnEntry() const;
    int GetLastRewardIndexOfLevel(Level level) const;

    // The answer is committed.
    Task<ItemUpdateCommitResult> ReceiveRewardAsync(int index);
    // A single currency flies from there to a purse, for which nobody waits. All else is shown in a popup.
    Task<> ShowRewardAsync(ItemUpdateCommitResult result, Vector2 hudPosition);

private:
    void PlayGainEffectAsync(const RewardGroup& rewards, Vector2 hudPosition);

    const Services& _services;
};

}
