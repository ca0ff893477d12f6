#pragma once

#include "Base/Scenes/SceneObjectPoolManager.h"
#include "Framework/Screens/Panels/PanelStack.h"

namespace Nimb::Framework::PanelStackUtils {

// A panel that is on no stack yet. Its components find their exit among their services.
SceneObject& Instantiate(Container& container, const SceneObject& original, Transform* parent);
template <std::derived_from<Component> T>
T& Instantiate(Container& container, const T& original, Transform* parent) {
    return *Instantiate(container, original.Owner(), parent).template GetComponent<T>();
}

// Panels that are kept for the next time. Their template has a PanelPoolReturnExit.
template <class T>
SceneObjectPool<T> CreatePanelPool(SceneObjectPoolManager& poolManager, Container& container, const T& original) {
    SceneObjectPool<T> pool([&container, original = Handle(&original)](Transform* parent) -> T& {
        return Instantiate(container, *original, parent);
    });
    poolManager.Register(pool);
    return pool;
}
template <class T>
T& PushPanelFromPool(PanelStack& stack, const SceneObjectPool<T>& pool, bool& isNew) {
    T& panel = pool.BorrowToStage(isNew);
    stack.Push(panel.Owner());
    return panel;
}
template <class T>
T& PushPanelFromPool(PanelStack& stack, const SceneObjectPool<T>& pool) {
    bool isNew = false;
    return PushPanelFromPool(stack, pool, isNew);
}
void ReturnPanelToPool(PanelStack& stack, SceneObjectPoolManager& poolManager, Component& panel);

// The panel that the object is in. Throw an InvalidOperationException when there is none.
void RemoveNearestPanelImmediate(const SceneObject& object);
Task<> RemoveNearestPanelAsync(const SceneObject& object);

}
