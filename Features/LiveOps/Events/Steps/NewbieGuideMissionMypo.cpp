/*
 * Shows the player's own Pipo and an indicator of the side on which it lies when scrolled off the
 * page. The Pipo is dressed from the player's record and its animation started again whenever it
 * is enabled. The indicator compares its target with the page in each late update and switches its
 * state controller to match.
 */
#include "Features/LiveOps/Events/Steps/NewbieGuideMissionMypo.h"

#include "Base/Interface/RectTransformUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"
#include "Model/Records/Players/AccountRecords.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

// The player may have changed his clothes meanwhile.
void MypoAutoPlayAnimationOnEnableBehaviour::OnEnable() {
    const auto& costume = _mypoRecord->PipoCostumeAppearance;
    // A player without a stored costume is passed as null. The look is loaded before the animation
    // is played on it.
    _pipo->LoadContents(_appearances->ToPipoAppearance(costume ? &*costume : nullptr), {});
    // Until a state has been asked for, _targetState is empty and the progress animation is
    // played.
    SetAnimationState(_targetState.empty() ? _progressState : _targetState);
}

void MypoAutoPlayAnimationOnEnableBehaviour::SetAnimationState(const std::string& targetState) {
    // Kept so that OnEnable can play the same state again after the Pipo was hidden.
    _targetState = targetState;
    _pipo->PlayAnimation(targetState);
}

void MypoAutoPlayAnimationOnEnableBehaviour::Describe(ComponentRecord<MypoAutoPlayAnimationOnEnableBehaviour>& record) {
    using Self = MypoAutoPlayAnimationOnEnableBehaviour;
    record.Fields<&Self::_pipo, &Self::_progressState, &Self::_allCompleteState>();
    record.Injects<&Self::_mypoRecord, &Self::_appearances>();
}

void NewbieGuideMissionMypoIndicator::OnEnable() {
    // Without a stored costume the pictures stay as they are.
    if (const auto& looks = _mypoRecord->PipoCostumeAppearance) {
        for (const auto& picture : _pictures) picture->LoadContents(*looks);
    }
}

void NewbieGuideMissionMypoIndicator::OnLateUpdate() {
    // Without a visible target the indicator keeps its last state.
    if (!_target || !_target->Owner().IsActiveInHierarchy()) return;
    const Rect target = RectTransformUtils::GetWorldRect(*_target), page = RectTransformUtils::GetWorldRect(*_page);
    // A target that is partly visible or just touches the edge counts as on the page. With a page
    // from 0 to 800, a target starting at 790 is on it and one starting at 810 is to the right.
    const View view = target.Max().x < page.Min().x   ? View::ToTheLeft
                      : target.Min().x > page.Max().x ? View::ToTheRight
                                                      : View::OnPage;
    // This runs every frame, so the state is set only when it differs.
    if (_simpleFSMController->CurrentState() != static_cast<int>(view)) {
        _simpleFSMController->SetStateWithoutTransition(static_cast<int>(view));
    }
}

void NewbieGuideMissionMypoIndicator::HandleOnClickJumpButton() {
    if (_onClickJumpButton) _onClickJumpButton();
}

void NewbieGuideMissionMypoIndicator::Describe(ComponentRecord<NewbieGuideMissionMypoIndicator>& record) {
    using Self = NewbieGuideMissionMypoIndicator;
    record.Fields<&Self::_simpleFSMController, &Self::_pictures, &Self::_page>();
    record.Operations<&Self::HandleOnClickJumpButton>();
    record.Injects<&Self::_mypoRecord>();
}

namespace {
const RegisterComponent<MypoAutoPlayAnimationOnEnableBehaviour> registeredMypoAutoPlayAnimationOnEnableBehaviour;
const RegisterComponent<NewbieGuideMissionMypoIndicator> registeredNewbieGuideMissionMypoIndicator;
}

}
