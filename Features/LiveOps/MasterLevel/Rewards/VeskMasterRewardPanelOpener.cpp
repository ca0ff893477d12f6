/*
 * Brings up the reward panel for an action or for a way, both of which end in OpenAsync. That
 * starts a transition and hands it PushAsync, which pushes the panel and closes the popups after
 * that.
 */
#include "Features/LiveOps/MasterLevel/Rewards/VeskMasterRewardPanelOpener.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Previews/Transitions/UITransitionPlayer.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<OpenVeskMasterRewardPanelBehaviour> registeredOpenVeskMasterRewardPanelBehaviour;
}

void VeskMasterRewardPanelOpener::OpenAsync() {
    if (!_opening.IsCompleted()) return;
    // The callback holds a handle, so an opener that is gone by then yields an empty task instead
    // of a call on a dead object.
    _opening = _transitions.PlayAsync("UITransition_VeskMasterReward",
                                      [self = Handle(this)] { return self ? self->PushAsync() : Task<>(); });
}

Task<> VeskMasterRewardPanelOpener::PushAsync() {
    co_await _panelOpener.PushAsync("UIVeskMasterRewardPanel");
    _popupStack.CloseAll();
}

void OpenVeskMasterRewardPanelBehaviour::Execute() { _veskMasterRewardPanelOpener->OpenAsync(); }

void OpenVeskMasterRewardPanelBehaviour::Describe(ComponentRecord<OpenVeskMasterRewardPanelBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Injects<&OpenVeskMasterRewardPanelBehaviour::_veskMasterRewardPanelOpener>();
}

std::vector<Way> MasterLevelWays::GetWays() {
    return {{.Kinds = {PlayEventType::VeskMasterLevel},
             .IsOpen = [](const PlayCondition&) { return true; },
             .GoAsync =
                 [this](const PlayCondition&) {
                     // The empty task lets the caller go on while the transition still plays.
                     _opener.OpenAsync();
                     return Task<>();
                 }}};
}

}
