/*
 * Implements the walk over authored pipeline definitions, for one object and for a group of them,
 * and describes their fields to the engine. A group holds no definitions itself: it forwards the
 * visitor to each member, so the caller sees one flat sequence in the order of the members.
 */
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Framework {

void PipelineDef::Describe(Record<PipelineDef>& record) {
    using Self = PipelineDef;
    record.Fields<&Self::Plug, &Self::Processors, &Self::Action>();
}

void PipelineDefComponent::ForEachPipelineDef(FunctionRef<void(const PipelineDef&)> visit) const {
    for (const PipelineDef& pipelineDef : _pipelineDefs) visit(pipelineDef);
}

void PipelineDefComponent::Describe(ComponentRecord<PipelineDefComponent>& record) {
    record.Fields<&PipelineDefComponent::_pipelineDefs>();
}

// The pointers own nothing and hold only as long as the members live. The list may be shorter than
// the authored one, so its indexes need not match.
std::vector<PipelineDefComponent*> PipelineDefGroupComponent::Members() const {
    std::vector<PipelineDefComponent*> members;
    for (const auto& member : _pipelineDefBehaviours) {
        if (member) members.push_back(member.Get());
    }
    return members;
}

void PipelineDefGroupComponent::ForEachPipelineDef(FunctionRef<void(const PipelineDef&)> visit) const {
    for (const PipelineDefComponent* member : Members()) member->ForEachPipelineDef(visit);
}

void PipelineDefGroupComponent::Describe(ComponentRecord<PipelineDefGroupComponent>& record) {
    record.Fields<&PipelineDefGroupComponent::_pipelineDefBehaviours>();
}

namespace {

// Constructed during static initialisation, before anything here is called by name.
const RegisterComponent<PipelineDefComponent> registeredPipelineDefComponent;
const RegisterComponent<PipelineDefGroupComponent> registeredPipelineDefGroupComponent;

}

}
