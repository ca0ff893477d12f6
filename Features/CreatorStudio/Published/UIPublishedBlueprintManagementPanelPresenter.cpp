/*
 * Drives the panel where a creator looks through published blueprints, takes their rewards and
 * deletes them. Events from the cells and services arrive in OnAwake's subscriptions, and taps
 * that take time run as tasks through _flow. Two lists share one sort order, but only the current
 * one is refreshed; SetList reloads the other when it is switched to. Tasks that change rewards or
 * blueprints end by bringing the totals and the current list up to date.
 */
#include "Features/CreatorStudio/Published/UIPublishedBlueprintManagementPanelPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Preferences/NewMarks.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintRewardRecord.h"
#include "Features/CreatorStudio/Grades/UICreatorStandingPresenter.h"
#include "Features/CreatorStudio/Published/PublishedBlueprintListDeletionServant.h"
#include "Features/CreatorStudio/Published/UIPublishedBlueprintCellRewardPresenter.h"
#include "Features/CreatorStudio/Published/UIPublishedBlueprintListPresenter.h"
#include "Features/CreatorStudio/Rewards/PublishedBlueprintRewardFlow.h"
#include "Features/CreatorStudio/Studio/UIStudioButtons.h"
#include "Framework/Looks/Selection/UIDropdown.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/RecordCollection.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

using Keys = PublishedBlueprintTextKeys;

namespace {
const RegisterComponent<UIPublishedBlueprintManagementPanelPresenter>
    registeredUIPublishedBlueprintManagementPanelPresenter;

// The modes, and none while there is nothing to delete.
enum class DeleteModeButton { Default, Delete, Disabled };
// The values are state numbers of _rewardTypeFSMController, so their order matters.
enum class WaitingGains { Nothing, Exp, ExpAndCredit };
}

void UIPublishedBlueprintManagementPanelPresenter::OnAwake() {
    PublishedBlueprintEventBus& events = _services->Events;
    _subscriptions += events.OnClickCell.Subscribe([this](const BlueprintRecord& cell) { HandleOnClickCell(cell); });
    _subscriptions += events.OnClickCellReward.Subscribe(
        [this](const BlueprintRecord& blueprint, auto& cell) { HandleOnClickCellReward(blueprint, cell); });
    // Behind the servant, which has counted the tap by then.
    _subscriptions += events.OnClickCellOnDeleteMode.Subscribe([this](const BlueprintRecord&) { ShowSelection(); });
    _subscriptions += _services->RewardRecord.OnUpdate.Subscribe([this] { ShowContents(); });
    // Delete mode cannot be entered through the button's normal look while structures are being
    // fetched; the end of the request brings back the look that fits the mode.
    _subscriptions += _services->Structures.OnStartRequest.Subscribe([this] { ShowDeleteModeButton(Blocks::Loading); });
    _subscriptions += _services->Structures.OnFinishRequest.Subscribe([this] { ShowDeleteModeButton(Blocks::Known); });
    // A new name needs only a redraw of the shown cells, so the rows and the scroll position stay.
    _subscriptions += _services->Notifier.Subscribe<UpdateBlueprintNameCommand>(
        [this] { CurrentList().RefreshList(UIPublishedBlueprintListPresenterBase::Rows::Kept, ListPosition::Kept); });
    _sortDropDown->OnValueChanged.AddListener([this](int value) { HandleOnChangedSortingInfo(value); });
    _services->GameEventBus.OnOpenPublishedBlueprintPanel();
}

void UIPublishedBlueprintManagementPanelPresenter::OnDestroy() {
    // The handlers hold a bare pointer to this panel, so they must be gone before it is.
    _subscriptions.Dispose();
    // The player has seen them.
    _services->NewBlueprints.Clear();
}

// SetList has to come before the focus, because FocusBlueprint searches the rows that it builds. A
// blueprint that is not found leaves the list where it is.
void UIPublishedBlueprintManagementPanelPresenter::LoadContents(std::optional<BlueprintGuid> focus) {
    SetList(PublishedBlueprintListType::Detail);
    SetMode(Mode::Default);
    if (focus) CurrentList().FocusBlueprint(*focus);
    Refresh();
}

void UIPublishedBlueprintManagementPanelPresenter::Refresh() {
    ShowContents();
    // Plain loading does not animate the standing; that is kept for gains just received.
    _creatorStanding->LoadContents(UICreatorStandingPresenter::Animate::No);
}

UIPublishedBlueprintListPresenterBase& UIPublishedBlueprintManagementPanelPresenter::CurrentList() const {
    return _currentListType == PublishedBlueprintListType::Detail ? *_detailListPresenter : *_listedListPresenter;
}

void UIPublishedBlueprintManagementPanelPresenter::SetList(PublishedBlueprintListType type) {
    _currentListType = type;
    _listFSMController->SetStateWithoutTransition(static_cast<int>(type));
    // Each list holds its own rows, which may be out of date after changes made while the other
    // was shown.
    CurrentList().LoadContents(_currentSortType, _rewardsFirst);
}

void UIPublishedBlueprintManagementPanelPresenter::HandleOnChangedList(int type) {
    // The number comes from outside and is cast unchecked, so it must be a value of
    // PublishedBlueprintListType.
    SetList(static_cast<PublishedBlueprintListType>(type));
}

// Listeners hear of the mode before ShowSelection runs, so the count it shows is the one they
// leave behind.
void UIPublishedBlueprintManagementPanelPresenter::SetMode(Mode mode) {
    _currentMode = mode;
    _services->Events.OnChangedMode(mode);
    ShowDeleteModeButton(Blocks::Known);
    ShowSelection();
}

void UIPublishedBlueprintManagementPanelPresenter::ShowDeleteModeButton(Blocks blocks) const {
    // Disabled wins over the mode: with no blueprints, or while loading, the button looks disabled
    // even in delete mode.
    const bool canDelete = blocks == Blocks::Known && _services->Blueprints.Count() > 0;
    const auto look = !canDelete                     ? DeleteModeButton::Disabled
                      : _currentMode == Mode::Delete ? DeleteModeButton::Delete
                                                     : DeleteModeButton::Default;
    _deleteModeButtonFSMController->SetStateWithoutTransition(static_cast<int>(look));
}

void UIPublishedBlueprintManagementPanelPresenter::ShowSelection() const {
    // The servant owns the selection; the panel only reads it. With none selected the delete
    // button is hidden, and ConfirmDeletionAsync relies on that.
    const std::size_t count = _services->DeletionServant.SelectedGuids().size();
    _deleteButton->SetActive(count > 0);
    SetText(_deleteCountText, "(" + std::to_string(count) + ")");
}

void UIPublishedBlueprintManagementPanelPresenter::ShowContents() const {
    // Counts all blueprints, not the rows of a list, where two may share one row.
    const int count = _services->Blueprints.Count();
    SetText(_blueprintAmountText,
            TextRepoUtils::Format(_services->Texts, Keys::HasBlueprintAmountFormat, ToStringInCommaStyle(count)));
    _totalCountDotPresenter->Refresh();
    _emptyListCover->SetActive(count == 0);
    const auto [exp, credit] = _services->RewardRecord.CalculateSum();
    SetText(_receiveAllCreatorExpAmount, ToStringInCommaStyle(exp.GetValue()));
    SetText(_receiveAllCreditAmount, ToStringInCommaStyle(credit.GetValue()));
    // Credit is tested first, so credit without experience also gives ExpAndCredit. Exp is left
    // for experience alone.
    const WaitingGains gains = credit > CreatorCredit() ? WaitingGains::ExpAndCredit
                               : exp > CreatorExp()     ? WaitingGains::Exp
                                                        : WaitingGains::Nothing;
    _rewardTypeFSMController->SetStateWithoutTransition(static_cast<int>(gains));
}

void UIPublishedBlueprintManagementPanelPresenter::HandleOnChangedSortingInfo(int value) {
    // Choosing the current order again does nothing, so it also leaves _rewardsFirst as it was.
    if (value == static_cast<int>(_currentSortType)) return;
    _currentSortType = static_cast<BlueprintListSortType>(value);
    // An order that the player picks applies to the whole list, without rewards drawn to the
    // front.
    _rewardsFirst = RewardsFirst::No;
    CurrentList().LoadContents(_currentSortType, _rewardsFirst);
}

void UIPublishedBlueprintManagementPanelPresenter::HandleOnClickCell(const BlueprintRecord& blueprint) {
    // Keeps the guid, not the reference, and looks the record up when the task is started.
    _flow.Run([this, guid = blueprint.Guid] {
        return _services->DetailPopups.OpenAsync(_services->Blueprints[guid], _services->Records.ToUserInfoRecord(),
                                                 NameEditable::Yes);
    });
}

void UIPublishedBlueprintManagementPanelPresenter::HandleOnClickCellReward(
    const BlueprintRecord& blueprint, UIPublishedBlueprintCellRewardPresenter& cell) {
    // A tap on a cell without a reward is ignored.
    const PublishedBlueprintReward* reward = _services->RewardRecord.TryGet(blueprint.Guid);
    if (reward) _flow.Run([this, &cell, reward] { return ReceiveAsync(*reward, cell); });
}

// Takes the reward by value and the cell as a handle, because the reward record can change and the
// cell can vanish while the task waits.
Task<> UIPublishedBlueprintManagementPanelPresenter::ReceiveAsync(
    PublishedBlueprintReward reward, Handle<UIPublishedBlueprintCellRewardPresenter> cell) {
    // Handed to the flow, which can then show the new standing at its own moment. It holds the
    // standing's handle instead of the panel and checks it, as either may be gone when it is
    // called.
    const auto showExp = [standing = _creatorStanding] {
        if (standing) standing->LoadContents(UICreatorStandingPresenter::Animate::Yes);
    };
    RefreshAfterReceiveReward(co_await IfAlive(*this, _services->RewardFlow.ReceiveRewardAsync(reward, cell, showExp)));
}

void UIPublishedBlueprintManagementPanelPresenter::HandleOnClickReceiveAllButton() {
    // The button can be tapped with nothing to receive, so this answers with a notice instead of
    // starting a task.
    if (!_services->RewardRecord.Any()) return _services->Alert.Pop(Keys::NotExistsReceivableReward);
    _flow.Run([this] { return ReceiveAllAsync(); });
}

Task<> UIPublishedBlueprintManagementPanelPresenter::ReceiveAllAsync() {
    RefreshAfterReceiveReward(co_await IfAlive(*this, _services->RewardFlow.ReceiveAllRewardsAsync()));
    // No callback is passed here, unlike for a single reward, so the standing is animated after
    // all rewards are in.
    _creatorStanding->LoadContents(UICreatorStandingPresenter::Animate::Yes);
}

void UIPublishedBlueprintManagementPanelPresenter::RefreshAfterReceiveReward(const Rewards& received) const {
    // Taking a reward also ends the blueprint's mark as new. Those not in the received list keep
    // theirs until the panel is destroyed.
    for (const PublishedBlueprintReward& reward : received) _services->NewBlueprints.TryRemove(reward.BlueprintGuid);
    // Keeps the rows, so cells do not jump to other places once their rewards are gone, even if
    // rewards were sorted first.
    CurrentList().RefreshList(UIPublishedBlueprintListPresenterBase::Rows::Kept, ListPosition::Kept);
    ShowContents();
}

void UIPublishedBlueprintManagementPanelPresenter::HandleOnClickDeleteModeButton() {
    // Waiting rewards are checked first, so that notice wins when both conditions hold.
    if (_services->RewardRecord.Any()) return _services->Alert.Pop(Keys::CanNotEnterDeleteModeExistReward);
    if (_services->Blueprints.Count() == 0) return _services->Alert.Pop(Keys::NotExistsDeletableBlueprint);
    SetMode(_currentMode == Mode::Delete ? Mode::Default : Mode::Delete);
}

void UIPublishedBlueprintManagementPanelPresenter::HandleOnClickDeleteButton() {
    _flow.Run([this] { return DeleteAsync(); });
}

// Asks once for a part of the blueprints and twice for all of them: 2 of 3 need one answer, 3 of 3
// need two. Needs at least one selected blueprint, since the message names the first.
Task<bool> UIPublishedBlueprintManagementPanelPresenter::ConfirmDeletionAsync() const {
    const std::vector<BlueprintGuid>& selected = _services->DeletionServant.SelectedGuids();
    const int count = static_cast<int>(selected.size());
    // Taken before the first popup, so the second question depends on the selection as it was when
    // the player was asked.
    const bool isAll = count == _services->Blueprints.Count();
    using enum Framework::CommonPopupButtonType;
    const auto answer = co_await IfAlive(
        *this, _services->Popups.Open(Keys::AskDeleteBlueprintTitle)
                   .ShowDescription(FormattedTextKey(
                       Keys::AskDeleteBlueprintMessageFormat,
                       {TextArgument(_services->Blueprints[selected.front()]->Name), TextArgument(count)}))
                   .ShowDoubleButtonWithTypes(TermTextKeys::Cancel, Normal, Keys::DeletePublishedBlueprintButtonMessage,
                                              Action1)
                   .WaitWithCancelAsync());
    // Any answer but Action2, cancelling included, ends it without a deletion.
    if (answer != Framework::CommonPopupResult::Action2) co_return false;
    if (!isAll) co_return true;
    // The buttons stand the other way round than in the first popup, with the confirming one
    // first, so this result is not compared with Action2.
    co_return co_await _services->Popups.Open(Keys::AskDeleteBlueprintTitle)
        .ShowDescription(Keys::AskDeleteAllBlueprintMessage)
        .ShowWarning(Keys::AskDeleteAllBlueprintWarningMessage)
        .ShowDoubleButtonWithTypes(TermTextKeys::OK, Action1, TermTextKeys::Cancel, Normal)
        .WaitAsync();
}

// Nothing changes when the player declines: the mode and the selection stay. After an attempt, the
// panel returns to default mode whether or not it succeeded.
Task<> UIPublishedBlueprintManagementPanelPresenter::DeleteAsync() {
    if (!co_await IfAlive(*this, ConfirmDeletionAsync())) co_return;
    const bool isDeleted = co_await IfAlive(*this, _services->DeletionServant.DeleteBlueprintAsync());
    // A refused deletion means that what the panel knows is out of date, so rewards and blueprints
    // are fetched before anything is shown again.
    if (!isDeleted) co_await IfAlive(*this, ReloadRewardsAsync());
    SetMode(Mode::Default);
    ShowContents();
    // Deleted blueprints have to leave the rows, so they are built anew, and the old scroll
    // position would no longer fit.
    CurrentList().RefreshList(UIPublishedBlueprintListPresenterBase::Rows::Anew, ListPosition::Reset);
}

// One has come meanwhile.
Task<> UIPublishedBlueprintManagementPanelPresenter::ReloadRewardsAsync() {
    const Rewards rewards = co_await IfAlive(*this, _services->Api.GetRewardListAsync());
    // The record is updated before the blueprints are refreshed, so it already holds the new
    // rewards while that request runs. The flag passed on tells whether there are any.
    _services->RewardRecord.Update(rewards);
    co_await _services->Repo.RefreshBlueprintAsync(!rewards.empty());
}

void UIPublishedBlueprintManagementPanelPresenter::HandleOnClickOpenEmptyAttractionCatalog() {
    // This service may be absent, unlike the others, which are used unchecked.
    if (!_services->EmptyPlots) return _services->Alert.Pop_NotYetImplemented();
    _flow.Run([this] { return BuildNewAsync(); });
}

Task<> UIPublishedBlueprintManagementPanelPresenter::BuildNewAsync() {
    co_await IfAlive(*this, _services->EmptyPlots->OpenAsync());
    // Follows only after opening has finished. The exit is not awaited, so this task does not wait
    // for its own panel to close.
    _panelExit->ExitAsync();
}

void UIPublishedBlueprintManagementPanelPresenter::Describe(
    ComponentRecord<UIPublishedBlueprintManagementPanelPresenter>& record) {
    using Self = UIPublishedBlueprintManagementPanelPresenter;
    record.Fields<&Self::_listFSMController, &Self::_detailListPresenter, &Self::_listedListPresenter,
                  &Self::_deleteModeButtonFSMController, &Self::_deleteButton, &Self::_emptyListCover,
                  &Self::_deleteCountText, &Self::_blueprintAmountText, &Self::_sortDropDown,
                  &Self::_totalCountDotPresenter, &Self::_rewardTypeFSMController, &Self::_receiveAllCreatorExpAmount,
                  &Self::_receiveAllCreditAmount, &Self::_creatorStanding>();
    // Nothing in this class calls these handlers; being registered here is what makes them
    // reachable for the panel's controls.
    record.Operations<&Self::HandleOnChangedList, &Self::HandleOnClickReceiveAllButton,
                      &Self::HandleOnClickDeleteModeButton, &Self::HandleOnClickDeleteButton,
                      &Self::HandleOnClickOpenEmptyAttractionCatalog>();
    record.Injects<&Self::_services, &Self::_panelExit>();
}

}
