/*
 * Pushes the preset panel and loads it before handing it over, so the caller receives it with a
 * look already selected.
 */
#include "Features/Profiles/Looks/SelectMypoPresetPanelOpener.h"

#include "Features/Profiles/Looks/UISelectMypoPresetPanelPresenter.h"

namespace Nimb::Game {

Task<UISelectMypoPresetPanelPresenter*> SelectMypoPresetPanelOpener::OpenAsync() {
    auto* panel = co_await _panelOpener.PushAsync<UISelectMypoPresetPanelPresenter>("UISelectMypoPresetPanel");
    panel->LoadContents();
    co_return panel;
}

}
