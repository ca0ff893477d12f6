/*
 * Pushes the result panel, waits until it is there and then fills it from the list record and the
 * given villages.
 */
#include "Features/Showcase/Rating/Result/CityRatingResultPanelOpener.h"

#include "Features/Showcase/Rating/Result/UICityRatingResultPanelPresenter.h"
#include "Framework/Screens/Panels/PanelOpener.h"

namespace Nimb::Game {

Task<> CityRatingResultPanelOpener::OpenAsync(std::vector<CityRatingProfileModel> profiles) {
    auto* panel = co_await _panelOpener.PushAsync<UICityRatingResultPanelPresenter>("UICityRatingResultPanel");
    panel->LoadContents(_list, std::move(profiles));
}

}
