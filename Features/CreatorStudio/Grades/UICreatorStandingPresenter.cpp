/*
 * Looks up the step that fits the player's grade and exp, and sets the icon, the upgrade state and
 * the gauge from the same record, so that the three agree.
 */
#include "Features/CreatorStudio/Grades/UICreatorStandingPresenter.h"

#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Blueprints/CreatorGradeIcons.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorStandingPresenter> registeredUICreatorStandingPresenter;
}

void UICreatorStandingPresenter::LoadContents(Animate animate) const {
    const CreatorSimpleRecord& creator = _userRecord->Creator;
    // The step may be null, and both uses below allow for it.
    const auto [step, isPastGrade] = _creatorGradeTable->GetAppropriateInfo(creator.Grade, creator.Exp);
    // Those who are no creators yet have no steps.
    _creatorGradeIcon->SetGrade(creator.Grade, step ? step->CreatorGradeSubLevel : 1);
    // Exp past the grade counts only together with a step. Without one the controller stays in its
    // first state.
    _creatorUpgradeStateFSMController->SetStateWithoutTransition(step && isPastGrade);
    // Only the gauge is told whether to animate; the icon and the state change at once.
    _creatorExpSimpleGaugeBehaviour->LoadContents(creator, animate);
}

void UICreatorStandingPresenter::Describe(ComponentRecord<UICreatorStandingPresenter>& record) {
    using Self = UICreatorStandingPresenter;
    record.Fields<&Self::_creatorGradeIcon, &Self::_creatorUpgradeStateFSMController,
                  &Self::_creatorExpSimpleGaugeBehaviour>();
    record.Injects<&Self::_userRecord, &Self::_creatorGradeTable>();
}

}
