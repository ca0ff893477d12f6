/*
 * Parks unused scene objects below an inactive object, one for each pool, and hands them out by
 * changing their parent. These inactive objects hang below one shared root, which is made on first
 * use and again once it has gone. Borrow takes the last child or calls the factory; Return parks
 * an object, or destroys it when the pool is full. After Dispose, Borrow has only the factory left
 * and Return destroys what it is given.
 */
#include "Base/Scenes/SceneObjectPool.h"

#include "Base/Scenes/EngineApp.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/Scene.h"

namespace Nimb::Base {

namespace {

constexpr DebugLogger sceneObjectPoolLogger{"SceneObjectPool"};

// They go with their scene; the next pool makes new ones.
struct SharedRoots {
    Handle<Transform> Root;
    Handle<Transform> Stage;

    static SharedRoots& Get() {
        static SharedRoots roots;
        // Testing Root is enough, because Stage is its child and goes with it.
        if (!roots.Root) roots.Make();
        return roots;
    }
    void Make() {
        Root = SceneObject::Create("SceneObjectPool").GetTransform();
        Stage = MakeHidden("Stage");
    }
    Transform& MakeHidden(const std::string& name) const {
        SceneObject& hidden = SceneObject::Create(name, Root.Get());
        // Hides whatever is put below it without touching the flags of those objects, so Borrow
        // need not switch them on again.
        hidden.SetActive(false);
        return hidden.GetTransform();
    }
};

}

Transform& AnySceneObjectPool::GlobalRoot() { return *SharedRoots::Get().Root; }
Transform& AnySceneObjectPool::GlobalStage() { return *SharedRoots::Get().Stage; }

AnySceneObjectPool::AnySceneObjectPool(const std::string& name, Factory factory)
    : _factory(std::move(factory)), _pool(SharedRoots::Get().MakeHidden(name)) {}

std::string& AnySceneObjectPool::Name() const { return _pool->Owner().Name; }

SceneObject& AnySceneObjectPool::Borrow(Transform* parent, bool& isNew) {
    // The children are the list of parked objects, with no count kept elsewhere. With 3 parked,
    // child 2 is taken.
    const int parked = _pool ? _pool->ChildCount() : 0;
    isNew = parked == 0;
    if (isNew) {
        if (!_factory) throw InvalidOperationException("This pool only gives back what was returned to it.");
        return _factory(parent);
    }
    Transform& last = _pool->GetChild(parked - 1);
    last.SetParent(parent);
    return last.Owner();
}

void AnySceneObjectPool::Return(const Handle<SceneObject>& object) { Return(object.Get(), object.Get()); }
void AnySceneObjectPool::Return(const Handle<Component>& component) {
    // The component goes along as the user, so it alone is asked to purge, not its neighbours on
    // the same object.
    Return(component ? &component->Owner() : nullptr, component.Get());
}

void AnySceneObjectPool::Return(SceneObject* object, Object* user) {
    // Nothing may move while everything is taken down.
    if (ApplicationState::IsQuitting() || !Scenes::IsLoaded()) return;
    if (!object) {
        if (_pool) sceneObjectPoolLogger.Error("이미 파괴된 객체를 반환하려했습니다: " + Name());
        return;
    }
    if (!_pool) {
        sceneObjectPoolLogger.Error("풀이 이미 파괴된 상태입니다.");
        return Destroy(object);
    }
    // With a capacity of 8, the eighth object is still parked and the ninth is destroyed.
    if (_pool->ChildCount() < Capacity) {
        // Purge runs while the object still stands below its old parent.
        if (auto* recyclable = dynamic_cast<IRecyclable*>(user)) recyclable->Purge();
        object->GetTransform().SetParent(_pool.Get());
    } else {
        // Vanishes at once, not only at the end of the frame.
        object->GetTransform().SetParent(&GlobalStage());
        Destroy(object);
    }
}

void AnySceneObjectPool::Dispose() {
    if (_pool) Destroy(&_pool->Owner());
    // A second call finds no pool and does nothing, so the destructor may follow an explicit
    // Dispose.
    _pool = nullptr;
}

}
