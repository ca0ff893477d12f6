#pragma once

#include <functional>

#include "Base/Types/ProgressKeys.h"
#include "Engine/Animation/Fwd.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Achievements/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Game {

class PlayConditionTextBuilder;
struct IForceUIMoveService;

// What becomes of a cell when its points are taken.
enum class SwapAnimationType { NextMission, CompleteMission };

// An achievement of the season: what it asks for, how far the player is, and the way there or its points.
class UIAchievementBoardMemberBaseCellPresenter : public Component {
public:
    using OnClickReceive = std::function<void(UIAchievementBoardMemberBaseCellPresenter& cell)>;

    void Init(OnClickReceive onClickReceive) { _onClickReceive = std::move(onClickReceive); }
    void LoadContents(const AchievementMemberInfo& info);
    const AchievementMemberKey& MemberKey() const;
    // Where the points are seen.
    Vector2 AchievementPointIconPos() const;
    // Ends in its middle, when nothing of the old contents is seen. Cancelled when the cell is hidden before.
    Task<> PlayAnimationAsync(SwapAnimationType type);

    void HandleOnClickMove();
    void HandleOnClickReceive() { _onClickReceive(*this); }
    // The animation calls it in its middle.
    void HandleOnMarker();

    void OnDisable() override { CancelAnimation(); }
    static void Describe(ComponentRecord<UIAchievementBoardMemberBaseCellPresenter>& record);

private:
    enum class State { InProgress, Receivable, Received };

    void CancelAnimation();

    Handle<Framework::SimpleFSMController> _mainFSMController, _moveFSMController, _resetTypeFSMController;
    Handle<UIText> _descText, _progressText, _pointRewardText;
    Handle<SlicedFilledImage> _progressBar;
    Handle<RectTransform> _pointIcon;
    Handle<Animator> _swapAnimator;
    std::string _nextMissionTriggerName = "NextMission", _completeMissionTriggerName = "CompleteMission";
    const AchievementMemberProgressChecker* _progressChecker = nullptr;
    const PlayConditionTextBuilder* _playConditionTextBuilder = nullptr;
    const TextRepo* _textRepo = nullptr;
    IForceUIMoveService* _forceUIMoveService = nullptr;

    const AchievementMemberInfo* _info = nullptr;
    OnClickReceive _onClickReceive;
    CompletionSource<> _swap;
};

}
