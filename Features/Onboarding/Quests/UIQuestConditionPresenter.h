#pragma once

#include "Base/Records/PlayCondition.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Onboarding/Fwd.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Connecting/PlugConnectBehaviour.h"

namespace Nimb::Game {

// Something that a quest asks for, and how far the player has come with it.
class UIQuestConditionPresenter : public Component {
public:
    void LoadContents(const PlayCondition& condition, const PlayConditionProgress& progress);
    static void Describe(ComponentRecord<UIQuestConditionPresenter>& record);

private:
    Handle<Framework::PipelineDefComponent> _pipelineDefComponent;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
    Handle<Framework::PlugConnectBehaviour> _connection;
};

}
