/*
 * Removes the active panel and waits for its exit, over and over, until the active one has a
 * PersistentPanel on its root object, none is shown or the stack has ended.
 */
#include "Framework/Screens/Panels/PersistentPanel.h"

#include "Framework/Screens/Panels/PanelStack.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<PersistentPanel> registeredPersistentPanel;
}

Task<> PersistentPanel::RemoveNonPersistentTopPanelsAsync(PanelStack& panelStack) {
    while (panelStack.IsAlive()) {
        SceneObject* top = panelStack.GetActivePanel();
        if (!top || top->GetComponent<PersistentPanel>()) co_return;
        co_await panelStack.RemoveAsync(*top);
    }
}

}
