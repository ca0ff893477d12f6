#pragma once

#include <string_view>

#include "Base/Scenes/Fwd.h"
#include "Engine/Objects/Scene.h"

// Among the roots of the scene, not below them. Null while no scene is loaded.
namespace Nimb::Base::SceneUtils {

inline std::vector<SceneObject*> RootObjects() {
    return Scenes::IsLoaded() ? Scenes::Active().RootObjects() : std::vector<SceneObject*>();
}

template <class T>
T* FindRootObjectOfType() {
    for (const SceneObject* root : RootObjects()) {
        if (T* found = root->GetComponent<T>()) return found;
    }
    return nullptr;
}

inline SceneObject* FindRootObject(std::string_view name) {
    for (SceneObject* root : RootObjects()) {
        if (root->Name == name) return root;
    }
    return nullptr;
}

inline Container* FindSceneDiContainer() { return Scenes::IsLoaded() ? &Scenes::Active().GetContainer() : nullptr; }

}
