#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/Gacha/Fwd.h"
#include "Framework/Widgets/Timers/ScheduledCall.h"

namespace Nimb::Framework {
struct IPanelExit;
class PopupStack;
}

namespace Nimb::Game {

// Sends the player out of the shop when a discount or a season ends, since prices and machines are others then. A draw
// comes to its end before.
class UISpecialBlockGachaShopCloseBehaviour : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UISpecialBlockGachaShopCloseBehaviour>& record);

private:
    // The first end of a period that goes on now.
    UtcTime FindEnd() const;
    Task<> CloseAsync();

    const SpecialBlockGachaMachineTable* _machines = nullptr;
    const SpecialBlockGachaFlow* _flow = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    Framework::PopupStack* _popupStack = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    Scheduler* _scheduler = nullptr;
    Framework::ScheduledCall _end;
};

}
