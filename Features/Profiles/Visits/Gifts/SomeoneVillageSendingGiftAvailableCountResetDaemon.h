/*
 * Runs a timer from the start of the component to its end and writes the remaining gifts of the
 * day into a record that it doesn't own.
 */
#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/Widgets/Timers/ScheduledCall.h"

namespace Nimb::Game {

// Lets those who visit somebody over midnight give again.
class SomeoneVillageSendingGiftAvailableCountResetDaemon : public Component {
public:
    void OnStart() override { WaitForTomorrow(); }
    // The pending callback captures this, so it mustn't outlive the component.
    void OnDestroy() override { _tomorrow.Cancel(); }
    static void Describe(ComponentRecord<SomeoneVillageSendingGiftAvailableCountResetDaemon>& record);

private:
    void WaitForTomorrow();

    Scheduler* _scheduler = nullptr;
    const Calendar* _calendar = nullptr;
    const GeneralSettings* _generalSettings = nullptr;
    SendSpecialBlockGiftAvailableRecord* _available = nullptr;
    Framework::ScheduledCall _tomorrow;
};

}
