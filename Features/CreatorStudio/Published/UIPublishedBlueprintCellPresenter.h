/*
 * Declares the cell for one published blueprint, which adds likes, reward, sales and a look for
 * delete mode to the common base. Its look follows the mode through a subscription, and taps leave
 * through the same event bus.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Game/Previews/Blueprints/UIPublishedBlueprintCellPresenterBase.h"

namespace Nimb::Game {

class UIPublishedBlueprintCellPurchasePresenter;

// One of the player's own blueprints. A tap takes its reward, chooses it for deletion, or tells more of it.
class UIPublishedBlueprintCellPresenter : public UIPublishedBlueprintCellPresenterBase {
public:
    void LoadContents(std::shared_ptr<BlueprintRecord> blueprint);
    void HandleOnSelect();
    static void Describe(ComponentRecord<UIPublishedBlueprintCellPresenter>& record);

private:
    // The values are passed on as state numbers, so their order must match the states of
    // _modeFSMController.
    enum class Look { Default, NotSelected, Selected };

    void Construct(PublishedBlueprintEventBus& events);
    void ShowRewardAndSales();
    void ShowMode();

    Handle<UIText> _likeCountText;
    Handle<SceneObject> _newDot;
    Handle<Framework::SimpleFSMController> _modeFSMController;
    Handle<UIPublishedBlueprintCellRewardPresenter> _rewardPresenter;
    Handle<UIPublishedBlueprintCellPurchasePresenter> _purchasePresenter;
    Network::StructureModelRecordRepo* _structures = nullptr;
    // Const, since the cell just asks it. Changes to the choice go through the event bus.
    const PublishedBlueprintListDeletionServant* _deletionServant = nullptr;
    const NewPublishedBlueprintRegistry* _newPublishedBlueprints = nullptr;
    const PublishedBlueprintRewardRecord* _rewardRecord = nullptr;
    PublishedBlueprintEventBus* _events = nullptr;
    // Its handler captures this, so the subscription is kept as long as the cell.
    Subscription _mode;
};

}
