#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Base/Scenes/Fwd.h"
#include "Engine/Core/Errors.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"

// Destruction waits for the end of the frame, as everywhere.
namespace Nimb::Base {

inline bool IsGOActiveSelf(const Component& component) { return component.Owner().IsActiveSelf(); }
inline void SetGOActive(const Component& component, bool isActive) { component.Owner().SetActive(isActive); }
inline RectTransform& GetRectTransform(const Component& component) { return component.Owner().GetRectTransform(); }
inline RectTransform& GetRectTransform(const SceneObject& object) { return object.GetRectTransform(); }

template <class T>
bool HasComponent(const SceneObject& object) {
    return object.GetComponent<T>() != nullptr;
}
template <class T>
void DestroyComponent(const SceneObject& object) {
    Destroy(object.GetComponent<T>());
}
template <class T>
T& DestroyAndAddComponent(SceneObject& object) {
    DestroyComponent<T>(object);
    return object.AddComponent<T>();
}
template <class T>
void DestroyAllComponent(const SceneObject& object) {
    for (T* component : object.GetComponents<T>()) Destroy(component);
}
// Of the object itself as well, but not of what is inactive.
template <class T>
void DestroyAllComponentsInChildren(const SceneObject& object) {
    for (T* component : object.GetComponentsInChildren<T>()) Destroy(component);
}
void DestroyAllChildren(const Transform& transform);

// On the layer of its parent.
Transform& NewChild(Transform& transform, std::string name, std::optional<Vector3> localPosition = std::nullopt);
// These are on the first layer.
RectTransform& NewChild(RectTransform& transform, std::string name);
RectTransform& NewChildExpanded(RectTransform& transform, std::string name);
SceneObject& NewChild(SceneObject& object, std::string name, const std::vector<const ComponentClass*>& classes = {},
                      std::optional<Vector3> worldPosition = std::nullopt);
template <class T>
T& NewChild(SceneObject& object, std::string name, std::optional<Vector3> worldPosition = std::nullopt) {
    return *NewChild(object, std::move(name), {&ComponentClass::Of<T>()}, worldPosition).template GetComponent<T>();
}

// The first of that name, the transform's own object included. Null when there is none that is active.
SceneObject* GetChildObjectByName(const Transform& transform, std::string_view name);
void SetLayerRecursively(SceneObject& object, int layer, Inactive inactive);

namespace LayerHelper {

// Also of all that is below, active or not.
inline void SetLayer(SceneObject& object, int layer) { SetLayerRecursively(object, layer, Inactive::Included); }

}

namespace ObjectHelper {

template <class T>
T& InstantiateGO(std::string name) {
    return SceneObject::Create(std::move(name)).AddComponent<T>();
}

}

// Ends a flow whose scene object was destroyed while it waited.
struct SceneObjectDestroyedException : Exception {
    SceneObjectDestroyedException() : Exception("The scene object was destroyed.") {}

    template <class T>
    static void ThrowIfSceneObjectDestroyed(const Handle<T>& object) {
        if (!object) throw SceneObjectDestroyedException();
    }
    static void ThrowIfSceneObjectDestroyed(const Object* object) {
        if (!object || !object->IsAlive()) throw SceneObjectDestroyedException();
    }
};

}
