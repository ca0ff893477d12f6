#pragma once

#include <typeindex>
#include <unordered_map>

#include "Base/Scenes/SceneObjectPool.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Base {

// One pool for each type of object.
class SceneObjectPoolManager : public Object {
public:
    explicit SceneObjectPoolManager(Container& diContainer) : _diContainer(diContainer) {}

    // A type without a pool gets one that creates nothing, and an error line.
    const std::shared_ptr<AnySceneObjectPool>& operator[](const std::type_info& type);
    // Both throw an ArgumentException when the type has a pool already.
    template <class T>
    void Register(const SceneObjectPool<T>& pool) {
        Register(typeid(T), pool.Untyped());
    }
    template <class T>
    SceneObjectPool<T> Register(const T& original) {
        SceneObjectPool<T> pool(_diContainer, original);
        Register(pool);
        return pool;
    }
    bool HasRegistered(const std::type_info& type) const { return _pools.contains(type); }

    // To the pool of its type.
    void Return(Component& component) { (*this)[typeid(component)]->Return(Handle(&component)); }
    void Return(SceneObject& object) { (*this)[typeid(SceneObject)]->Return(Handle(&object)); }

private:
    void Register(const std::type_info& type, std::shared_ptr<AnySceneObjectPool> pool);

    Container& _diContainer;
    std::unordered_map<std::type_index, std::shared_ptr<AnySceneObjectPool>> _pools;
};

namespace SceneObjectPoolUtils {

// As objects of that type.
template <class T>
SceneObjectPool<T> Wrap(std::shared_ptr<AnySceneObjectPool> pool) {
    return SceneObjectPool<T>(std::move(pool));
}

// The last child goes first.
template <class T>
void ReturnAllChildrenWithComponent(const SceneObjectPool<T>& pool, const Transform& parent) {
    for (int i = parent.ChildCount() - 1; i >= 0; --i) {
        if (T* component = parent.GetChild(i).template GetComponent<T>()) pool.Return(component);
    }
}
// A child without such a component stays, and is logged.
template <class T>
void ReturnAllChildren(const SceneObjectPool<T>& pool, const Transform& parent) {
    for (int i = parent.ChildCount() - 1; i >= 0; --i) {
        if constexpr (std::is_same_v<T, SceneObject>) {
            pool.Return(parent.GetChild(i).Owner());
        } else {
            pool.Return(parent.GetChild(i).template GetComponent<T>());
        }
    }
}

// In scaled time.
template <class T>
Task<> ReturnToPoolAsync(SceneObjectPool<T> pool, Handle<T> object, TimeSpan delay) {
    co_await Delay(std::chrono::duration<double>(delay).count());
    pool.Return(object);
}

}

}
