#pragma once

#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Objects/Scene.h"

namespace Nimb::CorvishSDK {

// A component that exists once in the process, on an object of its own that outlives the scenes. The class says how
// plugins name it:
//     class ElapsedTimeChecker : public Singleton<ElapsedTimeChecker> {
//     public:
//         static constexpr const char* FullName = "Quintarel.Internal.ElapsedTimeChecker";
template <class T>
class Singleton : public Engine::Component {
public:
    // Made on first use. Null once it has been destroyed; then no other is made.
    static T* Instance() {
        One& one = State<One>();
        if (one.IsGone) {
            Log::W(std::string("[Singleton] Instance '") + T::FullName +
                   "' already destroyed on application quit. Won't create again - returning null.");
            return nullptr;
        }
        if (!one.Instance) {
            Engine::SceneObject& object = Engine::SceneObject::Create(std::string("(singleton) ") + T::FullName);
            Engine::Scenes::Keep(object);
            one.Instance = &object.AddComponent<T>();
        }
        return one.Instance.Get();
    }
    static void Init() { Instance(); }

    // The class says so itself when it is ready.
    bool IsInitialized = false;

    void OnDestroy() override { State<One>().IsGone = true; }

private:
    struct One {
        Engine::Handle<T> Instance;
        bool IsGone = false;
    };
};

}
