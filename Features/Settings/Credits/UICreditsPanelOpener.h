/*
 * Declares the credits opener, which other code reaches through ICreditsPanelOpener, while
 * PromptAsync also hands back the opened panel.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Settings/Fwd.h"
#include "Game/Openers/Screens.h"

namespace Nimb::Framework {
class PanelOpener;
class PopupStack;
}

namespace Nimb::Game {

class UICreditsPanelPresenter;

class UICreditsPanelOpener : public Object, public ICreditsPanelOpener {
public:
    using Interfaces = Types<ICreditsPanelOpener>;

    // Keeps references only, so both the panel opener and the popup stack have to outlive this
    // object.
    UICreditsPanelOpener(Framework::PanelOpener& panelOpener, Framework::PopupStack& popupStack)
        : _panelOpener(panelOpener), _popupStack(popupStack) {}

    Task<> OpenAsync() override;
    // Ends as soon as they roll.
    Task<UICreditsPanelPresenter*> PromptAsync();

private:
    Framework::PanelOpener& _panelOpener;
    Framework::PopupStack& _popupStack;
};

}
