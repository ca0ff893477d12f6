/*
 * Declares the flow that presents rewards, behind an interface with three entries: a whole item
 * update, a plain group of rewards, or block rewards alone. The collaborators come in through the
 * constructor, and three of them are optional. The flow keeps no state between runs.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Flows/Fwd.h"
#include "Game/Openers/Flows.h"

namespace Nimb::Game {

class RewardReceiveFlow : public Object, public IRewardReceiveFlow {
public:
    using Interfaces = Types<IRewardReceiveFlow>;

    // The references are stored, not copied, so what they refer to must outlive the flow and its
    // running tasks.
    RewardReceiveFlow(Framework::PopupOpener& popupOpener, const IRewardItemDetails& details, const UserRecord& user,
                      InterruptionLock& interruptionLock, UnlockBlockPopupOpener& unlockBlockPopupOpener,
                      BlueprintRewardDetailPopupOpener& blueprintRewardDetailPopupOpener,
                      Optional<IBlockRewardPopups> blockPopups, Optional<IPerkPipoRewardFlow> pipoFlow,
                      Optional<IBadgeRewardPopupOpener> badgePopupOpener)
        : _popupOpener(popupOpener),
          _details(details),
          _user(user),
          _interruptionLock(interruptionLock),
          _unlockBlockPopupOpener(unlockBlockPopupOpener),
          _blueprintRewardDetailPopupOpener(blueprintRewardDetailPopupOpener),
          _blockPopups(blockPopups),
          _pipoFlow(pipoFlow),
          _badgePopupOpener(badgePopupOpener) {}

    // Blueprints, badges, blocks, Pipos, and then all else with the caller's cells.
    Task<> RunAsync(ItemUpdateCommitResult itemUpdateCommitResult,
                    std::vector<RewardPopupOptionalCell> optionalCells) override;
    // Opens the general popup directly, without sorting and without the interruption lock.
    Task<> OpenRewardPopupAsync(RewardGroup rewardGroup, std::vector<RewardPopupOptionalCell> optionalCells) override;
    Task<> RunBlockRewardAsync(BlockRewardsInputModel blockRewardsInputModel) override;

private:
    Task<> ShowBlueprintsAsync(std::vector<ItemUpdateCommitResult::BlueprintPresetItem> items);
    Task<> PlayBadgeRewardAsync(std::vector<BadgeKey> badges);
    Task<> ShowNewSpecialBlocksAsync(BlockRewardsInputModel blocks);
    Task<> PlayPipoGachaResultAsync(std::vector<ItemUpdateCommitResult::UnlockedPipo> unlocked);

    Framework::PopupOpener& _popupOpener;
    const IRewardItemDetails& _details;
    const UserRecord& _user;
    InterruptionLock& _interruptionLock;
    UnlockBlockPopupOpener& _unlockBlockPopupOpener;
    BlueprintRewardDetailPopupOpener& _blueprintRewardDetailPopupOpener;
    // If absent, new blocks go to the general reward popup.
    const Optional<IBlockRewardPopups> _blockPopups;
    // If absent, the step for unlocked Pipos is skipped.
    const Optional<IPerkPipoRewardFlow> _pipoFlow;
    // If absent, badges join the other rewards in the general popup.
    const Optional<IBadgeRewardPopupOpener> _badgePopupOpener;
};

}
