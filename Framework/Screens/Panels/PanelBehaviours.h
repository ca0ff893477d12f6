#pragma once

#include <string>

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Input/PointerHandlers.h"
#include "Framework/Screens/Fwd.h"

// Components that open and close panels without code.
namespace Nimb::Framework {

// Puts a panel on the stack that was set up with its scene. Such a panel has no exit: it leaves with this component.
class PanelStackPushBehaviour : public Component {
public:
    void Construct(Optional<PanelStack> panelStack, Container& container);

    void OnDestroy() override;
    static void Describe(ComponentRecord<PanelStackPushBehaviour>& record);

private:
    Handle<SceneObject> _panel;
    bool _autoDestroyPanel = true;
    Handle<PanelStack> _panelStack;
};

// Closes the panel that it stands in.
class PanelExitActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<PanelExitActionBehaviour>& record);
};

// The same for a tap on its own object.
class PanelExitButton : public Component, public IPointerClickHandler {
public:
    void OnPointerClick(PointerEventData& data) override;
};

// Closes its panel by the back key while the panel is shown.
class PanelExitOnBackKeyBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<PanelExitOnBackKeyBehaviour>& record);

private:
    // A panel that stands alone has none.
    Optional<IPanelExit> _panelExit;
    Optional<BackKeyHandler> _backKeyHandler;
};

class PanelOpenActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<PanelOpenActionBehaviour>& record);

private:
    // The address of the panel.
    std::string _assetRef;
    Optional<PanelOpener> _panelOpener;
    Optional<Container> _container;
};

}
