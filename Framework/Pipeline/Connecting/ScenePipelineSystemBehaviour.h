#pragma once

#include <vector>

#include "Engine/Objects/Component.h"
#include "Framework/Pipeline/Fwd.h"

namespace Nimb::Framework {

class PlugAutoConnectBehaviour;

// Connects what stands in a scene from its start on. Each member follows its own object.
class ScenePipelineSystemBehaviour : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<ScenePipelineSystemBehaviour>& record);

private:
    Handle<PipelineDefGroupComponent> _pipelineDefGroup;
    const IPipelineFactory* _pipelineFactory = nullptr;
    IGlobalSource* _source = nullptr;
    std::vector<Handle<PlugAutoConnectBehaviour>> _connectBehaviours;
};

}
