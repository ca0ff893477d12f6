/*
 * Fills a popup with one cell for each robot the player has, plus a last cell for the next robot
 * while the maximum is not reached. Taps on a robot close the popup and lead to its work, with the
 * ticket popup opened on arrival if asked for. Taps on the last cell lead to a kit or buy the
 * robot. After a purchase that cell turns into the new robot, and a new last cell may follow.
 */
#include "Features/Restoration/Robots/List/UICleanRobotListPopupPresenter.h"

#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/NimbFormatter.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Restoration/Robots/GoToCleanRobotService.h"
#include "Features/Restoration/Robots/Tickets/UITimeTicketPopupOpener.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PersistentPanel.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Openers/Shops.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/CleanRobotApi.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICleanRobotListPopupPresenter> registeredUICleanRobotListPopupPresenter;
}

void UICleanRobotListPopupPresenter::OnStart() {
    for (const CleanRobotRecord& robot : *_robots) InstantiateCell().LoadContents(robot);
    AddLastCellIfNecessary();
    ShowTitle();
}

UICleanRobotDetailCellPresenter& UICleanRobotListPopupPresenter::InstantiateCell() {
    auto& cell = Templates::Instantiate(*_cellTemplate, _gridRoot.Get(), *_diContainer);
    // Both robot callbacks share one path and differ in the flag that opens the ticket popup at
    // the end.
    cell.Init({.MoveWorkPlace = [this](CleanRobotGuid robot) { ExitAndGoToCleanRobotAsync(robot, false); },
               .UseTimeTicket = [this](CleanRobotGuid robot) { ExitAndGoToCleanRobotAsync(robot, true); },
               .Buy = [this] { GoToKit(); },
               .Unlock = [this] { _unlock.Run([this] { return UnlockAsync(); }); }});
    cell.Owner().SetActive(true);
    _cells.emplace_back(cell);
    return cell;
}

void UICleanRobotListPopupPresenter::AddLastCellIfNecessary() {
    // With a maximum of 4, three robots still get an extra cell, and four do not.
    if (_robots->Count() >= _generalSettings->CleanRobotMaxCount) return;
    const int kits = FunctionalItemUtils::GetTotalAmounts(FunctionalDefinitionGroup::CleanRobotKit,
                                                          *_functionalItemInventory, *_functionalItemTable);
    // One kit is enough to offer the unlock; with none the cell offers to buy.
    InstantiateCell().LoadContents(kits > 0);
}

void UICleanRobotListPopupPresenter::ShowTitle() {
    _popupTitleText->Text = NimbFormatter::Format((*_textRepo)[CleanRobotTextKeys::CleanRobotListPopupTitle],
                                                  _robots->Count(), _generalSettings->CleanRobotMaxCount);
}

// What is used after the first wait is held in parameters and locals, because the members may be
// gone once the popup is closed.
Task<> UICleanRobotListPopupPresenter::ExitAndGoToCleanRobotAsync(CleanRobotGuid robot, bool openTimeTicketPopup) {
    // This popup is among those that are closed.
    const CleanRobotRecordSet& robots = *_robots;
    GoToCleanRobotService& goToCleanRobotService = *_goToCleanRobotService;
    UITimeTicketPopupOpener& timeTicketPopupOpener = *_timeTicketPopupOpener;
    Framework::PanelStack& panelStack = *_panelStack;
    _popupStack->CloseAll();
    co_await Framework::PersistentPanel::RemoveNonPersistentTopPanelsAsync(panelStack);
    // The robot is looked up after the waits, so the record is the current one.
    co_await goToCleanRobotService.GoAsync(robots[robot]);
    if (openTimeTicketPopup) timeTicketPopupOpener.OpenForCleanRobot(robot);
}

void UICleanRobotListPopupPresenter::GoToKit() {
    const FunctionalItemKey kit =
        _functionalItemTable->GetRepresentativeItemKey(FunctionalDefinitionGroup::CleanRobotKit);
    // The service may be absent, which ends in the same alert as a guide without an action.
    const auto action = _acquisitionGuideService
                            ? _acquisitionGuideService->TryGetAction((*_functionalItemTable)[kit].AcquisitionGuide)
                            : std::nullopt;
    // The cast drops the returned task, so that both branches have type void, as the conditional
    // requires.
    action ? static_cast<void>(action->ExecuteAsync()) : _alert->Pop(TutorialTextKeys::AlertFeatureLocked);
}

Task<> UICleanRobotListPopupPresenter::UnlockAsync() {
    // Taken before the request, since the same id is sent and then used to find the new record.
    const CleanRobotGuid robot = _robots->NextRobotId();
    // The popup can close during the request, and the lines below use its members, hence IfAlive.
    co_await IfAlive(*this, CommitAsync(*_transactor, _cleanRobotApi->BuyCleanRobotAsync(robot)));
    // The last cell is the one that was tapped, as it is added after the robots. It is reused in
    // place, which keeps the cells in order.
    _cells.back()->LoadContents((*_robots)[robot]);
    // Counts robots and kits anew. With a maximum of 4, going from 3 robots to 4 adds no cell.
    AddLastCellIfNecessary();
    ShowTitle();
}

void UICleanRobotListPopupPresenter::Describe(ComponentRecord<UICleanRobotListPopupPresenter>& record) {
    using Self = UICleanRobotListPopupPresenter;
    record.Fields<&Self::_cellTemplate, &Self::_gridRoot, &Self::_popupTitleText>();
    record.Injects<&Self::_robots, &Self::_functionalItemInventory, &Self::_functionalItemTable,
                   &Self::_generalSettings, &Self::_textRepo, &Self::_goToCleanRobotService,
                   &Self::_timeTicketPopupOpener, &Self::_cleanRobotApi, &Self::_transactor, &Self::_popupStack,
                   &Self::_panelStack, &Self::_alert, &Self::_acquisitionGuideService, &Self::_diContainer>();
}

}
