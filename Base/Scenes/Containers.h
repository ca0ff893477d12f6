#pragma once

#include "Base/Scenes/Fwd.h"
#include "Engine/Objects/Templates.h"

// Short names for what containers and templates do together. InstantiateComponent2 stands beside the templates.
namespace Nimb::Base {

inline SceneObject& InstantiateTemplate2(Container& container, const SceneObject& original,
                                         Transform* parent = nullptr) {
    return Templates::Instantiate(original, parent, container);
}
template <std::derived_from<Component> T>
T& InstantiateTemplate2(Container& container, const T& original, Transform* parent) {
    return Templates::Instantiate(original, parent, container);
}

// Null when nothing is bound under the id.
template <class T>
T* TryResolveId(Container& container, InternedText id) {
    return container.TryResolve<T>(id);
}

template <class Contract, class Source>
Binding& BindResolve(Container& container, std::function<Contract&(Source&)> getter) {
    return container.BindResolveSingle<Contract, Source>(std::move(getter));
}

}
