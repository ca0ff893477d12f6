/*
 * Declares the opener of the result panel, which keeps references to the panel opener and the list
 * record and owns neither, so both must outlive it.
 */
#pragma once

#include <vector>

#include "Engine/Tasks/Task.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

class CityRatingResultPanelOpener : public Object {
public:
    CityRatingResultPanelOpener(Framework::PanelOpener& panelOpener, const CityRatingRecommendListRecord& list)
        : _panelOpener(panelOpener), _list(list) {}

    // For a round whose villages all have their scores.
    Task<> OpenAsync(std::vector<CityRatingProfileModel> profiles);

private:
    Framework::PanelOpener& _panelOpener;
    const CityRatingRecommendListRecord& _list;
};

}
