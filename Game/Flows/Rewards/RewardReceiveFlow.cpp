/*
 * Shows the player what a committed item update has brought, one popup after another. RunAsync
 * sorts the rewards into badges, blocks and the rest, and awaits each step before the next, so
 * that popups do not pile up. Rewards whose special popup is not available fall back to the
 * general reward popup. The interruption lock is held for the whole run.
 */
#include "Game/Flows/Rewards/RewardReceiveFlow.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Flows/Rewards/UIRewardPopupPresenter.h"
#include "Game/Flows/Unlocks/BlueprintRewardDetailPopupOpener.h"
#include "Game/Flows/Unlocks/UnlockBlockPopupOpener.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/PipoCommands.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger rewardReceiveLogger("RewardReceiveFlow");

// A normal block that the player had already is no news.
bool IsNews(BlockKey block, const BlockRewardsInputModel& blocks) {
    // A block that is not among the normal ones, such as a special block, passes even if it was
    // owned before.
    return std::ranges::find(blocks.NormalBlocks, block) == blocks.NormalBlocks.end() || blocks.IsNewlyAcquired(block);
}

// Mannequin and special blocks keep their amounts, while a newly acquired normal block counts as
// 1.
RewardGroup NewsOf(const BlockRewardsInputModel& blocks) {
    std::vector<RewardPair> rewards;
    for (const auto& [key, amount] : blocks.MannequinBlocks) rewards.emplace_back(key, amount);
    for (const auto& [key, amount] : blocks.SpecialBlocks) rewards.emplace_back(key, amount);
    for (const BlockKey key : blocks.NewlyAcquiredNormalBlocks()) rewards.emplace_back(key, 1);
    return RewardGroup(std::move(rewards));
}

}

Task<> RewardReceiveFlow::RunAsync(ItemUpdateCommitResult itemUpdateCommitResult,
                                   std::vector<RewardPopupOptionalCell> optionalCells) {
    // Several may run at once, so each has a key of its own.
    const Object run;
    // Held until the coroutine ends. It is declared after its key, so it is destroyed first, while
    // the key still exists.
    const Subscription uninterrupted = _interruptionLock.BeginFlowScope(run);
    const RewardGroup rewards(itemUpdateCommitResult.RewardGroup.ConvertToDisplayRewardPairs());
    const auto blocks =
        BlockRewardsInputModel::FilterOutBlockRewards(rewards, itemUpdateCommitResult.NewBlockKeys, _details);
    std::vector<BadgeKey> badges;
    std::vector<RewardPair> others;
    for (const RewardPair& reward : rewards) {
        const auto badge = reward.Key.TryCast<BadgeKey>();
        const auto block = reward.Key.TryCast<BlockKey>();
        // A badge without an opener is no block either, so it falls through to the others. A block
        // goes there if there are no block popups and it is news; otherwise it is left to the
        // block step, or dropped as already owned.
        if (badge && _badgePopupOpener) {
            badges.push_back(*badge);
        } else if (!block || (!_blockPopups && IsNews(*block, blocks))) {
            others.push_back(reward);
        }
    }
    co_await ShowBlueprintsAsync(std::move(itemUpdateCommitResult.BlueprintPresetItems));
    co_await PlayBadgeRewardAsync(std::move(badges));
    // Without block popups, RunBlockRewardAsync would open a reward popup for blocks that are
    // already among the others, and they would be seen twice. So just the unlock prompt is called.
    co_await (_blockPopups ? RunBlockRewardAsync(blocks) : ShowNewSpecialBlocksAsync(blocks));
    co_await PlayPipoGachaResultAsync(std::move(itemUpdateCommitResult.UnlockedPipos));
    // The caller's cells travel with this popup, and are not shown if nothing is left for it.
    if (!others.empty()) co_await OpenRewardPopupAsync(RewardGroup(std::move(others)), std::move(optionalCells));
}

Task<> RewardReceiveFlow::ShowBlueprintsAsync(std::vector<ItemUpdateCommitResult::BlueprintPresetItem> items) {
    if (items.empty()) co_return;
    const SceneObject* popup = co_await _blueprintRewardDetailPopupOpener.OpenAsync(std::move(items));
    co_await PopupViews::WaitUntilClosedAsync(*popup);
}

// The opener is not checked, because RunAsync fills the list just when there is one. Badges are
// shown one at a time.
Task<> RewardReceiveFlow::PlayBadgeRewardAsync(std::vector<BadgeKey> badges) {
    for (const BadgeKey badge : badges) co_await _badgePopupOpener->ShowAsync(badge);
}

// Also an entry point for callers that have block rewards and nothing else, which is why it has
// its own fallback without block popups.
Task<> RewardReceiveFlow::RunBlockRewardAsync(BlockRewardsInputModel blocks) {
    if (!_blockPopups) {
        const RewardGroup news = NewsOf(blocks);
        if (!news.IsEmpty()) co_await OpenRewardPopupAsync(news, {});
        co_return co_await ShowNewSpecialBlocksAsync(std::move(blocks));
    }
    if (!blocks.MannequinBlocks.empty()) {
        int amount = 0;
        // All mannequins share one popup, under the key of the first: amounts of 2 and 3 are shown
        // as 5.
        for (const BlockKeyAndAmount& mannequins : blocks.MannequinBlocks) amount += mannequins.Amount;
        co_await _blockPopups->ShowMannequinAsync(blocks.MannequinBlocks.front().Key, amount);
    }
    if (!blocks.SpecialBlocks.empty()) {
        co_await _blockPopups->ShowSpecialAsync(blocks.SpecialBlocks, blocks.NewBlocks);
        // The popup before this one showed every special block; this prompt is for those that are
        // new.
        co_await ShowNewSpecialBlocksAsync(blocks);
    }
    const std::vector<BlockKey> unlocked = blocks.NewlyAcquiredNormalBlocks();
    if (!unlocked.empty()) co_await _blockPopups->ShowUnlockedAsync(unlocked);
}

Task<> RewardReceiveFlow::ShowNewSpecialBlocksAsync(BlockRewardsInputModel blocks) {
    // Works on the method's own copy, so the caller's list keeps its owned blocks.
    std::erase_if(blocks.SpecialBlocks, [&](const auto& block) { return !blocks.IsNewlyAcquired(block.Key); });
    if (!blocks.SpecialBlocks.empty()) co_await _unlockBlockPopupOpener.PromptAsync(std::move(blocks.SpecialBlocks));
}

Task<> RewardReceiveFlow::PlayPipoGachaResultAsync(std::vector<ItemUpdateCommitResult::UnlockedPipo> unlocked) {
    if (unlocked.empty() || !_pipoFlow) co_return;
    ApplyPerkPipoAddResultCommitResult pipos;
    for (const auto& [key, before, after] : unlocked) pipos.Add(PerkPipoGuid{_user.Mid, key}, before, after);
    // Several entries for the same key become one before the flow shows them.
    pipos.MergeSamePipo();
    co_await _pipoFlow->ShowAsync(std::move(pipos));
}

// A plain function, not a coroutine: it hands back the popup's task. An empty group is logged as
// an error and opens nothing, so callers here test for that first.
Task<> RewardReceiveFlow::OpenRewardPopupAsync(RewardGroup rewardGroup,
                                               std::vector<RewardPopupOptionalCell> optionalCells) {
    if (rewardGroup.IsEmpty()) {
        rewardReceiveLogger.Error("보상이 비어있어 팝업을 열지 않습니다.");
        return {};
    }
    using View = UIRewardPopupPresenter;
    // The closure owns the rewards and cells, since the view is loaded after the parameters may be
    // gone.
    return PopupViews::ShowAsync<View>(_popupOpener, "UIRewardPopup",
                                       [rewardGroup = std::move(rewardGroup), cells = std::move(optionalCells)](
                                           View& view) { view.LoadContents(rewardGroup, cells); });
}

}
