/*
 * Shows the fountain's present payout, the happiness needed for the next step and a dot for a
 * newly reached level. LoadContents draws all of it once and again after each command that updates
 * the collect time, until Purge drops the subscription. A refresh reads the happiness once and
 * passes that value on, so state, detail cell, dot and gauge agree with each other. Two buttons
 * lead on to the building catalog and to the popup with all steps.
 */
#include "Features/Production/Fountain/UICoinFountainSupplyPresenter.h"

#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Buildings/HappinessPointDataTable.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Interface/UIImage.h"
#include "Features/Production/Fountain/UICoinFountainSupplyDetailCell.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Openers/Buildings.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {
// These values go to the controller as plain state numbers, so they have to match the states that
// are set up there.
enum class SupplyState { Growing = 1, Complete };
}

void UICoinFountainSupplyPresenter::LoadContents() {
    // The callback holds a bare pointer to this presenter, so Purge has to be called before the
    // presenter goes away.
    _collected = _transactionNotifier->Subscribe<UpdateLastBlockPieceCollectTimeCommand>([this] { RefreshContent(); });
    RefreshContent();
}

void UICoinFountainSupplyPresenter::RefreshContent() {
    const HappinessPoint owned = _happinessPointRecord->Get();
    const Data::HappinessPointData current = _table->GetByHappinessPoint(owned);
    const HappinessPoint next = _table->GetNextByHappinessPoint(owned).HappinessPoint;
    // The top step has no other after it, and the table then gives the same points for both.
    // Points of 100 now and 200 next mean Growing, while 500 and 500 mean Complete.
    const SupplyState state = next == current.HappinessPoint ? SupplyState::Complete : SupplyState::Growing;
    _mainFSMController->TransitionToState(static_cast<int>(state));
    _detailCellPresenter->LoadContents(current);
    ShowNewDot(_table->GetHappinessPointLevel(owned));
    SetRequirement(owned, next);
}

void UICoinFountainSupplyPresenter::ShowNewDot(int level) {
    auto& lastChecked = _preferences->LastCheckedHappinessLevel;
    // The comparison has to come before the new level is stored. With 2 stored and level 3
    // reached, the dot appears and 3 is stored, so the next refresh turns it off again. With
    // nothing stored, the level is compared with itself and no dot appears.
    _detailCellPresenter->SetActiveNewDot(lastChecked.GetOrDefault(level) < level);
    lastChecked.Set(level);
}

void UICoinFountainSupplyPresenter::SetRequirement(HappinessPoint owned, HappinessPoint required) {
    // Having just enough counts as fulfilled. With 30 owned and 50 required, the requirement text
    // is chosen and the gauge gets 0.6; with 50 owned, the fulfilled text is chosen and the gauge
    // gets 1.
    const TextKey& text = owned < required ? CoinFountainTextKeys::FormatResidentRequirement
                                           : CoinFountainTextKeys::FormatResidentFulfilled;
    _requirementText->Text = TextRepoUtils::Format(*_textRepo, text, required.GetValue());
    // Nothing is required where the table has no row for so little happiness.
    _requirementGauge->FillAmount =
        static_cast<float>(owned.GetValue()) / static_cast<float>(std::max(required.GetValue(), 1));
    _countText->Text = owned.ToString() + "/" + required.ToString();
}

void UICoinFountainSupplyPresenter::HandleOnClickBuildResidenceButton() {
    // The panel is told to leave before the catalog is asked to open, and nothing here waits for
    // the opening to finish.
    _panelExit->ExitImmediate();
    _buildingCatalogOpener->OpenAsync(BuildingType::Residence);
}

void UICoinFountainSupplyPresenter::HandleOnClickSupplyDetailButton() {
    _popupStack->Open(*_happinessLevelDetailPopup);
}

void UICoinFountainSupplyPresenter::Describe(ComponentRecord<UICoinFountainSupplyPresenter>& record) {
    using Self = UICoinFountainSupplyPresenter;
    record.Fields<&Self::_mainFSMController, &Self::_detailCellPresenter, &Self::_requirementText, &Self::_countText,
                  &Self::_requirementGauge, &Self::_happinessLevelDetailPopup>();
    record.Operations<&Self::HandleOnClickBuildResidenceButton, &Self::HandleOnClickSupplyDetailButton>();
    record.Injects<&Self::_table, &Self::_happinessPointRecord, &Self::_preferences, &Self::_textRepo,
                   &Self::_popupStack, &Self::_panelExit, &Self::_transactionNotifier, &Self::_buildingCatalogOpener>();
}

namespace {
const RegisterComponent<UICoinFountainSupplyPresenter> registeredUICoinFountainSupplyPresenter;
}

}
