#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// The components of one class that an object has by its text.
struct ComponentForm {
    const ComponentClass* Class = nullptr;
    // The JSON of each one's fields.
    std::vector<std::string> Fields;
};

// One object of a template's text.
struct ObjectForm {
    std::string Path;
    bool HasRectangle = false;
    std::vector<std::function<void(SceneObject&)>> Changes;
    std::vector<ComponentForm> Components;
    std::vector<ObjectForm> Children;

    static ObjectForm Read(std::string_view text);
};

}
