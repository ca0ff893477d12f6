/*
 * Shows one condition of a quest with its count and, where there is somewhere to go, a button that
 * leads there. LoadContents sets the button and count directly and leaves the rest to a pipeline.
 */
#include "Features/Onboarding/Quests/UIQuestConditionPresenter.h"

#include <algorithm>

#include "Game/Rules/Texts/PlayConditionSource.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIQuestConditionPresenter> registeredUIQuestConditionPresenter;
}

void UIQuestConditionPresenter::LoadContents(const PlayCondition& condition, const PlayConditionProgress& progress,
                                             std::function<void()> onClickMove) {
    // Tested before the move below, which may leave the function empty. Hiding the button matters
    // because HandleOnClickMove calls the function without a test.
    _moveButton->SetActive(static_cast<bool>(onClickMove));
    _onClickMove = std::move(onClickMove);
    // In pipelines the count that the head-up display shows would take its place.
    _currentText->Text = std::to_string(std::min(progress.Current, progress.Target));
    // Gets the progress as it is, while the text above stops at the target: 7 of 5 is written as
    // 5.
    _pipelineSystemFactory->Build(*_pipelineDefComponent)
        .Add(SourceOption_QuestPlayCondition{condition, progress})
        .Reconnect(_connection);
}

void UIQuestConditionPresenter::Describe(ComponentRecord<UIQuestConditionPresenter>& record) {
    using Self = UIQuestConditionPresenter;
    record.Fields<&Self::_pipelineDefComponent, &Self::_currentText, &Self::_moveButton>();
    record.Operations<&Self::HandleOnClickMove>();
    record.Injects<&Self::_pipelineSystemFactory>();
}

}
