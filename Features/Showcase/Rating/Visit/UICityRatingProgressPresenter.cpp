/*
 * Fills the portraits of a round's villages and sets the marker to the village whose turn it is.
 */
#include "Features/Showcase/Rating/Visit/UICityRatingProgressPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Hud/Profiles/ProfileWidgets.h"
#include "Model/Records/Cities/CityRatingRecommendListRecord.h"

namespace Nimb::Game {

void UICityRatingProgressPresenter::LoadContents(const CityRatingRecommendListRecord& record,
                                                 const std::vector<CityRatingProfileModel>& currentRoundProfileModels) {
    // The portraits set the count: at() throws if the round has fewer profiles than there are
    // portraits, and further profiles are not shown.
    for (std::size_t i = 0; i < _userProfilePresenters.size(); ++i) {
        const CityRatingProfileModel& profile = currentRoundProfileModels.at(i);
        if (profile.Mypo) _userProfilePresenters[i]->LoadContents(*profile.Mypo, profile.CreatorGrade);
    }
    const int first = currentRoundProfileModels.front().SlotIndex.GetValue();
    // Slots are counted over the whole list, states from the start of the round: if the round
    // begins at slot 3 and slot 4 is next, the state is 1.
    _simpleFSMController->SetStateWithoutTransition(record.CurrentSlotToRate().GetValue() - first);
}

void UICityRatingProgressPresenter::Describe(ComponentRecord<UICityRatingProgressPresenter>& record) {
    using Self = UICityRatingProgressPresenter;
    record.Fields<&Self::_userProfilePresenters, &Self::_simpleFSMController>();
}

namespace {
const RegisterComponent<UICityRatingProgressPresenter> registeredUICityRatingProgressPresenter;
}

}
