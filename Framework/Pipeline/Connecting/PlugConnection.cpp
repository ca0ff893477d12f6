/*
 * Builds the pipelines of a view and ties each one to the source or unties it. Every pipeline
 * carries its own flag, set after the source has accepted it and cleared before it is let go, so
 * Disconnect may be called repeatedly and by the destructor too.
 */
#include "Framework/Pipeline/Connecting/PlugConnection.h"

#include "Engine/Core/Log.h"
#include "Framework/Pipeline/Links/PipelineFactory.h"

namespace Nimb::Framework {

// The derived part is gone by now, so only members of this class may be used here.
PlugConnection::~PlugConnection() {
    for (PluggedPipeline& pipeline : _pipelines) {
        RunLogged([&] { Disconnect(pipeline); });
    }
}

std::vector<PluggedPipeline> PlugConnection::Build(const PipelineDefBehaviour& view, const IPipelineFactory& factory) {
    std::vector<PluggedPipeline> pipelines;
    view.ForEachPipelineDef([&](const PipelineDef& pipelineDef) {
        if (!pipelineDef.Plug.Get()) throw ArgumentNullException("A pipeline has no plug: " + view.Name());
        pipelines.push_back({pipelineDef.Plug.Get(), factory.Create(pipelineDef)});
    });
    return pipelines;
}

void PlugConnection::SetPipelines(std::vector<PluggedPipeline> pipelines) {
    if (IsInUse()) throw InvalidOperationException("소스가 연결된 상태에서 파이프라인을 교체하려 시도했습니다.");
    _pipelines = std::move(pipelines);
}

void PlugConnection::Connect(PluggedPipeline& pipeline) const {
    ISource* source = _source ? _source->Get() : nullptr;
    if (!source) throw MissingObjectException("The source of the view is gone.");
    source->Connect(*pipeline.Plug, *pipeline.Entrance);
    // Comes last, so that a pipeline whose source threw is passed by in Disconnect.
    pipeline.IsConnected = true;
}

void PlugConnection::Disconnect(PluggedPipeline& pipeline) const {
    if (!std::exchange(pipeline.IsConnected, false)) return;
    if (ISource* source = _source ? _source->Get() : nullptr) {
        source->Disconnect(*pipeline.Plug, *pipeline.Entrance);
    } else {
        // With the source gone, the links are told directly, so that they can still end what they
        // began in OnConnect.
        pipeline.Entrance->OnDisconnect();
    }
}

}
