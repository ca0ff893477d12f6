/*
 * Binds the back key classes first and then the flags that gate touches, input and pointer
 * redispatch. The order matters for the back key, because its root handler is resolved during the
 * installation itself.
 */
#include "Framework/System/InputFlagInstaller.h"

#include "Engine/Injection/Container.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/BackKey/BackKeyManager.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/Gates/LoadingIndicatorShower.h"
#include "Framework/System/Gates/RedispatchPointerWhenOffLayerIgnoreFlag.h"
#include "Framework/System/Gates/TouchIgnoreFlag.h"

namespace Nimb::Framework {

void InputFlagInstaller::InstallBindings(Container& container) {
    container.BindSingle<BackKeyIgnoreFlag>();
    container.BindInterfacesAndSelfSingle<BackKeyManager>();
    // Resolving a handler also adds it to the manager, which is why the call below can drop its
    // result.
    container.BindFactory<BackKeyHandler>(
        [](Container& owner) { return owner.Resolve<BackKeyManager>().CreateAndAddHandler(); });
    // Before any screen adds one of its own, which would otherwise lie below it.
    container.Resolve<BackKeyHandler>();

    container.BindInterfacesAndSelfSingle<TouchIgnoreFlag>();
    container.BindSingle<InputIgnoreFlag>();
    // Bound by its interfaces alone, so users ask for ILoadingFlag and not for the class.
    container.BindInterfacesSingle<LoadingIndicatorShower>();
    container.BindSingle<RedispatchPointerWhenOffLayerIgnoreFlag>();
}

}
