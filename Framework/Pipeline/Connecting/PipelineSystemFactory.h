#pragma once

#include "Framework/Pipeline/Connecting/PlugConnectBehaviour.h"
#include "Framework/Pipeline/Sources/SourceBuilder.h"

// How a view shows a record:
//     _pipelineSystemFactory->Build(*_pipelines).Add(SourceOption_BuildingKey{key}).Connect();
// connects it for as long as its object is enabled. With Reconnect(_connection) the view keeps the connection, and
// moves it to the next record in the same way.
namespace Nimb::Framework {

struct IPipelineSystemFactory {
    virtual ~IPipelineSystemFactory() = default;
    virtual PipelineSystemBuilder Build(const PipelineDefBehaviour& view) = 0;
    virtual void Connect(const PipelineDefBehaviour& view, SourceHold source) = 0;
    // Makes the connection when there is none yet.
    virtual void Reconnect(const PipelineDefBehaviour& view, SourceHold source,
                           Handle<PlugConnectBehaviour>& connection) = 0;
    // Ends what Connect has made on this object, at the end of the frame.
    virtual void Destroy(SceneObject& sceneObject) = 0;
};

class PipelineSystemBuilder {
public:
    PipelineSystemBuilder(IPipelineSystemFactory& factory, const PipelineDefBehaviour& view,
                          ISourceBuilder::Builder source)
        : _factory(factory), _view(view), _source(std::move(source)) {}

    template <class Option>
    PipelineSystemBuilder& Add(const Option& option) {
        _source.Add(option);
        return *this;
    }
    void Connect() { _factory.Connect(_view, _source.AsSource()); }
    void Reconnect(Handle<PlugConnectBehaviour>& connection) {
        _factory.Reconnect(_view, _source.AsSource(), connection);
    }

private:
    IPipelineSystemFactory& _factory;
    const PipelineDefBehaviour& _view;
    ISourceBuilder::Builder _source;
};

class PipelineSystemFactory : public Object, public IPipelineSystemFactory {
public:
    using Interfaces = Types<IPipelineSystemFactory>;

    PipelineSystemFactory(const IPipelineFactory& pipelineFactory, ISourceBuilder& sourceBuilder)
        : _pipelineFactory(pipelineFactory), _sourceBuilder(sourceBuilder) {}

    PipelineSystemBuilder Build(const PipelineDefBehaviour& view) override;
    void Connect(const PipelineDefBehaviour& view, SourceHold source) override;
    void Reconnect(const PipelineDefBehaviour& view, SourceHold source,
                   Handle<PlugConnectBehaviour>& connection) override;
    void Destroy(SceneObject& sceneObject) override;

private:
    const IPipelineFactory& _pipelineFactory;
    ISourceBuilder& _sourceBuilder;
};

}
