#pragma once

#include <functional>

#include "Base/Records/RewardPair.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

class RewardBubbleItemDetailOpener;
class UIPipoCellPresenter;

enum class RewardState { Lock, Active, Get, Received };
enum class RewardBubbleSize { Small, Medium, Large };

// The reward of one step on the player's way. A tap takes it when it is due, and tells more of it before and after.
class UIRewardBubblePresenter : public Component {
public:
    void Init(std::function<void(RewardState)> onClickReward) { _onClickReward = std::move(onClickReward); }
    // These two throw an ArgumentOutOfRangeException for a medium one, which does not exist.
    bool CanShow(const ItemKey& itemKey) const;
    void LoadContents(const RewardPair& rewardPair);
    void SetRewardState(RewardState rewardState);
    void PlayActiveAnimation() { SetRewardState(RewardState::Get); }
    void HandleOnClickReward();
    // Of its icon, in the world.
    Vector3 RewardIconPosition() const;

    void OnEnable() override;
    static void Describe(ComponentRecord<UIRewardBubblePresenter>& record);

private:
    void ShowItem();
    void ShowLarge();
    void OpenDetail();

    Handle<Framework::SimpleFSMController> _stateFSMController;
    RewardBubbleSize _bubbleSize = RewardBubbleSize::Small;
    Handle<Framework::UIContentsLoaderItemInfo> _uiContentsLoaderItemInfo;
    Handle<UIBlockItemCell> _blockItemCell;
    Handle<UIPipoCellPresenter> _pipoCellPresenter;
    const BlockDetailTable* _blockDetailTable = nullptr;
    Optional<RewardBubbleItemDetailOpener> _rewardBubbleItemDetailOpener;

    std::function<void(RewardState)> _onClickReward;
    RewardState _currentRewardState = RewardState::Lock;
    RewardPair _rewardPair;
};

}
