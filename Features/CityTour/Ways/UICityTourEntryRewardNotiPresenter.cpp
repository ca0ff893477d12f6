/*
 * Shows the counts of boxes and Pipos on entering a tour, and marks what has been found. The box,
 * Pipo and overall groups each have their own two-state controller, and one sound is played to
 * match the overall result.
 */
#include "Features/CityTour/Ways/UICityTourEntryRewardNotiPresenter.h"

#include "Engine/Interface/UIText.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Model/Records/Cities/CityTourRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICityTourEntryRewardNotiPresenter> registeredUICityTourEntryRewardNotiPresenter;
}

void UICityTourEntryRewardNotiPresenter::LoadContents(int totalRewardCount, int remainRewardCount, int pipoCount,
                                                      CityTourPerkPipoStatus pipoStatus, bool isAllComplete) {
    // The total is shown, not what remains; the remainder only picks the state below.
    _rewardCountText->Text = std::to_string(totalRewardCount);
    _pipoCountText->Text = std::to_string(pipoCount);
    // State 1 once nothing remains: 5 boxes with 2 left give state 0, with 0 left state 1.
    _rewardGroupFSMController->SetStateWithoutTransition(remainRewardCount == 0);
    _pipoGroupFSMController->SetStateWithoutTransition(pipoStatus == CityTourPerkPipoStatus::Done);
    _allGroupFSMController->SetStateWithoutTransition(isAllComplete);
    // The caller's isAllComplete picks the sound; it is not worked out from the counts here.
    _soundPlayer->PlayOneShot((isAllComplete ? _completeSound : _entrySound).Id());
}

void UICityTourEntryRewardNotiPresenter::Describe(ComponentRecord<UICityTourEntryRewardNotiPresenter>& record) {
    using Self = UICityTourEntryRewardNotiPresenter;
    record.Fields<&Self::_allGroupFSMController, &Self::_rewardGroupFSMController, &Self::_pipoGroupFSMController,
                  &Self::_rewardCountText, &Self::_pipoCountText, &Self::_entrySound, &Self::_completeSound>();
    record.Injects<&Self::_soundPlayer>();
}

}
