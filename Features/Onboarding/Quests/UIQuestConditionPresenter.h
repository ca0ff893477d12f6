#pragma once

#include <functional>

#include "Base/Records/PlayCondition.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Onboarding/Fwd.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Connecting/PlugConnectBehaviour.h"

namespace Nimb::Game {

// Something that a quest asks for, and how far the player has come with it.
class UIQuestConditionPresenter : public Component {
public:
    // Without a way to where it is done, there is no button.
    void LoadContents(const PlayCondition& condition, const PlayConditionProgress& progress,
                      std::function<void()> onClickMove);
    void HandleOnClickMove() { _onClickMove(); }
    static void Describe(ComponentRecord<UIQuestConditionPresenter>& record);

private:
    Handle<Framework::PipelineDefComponent> _pipelineDefComponent;
    Handle<UIText> _currentText;
    Handle<SceneObject> _moveButton;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
    Handle<Framework::PlugConnectBehaviour> _connection;
    std::function<void()> _onClickMove;
};

}
