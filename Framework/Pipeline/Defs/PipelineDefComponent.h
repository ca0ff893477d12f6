/*
 * Declares the components that carry pipeline definitions, behind one base with a single visiting
 * method. Code that builds pipelines needs only that base and need not know whether it has one
 * object or a group.
 */
#pragma once

#include <functional>

#include "Engine/Core/FunctionRef.h"
#include "Engine/Objects/Component.h"
#include "Framework/Pipeline/Defs/PipelineDef.h"

namespace Nimb::Framework {

// What a view can be connected by.
class PipelineDefBehaviour : public Component {
public:
    // The visitor is only borrowed, and it may be called zero times. An exception from it ends the
    // walk.
    virtual void ForEachPipelineDef(FunctionRef<void(const PipelineDef&)> visit) const = 0;
};

// The pipelines of one object.
class PipelineDefComponent : public PipelineDefBehaviour {
public:
    const std::vector<PipelineDef>& PipelineDefs() const { return _pipelineDefs; }

    void ForEachPipelineDef(FunctionRef<void(const PipelineDef&)> visit) const override;
    static void Describe(ComponentRecord<PipelineDefComponent>& record);

private:
    std::vector<PipelineDef> _pipelineDefs;
};

// Those of several objects. Missing members are passed by.
class PipelineDefGroupComponent : public PipelineDefBehaviour {
public:
    // Gathered anew on each call, so a member that has gone since the last one is left out.
    std::vector<PipelineDefComponent*> Members() const;

    void ForEachPipelineDef(FunctionRef<void(const PipelineDef&)> visit) const override;
    static void Describe(ComponentRecord<PipelineDefGroupComponent>& record);

private:
    std::vector<Handle<PipelineDefComponent>> _pipelineDefBehaviours;
};

}
