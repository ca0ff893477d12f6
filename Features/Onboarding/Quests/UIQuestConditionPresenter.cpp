#include "Features/Onboarding/Quests/UIQuestConditionPresenter.h"

#include "Game/Rules/Texts/PlayConditionSource.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIQuestConditionPresenter> registeredUIQuestConditionPresenter;
}

void UIQuestConditionPresenter::LoadContents(const PlayCondition& condition, const PlayConditionProgress& progress) {
    _pipelineSystemFactory->Build(*_pipelineDefComponent)
        .Add(SourceOption_QuestPlayCondition{condition, progress})
        .Reconnect(_connection);
}

void UIQuestConditionPresenter::Describe(ComponentRecord<UIQuestConditionPresenter>& record) {
    record.Field<&UIQuestConditionPresenter::_pipelineDefComponent>();
    record.Inject(&UIQuestConditionPresenter::_pipelineSystemFactory);
}

}
