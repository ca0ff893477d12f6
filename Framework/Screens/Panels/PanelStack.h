#pragma once

#include <string>
#include <vector>

#include "Engine/Core/FunctionRef.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

class PanelContainer;

// The full-screen panels of a scene, of which only the top one is shown. Each stands in a container of its own below
// the root, the last one being the top.
class PanelStack : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    // A panel that stands below the root already is taken over.
    PanelStack(Container& container, RectTransform& root, GlobalEventBus& eventBus);

    // Those that are destroyed at the end of the frame still count.
    int Count() const;
    void SetRootActive(bool isActive);
    // Null when there is none.
    SceneObject* GetActivePanel() const;

    // A copy of the template, with services from the container. It takes the place of an earlier copy.
    SceneObject& PushByInstantiate(const SceneObject& original, Container& container);
    SceneObject& PushByInstantiate(const SceneObject& original) { return PushByInstantiate(original, _container); }
    // The panel has a PanelContextBehaviour already.
    void Push(SceneObject& panel);

    // Ends when the panel is gone. Fails as its exit does; then the panel stays and can be removed again.
    Task<> RemoveAsync(SceneObject& panel);
    void RemoveImmediate(SceneObject& panel);
    void RemoveActivatedPanel();
    void RemoveAllImmediate();
    void RemoveAllImmediateWithoutPersistentPanel();
    // The panel goes as well.
    void RemoveImmediateUnderPanel(SceneObject& panel);
    // The top one that has a T. Gives up at a panel that is being destroyed.
    template <class T>
    void TryRemoveLastImmediate() {
        TryRemoveLastImmediate([](const SceneObject& panel) { return panel.GetComponent<T>() != nullptr; });
    }

    // For exits.
    void Destroy(SceneObject& panel);
    // False when the panel is not on this stack.
    bool PullOut(SceneObject& panel, Transform& newParent);

    // Gives the panel, or null when there is none.
    SceneObject* ForceDeactivateActivePanelContainer();
    void Dispose() override { _isDisposed = true; }

private:
    PanelContainer& CreatePanelContainer(const std::string& panelName);
    // Null for panels that are elsewhere.
    PanelContainer* FindContainer(const SceneObject& panel) const;
    // Null for what was below the root from the start.
    PanelContainer* ContainerAt(int index) const;
    // From the bottom up, without those that are being destroyed.
    std::vector<PanelContainer*> OpenContainers() const;
    PanelContainer* TryFindContainer(const std::string& containerName) const;
    SceneObject& InstantiatePanel(const SceneObject& original, Container& container);

    void HandlePushed(SceneObject& panel);
    void DeactivateAllPanelsExceptLast();
    // Whatever its state, the top one of those that stay. Null when there is none.
    PanelContainer* GetLastDeactivatedPanelContainer(const PanelContainer& leaving) const;
    void TryActivePrevPanel(const PanelContainer& leaving);

    Task<> RunRemoveAsync(SceneObject& panel, PanelContainer& container);
    void TryRemoveLastImmediate(FunctionRef<bool(const SceneObject& panel)> matches);
    void PanelFinalize(PanelContainer& container);
    void BeginRemoval(PanelContainer& container);
    void Internal_RemoveImmediateWithoutActivateLastPanel(PanelContainer& container);
    void EndRemoval(PanelContainer& container, const SceneObject& panel);
    void AfterWorkPanelClosed(const std::string& name);

    Container& _container;
    Handle<RectTransform> _root;
    GlobalEventBus& _eventBus;
    bool _isDisposed = false;
};

}
