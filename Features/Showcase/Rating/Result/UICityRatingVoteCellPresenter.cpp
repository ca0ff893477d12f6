/*
 * Adds a score and a closing animation to the village cell. LoadContents lets the base class fill
 * in the village first, then sets the look for the score; later the result panel triggers either
 * the select or the hide animation.
 */
#include "Features/Showcase/Rating/Result/UICityRatingVoteCellPresenter.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void UICityRatingVoteCellPresenter::LoadContents(const CityRatingProfileModel& profile, CityRatingScore score) {
    // The overload here hides the one of the base class, so that one must be named in full.
    UICityRatingVillageCellPresenter::LoadContents(profile);
    _fsmController->SetStateWithoutTransition(score.ToIndex());
}

void UICityRatingVoteCellPresenter::SetAnimationTrigger(bool isSelected) const {
    _animator->SetTrigger(isSelected ? _selectAnimatorTriggerName : _hideAnimatorTriggerName);
}

void UICityRatingVoteCellPresenter::Describe(ComponentRecord<UICityRatingVoteCellPresenter>& record) {
    using Self = UICityRatingVoteCellPresenter;
    // Brings in the fields of the base class, which the list below leaves out.
    record.Extends<UICityRatingVillageCellPresenter>();
    record.Fields<&Self::_fsmController, &Self::_animator, &Self::_secondRootRT, &Self::_selectAnimatorTriggerName,
                  &Self::_hideAnimatorTriggerName>();
}

namespace {
const RegisterComponent<UICityRatingVoteCellPresenter> registeredUICityRatingVoteCellPresenter;
}

}
