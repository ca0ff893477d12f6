/*
 * Ends objects and components, at once or in batches. The Destroy functions queue a handle, with a
 * time if a delay is given, and Run works the queues off; DestroyImmediate goes straight to
 * DestroyNow. Components that DestroyNow ends stay in their object's list until the next Run takes
 * them out.
 */
#include "Engine/Objects/Destruction.h"

#include "Engine/Core/Log.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

Destruction& Destruction::Instance() {
    static Destruction destruction;
    return destruction;
}

void Destruction::AddLater(EngineObject& object, double seconds) {
    _delayed.push_back({object, Time::Now() + seconds});
}

void Destruction::Run() {
    for (const Delayed& delayed : _delayed) {
        // An entry whose object has gone in the meantime is not passed on, and is erased below
        // once its time has come.
        if (delayed.time <= Time::Now() && delayed.object) _pending.emplace_back(*delayed.object);
    }
    std::erase_if(_delayed, [](const Delayed& delayed) { return delayed.time <= Time::Now(); });
    // Each batch is moved out before it is walked, so hooks may add to _pending meanwhile.
    // Whatever they add makes up the next batch.
    while (!_pending.empty()) {
        for (const Handle<Object>& object : std::exchange(_pending, {})) {
            if (object) RunLogged([&] { DestroyNow(*object); });
        }
    }
    for (const Handle<SceneObject>& object : std::exchange(_thinned, {})) {
        if (object) std::erase_if(object->_components, [](const auto& component) { return !component->IsAlive(); });
    }
}

void Destruction::DestroyNow(Object& object) {
    if (auto* sceneObject = dynamic_cast<SceneObject*>(&object)) {
        sceneObject->Leave();
    } else if (auto* component = dynamic_cast<Component*>(&object)) {
        if (dynamic_cast<Transform*>(component)) throw InvalidOperationException("A transform goes with its object.");
        // The owner is noted before the hooks run, and the component's entry stays, so code that
        // walks the list is not disturbed.
        _thinned.emplace_back(component->Owner());
        component->SetEnabled(false);
        component->Leave();
        component->EndLife();
    } else {
        throw InvalidOperationException("Assets are let go of by their owner: " + object.ToString());
    }
}

void Destruction::LeaveLast(Component& component) { component.Owner().LeaveAll(&component); }

// Null and what has already ended are ignored, here and in the functions below.
void Destroy(EngineObject* object) {
    if (object && object->IsAlive()) Destruction::Instance().Add(*object);
}
void Destroy(Component* component) {
    if (component && component->IsAlive()) Destruction::Instance().Add(*component);
}
void Destroy(EngineObject* object, double seconds) {
    if (object && object->IsAlive()) Destruction::Instance().AddLater(*object, seconds);
}
void DestroyImmediate(EngineObject* object) {
    if (object && object->IsAlive()) Destruction::Instance().DestroyNow(*object);
}
void DestroyImmediate(Component* component) {
    if (component && component->IsAlive()) Destruction::Instance().DestroyNow(*component);
}

}
