/*
 * Shows on the map how many boxes are left and how things stand with the Pipo. OnStart decides
 * which parts are visible, subscribes to the events of the tour and fills in the first values;
 * later each event makes its part read the tour record anew.
 */
#include "Features/CityTour/Maps/UICityTourMapInfo.h"

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Features/CityTour/Finds/CityTourModeEventBus.h"
#include "Features/CityTour/Finds/CityTourModeInputModel.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Model/Records/Cities/CityTourRecords.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UICityTourMapInfo> registeredUICityTourMapInfo;

enum class BoxState { Remain, Clear };
enum class PipoState { Interactable, Talk, Done };

// Done is tested first and wins: a Pipo who is Done and was also met in this session shows Done,
// not Talk.
PipoState StateOf(const CityTourRecord& tour) {
    if (tour.PerkPipoStatus == CityTourPerkPipoStatus::Done) return PipoState::Done;
    return tour.HasMetInThisSessionPerkPipo ? PipoState::Talk : PipoState::Interactable;
}

}

void UICityTourMapInfo::OnStart() {
    // Without a tour the whole object is hidden and nothing is subscribed, so the update methods
    // can use _tour without a test.
    Owner().SetActive(static_cast<bool>(_tour));
    if (!_tour) return;
    // Goes by the total and not by what remains, so the part stays visible with a 0 after the last
    // box is found.
    _boxRewardInfoRoot->SetActive(_tour->CityTourRecord->TotalRewardCount() > 0);
    _pipoRewardInfoRoot->SetActive(_tour->InteractionPipo.ExistPerkPipo());
    // The record knows of the box before this is told.
    _eventBus->OnReceivedBoxReward.Add(*this, &UICityTourMapInfo::UpdateBoxRewardUIInfo);
    for (Event<>* change : {&_eventBus->OnEndPickupPipoFlow, &_eventBus->OnEndCityTourNpcPlayDialogue}) {
        change->Add(*this, &UICityTourMapInfo::UpdatePipoUIInfo);
    }
    // The empty argument does no harm, as the method ignores it and counts from the record.
    UpdateBoxRewardUIInfo({});
    UpdatePipoUIInfo();
}

void UICityTourMapInfo::UpdateBoxRewardUIInfo(CityTourBoxRewardGuid) {
    const int remaining = _tour->CityTourRecord->TotalRemainRewardCount();
    _boxRemainCount->Text = std::to_string(remaining);
    // The enum's number is the state of the controller, so the order of BoxState, and of PipoState
    // below, must match the states there.
    _boxRewardFSMController->SetStateWithoutTransition(
        static_cast<int>(remaining > 0 ? BoxState::Remain : BoxState::Clear));
}

void UICityTourMapInfo::UpdatePipoUIInfo() {
    // The number is fixed, since a tour has at most one such Pipo; the state tells whether he is
    // still to be met.
    _pipoRemainCount->Text = "1";
    _pipoFSMController->SetStateWithoutTransition(static_cast<int>(StateOf(*_tour->CityTourRecord)));
}

void UICityTourMapInfo::ShakeRewardAndPipoIcon(float time) const {
    for (const Handle<Transform>& icon : {_pipoIcon, _rewardIcon}) {
        // Icons in a hidden part are passed over. The strength is set for z alone, so the others
        // rock about that axis.
        if (icon->Owner().IsActiveInHierarchy()) TweenShakeRotation(*icon, {.Strength = {0, 0, 24}}, time);
    }
}

void UICityTourMapInfo::Describe(ComponentRecord<UICityTourMapInfo>& record) {
    using Self = UICityTourMapInfo;
    record.Fields<&Self::_boxRewardInfoRoot, &Self::_pipoRewardInfoRoot, &Self::_boxRewardFSMController,
                  &Self::_pipoFSMController, &Self::_boxRemainCount, &Self::_pipoRemainCount, &Self::_rewardIcon,
                  &Self::_pipoIcon>();
    record.Injects<&Self::_eventBus, &Self::_tour>();
}

}
