/*
 * Holds one completion source for the current offer: a click completes it, and disabling the
 * tooltip cancels it, whichever comes first.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Tooltips/UITooltipBase.h"

namespace Nimb::Framework {
class UIElementPrice;
}

namespace Nimb::Game {

using namespace Framework;

// Offers a ride.
class UIDroneTaxiUseTooltip : public UITooltipBase {
public:
    void LoadContents(Crystal price);
    void LoadContentsAsFree();
    // Cancelled when the offer goes, or is made for another place.
    Task<> WaitForUseAsync();
    void HandleOnClickUse() { _use.TrySetResult(); }

    void OnDisable() override { _use.TrySetCancelled(); }
    static void Describe(ComponentRecord<UIDroneTaxiUseTooltip>& record);

private:
    // The numeric values are handed to _simpleFSMController, so their order must match the states
    // set up there.
    enum class State { Free, Paid };

    Handle<SimpleFSMController> _simpleFSMController;
    Handle<UIElementPrice> _crystalPrice;
    CompletionSource<> _use;
};

}
