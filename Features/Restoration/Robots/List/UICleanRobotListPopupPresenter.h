/*
 * Declares the popup that owns the list of cells and the actions behind their taps. Robots and
 * items are read from shared records, so the popup keeps no copy of them. The cells are kept
 * because a purchase reloads the last one.
 */
#pragma once

#include <vector>

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Restoration/Robots/List/UICleanRobotDetailCellPresenter.h"

namespace Nimb::Network {
struct ICleanRobotApi;
}

namespace Nimb::Game {

// All robots of the player. Leads to where they work, and builds new ones.
class UICleanRobotListPopupPresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UICleanRobotListPopupPresenter>& record);

private:
    // Makes an active cell with its callbacks set and appends it to the list. The caller must load
    // it, as it has no contents yet.
    UICleanRobotDetailCellPresenter& InstantiateCell();
    // For the robot that the player could still have.
    void AddLastCellIfNecessary();
    void ShowTitle();

    // The flag tells whether the ticket popup opens after the move to the robot.
    Task<> ExitAndGoToCleanRobotAsync(CleanRobotGuid robot, bool openTimeTicketPopup);
    void GoToKit();
    Task<> UnlockAsync();

    // Copied for every cell. The copies are switched on after they are made, so the template
    // itself can stay inactive.
    Handle<UICleanRobotDetailCellPresenter> _cellTemplate;
    Handle<Transform> _gridRoot;
    Handle<UIText> _popupTitleText;
    const CleanRobotRecordSet* _robots = nullptr;
    const FunctionalItemInventory* _functionalItemInventory = nullptr;
    const FunctionalItemTable* _functionalItemTable = nullptr;
    const GeneralSettings* _generalSettings = nullptr;
    const TextRepo* _textRepo = nullptr;
    GoToCleanRobotService* _goToCleanRobotService = nullptr;
    UITimeTicketPopupOpener* _timeTicketPopupOpener = nullptr;
    Network::ICleanRobotApi* _cleanRobotApi = nullptr;
    Transactor* _transactor = nullptr;
    Framework::PopupStack* _popupStack = nullptr;
    Framework::PanelStack* _panelStack = nullptr;
    Framework::Alert* _alert = nullptr;
    // Can be empty, so GoToKit checks it before use.
    Optional<IAcquisitionGuideService> _acquisitionGuideService;
    Container* _diContainer = nullptr;

    // In the order of the robots' ids.
    std::vector<Handle<UICleanRobotDetailCellPresenter>> _cells;
    // Taps that buy a robot run through this, while the other taps start their work directly.
    OneFlow _unlock;
};

}
