#pragma once

#include <vector>

#include "Base/Scenes/Containers.h"
#include "Framework/Looks/Fwd.h"

// Lists of components whose objects are used again and again.
namespace Nimb::Framework::SceneObjectUtils {

void ResetLocalTransform(Transform& transform);

// The first ones are active, the others are not.
template <class T>
void ActivateGivenCount(const std::vector<Handle<T>>& items, int count) {
    for (int i = 0; i < std::ssize(items); ++i) items[static_cast<std::size_t>(i)]->Owner().SetActive(i < count);
}

// Those that are no longer needed go to the second parent, or stay under none.
void Arrange(const std::vector<SceneObject*>& objects, int requiredCount, Transform& parent,
             Transform* parentToCacheExcessItems);
// Null stays null, and is logged.
Transform* CheckParent(Transform* parent, const std::string& originalName);

// Leaves so many items active under the parent, and makes those that are missing. The list never gets shorter: what is
// too much waits elsewhere for the next call. Without a container new items are not injected.
template <class T>
void ReallocateItemToGivenCount(Container* container, Transform* parent, const T& original,
                                std::vector<Handle<T>>& instantiatedItems, int requiredItemCount,
                                Transform* parentToCacheExcessItems = nullptr) {
    if (!CheckParent(parent, original.Name())) return;
    std::vector<SceneObject*> objects;
    for (const Handle<T>& item : instantiatedItems) objects.push_back(&item->Owner());
    Arrange(objects, requiredItemCount, *parent, parentToCacheExcessItems);
    while (std::ssize(instantiatedItems) < requiredItemCount) {
        SceneObject& copy = container ? Templates::Instantiate(original.Owner(), parent, *container)
                                      : Templates::Instantiate(original.Owner(), parent);
        ResetLocalTransform(copy.GetTransform());
        copy.SetActive(true);
        instantiatedItems.emplace_back(copy.GetComponent<T>());
    }
}
template <class T>
void ReallocateItemToGivenCount(Transform* parent, const T& original, std::vector<Handle<T>>& instantiatedItems,
                                int requiredItemCount, Transform* parentToCacheExcessItems = nullptr) {
    ReallocateItemToGivenCount<T>(nullptr, parent, original, instantiatedItems, requiredItemCount,
                                  parentToCacheExcessItems);
}

// These leave the list empty.
void DestroyAndClear(std::vector<Handle<SceneObject>>& objects);
template <class T>
void Destroy(std::vector<Handle<T>>& items) {
    for (const Handle<T>& item : std::exchange(items, {})) {
        if (item) Engine::Destroy(&item->Owner());
    }
}

}
