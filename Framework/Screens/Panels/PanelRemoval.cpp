/*
 * Takes panels off the stack in two steps with the panel's exit in between. BeginRemoval turns an
 * Open container to Leaving, runs the finalizer and shows the panel beneath; EndRemoval gives the
 * container up for destruction and sends the close events. Both check the container first, so a
 * nested call from the exit and the outer call that follows do the work once. RemoveAllImmediate
 * and RemoveImmediateUnderPanel leave out showing the panel beneath, as that one is to go too.
 */
#include <algorithm>
#include <ranges>

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Log.h"
#include "Framework/Screens/Panels/PanelContainer.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Panels/PersistentPanel.h"
#include "Framework/System/Performance/ResourcesUnloadManager.h"
#include "Framework/System/Signals/GlobalEventBus.h"

// How panels leave the stack. An exit calls Destroy or PullOut while the removal that has asked for it still runs, so
// the state of the container tells what has happened already.
namespace Nimb::Framework {

namespace {
constexpr DebugLogger panelRemovalLogger("PanelStack");
}

Task<> PanelStack::RemoveAsync(SceneObject& panel) {
    PanelContainer* container = FindContainer(panel);
    if (!container) return {};
    // A second request starts no second exit; while the first still waits for its exit, both
    // callers share its task.
    if (container->State != PanelState::Open) return container->Removal;
    const Task<> removal = RunRemoveAsync(panel, *container);
    // The exit may have ended or failed before this line is reached; only a removal still under
    // way is kept for later callers.
    if (!removal.IsCompleted()) container->Removal = removal;
    return removal;
}

Task<> PanelStack::RunRemoveAsync(SceneObject& panel, PanelContainer& container) {
    BeginRemoval(container);
    try {
        // A panel without a context or an exit goes straight on to EndRemoval.
        const Handle<PanelExitProxy> exit = container.Context() ? container.Context()->Exit : nullptr;
        if (exit) co_await exit->ExitAsync();
    } catch (...) {
        // Only a container that is still Leaving is reopened; if the exit had already ended the
        // removal before it threw, the panel stays removed.
        if (container.State == PanelState::Leaving) container.State = PanelState::Open;
        container.Removal = {};
        throw;
    }
    // The stack may have ended while the exit ran, and then no events must be sent through it.
    if (IsAlive()) EndRemoval(container, panel);
}

void PanelStack::RemoveImmediate(SceneObject& panel) {
    PanelContainer* container = FindContainer(panel);
    if (!container || container->IsMarkedRemoved()) return;
    BeginRemoval(*container);
    PanelContext* context = container->Context();
    if (context && context->Exit) context->Exit->ExitImmediate();
    EndRemoval(*container, panel);
}

void PanelStack::RemoveActivatedPanel() {
    if (SceneObject* panel = GetActivePanel()) RemoveAsync(*panel);
}

void PanelStack::Destroy(SceneObject& panel) {
    PanelContainer* container = FindContainer(panel);
    if (!container || container->IsMarkedRemoved()) return;
    BeginRemoval(*container);
    EndRemoval(*container, panel);
}

bool PanelStack::PullOut(SceneObject& panel, Transform& newParent) {
    PanelContainer* container = FindContainer(panel);
    // ReturnPanelToPool relies on this: once a panel hangs elsewhere, a second call finds no
    // container and the panel is not returned again.
    if (!container) return false;
    BeginRemoval(*container);
    // They must not come back with the panel's next use.
    if (PanelContext* context = container->Context()) context->DiscardPopups();
    // The panel has to be out of the container before EndRemoval gives the container up for
    // destruction, or it would still be below it then.
    panel.GetTransform().SetParent(&newParent);
    EndRemoval(*container, panel);
    return true;
}

void PanelStack::BeginRemoval(PanelContainer& container) {
    if (container.State != PanelState::Open) return;
    PanelFinalize(container);
    // Removing a panel that lies hidden under the top one must not bring up another, so this
    // happens only when the leaving one was shown.
    if (container.IsShown()) TryActivePrevPanel(container);
}

void PanelStack::PanelFinalize(PanelContainer& container) {
    // Set before the finalizer runs, so that a removal asked for inside OnFinalize meets a
    // container that is no longer Open and does not finalize it again.
    container.State = PanelState::Leaving;
    if (auto* finalized = container.GetComponentInChildren<IPanelFinalize>(Inactive::Included)) {
        RunLogged([&] { finalized->OnFinalize(); });
    }
}

// An exit may have done it already.
void PanelStack::EndRemoval(PanelContainer& container, const SceneObject& panel) {
    if (!container.IsAlive() || container.IsMarkedRemoved()) return;
    // From here on the RemoveNearestPanel functions do nothing for this panel, which matters for
    // one that was pulled out and lives on.
    if (auto* behaviour = panel.GetComponent<PanelContextBehaviour>()) behaviour->Context.PanelStack = nullptr;
    container.MarkRemovedAndDestroy();
    AfterWorkPanelClosed(panel.Name);
}

void PanelStack::AfterWorkPanelClosed(const std::string& name) {
    ResourcesUnloadManager::Instance().ReserveUnloadUnusedAssetsAsync(1);
    // Whatever their listeners do, the panels that are to go with this one must follow.
    RunLogged([&] { _eventBus.OnPanelClose(name); });
    // The closed container is marked by now and is skipped, so this is the panel shown after the
    // removal; listeners get an empty name when there is none.
    const SceneObject* active = GetActivePanel();
    RunLogged([&] { _eventBus.OnActivePanelChanged(active ? active->Name : std::string()); });
    RunLogged([&] { _eventBus.InvokePlayEvent(PlayEventType::PanelClosed, PlayEventArgs(name)); });
}

void PanelStack::Internal_RemoveImmediateWithoutActivateLastPanel(PanelContainer& container) {
    if (container.IsMarkedRemoved()) return;
    if (container.State == PanelState::Open) PanelFinalize(container);
    container.Owner().SetActive(false);
    // The exit may destroy the panel, so a handle is held across the call and asked before
    // EndRemoval reads the panel.
    const Handle<SceneObject> panel = container.Panel();
    PanelContext* context = container.Context();
    if (context && context->Exit) context->Exit->ExitImmediate();
    if (panel) EndRemoval(container, *panel);
}

void PanelStack::TryRemoveLastImmediate(FunctionRef<bool(const SceneObject& panel)> matches) {
    for (int i = Count() - 1; i >= 0; --i) {
        PanelContainer* container = ContainerAt(i);
        // A child of the root without a container ends the search as well, whereas a panel that
        // does not match is passed over.
        if (!container || container->IsMarkedRemoved()) return;
        if (!container->Panel() || !matches(*container->Panel())) continue;
        // Shows the panel beneath, which the next call leaves out. That call then finds the
        // container Leaving and does not finalize it twice.
        BeginRemoval(*container);
        return Internal_RemoveImmediateWithoutActivateLastPanel(*container);
    }
}

void PanelStack::RemoveAllImmediate() {
    // The list is a copy, so exits and listeners may change the stack during the loop; a container
    // removed meanwhile is skipped by the call itself.
    for (PanelContainer* container : OpenContainers()) Internal_RemoveImmediateWithoutActivateLastPanel(*container);
}

void PanelStack::RemoveAllImmediateWithoutPersistentPanel() {
    const PersistentPanel* persistent = nullptr;
    for (PanelContainer* container : OpenContainers()) {
        if (const auto* marker = container->GetComponentInChildren<PersistentPanel>(Inactive::Included)) {
            // The walk goes from the bottom up, so the topmost persistent panel wins. With P, A,
            // Q, B and P and Q persistent, A and B go, Q is shown and P stays as it was.
            persistent = marker;
        } else {
            Internal_RemoveImmediateWithoutActivateLastPanel(*container);
        }
    }
    if (!persistent) return;
    persistent->GetComponentInParent<PanelContainer>()->Owner().SetActive(true);
    _eventBus.OnActivePanelChanged(persistent->Name());
}

void PanelStack::RemoveImmediateUnderPanel(SceneObject& panel) {
    const PanelContainer* last = FindContainer(panel);
    if (!last) return panelRemovalLogger.Error("주어진 패널의 컨테이너가 없습니다.");
    if (last->IsMarkedRemoved()) return panelRemovalLogger.Error("주어진 패널의 컨테이너가 이미 파괴된 상태입니다.");
    std::vector<PanelContainer*> all = OpenContainers();
    // The checks above ensure that the container is in the list, without which the +1 would step
    // past its end. For A, B, C, D and panel B this keeps A and B, and the loop removes B, then A.
    all.erase(std::ranges::find(all, last) + 1, all.end());
    for (PanelContainer* container : all | std::views::reverse)
        Internal_RemoveImmediateWithoutActivateLastPanel(*container);
}

std::vector<PanelContainer*> PanelStack::OpenContainers() const {
    std::vector<PanelContainer*> open;
    for (int i = 0; i < Count(); ++i) {
        PanelContainer* container = ContainerAt(i);
        // Containers that are Leaving but whose exit has not ended are still in the list.
        if (container && !container->IsMarkedRemoved()) open.push_back(container);
    }
    return open;
}

}
