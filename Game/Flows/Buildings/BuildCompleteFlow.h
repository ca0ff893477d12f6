/*
 * Declares the flow that runs when a building is finished, with or without a popup. Both entry
 * points are coroutines that hold their locks in local scopes, so the object keeps only references
 * to services and no state of a run. Those services have to outlive the runs that use them.
 */
#pragma once

#include "Base/Scenes/LayerHiding.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Flows/Buildings/UIBuildCompletePopupPresenter.h"
#include "Game/Openers/Flows.h"

namespace Nimb::Game {

class BuildCompleteFlow : public Object, public IBuildCompleteFlow {
public:
    using Interfaces = Types<IBuildCompleteFlow>;

    BuildCompleteFlow(Container& container, Framework::PopupOpener& popupOpener, ISegmentFocusService& focus,
                      GlobalUIActiveStackCollection& globalUI, InterruptionLock& interruptionLock, GainFlow& gainFlow,
                      IRewardReceiveFlow& rewardReceiveFlow, Framework::ISoundPlayer& soundPlayer,
                      Framework::UINoticeOpener& noticeOpener, Framework::Alert& alert,
                      const CollectingBookGroupMemberSetTable& collectingBooks, Optional<IPinRootHider> pins,
                      Optional<ITimelapsePanelOpener> timelapsePanelOpener);

    // Finishes once the popup has been answered and, after a plain close, the block rewards have
    // been shown. If the player chose to share, it also covers the popup's closing and the
    // timelapse panel.
    Task<> RunWithRewardAsync(std::shared_ptr<SegmentRecord> segmentRecord, RewardGroup rewardGroup,
                              BlockRewardsInputModel blockRewardsInputModel, Vector2 cameraFocusOffset,
                              float cameraBlendDuration, BuildCompletePopupOverrideOptions options) override;
    Task<> RunOnlyRewardAsync(Vector2 hubPosition, RewardGroup rewardGroup,
                              BlockRewardsInputModel blockRewardsInputModel) override;

private:
    using Result = UIBuildCompletePopupPresenter::Result;
    using Options = BuildCompletePopupOverrideOptions;
    // The player's answer together with the closing of the popup, which may still be going on.
    // Keeping the task apart lets the caller decide whether to wait for it.
    struct Ending {
        Result Choice;
        Task<> Closing;
    };

    // Keeps the building in sight and all else out of the way until the player has seen everything.
    Task<Ending> CelebrateAsync(BuildCompleteContents contents, BlockRewardsInputModel blocks, Vector2 offset,
                                float blendDuration, Options options);
    Task<UIBuildCompletePopupPresenter*> OpenPopupAsync(Options options, FlagOwner key);
    // The interface is hidden under the key until the returned subscription ends, so a caller that
    // drops the result shows everything again at once.
    Subscription HideInterface(const FlagOwner& key);
    void UpdateDisplay() const;
    int CountCollected(const std::vector<BlockKey>& blocks) const;
    void NoticeFound(const TextKey& text, int count);

    Container& _container;
    Framework::PopupOpener& _popupOpener;
    ISegmentFocusService& _focus;
    GlobalUIActiveStackCollection& _globalUI;
    InterruptionLock& _interruptionLock;
    GainFlow& _gainFlow;
    IRewardReceiveFlow& _rewardReceiveFlow;
    Framework::ISoundPlayer& _soundPlayer;
    Framework::UINoticeOpener& _noticeOpener;
    Framework::Alert& _alert;
    const CollectingBookGroupMemberSetTable& _collectingBooks;
    // Either of these two may be absent. Without pins there is just less to hide, and without the
    // panel opener sharing ends in an alert.
    const Optional<IPinRootHider> _pins;
    const Optional<ITimelapsePanelOpener> _timelapsePanelOpener;
};

}
