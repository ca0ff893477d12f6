#include "Engine/Entities/ComponentSystem.h"

#include "Engine/Core/TypeName.h"

namespace Nimb::Engine {

namespace {

// Changes are told from when the running system ran last, also while it runs another one.
class RunningSystem {
public:
    RunningSystem(ChangeVersion& current, ChangeVersion own) : _current(current), _outer(std::exchange(current, own)) {}
    ~RunningSystem() { _current = _outer; }
    RunningSystem(const RunningSystem&) = delete;
    RunningSystem& operator=(const RunningSystem&) = delete;

private:
    ChangeVersion& _current;
    ChangeVersion _outer;
};

}

std::string ComponentSystem::ToString() const { return TypeName(typeid(*this)); }

void ComponentSystem::Update() {
    if (!_isEnabled) return Stop();
    EntityStore& store = _entities->Store();
    store.AdvanceClock();
    const ChangeVersion version = store.Clock();
    const RunningSystem running(_entities->_lastRunVersion, _lastVersion);
    if (!_isRunning) {
        _isRunning = true;
        OnStartRunning();
    }
    OnUpdate();
    _lastVersion = version;
    // What is written from here on is news to this system.
    store.AdvanceClock();
}

void ComponentSystem::Stop() {
    if (!_isRunning) return;
    _isRunning = false;
    OnStopRunning();
}

}
