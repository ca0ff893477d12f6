#pragma once

#include <vector>

#include "Engine/Objects/Component.h"
#include "Features/Showcase/Fwd.h"
#include "Model/Records/Cities/CityRatingProfileModel.h"

namespace Nimb::Game {

class UIUserProfilePresenter;

// Whose villages the round leads to, and how far the player has come.
class UICityRatingProgressPresenter : public Component {
public:
    void LoadContents(const CityRatingRecommendListRecord& record,
                      const std::vector<CityRatingProfileModel>& currentRoundProfileModels);
    static void Describe(ComponentRecord<UICityRatingProgressPresenter>& record);

private:
    std::vector<Handle<UIUserProfilePresenter>> _userProfilePresenters;
    // Has a state for each village of the round.
    Handle<Framework::SimpleFSMController> _simpleFSMController;
};

}
