#pragma once

#include <string>

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/Argument.h"
#include "Framework/Screens/Fwd.h"

// Components that open and close popups without code.
namespace Nimb::Framework {

class PopupOpenActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<PopupOpenActionBehaviour>& record);

private:
    // The address of the popup.
    std::string _assetRef;
    // The popup finds the services of the screen that this stands in.
    bool _useScopedContainer = false;
    Optional<PopupOpener> _popupOpener;
    Optional<Container> _container;
};

// Closes the popup that it stands in.
class PopupCloseActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<PopupCloseActionBehaviour>& record);
};

// The same for a button that must not be hit by accident as the popup appears.
class PopupDelayedExitBehaviour : public Component {
public:
    void Execute();

    void OnStart() override;
    static void Describe(ComponentRecord<PopupDelayedExitBehaviour>& record);

private:
    float _delay = 1;
    IPopupExit* _popupExit = nullptr;
    double _startTime = 0;
};

class PopupStackActionBehaviourBase : public ActionBehaviour {
public:
    void Execute() override;
    virtual void Execute(PopupStack& popupStack) = 0;
    static void Describe(ComponentRecord<PopupStackActionBehaviourBase>& record);

private:
    Optional<PopupStack> _popupStack;
};

}
