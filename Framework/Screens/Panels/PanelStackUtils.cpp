/*
 * Builds panels that each have a small container of their own, and lets any object inside a panel
 * remove it. The exit proxy bound there can be injected before the panel is on a stack;
 * PanelStack::HandlePushed later gives it the real exit. The remove functions climb to the nearest
 * PanelContextBehaviour and do nothing while it names no stack, as before a push or after a
 * removal.
 */
#include "Framework/Screens/Panels/PanelStackUtils.h"

#include "Base/Scenes/Containers.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Framework/Screens/Popups/PopupStack.h"

namespace Nimb::Framework::PanelStackUtils {

namespace {

PanelContextBehaviour& NearestPanel(const SceneObject& object) {
    if (auto* behaviour = object.GetComponentInParent<PanelContextBehaviour>()) return *behaviour;
    throw InvalidOperationException("부모 중에 PanelContextBehaviour 가 없습니다.");
}

}

SceneObject& Instantiate(Container& container, const SceneObject& original, Transform* parent) {
    PanelContext context;
    context.PopupStack = container.Resolve<PopupStack>();
    // Bound in the caller's container instead, the single proxy would be shared by all panels made
    // from it.
    auto services = MakeOwned<Container>(&container);
    services->BindInterfacesAndSelfSingle<PanelExitProxy>();
    context.Exit = services->Resolve<PanelExitProxy>();

    SceneObject& panel = InstantiateTemplate2(*services, original, parent);
    panel.Name = original.Name;
    auto& behaviour = panel.AddComponent<PanelContextBehaviour>();
    behaviour.Context = std::move(context);
    // The panel takes over its container, so the services its components were given live on with
    // it.
    behaviour.Keep(std::move(services));
    return panel;
}

void ReturnPanelToPool(PanelStack& stack, SceneObjectPoolManager& poolManager, Component& panel) {
    // Returned twice, the pool would lend it to two.
    if (stack.PullOut(panel.Owner(), AnySceneObjectPool::GlobalStage())) poolManager.Return(panel);
}

void RemoveNearestPanelImmediate(const SceneObject& object) {
    const PanelContextBehaviour& panel = NearestPanel(object);
    if (panel.Context.PanelStack) panel.Context.PanelStack->RemoveImmediate(panel.Owner());
}

Task<> RemoveNearestPanelAsync(const SceneObject& object) {
    const PanelContextBehaviour& panel = NearestPanel(object);
    return panel.Context.PanelStack ? panel.Context.PanelStack->RemoveAsync(panel.Owner()) : Task<>();
}

}
