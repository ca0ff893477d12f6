/*
 * Opens the panel of grades behind a transition, or starts the creator challenge for a player who
 * has not completed it. Both forms of OpenAsync end in Internal_OpenAsync, and a null focus tells
 * them apart.
 */
#include "Features/CreatorStudio/Grades/CreatorBenefitPanelOpener.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/CreatorStudio/Grades/UICreatorBenefitPanelPresenter.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Game/Previews/Transitions/UITransitionPlayer.h"
#include "Model/Records/Creators/CreatorRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<OpenCreatorBenefitPanelActionBehaviour> registeredOpenCreatorBenefitPanelActionBehaviour;
}

Task<> CreatorBenefitPanelOpener::Internal_OpenAsync(const CreatorGradeInfo* focus) {
    if (!_challenge.IsCompleted()) return _challengeFlow.StartAsync(false);
    // The focus is captured as a bare pointer and read only after the push has finished, so the
    // grade must live until then.
    return _transitions.PlayAsync("UITransition_CreatorChallenge", [&panels = _panelOpener, focus]() -> Task<> {
        auto* panel = co_await panels.PushAsync<UICreatorBenefitPanelPresenter>("UICreatorBenefitPanel");
        panel->LoadContents(focus);
    });
}

void OpenCreatorBenefitPanelActionBehaviour::Describe(ComponentRecord<OpenCreatorBenefitPanelActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Injects<&OpenCreatorBenefitPanelActionBehaviour::_creatorBenefitPanelOpener>();
}

}
