#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Vector.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

class UIPublishedBlueprintCellPurchasePresenter;

// What a blueprint has earned and its creator can take now.
class UIPublishedBlueprintCellRewardPresenter : public Component {
public:
    // Null for none.
    void LoadContents(BlueprintGuid blueprint, const PublishedBlueprintReward* reward);
    // Lists give their cells to other blueprints.
    bool Shows(BlueprintGuid blueprint) const { return _blueprint == blueprint; }
    Vector2 GetExpGainPosition() const;

    // Keeps what it shows of this blueprint until the movement ends.
    Subscription BeginMovement();
    bool IsMoving() const { return _isMoving; }
    Task<> PlayOutAsync();
    Task<> PlayInAsync(PublishedBlueprintReward reward);
    Task<> PlaySalesAsync();
    static void Describe(ComponentRecord<UIPublishedBlueprintCellRewardPresenter>& record);

private:
    enum class Movement { Idle, In, Out };

    void SetReward(const PublishedBlueprintReward& reward) const;
    Task<> MoveAsync(Movement movement);

    // Its states: none, for a grade, for sales, and for publishing.
    Handle<Framework::SimpleFSMController> _rewardTypeFSMController;
    Handle<Framework::SimpleFSMController> _rewardStateFSMController;
    Handle<UIText> _rewardBubbleText, _rewardCreatorExp, _rewardSellCreatorCredit;
    Handle<UIPublishedBlueprintCellPurchasePresenter> _purchasePresenter;
    const TextRepo* _textRepo = nullptr;
    BlueprintGuid _blueprint;
    bool _isMoving = false;
};

}
