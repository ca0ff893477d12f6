/*
 * Binds a PanelStack with this object as its root, and a PanelOpener, unless the container has its
 * own PanelStack; one in a parent does not count.
 */
#include "Framework/Screens/Panels/PanelStackInstaller.h"

#include "Framework/Screens/Panels/PanelOpener.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<PanelStackInstaller> registeredPanelStackInstaller;
}

void PanelStackInstaller::InstallBindings(Container& container) {
    if (container.HasBinding<PanelStack>(BindingScope::Own)) return;
    container.BindInterfacesAndSelfSingle<PanelStack>().WithArguments(std::ref(Owner().GetRectTransform()));
    container.BindSingle<PanelOpener>();
}

}
