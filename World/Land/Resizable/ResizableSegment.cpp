/*
 * Hands one size to a list of components, in the order of the list, through the interface they
 * share. Segments and groups do the same for their own lists, and neither is resizable itself, so
 * one cannot be listed in another.
 */
#include "World/Land/Resizable/ResizableSegment.h"

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<ResizableSegment> registeredResizableSegment;
const RegisterComponent<ResizableGroupBehaviour> registeredResizableGroupBehaviour;

void ResizeAll(const std::vector<Handle<Component>>& components, const UChunk2& size) {
    for (const Handle<Component>& component : components) {
        // The interface is no base of Component, so only a dynamic cast can get across. An entry
        // that fails it stops the loop, with those before it already resized.
        auto* resizable = dynamic_cast<IResizableObject*>(&*component);
        if (!resizable) throw InvalidCastException(component->ToString() + " cannot be resized.");
        resizable->Resize(size);
    }
}

}

void ResizableSegment::ApplySegmentSize(const UChunk2& size) { ResizeAll(_resizableComponents, size); }

void ResizableSegment::ApplySegmentSize(const SceneObject& object, const UChunk2& size) {
    // An object may carry several segments, and each gets the same size.
    for (ResizableSegment* segment : object.GetComponents<ResizableSegment>()) segment->ApplySegmentSize(size);
}

void ResizableGroupBehaviour::ApplyChunkSize(const UChunk2& size) { ResizeAll(_resizableComponents, size); }

void ResizableSegment::Describe(ComponentRecord<ResizableSegment>& record) {
    record.Fields<&ResizableSegment::_resizableComponents>();
}

void ResizableGroupBehaviour::Describe(ComponentRecord<ResizableGroupBehaviour>& record) {
    record.Fields<&ResizableGroupBehaviour::_resizableComponents>();
}

}
