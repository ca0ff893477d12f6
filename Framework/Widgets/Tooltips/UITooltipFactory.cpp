/*
 * Builds the container around a tooltip and ties the back key to it. CreateAsync loads the
 * template and passes it to Create, which makes an expanded canvas under the root and puts a copy
 * of the template inside. BindBackKey is separate because containers are kept and shown again: it
 * is called for every showing, and what it adds is removed when the container is disabled.
 */
#include "Framework/Widgets/Tooltips/UITooltipFactory.h"

#include "Base/Scenes/Triggers.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Looks/Pointers/InvokeBackKeyOnTouchScreenBehaviour.h"
#include "Framework/System/BackKey/BackKeyBehaviours.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Framework/System/BackKey/BackKeyManager.h"

namespace Nimb::Framework {

Task<SceneObject*> UITooltipFactory::CreateAsync(RectTransform& root, std::string address, CancellationToken token) {
    const SceneObject* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(std::move(address));
    // Both checks come after the wait, since the request may have been cancelled or the root
    // destroyed meanwhile. Nothing has been created yet, so there is nothing to undo.
    token.ThrowIfRequested();
    if (!root.IsAlive()) throw OperationCancelledException();
    co_return &Create(root, *original);
}

SceneObject& UITooltipFactory::Create(RectTransform& root, const SceneObject& original) {
    // The container takes the template's name: a template "Hint" gives "Hint Container".
    SceneObject& container = CreateContainer(root, original.Name);
    Templates::Instantiate(original, &container.GetTransform(), container.GetScene().GetContainer());
    return container;
}

SceneObject& UITooltipFactory::CreateContainer(RectTransform& root, const std::string& name) {
    auto& canvas = SceneObject::Create<Canvas>(name + " Container", &root);
    canvas.Owner().AddComponent<GraphicRaycaster>();
    canvas.Owner().Layer = InterfaceLayer;
    canvas.Rectangle().Expand();
    return canvas.Owner();
}

void UITooltipFactory::BindBackKey(Container& diContainer, BackKeyManager& backKeyManager, SceneObject& container,
                                   std::function<void()> onBackKeyInvoke) {
    const std::shared_ptr<BackKeyHandler> handler = backKeyManager.CreateAndAddHandler();
    // A child container, so that the handler is found by the two components created below without
    // being bound for everyone who uses diContainer.
    Container services(&diContainer);
    services.BindSingle(*handler);
    auto& backKey = InstantiateComponent2<BackKeyTriggerBehaviour>(services, container);
    // The action is added before activation, so the key has something to call from the start.
    backKey.AddAction(std::move(onBackKeyInvoke));
    backKey.Activate();
    auto& touch = InstantiateComponent2<InvokeBackKeyOnTouchScreenBehaviour>(services, container);
    touch.SetContainer(&container.GetTransform());
    // The trigger is in the list of parts it destroys. Otherwise every showing of the same
    // container would leave one more behind.
    auto& onDisable = container.AddComponent<OnDisableTriggerBehaviour>();
    // Each showing binds anew. The handler goes with its last component.
    onDisable.AddAction([handler, parts = std::vector<Handle<Component>>{backKey, touch, onDisable}] {
        for (const Handle<Component>& part : parts) Destroy(part.Get());
    });
}

}
