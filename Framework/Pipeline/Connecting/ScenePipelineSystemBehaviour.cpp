/*
 * Gives each present member of the group a connection of its own when the scene starts, all fed by
 * the one global source. The handles gathered in OnStart are what OnDestroy later walks to end
 * them.
 */
#include "Framework/Pipeline/Connecting/ScenePipelineSystemBehaviour.h"

#include "Framework/Pipeline/Connecting/PlugAutoConnectBehaviour.h"
#include "Framework/Pipeline/Links/PipelineFactory.h"

namespace Nimb::Framework {

void ScenePipelineSystemBehaviour::OnStart() {
    for (const PipelineDefComponent* member : _pipelineDefGroup->Members()) {
        // Throws when a member has a pipeline without a plug, which leaves the members after it
        // unconnected.
        auto& connection = PlugConnection::Setup<PlugAutoConnectBehaviour>(*member, *_pipelineFactory);
        _connectBehaviours.emplace_back(connection);
        connection.ActivateAutoConnect(*_source);
    }
}

void ScenePipelineSystemBehaviour::OnDestroy() {
    for (const auto& connection : _connectBehaviours) {
        // A member may have been destroyed before this object, which leaves its handle empty.
        if (connection) connection->DeactivateAutoConnect();
    }
}

void ScenePipelineSystemBehaviour::Describe(ComponentRecord<ScenePipelineSystemBehaviour>& record) {
    using Self = ScenePipelineSystemBehaviour;
    record.Fields<&Self::_pipelineDefGroup>();
    record.Injects<&Self::_pipelineFactory, &Self::_source>();
}

namespace {

const RegisterComponent<ScenePipelineSystemBehaviour> registeredScenePipelineSystemBehaviour;

}

}
