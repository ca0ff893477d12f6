/*
 * Fills one cell of the list and turns a tap into the event that fits its state. LoadContents sets
 * the blueprint that the other methods read. Whether the cell is chosen is not stored here but
 * asked of the deletion servant, while rewards and sales come from the reward record.
 */
#include "Features/CreatorStudio/Published/UIPublishedBlueprintCellPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Preferences/NewMarks.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintEventBus.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintRewardRecord.h"
#include "Features/CreatorStudio/Published/PublishedBlueprintListDeletionServant.h"
#include "Features/CreatorStudio/Published/UIPublishedBlueprintCellPurchasePresenter.h"
#include "Features/CreatorStudio/Published/UIPublishedBlueprintCellRewardPresenter.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPublishedBlueprintCellPresenter> registeredUIPublishedBlueprintCellPresenter;
}

void UIPublishedBlueprintCellPresenter::Construct(PublishedBlueprintEventBus& events) {
    _events = &events;
    _mode = events.OnChangedMode.Subscribe([this](PublishedBlueprintListMode) {
        // A cell may hear of a new mode before it has a blueprint. ShowMode asks the servant for
        // the mode, so the servant must have heard the event first.
        if (Blueprint()) ShowMode();
    });
}

void UIPublishedBlueprintCellPresenter::LoadContents(std::shared_ptr<BlueprintRecord> blueprint) {
    LoadContentsBase(std::move(blueprint));
    SetText(_likeCountText, ToStringWithSIUnit(Blueprint()->LikeCount));
    ShowRewardAndSales();
    ShowMode();
    _newDot->SetActive(_newPublishedBlueprints->Contains(Blueprint()->Guid));
    // A structure already at hand is shown at once, otherwise the cell loads it. The cast to void
    // gives both branches the same type and drops the result.
    const auto structure = _structures->TryGetStructure(Blueprint()->Guid);
    structure ? SetPreviewImage(*structure) : void(LoadContentsAsLoading(*Blueprint()));
}

// What was sold since the last reward is counted when the player takes it.
void UIPublishedBlueprintCellPresenter::ShowRewardAndSales() {
    const auto& blueprint = dynamic_cast<const PublishedBlueprintRecord&>(*Blueprint());
    // While the reward of this same blueprint is still moving, new contents would cut it short. A
    // cell that has meanwhile been given another blueprint is filled anew.
    if (_rewardPresenter->IsMoving() && _rewardPresenter->Shows(blueprint.Guid)) return;
    const auto* sales = _rewardRecord->Find(blueprint.Guid, BlueprintRewardType::SellReward);
    // With 120 purchases, 15 of them in a reward not yet taken, the cell starts at 105. Without a
    // sales reward nothing is held back.
    _purchasePresenter->SetPurchaseCount(blueprint.PurchasedCount, sales ? sales->TotalSalesCount() : 0);
    _rewardPresenter->LoadContents(blueprint.Guid, _rewardRecord->TryGet(blueprint.Guid));
}

// Sets the state without a transition, so a cell filled with another blueprint does not play a
// change.
void UIPublishedBlueprintCellPresenter::ShowMode() {
    const bool isSelected = _deletionServant->IsSelected(Blueprint()->Guid);
    const Look look = !_deletionServant->IsDeleteMode() ? Look::Default
                      : isSelected                      ? Look::Selected
                                                        : Look::NotSelected;
    _modeFSMController->SetStateWithoutTransition(static_cast<int>(look));
}

// Delete mode comes before rewards, so a tap there never takes one. While a reward is moving, taps
// are ignored.
void UIPublishedBlueprintCellPresenter::HandleOnSelect() {
    if (_rewardPresenter->IsMoving()) return;
    if (_deletionServant->IsDeleteMode()) {
        _events->OnClickCellOnDeleteMode(*Blueprint());
        // Comes after the event, in answer to which the servant adds or removes the blueprint.
        ShowMode();
    } else if (_rewardRecord->TryGet(Blueprint()->Guid)) {
        _events->OnClickCellReward(*Blueprint(), *_rewardPresenter);
    } else {
        _events->OnClickCell(*Blueprint());
    }
}

void UIPublishedBlueprintCellPresenter::Describe(ComponentRecord<UIPublishedBlueprintCellPresenter>& record) {
    using Self = UIPublishedBlueprintCellPresenter;
    record.Extends<UIPublishedBlueprintCellPresenterBase>();
    record.Fields<&Self::_likeCountText, &Self::_newDot, &Self::_modeFSMController, &Self::_rewardPresenter,
                  &Self::_purchasePresenter>();
    record.Operations<&Self::HandleOnSelect>();
    record.Injects<&Self::_structures, &Self::_deletionServant, &Self::_newPublishedBlueprints, &Self::_rewardRecord>();
    record.Construct(&Self::Construct);
}

}
