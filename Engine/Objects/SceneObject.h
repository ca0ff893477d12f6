#pragma once

#include <limits>
#include <typeinfo>
#include <unordered_map>
#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Objects/Transform.h"

namespace Nimb::Engine {

// A thing in a scene: a name, a transform and components. The tree owns it from its creation until it is destroyed.
class SceneObject : public EngineObject {
public:
    // Under the parent, or as a root of the active scene, with a component of each class listed. With a rectangle
    // transform among them or their requirements, that is its transform.
    static SceneObject& Create(std::string name, Transform* parent = nullptr,
                               const std::vector<const ComponentClass*>& classes = {});
    template <class T>
    static T& Create(std::string name, Transform* parent = nullptr) {
        return *Create(std::move(name), parent, {&ComponentClass::Of<T>()}).template GetComponent<T>();
    }
    ~SceneObject() override;

    int Layer = 0;
    std::string Tag;

    Transform& GetTransform() const { return *_transform; }
    // Throws an InvalidCastException for a plain transform.
    RectTransform& GetRectTransform() const;
    Scene& GetScene() const;

    // The own flag; the object is active when all its ancestors are as well.
    bool IsActiveSelf() const { return _isActiveSelf; }
    bool IsActiveInHierarchy() const { return _isActive; }
    // Runs the hooks of all that becomes active or inactive before it returns.
    void SetActive(bool isActive);

    template <class T>
    T& AddComponent() {
        return static_cast<T&>(AddComponent(ComponentClass::Of<T>()));
    }
    Component& AddComponent(const ComponentClass& componentClass);

    // T may be a component class or an interface. Null when there is none; the first of several wins.
    template <class T>
    T* GetComponent() const {
        for (const auto& component : _components) {
            if (T* found = Cast<T>(*component)) return found;
        }
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetComponents() const {
        std::vector<T*> found;
        CollectComponents(found);
        return found;
    }
    // Those that are enabled, without a list of them. The call must not add components.
    template <class T, class Call>
    void VisitEnabledComponents(Call call) const {
        for (const auto& component : _components) {
            T* found = component->IsEnabled() ? Cast<T>(*component) : nullptr;
            if (found) call(*found);
        }
    }
    template <class T>
    T& GetOrAddComponent() {
        if (T* found = GetComponent<T>()) return *found;
        return AddComponent<T>();
    }
    // The object itself first, then its children from top to bottom.
    template <class T>
    T* GetComponentInChildren(Inactive inactive = Inactive::Skipped) const {
        if (!_isActive && inactive == Inactive::Skipped) return nullptr;
        if (T* found = GetComponent<T>()) return found;
        for (int i = 0; i < _transform->ChildCount(); ++i) {
            if (T* found = _transform->GetChild(i).Owner().template GetComponentInChildren<T>(inactive)) return found;
        }
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetComponentsInChildren(Inactive inactive = Inactive::Skipped) const {
        std::vector<T*> found;
        Visit(inactive, [&](const SceneObject& object) { object.CollectComponents(found); });
        return found;
    }
    // The object itself first, then upwards.
    template <class T>
    T* GetComponentInParent() const {
        for (const Transform* at = _transform; at; at = at->Parent()) {
            if (T* found = at->Owner().template GetComponent<T>()) return found;
        }
        return nullptr;
    }

    std::vector<Component*> Components() const { return GetComponents<Component>(); }
    // From top to bottom, itself first.
    void Visit(Inactive inactive, FunctionRef<void(SceneObject&)> visit) const;

private:
    friend class Component;
    friend class Scene;
    friend class Transform;
    friend class RectTransform;
    friend class Templates;
    friend class Destruction;

    explicit SceneObject(std::string name);

    // Where T lies within a component is the same for all of its class, so it is searched for once.
    template <class T>
    static T* Cast(Component& component) {
        if (!component.IsAlive()) return nullptr;
        if constexpr (std::is_same_v<T, Component>) {
            return &component;
        } else {
            constexpr std::ptrdiff_t Missing = std::numeric_limits<std::ptrdiff_t>::min();
            static std::unordered_map<const ComponentClass*, std::ptrdiff_t> places;
            char* start = reinterpret_cast<char*>(&component);
            const auto [place, isNew] = places.try_emplace(&component.Class(), Missing);
            if (isNew) {
                if (T* found = dynamic_cast<T*>(&component)) place->second = reinterpret_cast<char*>(found) - start;
            }
            return place->second == Missing ? nullptr : reinterpret_cast<T*>(start + place->second);
        }
    }
    template <class T>
    void CollectComponents(std::vector<T*>& found) const {
        for (const auto& component : _components) {
            if (T* match = Cast<T>(*component)) found.push_back(match);
        }
    }

    Component& Attach(const ComponentClass& componentClass);
    // Brings the subtree in line with the own flag and the parent's state.
    void RefreshActive();
    void Leave();
    // Tells all components here and below of their end, what came later first: it may use services of what was there.
    void LeaveAll(const Component* except = nullptr);
    void Delete();
    void ForEachComponent(FunctionRef<void(Component&)> call);

    Transform* _transform = nullptr;
    // Only roots know their scene.
    Scene* _scene = nullptr;
    std::vector<Owned<Component>> _components;
    bool _isActiveSelf = true;
    bool _isActive = false;
};

template <class T>
T* Component::GetComponent() const {
    return Owner().GetComponent<T>();
}
template <class T>
T* Component::GetComponentInChildren(Inactive inactive) const {
    return Owner().GetComponentInChildren<T>(inactive);
}
template <class T>
T* Component::GetComponentInParent() const {
    return Owner().GetComponentInParent<T>();
}

// Deferred to the end of the frame: until then the object is alive and stays where it is. Null and dead objects are
// fine.
void Destroy(EngineObject* object);
void Destroy(Component* component);
// After so many seconds of scaled time, whatever happens to the caller.
void Destroy(EngineObject* object, double seconds);
void DestroyImmediate(EngineObject* object);
void DestroyImmediate(Component* component);

}
