/*
 * Gives a container a PopupStack of its own, with this object's rect as root, unless it already
 * holds one. The injected back key manager and event bus are dereferenced in InstallBindings, so
 * injection has to come first.
 */
#include "Framework/Screens/Popups/PopupStackInstaller.h"

#include "Framework/Screens/Popups/PopupAssetCatalog.h"
#include "Framework/Screens/Popups/PopupStack.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<PopupStackInstaller> registeredPopupStackInstaller;
}

void PopupStackInstaller::InstallBindings(Container& container) {
    // A stack bound further out does not count, so a nested screen still gets its own.
    if (container.HasBinding<PopupStack>(BindingScope::Own)) return;
    const PopupAssetCatalog& catalog = _assetCatalog ? *_assetCatalog : PopupAssetCatalog::Default();
    container.BindInterfacesAndSelfSingle<PopupStack>().WithArguments(
        std::ref(Owner().GetRectTransform()), std::ref(*_backKeyManager), std::ref(catalog), std::ref(*_globalEventBus),
        container.TryResolve<RectTransform>("UIRoot"));
}

void PopupStackInstaller::Describe(ComponentRecord<PopupStackInstaller>& record) {
    using Self = PopupStackInstaller;
    record.Fields<&Self::_assetCatalog>();
    record.Injects<&Self::_backKeyManager, &Self::_globalEventBus>();
}

}
