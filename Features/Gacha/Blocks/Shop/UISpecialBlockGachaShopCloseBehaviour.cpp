/*
 * Finds the nearest end among the running discounts and seasons, and at that time waits for a draw
 * to finish, tells the player that the time is over, and closes the popups and the panel. The
 * search is made once, in OnStart, and sets a single call.
 */
#include "Features/Gacha/Blocks/Shop/UISpecialBlockGachaShopCloseBehaviour.h"

#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaFlow.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

UtcTime UISpecialBlockGachaShopCloseBehaviour::FindEnd() const {
    const UtcTime now = _scheduler->Now();
    // Stands for no running period, in which case OnStart sets no call. Of two running periods
    // that end at 18:00 and 12:00 the result is 12:00, and one that begins tomorrow is passed over
    // because it does not contain now.
    UtcTime end = UtcTime::FarFuture;
    for (const SpecialBlockGachaMachineInfo& machine : *_machines) {
        for (const auto* term : {&machine.DiscountAvailableTerm, &machine.SeasonBadgeAvailableTerm}) {
            if (term->FromTo && term->FromTo->Contains(now) && term->FromTo->To() < end) end = term->FromTo->To();
        }
    }
    return end;
}

void UISpecialBlockGachaShopCloseBehaviour::OnStart() {
    const UtcTime end = FindEnd();
    if (end != UtcTime::FarFuture) _end.Set(*_scheduler, end, [this] { CloseAsync(); });
}

Task<> UISpecialBlockGachaShopCloseBehaviour::CloseAsync() {
    using Keys = SpecialBlockGachaMachineTextKeys;
    // The condition is asked again later, when the component may be gone, so it goes through a
    // handle; a dead one makes it false and ends the wait.
    co_await IfAlive(*this, WaitWhile([self = Handle(this)] { return self && self->_flow->IsRunning(); }));
    co_await IfAlive(*this, _commonPopupOpener->Open(Keys::MessagePopupTimeIsOverTitle)
                                .ShowDescription(Keys::MessagePopupTimeIsOverDescription)
                                .ShowActionButton(CorvishTextKeys::Action_Confirm)
                                .WaitAsync());
    _popupStack->CloseAll();
    co_await _panelExit->ExitAsync();
}

void UISpecialBlockGachaShopCloseBehaviour::Describe(ComponentRecord<UISpecialBlockGachaShopCloseBehaviour>& record) {
    using Self = UISpecialBlockGachaShopCloseBehaviour;
    record.Injects<&Self::_machines, &Self::_flow, &Self::_commonPopupOpener, &Self::_popupStack, &Self::_panelExit,
                   &Self::_scheduler>();
}

namespace {
const RegisterComponent<UISpecialBlockGachaShopCloseBehaviour> registeredUISpecialBlockGachaShopCloseBehaviour;
}

}
