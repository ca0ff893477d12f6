/*
 * Shows the reward that waits on a blueprint's cell and moves it out and in as rewards change.
 * LoadContents puts the cell at rest for a blueprint, and both it and PlayInAsync fill the texts
 * through SetReward. One state controller picks the look for the kind of reward, the other the
 * movement, and both take enum values as state numbers. The moving flag is separate from the
 * movements: it is raised by BeginMovement, not by the Play methods.
 */
#include "Features/CreatorStudio/Published/UIPublishedBlueprintCellRewardPresenter.h"

#include "Base/Interface/Texts.h"
#include "Base/Types/Value.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintReward.h"
#include "Features/CreatorStudio/Published/UIPublishedBlueprintCellPurchasePresenter.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIPublishedBlueprintCellRewardPresenter> registeredUIPublishedBlueprintCellRewardPresenter;
// In seconds. MoveAsync waits this long instead of asking the state controller, so a longer
// transition would still be running when the task ends.
constexpr float movingTime = 0.25f;

// The values are state numbers of _rewardTypeFSMController, so their order must match its states.
enum class RewardKind { None, GradeUp, SellReward, Registration };

// Maps by name because None takes 0 here: GradeUp becomes state 1 and SellReward state 2, whatever
// their numbers in BlueprintRewardType.
RewardKind RewardKindOf(BlueprintRewardType type) {
    switch (type) {
        case BlueprintRewardType::GradeUp: return RewardKind::GradeUp;
        case BlueprintRewardType::SellReward: return RewardKind::SellReward;
        case BlueprintRewardType::Registration: return RewardKind::Registration;
    }
    ThrowOutOfRange("type", static_cast<int>(type));
}

std::string Describe(const PublishedBlueprintReward& reward, const TextRepo& texts) {
    switch (reward.RewardType) {
        case BlueprintRewardType::GradeUp: return texts[BlueprintTextKeys::RewardGradeUp];
        case BlueprintRewardType::Registration: return texts[BlueprintTextKeys::RewardRegistration];
        case BlueprintRewardType::SellReward:
            return TextRepoUtils::Format(texts, BlueprintTextKeys::RewardSellCount, reward.TotalSalesCount());
    }
    ThrowOutOfRange("type", static_cast<int>(reward.RewardType));
}

}

void UIPublishedBlueprintCellRewardPresenter::LoadContents(BlueprintGuid blueprint,
                                                           const PublishedBlueprintReward* reward) {
    _blueprint = blueprint;
    // A cell that is given to another blueprint in mid-movement must not keep the flag or the Out
    // state of the former one.
    _isMoving = false;
    _rewardStateFSMController->SetStateWithoutTransition(static_cast<int>(Movement::Idle));
    if (reward) return SetReward(*reward);
    // The texts keep their former values here; only the None state tells that there is no reward.
    _rewardTypeFSMController->SetStateWithoutTransition(static_cast<int>(RewardKind::None));
}

void UIPublishedBlueprintCellRewardPresenter::SetReward(const PublishedBlueprintReward& reward) const {
    // Needs the qualifier, since the static member Describe would otherwise hide the free
    // function.
    SetText(_rewardBubbleText, Game::Describe(reward, *_textRepo));
    SetText(_rewardCreatorExp, reward.Exp.GetValue());
    SetText(_rewardSellCreatorCredit, reward.CreatorCredit.GetValue());
    _rewardTypeFSMController->SetStateWithoutTransition(static_cast<int>(RewardKindOf(reward.RewardType)));
}

Vector2 UIPublishedBlueprintCellRewardPresenter::GetExpGainPosition() const {
    const Vector3 position = _rewardCreatorExp->GetTransform().Position();
    return {position.x, position.y};
}

Subscription UIPublishedBlueprintCellRewardPresenter::BeginMovement() {
    _isMoving = true;
    // Lowers the flag when the subscription ends. The handle is checked because the cell may be
    // gone by then.
    return Subscription([self = Handle(this)] {
        if (self) self->_isMoving = false;
    });
}

Task<> UIPublishedBlueprintCellRewardPresenter::MoveAsync(Movement movement) {
    _rewardStateFSMController->TransitionToState(static_cast<int>(movement));
    co_await IfAlive(*this, Delay(movingTime));
}

Task<> UIPublishedBlueprintCellRewardPresenter::PlayOutAsync() { return MoveAsync(Movement::Out); }

Task<> UIPublishedBlueprintCellRewardPresenter::PlayInAsync(PublishedBlueprintReward reward) {
    // This method is no coroutine, so the texts change during the call, and the movement needs
    // nothing of the reward afterwards.
    SetReward(reward);
    return MoveAsync(Movement::In);
}

// The increase is the one last given to the purchase presenter's SetPurchaseCount, not one taken
// from the reward.
Task<> UIPublishedBlueprintCellRewardPresenter::PlaySalesAsync() { return _purchasePresenter->PlayIncreaseAnimation(); }

void UIPublishedBlueprintCellRewardPresenter::Describe(
    ComponentRecord<UIPublishedBlueprintCellRewardPresenter>& record) {
    using Self = UIPublishedBlueprintCellRewardPresenter;
    record.Fields<&Self::_rewardTypeFSMController, &Self::_rewardStateFSMController, &Self::_rewardBubbleText,
                  &Self::_rewardCreatorExp, &Self::_rewardSellCreatorCredit, &Self::_purchasePresenter>();
    // SetReward dereferences the text repo, so a reward can be shown only after injection.
    record.Injects<&Self::_textRepo>();
}

}
