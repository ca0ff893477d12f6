#pragma once

#include "Base/Records/BlockRewardsInputModel.h"
#include "Base/Records/RewardGroup.h"
#include "Base/Types/Flags.h"
#include "Engine/Core/Vector.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Model {
class ApplyPerkPipoAddResultCommitResult;
}

// What follows when the player has gained something. Whoever calls has committed it already. All tasks end when the
// last popup is closed.
namespace Nimb::Game {

// Something more among the rewards, already made by the caller.
struct RewardPopupOptionalCell {
    Handle<SceneObject> Cell;
    std::optional<int> SiblingIndex;
};

struct IRewardReceiveFlow {
    virtual ~IRewardReceiveFlow() = default;
    virtual Task<> RunAsync(ItemUpdateCommitResult itemUpdateCommitResult,
                            std::vector<RewardPopupOptionalCell> optionalCells) = 0;
    virtual Task<> OpenRewardPopupAsync(RewardGroup rewardGroup,
                                        std::vector<RewardPopupOptionalCell> optionalCells) = 0;
    virtual Task<> RunBlockRewardAsync(BlockRewardsInputModel blockRewardsInputModel) = 0;
};

// Rewards that have a way of their own to be shown. Without it they stand among all others. The tasks end when the
// player has seen them.
struct IBlockRewardPopups {
    virtual ~IBlockRewardPopups() = default;
    virtual Task<> ShowMannequinAsync(BlockKey block, int amount) = 0;
    virtual Task<> ShowSpecialAsync(std::vector<BlockKeyAndAmount> blocks, std::vector<BlockKey> newBlocks) = 0;
    // Normal blocks that the player may use from now on.
    virtual Task<> ShowUnlockedAsync(std::vector<BlockKey> blocks) = 0;
};
struct IPerkPipoRewardFlow {
    virtual ~IPerkPipoRewardFlow() = default;
    virtual Task<> ShowAsync(ApplyPerkPipoAddResultCommitResult pipos) = 0;
};
struct IBadgeRewardPopupOpener {
    virtual ~IBadgeRewardPopupOpener() = default;
    virtual Task<> ShowAsync(BadgeKey badge) = 0;
};

enum class BuildCompletePopupOverrideOptions {
    None = 0,
    DisableInvokeBackKeyOnBGClick = 1,
    IgnoreBackKey = 2,
    HideAttractionConfirmButton = 4,
    IgnoreTouchClose = 8,
    DisplayAsRenovation = 16,
    HideBuildingType = 32
};

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::BuildCompletePopupOverrideOptions> = true;

namespace Nimb::Game {

struct IBuildCompleteFlow {
    virtual ~IBuildCompleteFlow() = default;
    // The camera shows the building, away from the middle of the screen by the offset.
    virtual Task<> RunWithRewardAsync(std::shared_ptr<SegmentRecord> segmentRecord, RewardGroup rewardGroup,
                                      BlockRewardsInputModel blockRewardsInputModel, Vector2 cameraFocusOffset,
                                      float cameraBlendDuration, BuildCompletePopupOverrideOptions options) = 0;
    // From a place on the screen.
    virtual Task<> RunOnlyRewardAsync(Vector2 hubPosition, RewardGroup rewardGroup,
                                      BlockRewardsInputModel blockRewardsInputModel) = 0;
};

struct ILevelUpFlow {
    virtual ~ILevelUpFlow() = default;
    virtual Task<> RunAsync() = 0;
};

}
