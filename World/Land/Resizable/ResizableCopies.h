#pragma once

#include <vector>

#include "World/Land/Resizable/ResizableObject.h"

// These repeat a template over the footprint, and take their copies along when they are resized again.
namespace Nimb::Game {

// One copy for each chunk of the border, which all look outwards.
class ResizableFenceObject : public Component, public IResizableObject {
public:
    void Resize(const UChunk2& size) override;

    static void Describe(ComponentRecord<ResizableFenceObject>& record);

private:
    Handle<SceneObject> _element;
    std::vector<Handle<SceneObject>> _created;
};

// One copy for each chunk, chosen at random.
class ResizableRepeatedObject : public Component, public IResizableObject {
public:
    void Resize(const UChunk2& size) override;

    static void Describe(ComponentRecord<ResizableRepeatedObject>& record);

private:
    std::vector<Handle<SceneObject>> _elements;
    std::vector<Handle<SceneObject>> _created;
};

}
