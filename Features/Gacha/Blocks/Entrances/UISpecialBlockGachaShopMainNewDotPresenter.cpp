/*
 * Switches the dot on while there is a machine that the player has never seen or a daily one that
 * is new today. OnStart collects the two lists of candidates once, and Refresh checks them again
 * when the game date passes, when the shop panel closes and when the component is enabled.
 */
#include "Features/Gacha/Blocks/Entrances/UISpecialBlockGachaShopMainNewDotPresenter.h"

#include <algorithm>

#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Gacha/Blocks/Entrances/SpecialBlockMachineNewDotService.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

void UISpecialBlockGachaShopMainNewDotPresenter::OnStart() {
    // A daily machine that was never seen lands in both lists.
    for (const SpecialBlockMachineKey& machine : ListMachines(*_tabs)) {
        if ((*_machines)[machine].IsDailyResetMachine()) _dailyResetMachineList.push_back(machine);
        if (_newDots->IsNotSeen(machine)) _newMachineList.push_back(machine);
    }
    _subscriptions += _globalEvents->OnGameDatePassed.Subscribe([this](GameDate) { Refresh(); });
    _subscriptions += _gameEvents->OnCloseSpecialBlockGachaShopPanel.Subscribe([this] { Refresh(); });
    Refresh();
}

void UISpecialBlockGachaShopMainNewDotPresenter::Refresh() {
    // Seen machines leave for good, so this list only shrinks. The daily list stays whole, because
    // its machines can become new again on the next date.
    std::erase_if(_newMachineList, [this](const auto& machine) { return !_newDots->IsNotSeen(machine); });
    _newDot->SetActive(
        !_newMachineList.empty() ||
        std::ranges::any_of(_dailyResetMachineList, [this](const auto& machine) { return _newDots->IsNew(machine); }));
}

void UISpecialBlockGachaShopMainNewDotPresenter::Describe(
    ComponentRecord<UISpecialBlockGachaShopMainNewDotPresenter>& record) {
    using Self = UISpecialBlockGachaShopMainNewDotPresenter;
    record.Fields<&Self::_newDot>();
    // Lists the pointers that start as null in the class; a new dependency has to be added here as
    // well.
    record.Injects<&Self::_newDots, &Self::_tabs, &Self::_machines, &Self::_globalEvents, &Self::_gameEvents>();
}

namespace {
const RegisterComponent<UISpecialBlockGachaShopMainNewDotPresenter>
    registeredUISpecialBlockGachaShopMainNewDotPresenter;
}

}
