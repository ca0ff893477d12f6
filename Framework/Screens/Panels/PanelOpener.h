#pragma once

#include <string>

#include "Framework/Screens/Panels/LoadingScope.h"
#include "Framework/Screens/Panels/PanelStack.h"

namespace Nimb::Framework {

// Loads panels by their addresses and puts them on the stack. The player waits until the panel is there. Whoever awaits
// it hears of a load that fails, and the stack stays as it is.
class PanelOpener : public Object {
public:
    PanelOpener(Framework::PanelStack& panelStack, ILoadingFlag& loadingFlag,
                Optional<IInterruptionLock> interruptionLock)
        : _panelStack(panelStack), _loadingFlag(loadingFlag), _interruptionLock(interruptionLock) {}

    Framework::PanelStack& PanelStack() const { return _panelStack; }

    // The template alone.
    Task<SceneObject*> LoadAsync(std::string address);

    SceneObject& Push(const SceneObject& original) { return _panelStack.PushByInstantiate(original); }
    SceneObject& Push(const SceneObject& original, Container& container) {
        return _panelStack.PushByInstantiate(original, container);
    }
    Task<SceneObject*> PushAsync(std::string address);
    Task<SceneObject*> PushAsync(std::string address, Container& container);
    // Null when the panel has no T on its root object.
    template <class T>
    Task<T*> PushAsync(std::string address) {
        co_return (co_await PushAsync(std::move(address)))->template GetComponent<T>();
    }
    template <class T>
    Task<T*> PushAsync(std::string address, Container& container) {
        co_return (co_await PushAsync(std::move(address), container))->template GetComponent<T>();
    }

private:
    LoadingScope Wait() const {
        return {HoldInterruptions(_interruptionLock, &IInterruptionLock::PanelLoadScope),
                LoadingFlagScope(_loadingFlag)};
    }

    Framework::PanelStack& _panelStack;
    ILoadingFlag& _loadingFlag;
    const Optional<IInterruptionLock> _interruptionLock;
};

}
