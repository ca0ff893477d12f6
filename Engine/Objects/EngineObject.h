#pragma once

#include <string>

#include "Engine/Core/Object.h"

namespace Nimb::Engine {

// Something of the engine with a name: scene objects and assets.
class EngineObject : public Object {
public:
    explicit EngineObject(std::string name = {}) : Name(std::move(name)) {}
    std::string ToString() const override { return Name + " (" + Object::ToString() + ")"; }

    std::string Name;
};

// Content that many share and that has no place in a scene: meshes, materials, tables of settings, templates.
class Asset : public EngineObject {
public:
    using EngineObject::EngineObject;
};

}
