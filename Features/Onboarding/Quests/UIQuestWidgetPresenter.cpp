/*
 * Turns a progress state and a rate into what the widget displays, by switching two groups of
 * objects and filling a bar with its percentage.
 */
#include "Features/Onboarding/Quests/UIQuestWidgetPresenter.h"

#include "Engine/Core/Format.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIQuestWidgetPresenter> registeredUIQuestWidgetPresenter;

void SetActive(const std::vector<Handle<SceneObject>>& group, bool isActive) {
    for (const Handle<SceneObject>& object : group) object->SetActive(isActive);
}

}

void UIQuestWidgetPresenter::SetProgressState(ProgressState state) {
    // Both groups are set on every call, so nothing of the former state remains. OnProgress
    // matches neither and turns both off.
    SetActive(_showOnNewGroup, state == ProgressState::New);
    SetActive(_showOnCompleteGroup, state == ProgressState::Completable);
}

void UIQuestWidgetPresenter::SetProgress(float rate) {
    _progressFill->FillAmount = rate;
    _percentageText->Text = FormatText("{0:P0}", rate);
}

void UIQuestWidgetPresenter::Describe(ComponentRecord<UIQuestWidgetPresenter>& record) {
    using Self = UIQuestWidgetPresenter;
    record.Fields<&Self::_progressFill, &Self::_percentageText, &Self::_showOnCompleteGroup, &Self::_showOnNewGroup>();
    record.Operations<&Self::HandleOnClick>();
}

}
