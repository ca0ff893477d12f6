/*
 * Runs the receiving of rewards, either for one cell or for all at once. Both ways hold an
 * interruption scope, note the player's standing, ask the server, and then update the reward
 * record with what still waits. Only after that is anything shown. Experience is shown as the
 * difference between the standing before and after, so the first reading must come before the
 * request. One reward flies from its cell and may be celebrated, while receiving all opens a popup
 * with a gauge.
 */
#include "Features/CreatorStudio/Rewards/PublishedBlueprintRewardFlow.h"

#include "Base/Records/RewardGroup.h"
#include "Base/Scenes/Particles.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintRewardRecord.h"
#include "Features/CreatorStudio/Published/UIPublishedBlueprintCellRewardPresenter.h"
#include "Features/CreatorStudio/Rewards/UICreatorExpRewardGaugeLongTake.h"
#include "Features/CreatorStudio/Rewards/UIPublishedBlueprintGradeUpPopupPresenter.h"
#include "Features/CreatorStudio/Rewards/UIPublishedBlueprintRewardPopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

namespace {

// Of the kind that came first.
CreatorCredit CreditOf(const std::vector<PublishedBlueprintReward>& received) {
    // Credit of 30 and 20 for sales followed by 5 for another kind gives 50. An empty list never
    // reaches front() and gives the default credit.
    CreatorCredit credit;
    for (const PublishedBlueprintReward& reward : received) {
        if (reward.RewardType == received.front().RewardType) credit = credit + reward.CreatorCredit;
    }
    return credit;
}

}

Task<PublishedBlueprintRewardFlow::Rewards> PublishedBlueprintRewardFlow::ReceiveRewardAsync(
    PublishedBlueprintReward reward, Cell cell, std::function<void()> onExpRewardReceived) {
    // Both subscriptions need names: they last until the coroutine ends, whichever way it returns,
    // where a temporary would be gone at once.
    const Subscription uninterrupted = _services.InterruptionLock.BeginFlowScope(*this);
    const Subscription movement = cell->BeginMovement();
    // A copy, taken before the request, because the user's record is read again afterwards for the
    // difference.
    const CreatorExp before = _services.User.Creator.Exp;
    const Rewards received =
        co_await IfAlive(*this, _services.Api.ReceiveRewardAsync(reward.BlueprintGuid, reward.RewardType));
    // Done before the cell is looked at, so the record is up to date even when the cell has gone.
    _rewardRecord.Update(co_await IfAlive(*this, _services.Api.GetRewardListAsync()));
    // Two awaits have passed, so the cell may be gone or may show another blueprint by now.
    const bool isShown = cell && cell->Shows(reward.BlueprintGuid);
    if (received.empty() || !isShown) {
        // Nothing flies.
        onExpRewardReceived();
        co_return received;
    }
    // With 100 before and 130 now, 30 fly. The position is read here, while the cell is known to
    // be there.
    const Task<> gains = PlayGainEffectAsync(_services.User.Creator.Exp - before, CreditOf(received),
                                             cell->GetExpGainPosition(), std::move(onExpRewardReceived));
    co_await IfAlive(*this, WhenAll(gains, cell->PlayOutAsync()));
    co_await IfAlive(*this, CelebrateAsync(reward, cell));
    // The record was updated above, so this is what still waits for the same blueprint. The cell
    // is checked once more because the celebration took its time.
    const PublishedBlueprintReward* next = _rewardRecord.TryGet(reward.BlueprintGuid);
    if (next && cell && cell->Shows(reward.BlueprintGuid)) co_await cell->PlayInAsync(*next);
    co_return received;
}

Task<> PublishedBlueprintRewardFlow::CelebrateAsync(PublishedBlueprintReward reward, Cell cell) {
    if (reward.RewardType == BlueprintRewardType::GradeUp) {
        // A blueprint that is no longer in the set gets no popup.
        const auto blueprint = _blueprints.TryGet(reward.BlueprintGuid);
        if (!blueprint) co_return;
        // The popup only looks the structure up and does not load it, so it has to be fetched
        // first.
        co_await IfAlive(*this, _services.Structures.GetBlueprintAsync({reward.BlueprintGuid}));
        co_await PopupViews::ShowAsync<UIPublishedBlueprintGradeUpPopupPresenter>(
            _services.Popups, "UIBlueprintGradeUpPopup",
            [blueprint, grade = reward.Grade](auto& popup) { popup.LoadContents(*blueprint, grade); });
    } else if (reward.RewardType == BlueprintRewardType::SellReward && cell && cell->Shows(reward.BlueprintGuid)) {
        co_await cell->PlaySalesAsync();
    }
}

Task<> PublishedBlueprintRewardFlow::PlayGainEffectAsync(CreatorExp exp, CreatorCredit credit, Vector2 position,
                                                         std::function<void()> onExpRewardReceived) {
    if (exp > CreatorExp()) {
        ParticleSystem& particles =
            _services.Effects.Play(GainEffectType::CreatorExp, position, static_cast<int>(exp.GetValue()), 1);
        // Not awaited, so the credit below need not wait for these particles to land. The
        // continuation holds a Handle because the flow may be gone by then.
        WaitUntilParticleCount0Async(particles).ContinueWith(
            [self = Handle(this), landed = std::move(onExpRewardReceived)](const Task<>&) {
                if (self && landed) landed();
            });
        // Lets the credit start slightly after the experience when there are both.
        if (credit > CreatorCredit()) co_await IfAlive(*this, Delay(0.1f));
    }
    // Without credit the task ends here, though the experience may still be flying.
    if (credit <= CreatorCredit()) co_return;
    const RewardPair gain(ItemCurrencyType::CreatorCredit, static_cast<int>(credit.GetValue()));
    co_await _services.Gains.RunAsync(gain, position + Vector2{0, 60});
}

Task<PublishedBlueprintRewardFlow::Rewards> PublishedBlueprintRewardFlow::ReceiveAllRewardsAsync() {
    const Subscription uninterrupted = _services.InterruptionLock.BeginFlowScope(*this);
    // A copy of the whole record, since the gauge needs the old grade as well as the old
    // experience.
    const CreatorSimpleRecord before = _services.User.Creator;
    const Rewards received = co_await IfAlive(*this, _services.Api.ReceiveRewardAllAsync());
    _rewardRecord.Update(co_await IfAlive(*this, _services.Api.GetRewardListAsync()));
    // Nothing received means no popup, but the record has been updated all the same.
    if (received.empty()) co_return received;
    // Capturing by reference works because this coroutine waits for the popup, which keeps
    // received and before alive in its frame.
    co_await IfAlive(*this, PopupViews::ShowAsync<UIPublishedBlueprintRewardPopupPresenter>(
                                _services.Popups, "UIBlueprintRewardReceiveAllPopup",
                                [&](UIPublishedBlueprintRewardPopupPresenter& popup) {
                                    popup.LoadContents(received);
                                    popup.GetComponent<UICreatorExpRewardGaugeLongTake>()->LoadContents(
                                        before.Grade, before.Exp, _services.User.Creator.Exp);
                                }));
    co_return received;
}

}
