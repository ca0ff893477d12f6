/*
 * Shows and hides the control buttons in answer to three events. A change of the control panel
 * decides whether the run and action buttons are there, which state the icon takes and how long
 * the action cools down. The beginning of a stun hides the root of the controls, and its end shows
 * it again.
 */
#include "Features/PipoControl/Controls/UIPipoControlButtonSet.h"

#include "Engine/Objects/SceneObject.h"
#include "Features/PipoControl/Controls/UIVirtualButton.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPipoControlButtonSet> registeredUIPipoControlButtonSet;
}

void UIPipoControlButtonSet::OnAwake() {
    PipoControlModeEventBus& events = *_pipoControlModeEventBus;
    events.OnChangeControlPanel.Add(*this, &UIPipoControlButtonSet::HandleOnChangeControlPanel);
    events.OnBeginStunEvent.Add(*this, &UIPipoControlButtonSet::HandleOnBeginStun);
    events.OnEndStunEvent.Add(*this, &UIPipoControlButtonSet::HandleOnEndStun);
}

void UIPipoControlButtonSet::HandleOnChangeControlPanel(PlayerActionType actionType, EnabledType runActive,
                                                        float cooldownMultiplier) {
    const bool hasAction = actionType != PlayerActionType::None;
    _runButtonGO->SetActive(runActive == EnabledType::Enabled);
    _actionButtonGO->SetActive(hasAction);
    // Icon and cooldown are left as they were, since the next change that brings an action sets
    // both anew.
    if (!hasAction) return;
    if (_actionButtonIconFSMController) {
        // The state is false for a melee attack and true for other actions.
        _actionButtonIconFSMController->SetStateWithoutTransition(actionType != PlayerActionType::MeleeAttack);
    }
    // Without the settings there is no cooldown. A usual value of 2 with a multiplier of 1.5 gives
    // 3.
    const float usual = _multiPlayConstSettings ? _multiPlayConstSettings->NormalAttackCooldown : 0;
    _actionButton->CooldownDuration = usual * cooldownMultiplier;
}

// Only the root is switched, so what a panel change has set for the single buttons outlasts the
// stun.
void UIPipoControlButtonSet::HandleOnBeginStun(PipoCharacterController&) { _controlRootGO->SetActive(false); }
void UIPipoControlButtonSet::HandleOnEndStun(PipoCharacterController&) { _controlRootGO->SetActive(true); }

void UIPipoControlButtonSet::Describe(ComponentRecord<UIPipoControlButtonSet>& record) {
    using Self = UIPipoControlButtonSet;
    record.Fields<&Self::_actionButtonIconFSMController, &Self::_actionButtonGO, &Self::_runButtonGO,
                  &Self::_controlRootGO, &Self::_actionButton>();
    record.Injects<&Self::_multiPlayConstSettings, &Self::_pipoControlModeEventBus>();
}

}
