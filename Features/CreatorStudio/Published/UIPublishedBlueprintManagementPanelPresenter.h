/*
 * Declares the panel component for the player's own blueprints. Two list presenters of the same
 * type stand side by side, and the panel keeps the current list, mode and sort order next to them.
 * Its collaborators come in one Services bundle that it holds by pointer and does not own. Clicks
 * enter through the public handlers, while receiving, deleting and reloading are private tasks.
 */
#pragma once

#include <optional>
#include <vector>

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintEventBus.h"
#include "Features/CreatorStudio/Published/UIPublishedBlueprintListPresenterBase.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Panels/PanelContext.h"

namespace Nimb::Framework {
// A forward declaration is enough here, since the header only holds a Handle to it.
class UIDropdown;
}

namespace Nimb::Game {

// The order gives the numbers: Detail is 0 and Listed is 1. HandleOnChangedList takes its type as
// a bare int, so keep the two in step when adding a kind.
enum class PublishedBlueprintListType { Detail, Listed };

// The player's blueprints, with what each has earned. Here he receives that, and takes blueprints off the market.
class UIPublishedBlueprintManagementPanelPresenter : public Component, public Framework::IPanelRefresh {
public:
    // These are references, so their targets must live as long as the panel uses them. EmptyPlots
    // alone may be absent and needs a test before use.
    struct Services {
        const PublishedBlueprintRecordSet& Blueprints;
        UserPublishedBlueprintRecordRepo& Repo;
        Network::StructureModelRecordRepo& Structures;
        PublishedBlueprintRewardRecord& RewardRecord;
        PublishedBlueprintEventBus& Events;
        PublishedBlueprintListDeletionServant& DeletionServant;
        PublishedBlueprintRewardFlow& RewardFlow;
        PublishedBlueprintApiProcessor& Api;
        NewPublishedBlueprintRegistry& NewBlueprints;
        IBlueprintDetailPopupOpener& DetailPopups;
        CommonPopupOpener& Popups;
        Model::GameEventBus& GameEventBus;
        const RecordCollection& Records;
        TransactionNotifier& Notifier;
        const TextRepo& Texts;
        Framework::Alert& Alert;
        Optional<IEmptyAttractionCatalogPanelOpener> EmptyPlots;
    };

    void LoadContents(std::optional<BlueprintGuid> focus);
    void Refresh() override;

    void HandleOnChangedList(int type);
    void HandleOnClickReceiveAllButton();
    void HandleOnClickDeleteModeButton();
    void HandleOnClickDeleteButton();
    void HandleOnClickOpenEmptyAttractionCatalog();

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIPublishedBlueprintManagementPanelPresenter>& record);

private:
    using Mode = PublishedBlueprintListMode;
    using Rewards = std::vector<PublishedBlueprintReward>;

    // Gives the shared base type, so callers can work with the list without knowing which of the
    // two it is.
    UIPublishedBlueprintListPresenterBase& CurrentList() const;
    void SetList(PublishedBlueprintListType type);
    void SetMode(Mode mode);
    // Disabled while blocks are on their way.
    enum class Blocks { Known, Loading };
    void ShowDeleteModeButton(Blocks blocks) const;
    // The counts and amounts around the list.
    void ShowContents() const;
    void ShowSelection() const;
    void HandleOnChangedSortingInfo(int value);
    void HandleOnClickCell(const BlueprintRecord& blueprint);
    // The cell is a plain reference here, good for the length of the click. ReceiveAsync takes a
    // Handle instead, because the cell may go away while the task waits.
    void HandleOnClickCellReward(const BlueprintRecord& blueprint, UIPublishedBlueprintCellRewardPresenter& cell);
    void RefreshAfterReceiveReward(const Rewards& received) const;
    // Reward and cell are taken by value, so the coroutine has its own copies after the caller has
    // returned.
    Task<> ReceiveAsync(PublishedBlueprintReward reward, Handle<UIPublishedBlueprintCellRewardPresenter> cell);
    Task<> ReceiveAllAsync();
    Task<bool> ConfirmDeletionAsync() const;
    Task<> DeleteAsync();
    Task<> ReloadRewardsAsync();
    Task<> BuildNewAsync();

    // Its states are the kinds of lists.
    Handle<Framework::SimpleFSMController> _listFSMController;
    Handle<UIPublishedBlueprintListPresenter> _detailListPresenter, _listedListPresenter;
    Handle<Framework::SimpleFSMController> _deleteModeButtonFSMController;
    Handle<SceneObject> _deleteButton, _emptyListCover;
    Handle<UIText> _deleteCountText, _blueprintAmountText;
    Handle<Framework::UIDropdown> _sortDropDown;
    Handle<UIBlueprintTotalCountDotPresenter> _totalCountDotPresenter;
    // Its states: nothing to receive, experience alone, and credit as well.
    Handle<Framework::SimpleFSMController> _rewardTypeFSMController;
    Handle<UIText> _receiveAllCreatorExpAmount, _receiveAllCreditAmount;
    Handle<UICreatorStandingPresenter> _creatorStanding;
    // Null until it is set. The bundle is not copied, so it has to outlive its use here.
    const Services* _services = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;

    PublishedBlueprintListType _currentListType = PublishedBlueprintListType::Detail;
    Mode _currentMode = Mode::Default;
    BlueprintListSortType _currentSortType = BlueprintListSortType::Newest;
    // Until the player has chosen an order.
    RewardsFirst _rewardsFirst = RewardsFirst::Yes;
    OneFlow _flow;
    // Declared last and so destroyed first, before the flow and the handles above.
    Subscriptions _subscriptions;
};

}
