#pragma once

#include <string>

#include "Base/Collections/DescriptiveDictionary.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Where guides and tutorials find the objects that their data names.
class SceneObjectRegistry : public Object {
public:
    // Throws a KeyNotFoundException.
    SceneObject& operator[](const std::string& id) const { return *_registry[id]; }
    // Null when there is none.
    SceneObject* TryGet(const std::string& id) const;

    // False when the id is taken.
    bool Add(const std::string& id, SceneObject& object);
    // Logs an error when the id is unknown or stands for another object.
    void Remove(const std::string& id, const SceneObject& object);

private:
    DescriptiveDictionary<std::string, Handle<SceneObject>> _registry{128};
};

}
