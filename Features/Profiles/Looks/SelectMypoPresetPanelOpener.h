/*
 * Declares the opener of the preset panel. It keeps only a reference to the PanelOpener, which
 * must outlive it and any opening still under way.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/Screens/Panels/PanelOpener.h"

namespace Nimb::Game {

class SelectMypoPresetPanelOpener : public Object {
public:
    explicit SelectMypoPresetPanelOpener(Framework::PanelOpener& panelOpener) : _panelOpener(panelOpener) {}

    // The caller removes it.
    Task<UISelectMypoPresetPanelPresenter*> OpenAsync();

private:
    Framework::PanelOpener& _panelOpener;
};

}
