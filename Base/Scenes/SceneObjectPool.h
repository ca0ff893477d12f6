#pragma once

#include <functional>
#include <memory>
#include <string>
#include <typeinfo>

#include "Base/Scenes/Fwd.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Base {

// Something that is reused and starts anew each time.
struct IRecyclable {
    virtual ~IRecyclable() = default;
    // When it is put back.
    virtual void Purge() = 0;
};

// Keeps scene objects that are not needed just now, inactive in the scene. What they carry does not matter here.
class AnySceneObjectPool {
public:
    using Factory = std::function<SceneObject&(Transform* parent)>;

    // Without a factory it only gives back what was returned to it.
    AnySceneObjectPool(const std::string& name, Factory factory);
    ~AnySceneObjectPool() { Dispose(); }
    AnySceneObjectPool(const AnySceneObjectPool&) = delete;
    AnySceneObjectPool& operator=(const AnySceneObjectPool&) = delete;

    // What is returned beyond that is destroyed.
    int Capacity = 8;
    std::string& Name() const;
    // Below it are the objects that are not in use.
    Transform& ExposeParent() const { return *_pool; }

    // The one that was returned last, or a new one.
    SceneObject& Borrow(Transform* parent, bool& isNew);
    // Objects of other pools are welcome as well.
    void Return(const Handle<SceneObject>& object);
    void Return(const Handle<Component>& component);
    // Destroys what is not in use.
    void Dispose();

    // Shared by all pools. What stands on the stage is not seen.
    static Transform& GlobalRoot();
    static Transform& GlobalStage();

private:
    void Return(SceneObject* object, Object* user);

    Factory _factory;
    Handle<Transform> _pool;
};

// Lends scene objects by one of their components, or by themselves. Copies share the pool.
template <class T>
class SceneObjectPool {
public:
    explicit SceneObjectPool(std::function<T&(Transform* parent)> factory)
        : SceneObjectPool("Pool: " + TypeName<T>(), std::move(factory)) {}
    // Copies of the template, with or without injection.
    explicit SceneObjectPool(const T& original)
        : SceneObjectPool(PoolName(original), [original = Handle(&original)](Transform* parent) -> T& {
              return Select(Templates::Instantiate(ObjectOf(*original), parent));
          }) {}
    SceneObjectPool(Container& diContainer, const T& original)
        : SceneObjectPool(PoolName(original), [&diContainer, original = Handle(&original)](Transform* parent) -> T& {
              return Select(Templates::Instantiate(ObjectOf(*original), parent, diContainer));
          }) {}
    explicit SceneObjectPool(std::shared_ptr<AnySceneObjectPool> pool) : _pool(std::move(pool)) {}

    std::string& Name() const { return _pool->Name(); }
    int& Capacity() const { return _pool->Capacity; }
    const std::shared_ptr<AnySceneObjectPool>& Untyped() const { return _pool; }

    // Throws an InvalidCastException when somebody returned an object without such a component.
    T& Borrow(Transform* parent, bool& isNew) const { return Select(_pool->Borrow(parent, isNew)); }
    T& Borrow(Transform* parent) const {
        bool isNew = false;
        return Borrow(parent, isNew);
    }
    // Not seen until it is moved elsewhere.
    T& BorrowToStage(bool& isNew) const { return Borrow(&AnySceneObjectPool::GlobalStage(), isNew); }
    T& BorrowToStage() const { return Borrow(&AnySceneObjectPool::GlobalStage()); }
    void Return(const Handle<T>& object) const { _pool->Return(object); }
    void Dispose() const { _pool->Dispose(); }

private:
    SceneObjectPool(const std::string& name, std::function<T&(Transform* parent)> factory)
        : _pool(std::make_shared<AnySceneObjectPool>(name,
                                                     [factory = std::move(factory)](Transform* parent) -> SceneObject& {
                                                         return const_cast<SceneObject&>(ObjectOf(factory(parent)));
                                                     })) {}

    static const SceneObject& ObjectOf(const SceneObject& object) { return object; }
    static const SceneObject& ObjectOf(const Component& component) { return component.Owner(); }
    static std::string PoolName(const T& original) { return "Pool: " + ObjectOf(original).Name; }
    static T& Select(SceneObject& object) {
        if constexpr (std::is_same_v<T, SceneObject>) {
            return object;
        } else {
            if (T* component = object.GetComponent<T>()) return *component;
            throw InvalidCastException(object.Name + " has no " + TypeName<T>());
        }
    }

    std::shared_ptr<AnySceneObjectPool> _pool;
};

}
