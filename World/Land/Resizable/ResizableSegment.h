#pragma once

#include <vector>

#include "World/Land/Resizable/ResizableObject.h"

// These pass a size on to what is listed on them. Something else in the list is an InvalidCastException.
namespace Nimb::Game {

// Stands on the boxes around buildings.
class ResizableSegment : public Component {
public:
    void ApplySegmentSize(const UChunk2& size);
    // Does nothing for objects that come in one size.
    static void ApplySegmentSize(const SceneObject& object, const UChunk2& size);

    static void Describe(ComponentRecord<ResizableSegment>& record);

private:
    std::vector<Handle<Component>> _resizableComponents;
};

class ResizableGroupBehaviour : public Component {
public:
    void ApplyChunkSize(const UChunk2& size);

    static void Describe(ComponentRecord<ResizableGroupBehaviour>& record);

private:
    std::vector<Handle<Component>> _resizableComponents;
};

}
