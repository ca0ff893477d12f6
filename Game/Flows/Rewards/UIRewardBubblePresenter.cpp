/*
 * Shows one reward in a bubble and decides what a tap on it does. LoadContents stores the reward
 * and, by the bubble's size, picks a view: small bubbles use the plain item view, large ones a
 * block or pipo cell where that fits. SetRewardState is independent of the contents; it keeps the
 * state for later taps and hands it to the state machine.
 */
#include "Game/Flows/Rewards/UIRewardBubblePresenter.h"

#include "Base/Scenes/SceneObjects.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"
#include "Game/Flows/Rewards/RewardBubbleItemDetailOpener.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger rewardBubbleLogger("UIRewardBubblePresenter");
}

bool UIRewardBubblePresenter::CanShow(const ItemKey& itemKey) const {
    switch (_bubbleSize) {
        case RewardBubbleSize::Small: return true;
        case RewardBubbleSize::Large:
            // Costumes are accepted although ShowLarge has no cell for them; they end up in its
            // plain item view.
            return itemKey.Type == ItemType::Block || itemKey.Type == ItemType::Pipo ||
                   itemKey.Type == ItemType::Costume;
        default: throw ArgumentOutOfRangeException("_bubbleSize");
    }
}

void UIRewardBubblePresenter::LoadContents(const RewardPair& rewardPair) {
    // Kept because a later tap opens the details of this key.
    _rewardPair = rewardPair;
    switch (_bubbleSize) {
        case RewardBubbleSize::Small: return ShowItem();
        case RewardBubbleSize::Large: return ShowLarge();
        default: throw ArgumentOutOfRangeException("_bubbleSize");
    }
}

void UIRewardBubblePresenter::ShowItem() {
    SetGOActive(*_uiContentsLoaderItemInfo, true);
    _uiContentsLoaderItemInfo->LoadContents(_rewardPair.Key, _rewardPair.Amount);
}

void UIRewardBubblePresenter::ShowLarge() {
    // The bubble can be loaded again with another kind of reward, so the views of the last one go
    // off before one is turned on.
    for (const Component* view : std::initializer_list<const Component*>{_blockItemCell.Get(), _pipoCellPresenter.Get(),
                                                                         _uiContentsLoaderItemInfo.Get()}) {
        if (view) SetGOActive(*view, false);
    }
    const auto block = _rewardPair.Key.TryCast<BlockKey>();
    // A mannequin is a block too, but it falls through to the plain item view, as does a block
    // when there is no block cell.
    if (_blockItemCell && block && !(*_blockDetailTable)[*block].IsMannequin) {
        SetGOActive(*_blockItemCell, true);
        _blockItemCell->LoadContents(*block, {.HidePrice = true, .Amount = _rewardPair.Amount});
    } else if (const auto pipo = _rewardPair.Key.TryCast<PerkKey>(); pipo && _pipoCellPresenter) {
        SetGOActive(*_pipoCellPresenter, true);
        _pipoCellPresenter->LoadContents(*pipo);
    } else {
        ShowItem();
    }
}

void UIRewardBubblePresenter::SetRewardState(RewardState rewardState) {
    _currentRewardState = rewardState;
    // The enum value is the number of the state, so the order of RewardState must match the states
    // of the controller.
    _stateFSMController->SetStateWithoutTransition(static_cast<int>(rewardState));
}

void UIRewardBubblePresenter::OnEnable() {
    const int state = _stateFSMController->CurrentState();
    // Applies the current state again each time the object is enabled; a negative number is no
    // state to return to.
    if (state >= 0) _stateFSMController->SetStateWithoutTransition(state);
}

void UIRewardBubblePresenter::HandleOnClickReward() {
    // Lock opens the details and also calls back, Active only calls back, and Get and Received
    // only open the details.
    if (_currentRewardState != RewardState::Active) OpenDetail();
    const bool isTaken = _currentRewardState == RewardState::Get || _currentRewardState == RewardState::Received;
    if (!isTaken && _onClickReward) _onClickReward(_currentRewardState);
}

void UIRewardBubblePresenter::OpenDetail() {
    // The opener is an optional injection, so without it a tap logs an error and the callback
    // still runs.
    if (_rewardBubbleItemDetailOpener) {
        _rewardBubbleItemDetailOpener->TryOpenDetail(_rewardPair.Key);
    } else {
        rewardBubbleLogger.Error(
            "의존성 주입이 되어야 아이템 상세를 정상적으로 보여줄 수 있습니다. DiContainer를 사용해주세요.");
    }
}

Vector3 UIRewardBubblePresenter::RewardIconPosition() const {
    return _uiContentsLoaderItemInfo->GetIconTransform().Position();
}

void UIRewardBubblePresenter::Describe(ComponentRecord<UIRewardBubblePresenter>& record) {
    using Self = UIRewardBubblePresenter;
    record.Fields<&Self::_stateFSMController, &Self::_bubbleSize, &Self::_uiContentsLoaderItemInfo,
                  &Self::_blockItemCell, &Self::_pipoCellPresenter>();
    record.Operations<&Self::HandleOnClickReward>();
    record.Injects<&Self::_blockDetailTable, &Self::_rewardBubbleItemDetailOpener>();
}

namespace {
const RegisterComponent<UIRewardBubblePresenter> registeredUIRewardBubblePresenter;
}

}
