#pragma once

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// A component on the root of a template that binds services for the template alone. The copy gets a container with
// them, which ticks and ends with it.
struct IInstaller {
    virtual ~IInstaller() = default;
    virtual void InstallBindings(Container& container) = 0;
};

// Templates are scene objects that never wake. Copies of them do.
class Templates {
public:
    // A new object to build a template from. It stays until it is destroyed.
    static SceneObject& Create(std::string name, const std::vector<const ComponentClass*>& classes = {});

    // A deep copy under the parent, in which references point to the copy's own parts. All components are injected from
    // the container before they wake. The local values stay as they are.
    static SceneObject& Instantiate(const SceneObject& original, Transform* parent, Container& container);
    // Without injection.
    static SceneObject& Instantiate(const SceneObject& original, Transform* parent = nullptr);
    template <class T>
    static T& Instantiate(const T& original, Transform* parent, Container& container) {
        SceneObject& copy = Instantiate(original.Owner(), parent, container);
        return *copy.template GetComponent<T>();
    }

    // The containers of the copies hang in here. Raised by the frame loop alone, behind the scene's own container.
    static Event<>& OnTick();
    static Event<>& OnLateTick();

private:
    static SceneObject& Copy(const SceneObject& original, Transform* parent);
};

// Injects every component of the object and below, inactive ones as well.
void Inject(SceneObject& object, Container& container);

// Adds a component, which wakes if its object is active, and injects it afterwards.
template <class T, class... Values>
T& InstantiateComponent2(Container& container, SceneObject& object, Values&... values) {
    T& component = object.AddComponent<T>();
    const GivenArguments given{{KeyOf<Values>(), const_cast<std::remove_const_t<Values>*>(&values)}...};
    component.Class().Inject(component, container, given);
    return component;
}

}
