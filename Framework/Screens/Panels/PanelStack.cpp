/*
 * Keeps panels as children of one root, each inside a container, with the sibling order as the
 * only record of the stacking. A push wraps the panel, ties its context to this stack and to an
 * exit, hides the containers below while stashing their popups, and then announces the panel.
 * TryActivePrevPanel does the reverse for the panel beneath when the shown one leaves. Because
 * containers marked as removed remain children for a while, searches have to pass over them.
 */
#include "Framework/Screens/Panels/PanelStack.h"

#include "Base/Scenes/SceneObjects.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Log.h"
#include "Framework/Screens/Panels/PanelContainer.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Framework/Screens/Panels/PanelStackUtils.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Framework {

namespace {
constexpr DebugLogger panelStackLogger("PanelStack");
}

PanelStack::PanelStack(Container& container, RectTransform& root, GlobalEventBus& eventBus)
    : _container(container), _root(root), _eventBus(eventBus) {
    if (root.ChildCount() > 1) {
        panelStackLogger.Error(&root.Owner(), "초기에 패널은 없거나 하나만 있어야합니다.");
    } else if (root.ChildCount() == 1) {
        Transform& panel = root.GetChild(0);
        // The panel moves from the root into the new container, which leaves one child again.
        // HandlePushed is not called, so no events are sent and no exit is set up here.
        panel.SetParent(&CreatePanelContainer(panel.Name()).GetTransform());
    }
}

int PanelStack::Count() const { return _root->ChildCount(); }

void PanelStack::SetRootActive(bool isActive) { _root->Owner().SetActive(isActive); }

SceneObject* PanelStack::GetActivePanel() const {
    for (int i = Count() - 1; i >= 0; --i) {
        const PanelContainer* container = ContainerAt(i);
        // A panel whose exit is still running counts as active as long as its container is shown.
        if (container && !container->IsMarkedRemoved() && container->IsShown()) return container->Panel();
    }
    return nullptr;
}

PanelContainer& PanelStack::CreatePanelContainer(const std::string& panelName) {
    SceneObject& made = NewChildExpanded(*_root, PanelContainer::GetPanelContainerName(panelName)).Owner();
    made.Layer = _root->Owner().Layer;
    return made.AddComponent<PanelContainer>();
}

PanelContainer* PanelStack::ContainerAt(int index) const {
    return _root->GetChild(index).GetComponent<PanelContainer>();
}

PanelContainer* PanelStack::FindContainer(const SceneObject& panel) const {
    const Transform* parent = panel.IsAlive() ? panel.GetTransform().Parent() : nullptr;
    // The grandparent is compared with the root, so a panel on another stack gives null just like
    // one that is dead or has no parent.
    return parent && parent->Parent() == _root.Get() ? parent->GetComponent<PanelContainer>() : nullptr;
}

PanelContainer* PanelStack::TryFindContainer(const std::string& containerName) const {
    for (int i = Count() - 1; i >= 0; --i) {
        PanelContainer* container = ContainerAt(i);
        // Only names are compared, so two different templates of the same name take each other's
        // place.
        if (container && !container->IsMarkedRemoved() && container->Owner().Name == containerName) return container;
    }
    return nullptr;
}

// The earlier copy is dropped by MarkRemovedAndDestroy alone: it does not pass through
// BeginRemoval, its exit or EndRemoval, and AfterWorkPanelClosed sends no close event for it.
SceneObject& PanelStack::PushByInstantiate(const SceneObject& original, Container& container) {
    // Looked up before the new container exists, because that one gets the same name and the
    // search from the top could find it instead.
    PanelContainer* earlier = TryFindContainer(PanelContainer::GetPanelContainerName(original.Name));
    SceneObject& panel = InstantiatePanel(original, container);
    // Only now, so that it stays when there is none to take its place.
    if (earlier) earlier->MarkRemovedAndDestroy();
    HandlePushed(panel);
    return panel;
}

SceneObject& PanelStack::InstantiatePanel(const SceneObject& original, Container& container) {
    PanelContainer& made = CreatePanelContainer(original.Name);
    try {
        return PanelStackUtils::Instantiate(container, original, &made.GetTransform());
    } catch (...) {
        panelStackLogger.Error("패널 생성에 실패했습니다. 추가적인 문제를 방지하기 위해서 패널을 제거합니다.");
        panelStackLogger.Exception(std::current_exception());
        // Otherwise the container without a finished panel would stay on the stack and count as an
        // open one.
        made.MarkRemovedAndDestroy();
        throw;
    }
}

void PanelStack::Push(SceneObject& panel) {
    panel.GetTransform().SetParent(&CreatePanelContainer(panel.Name).GetTransform());
    HandlePushed(panel);
}

void PanelStack::HandlePushed(SceneObject& panel) {
    PanelContext& context = panel.GetComponent<PanelContextBehaviour>()->Context;
    context.PanelStack = this;
    if (context.Exit) {
        // Chosen anew on every push, as a pooled panel keeps its context between uses while the
        // default exit is tied to one stack.
        if (auto* exit = panel.GetComponent<IPanelExit>()) {
            context.Exit->Init(*exit);
        } else {
            context.Exit->Init(MakeOwned<PanelDestroyExit>(panel, *this));
        }
    }
    // Done before the events, so that their listeners find the panels below already hidden.
    DeactivateAllPanelsExceptLast();
    // Whatever its listeners do, the panel must be able to leave.
    RunLogged([&] { _eventBus.OnPanelOpen(panel.Name); });
    RunLogged([&] { _eventBus.OnActivePanelChanged(panel.Name); });
    RunLogged([&] { _eventBus.InvokePlayEvent(PlayEventType::PanelOpen, PlayEventArgs(panel.Name)); });
    RunLogged([&] { _eventBus.InvokePlayEvent(PlayEventType::PanelContextChanged); });
    // Comes last because a panel that asked to leave early goes now, and its close event must not
    // come before its open event.
    if (context.Exit) context.Exit->HandlePushed();
}

void PanelStack::DeactivateAllPanelsExceptLast() {
    std::vector<PanelContainer*> covered = OpenContainers();
    // A panel may have left as soon as it woke.
    if (!covered.empty()) covered.pop_back();
    for (PanelContainer* container : covered) {
        // Hiding one container may run code that removes or hides another, so each is checked
        // again when its turn comes.
        if (container->IsMarkedRemoved() || !container->IsShown()) continue;
        container->Owner().SetActive(false);
        PanelContext* context = container->Context();
        if (!context || !context->PopupStack) continue;
        const auto token = context->PopupStack->Stash();
        // A panel that was shown again without its popups still has them.
        if (!token) continue;
        // Popups left from an earlier stash are given up before the new token overwrites the old
        // one.
        context->DiscardPopups();
        context->StashedPopupToken = token;
    }
}

PanelContainer* PanelStack::GetLastDeactivatedPanelContainer(const PanelContainer& leaving) const {
    for (int i = Count() - 1; i >= 0; --i) {
        PanelContainer* container = ContainerAt(i);
        // Panels that are on their way out are passed over, so none of them is shown again. With A
        // Open, B Leaving and C being removed, the result is A.
        if (container && container != &leaving && container->State == PanelState::Open) return container;
    }
    return nullptr;
}

void PanelStack::TryActivePrevPanel(const PanelContainer& leaving) {
    PanelContainer* container = GetLastDeactivatedPanelContainer(leaving);
    if (!container) return;
    // Shown before Refresh is called, so the panel refreshes in its active state. Its popups come
    // back after that, and only if it is still on view; if it was covered again, they stay
    // stashed.
    container->Owner().SetActive(true);
    if (auto* refreshed = container->GetComponentInChildren<IPanelRefresh>(Inactive::Included)) {
        RunLogged([&] { refreshed->Refresh(); });
    }
    // It may have left or opened another panel just now.
    const bool isStillShown = container->State == PanelState::Open && container->IsShown();
    if (PanelContext* context = container->Context(); context && isStillShown) context->RestorePopups();
}

SceneObject* PanelStack::ForceDeactivateActivePanelContainer() {
    SceneObject* panel = GetActivePanel();
    // This only hides the container. Its State is untouched and no events are sent, so
    // TryActivePrevPanel can show it again later.
    if (panel) panel->GetTransform().Parent()->Owner().SetActive(false);
    return panel;
}

}
