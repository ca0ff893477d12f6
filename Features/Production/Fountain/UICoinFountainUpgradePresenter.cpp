/*
 * Plays through the happiness levels between the one last checked and the present one, showing the
 * payout of each in a cell. OnStart fixes both ends of that range, and the cutscene then drives
 * the steps by calling back, jumping to a marker for as long as levels remain. A tap skips to the
 * last level or, once the timeline has finished, closes the popup.
 */
#include "Features/Production/Fountain/UICoinFountainUpgradePresenter.h"

#include "Base/Types/BuildingKeys.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Buildings/HappinessPointDataTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Production/Fountain/UICoinFountainSupplyDetailCell.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Cutscenes/CutsceneReceiver.h"
#include "World/Cutscenes/SkippableTimeline.h"

namespace Nimb::Game {

void UICoinFountainUpgradePresenter::OnStart() {
    // Without a stored level the steps begin at 0. The preference is only read here;
    // UICoinFountainSupplyPresenter is what stores a new level.
    _currentHappinessLevel = _preferences->LastCheckedHappinessLevel.GetOrDefault(0);
    _targetHappinessLevel = _table->GetHappinessPointLevel(_happinessPointRecord->Get());
    _buildingPreview->LoadBuilding(BuildingKeys::CoinFountain);
    HandleOnPlayBuff();
}

void UICoinFountainUpgradePresenter::SetSupplyDetailCell(int happinessLevel) {
    _supplyDetailCell->LoadContents((*_table)[happinessLevel]);
}

void UICoinFountainUpgradePresenter::HandleOnCheckNextBuff() {
    // From level 2 to 4, the first call shows 3, the second shows 4, and the third returns without
    // a jump, so that the cutscene runs on to its end.
    if (_currentHappinessLevel >= _targetHappinessLevel) return;
    _cutsceneReceiver->Jump(*_playBuffMarker);
    SetSupplyDetailCell(++_currentHappinessLevel);
}

void UICoinFountainUpgradePresenter::HandleOnTap() {
    if (_directorStateBehaviour->IsSkippable()) {
        // The cell gets the final level first, so the levels in between are passed over. A tap
        // while the timeline is neither skippable nor finished does nothing.
        SetSupplyDetailCell(_targetHappinessLevel);
        _directorStateBehaviour->Skip();
    } else if (_directorStateBehaviour->IsFinished()) {
        _popupExit->ExitAsync();
    }
}

void UICoinFountainUpgradePresenter::Describe(ComponentRecord<UICoinFountainUpgradePresenter>& record) {
    using Self = UICoinFountainUpgradePresenter;
    record.Fields<&Self::_supplyDetailCell, &Self::_buildingPreview, &Self::_cutsceneReceiver, &Self::_playBuffMarker,
                  &Self::_directorStateBehaviour>();
    record.Operations<&Self::HandleOnPlayBuff, &Self::HandleOnCheckNextBuff, &Self::HandleOnTap>();
    record.Injects<&Self::_table, &Self::_happinessPointRecord, &Self::_preferences, &Self::_popupExit>();
}

namespace {
const RegisterComponent<UICoinFountainUpgradePresenter> registeredUICoinFountainUpgradePresenter;
}

}
