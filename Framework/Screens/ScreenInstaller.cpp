/*
 * Binds the stacks of panels and popups, their openers, the system messages and the notices, each
 * on its own layer of the UI. The shorter overload fills in the default catalog and calls the
 * longer one. UILayerManager is resolved at once, so it has to be bound before.
 */
#include "Framework/Screens/ScreenInstaller.h"

#include "Engine/Injection/Container.h"
#include "Framework/Screens/Inputs/InputPopupOpener.h"
#include "Framework/Screens/Messages/SystemPopupOpener.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Notices/NoticePlace.h"
#include "Framework/Screens/Notices/UINoticeOpener.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupAssetCatalog.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/System/SystemServiceContainer.h"

namespace Nimb::Framework {

void ScreenInstaller::InstallBindings(Container& container, RectTransform& uiRoot) {
    InstallBindings(container, uiRoot, PopupAssetCatalog::Default());
}

void ScreenInstaller::InstallBindings(Container& container, RectTransform& uiRoot,
                                      const PopupAssetCatalog& assetCatalog) {
    const auto& layers = container.Resolve<UILayerManager>();
    // Passes the layer on as a reference, so that what is bound works on the layer itself and not
    // on a copy.
    const auto layer = [&](UILayerType type) { return std::ref(layers[type]); };
    container.BindInterfacesAndSelfSingle<PanelStack>().WithArguments(layer(UILayerType::Panel));
    container.BindSingle<PanelOpener>();
    // The root goes in as a pointer because a PopupStack may have to do without one, as when
    // PopupStackInstaller finds no "UIRoot".
    container.BindInterfacesAndSelfSingle<PopupStack>().WithArguments(layer(UILayerType::Popup), std::ref(assetCatalog),
                                                                      &uiRoot);
    container.BindSingle<PopupOpener>();
    container.BindInterfacesAndSelfSingle<SystemPopupOpener>().WithArguments(layer(UILayerType::SystemPopup),
                                                                             std::ref(assetCatalog));

    SystemServiceContainer::SetupNoticeRoot(layers[UILayerType::Notice].Owner());
    // These three share the notice layer, so what they show lies below one parent. Being eager,
    // they are made without waiting for somebody to ask for them.
    container.BindSingle<NoticePlace>().WithArguments(layer(UILayerType::Notice)).Eager();
    container.BindInterfacesAndSelfSingle<Alert>().WithArguments(layer(UILayerType::Notice)).Eager();
    container.BindSingle<UINoticeOpener>().WithArguments(layer(UILayerType::Notice)).Eager();
    InputPopupOpenerInstaller().InstallBindings(container);
}

}
