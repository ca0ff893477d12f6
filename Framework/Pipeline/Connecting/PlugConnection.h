#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Engine/Objects/SceneObject.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Framework/Pipeline/Sources/SourceHold.h"

namespace Nimb::Framework {

// A pipeline as it runs, beside the plug that says what it shows.
struct PluggedPipeline {
    std::shared_ptr<const PlugDef> Plug;
    std::unique_ptr<IPipeEntrance<>> Entrance;
    bool IsConnected = false;
};

// Holds the pipelines of a view while they are connected and disconnected.
class PlugConnection : public Component {
public:
    // Adds one to the object of the definitions. The pipelines are built here, once.
    template <class T>
    static T& Setup(const PipelineDefBehaviour& view, const IPipelineFactory& factory) {
        std::vector<PluggedPipeline> pipelines = Build(view, factory);
        T& connection = view.Owner().AddComponent<T>();
        connection.SetPipelines(std::move(pipelines));
        return connection;
    }
    // No source keeps hold of a pipeline that is gone, even if the view was never shown and so hears of no end.
    ~PlugConnection() override;

    // Throws an InvalidOperationException while they are connected.
    void SetPipelines(std::vector<PluggedPipeline> pipelines);

protected:
    virtual bool IsInUse() const = 0;
    void Connect(PluggedPipeline& pipeline) const;
    void Disconnect(PluggedPipeline& pipeline) const;

    std::vector<PluggedPipeline> _pipelines;
    std::optional<SourceHold> _source;

private:
    static std::vector<PluggedPipeline> Build(const PipelineDefBehaviour& view, const IPipelineFactory& factory);
};

}
