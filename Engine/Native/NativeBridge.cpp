/*
 * Keeps the table of native classes by name, makes their objects, and carries answers back to the
 * game by two routes. Registration fills the table, and lookups then make a new object or hand out
 * the one static object of the class. Messages go to scene components on the main thread.
 * Callbacks wait in a queue that hands them to a worker one at a time, with a wait for a frame
 * before each.
 */
#include "Engine/Native/NativeBridge.h"

#include <fmt/format.h>

#include <deque>

#include "Engine/Core/Log.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Engine {

namespace {

struct NativeClass {
    NativeReference (*make)() = nullptr;
    // Made on first use.
    NativeReference statics;
};

// A local static, because classes register while globals are being set up, and the order of that
// across source files is not fixed.
std::map<std::string, NativeClass, std::less<>>& Classes() {
    static std::map<std::string, NativeClass, std::less<>> classes;
    return classes;
}

NativeClass& Find(std::string_view name) {
    const auto found = Classes().find(name);
    if (found == Classes().end()) throw NativeException(fmt::format("There is no native class {}.", name));
    return found->second;
}

// Handles are taken for all components before the first call, since an operation may destroy
// components or change the list. Each handle is tested again when its turn comes.
void Deliver(const std::string& object, const std::string& operation, const std::string& text) {
    const SceneObject* receiver = Scenes::FindObject(object);
    if (!receiver) return;
    std::vector<Handle<Component>> components;
    for (Component* component : receiver->Components()) components.emplace_back(component);
    for (const Handle<Component>& component : components) {
        const ComponentOperation* found = component ? component->Class().FindOperation(operation) : nullptr;
        if (found) RunLogged([&] { found->Call(*component, text); }, component.Get());
    }
}

// The calls that still wait for their turn.
class CallBacks {
public:
    // A loop that is already running picks up what is added meanwhile, so a second one is not
    // started.
    void Add(std::function<void()> call) {
        _waiting.push_back(std::move(call));
        if (!_isRunning) RunAsync();
    }

private:
    struct Turn {
        explicit Turn(CallBacks& calls) : calls(calls) { calls._isRunning = true; }
        // The process may end while some still wait.
        ~Turn() {
            calls._waiting.clear();
            calls._isRunning = false;
        }
        CallBacks& calls;
    };

    Task<> RunAsync() {
        const Turn turn(*this);
        while (!_waiting.empty()) {
            // The one who asked must have returned.
            co_await NextFrame(FramePhase::PreUpdate);
            // Taken out of the queue before the await, since Add may change the queue while the
            // worker runs.
            const std::function<void()> call = std::move(_waiting.front());
            _waiting.pop_front();
            co_await RunOnWorker([call] { RunLogged(call); });
        }
    }

    std::deque<std::function<void()>> _waiting;
    bool _isRunning = false;
};

}

namespace Native {

NativeObject& Class(std::string_view name) {
    NativeClass& found = Find(name);
    if (!found.statics) found.statics = found.make();
    return *found.statics;
}

NativeReference New(std::string_view name) { return Find(name).make(); }

void Register(std::string name, NativeReference (*make)()) {
    // An entry that is already there stays as it is, so the first registration of a name wins.
    Classes().emplace(std::move(name), NativeClass{make, {}});
}

void SendMessage(std::string object, std::string operation, std::string text) {
    RunOnMainThread([object = std::move(object), operation = std::move(operation), text = std::move(text)] {
        Deliver(object, operation, text);
    });
}

void CallBack(NativeReference object, std::string method, NativeArguments arguments) {
    static CallBacks calls;
    if (!object) return;
    // The captured reference keeps the object alive until its call has run.
    calls.Add([object = std::move(object), method = std::move(method), arguments = std::move(arguments)] {
        object->CallWith(method, arguments);
    });
}

}

}
