/*
 * Declares a popup that works on one ITimeTicketServant: LoadContents takes it, and the other
 * methods act without being handed it again. Tickets and crystals take separate paths,
 * UseTimeTicketItemAsync and CompleteImmediatelyAsync. These steps are tasks, so time can pass
 * between their start and their end.
 */
#pragma once

#include <memory>

#include "Engine/Core/Dictionary.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Restoration/Robots/Tickets/ITimeTicketServant.h"
#include "Features/Restoration/Robots/Tickets/UITimeTicketItemCellPresenter.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Framework {
class UIElementTimePrice;
}

namespace Nimb::Game {

class CleanRobotWorkEndFlow;
class UITimeTicketOneOrMaxUseTooltip;
class UITimeTicketUseTargetInfoPresenter;

// Shortens work by tickets, or ends it for crystals.
class UITimeTicketPopupPresenter : public Component {
public:
    void LoadContents(std::shared_ptr<ITimeTicketServant> servant);
    void HandleOnClickImmediatelyComplete();
    static void Describe(ComponentRecord<UITimeTicketPopupPresenter>& record);

private:
    Milliseconds TimeLeft() const;
    // Worked out from TimeLeft at each call and not stored, so an answer got before a wait may no
    // longer hold after it.
    bool IsComplete() const { return TimeLeft() < Milliseconds(0); }
    void RefreshTimeRelateInfo();
    void AddCells();

    void HandleOnUseTimeTicketItem(UITimeTicketItemCellPresenter& cell);
    void ShowTooltip(FunctionalItemKey item);
    void HideTooltip();

    Task<> UseTimeTicketItemAsync(const FunctionalItemInfo& info, int count);
    Task<bool> AskOverUseAsync(Milliseconds excess);
    Task<> CompleteImmediatelyAsync();
    // The popup is gone by the time that the work goes on.
    Task<> LeaveAndGoOnAsync();
    void LeaveAlreadyCompleted();

    Handle<UITimeTicketUseTargetInfoPresenter> _targetInfo;
    Handle<Framework::UIElementTimePrice> _crystalPrice;
    Handle<Transform> _cellRoot;
    Handle<UITimeTicketItemCellPresenter> _cellTemplate;
    Handle<UITimeTicketOneOrMaxUseTooltip> _useTooltip;
    // These pointers start as null and no constructor here sets them, so nothing may follow them
    // before they are injected.
    const FunctionalItemInventory* _inventory = nullptr;
    const FunctionalItemTable* _functionalItemTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    const TimeSpanFormatter* _formatter = nullptr;
    const IClock* _clock = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    Framework::Alert* _alert = nullptr;
    CommonPopupOpener* _commonPopups = nullptr;
    INotEnoughOpener* _notEnoughOpener = nullptr;
    CleanRobotWorkEndFlow* _workEndFlow = nullptr;
    Container* _diContainer = nullptr;

    // Shared ownership matters because UITimeTicketUseTargetInfoPresenter keeps a bare pointer to
    // its servant and relies on someone else to keep it alive.
    std::shared_ptr<ITimeTicketServant> _servant;
    // Holds at most one cell for each item key.
    Dictionary<FunctionalItemKey, Handle<UITimeTicketItemCellPresenter>> _cells;
    OneFlow _flow;
};

}
