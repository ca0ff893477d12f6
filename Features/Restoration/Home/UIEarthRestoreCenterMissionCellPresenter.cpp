/*
 * Fills one row of the mission list with the text, progress and look of a condition, and keeps the
 * condition with its callback for a later click on the move button.
 */
#include "Features/Restoration/Home/UIEarthRestoreCenterMissionCellPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Rules/Texts/PlayConditionTextBuilder.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIEarthRestoreCenterMissionCellPresenter> registeredUIEarthRestoreCenterMissionCellPresenter;
}

void UIEarthRestoreCenterMissionCellPresenter::LoadContents(const PlayCondition& condition,
                                                            const PlayConditionProgress& progress,
                                                            OnClick onClickImmediateMoveButton) {
    _condition = condition;
    _onClickImmediateMoveButton = std::move(onClickImmediateMoveButton);
    // The flag serves as the state number: 0 for an open mission, 1 for a fulfilled one.
    _simpleFSMController->SetStateWithoutTransition(progress.IsFulfilled());
    _titleText->Text = _playConditionTextBuilder->GetConditionDesc(condition).value_or("");
    _progressText->Text = "(" + progress.ToDisplayString() + ")";
    // Hiding the button without a callback also protects the click handler, which calls the
    // function unchecked; an empty std::function would throw std::bad_function_call.
    _immediateMoveButton->SetActive(_onClickImmediateMoveButton && !progress.IsFulfilled());
}

void UIEarthRestoreCenterMissionCellPresenter::Describe(
    ComponentRecord<UIEarthRestoreCenterMissionCellPresenter>& record) {
    using Self = UIEarthRestoreCenterMissionCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_titleText, &Self::_progressText, &Self::_immediateMoveButton>();
    record.Operations<&Self::HandleOnClickImmediateMoveButton>();
    record.Injects<&Self::_playConditionTextBuilder>();
}

}
