/*
 * Ties views to sources of values. Build starts a source that includes the global values; the
 * builder then hands it back to Connect or Reconnect, which set up a component on the view.
 */
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"

#include "Engine/Core/Log.h"
#include "Framework/Pipeline/Connecting/PlugAutoConnectBehaviour.h"

namespace Nimb::Framework {

PipelineSystemBuilder PipelineSystemFactory::Build(const PipelineDefBehaviour& view) {
    return {*this, view, _sourceBuilder.Build(GlobalValues::Included)};
}

void PipelineSystemFactory::Connect(const PipelineDefBehaviour& view, SourceHold source) {
    PlugConnection::Setup<PlugAutoConnectBehaviour>(view, _pipelineFactory).ActivateAutoConnect(std::move(source));
}

void PipelineSystemFactory::Reconnect(const PipelineDefBehaviour& view, SourceHold source,
                                      Handle<PlugConnectBehaviour>& connection) {
    // The caller's handle is filled the first time and reused afterwards, so one view keeps one
    // connection.
    if (!connection) connection = PlugConnection::Setup<PlugConnectBehaviour>(view, _pipelineFactory);
    connection->Reconnect(std::move(source));
}

void PipelineSystemFactory::Destroy(SceneObject& sceneObject) {
    // Finds what Connect has made; connections made by Reconnect stay with their owners.
    for (auto* connection : sceneObject.GetComponents<PlugAutoConnectBehaviour>()) {
        // At once: what ends later would call off the pictures that the next connection asks for.
        RunLogged([connection] { connection->DeactivateAutoConnect(); }, connection);
        Engine::Destroy(connection);
    }
}

}
