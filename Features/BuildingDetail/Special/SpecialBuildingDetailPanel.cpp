/*
 * Fills the detail panel of a special building and shows how far the player is from its next
 * village buff. The opener pushes a pooled panel and hands it the segment record. The panel lets
 * the base class show the building first, then passes the building key on to the buff presenter,
 * which counts the player's Pipos against the steps in the table. The arrows of the base class
 * come back to the same LoadContents through GoTo, so one panel is refilled for one building after
 * another.
 */
#include "Features/BuildingDetail/Special/SpecialBuildingDetailPanel.h"

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Screens/Panels/PooledPanelOpener.h"
#include "Game/Rules/Navigation/SegmentNavigator.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

Task<> SpecialBuildingDetailPanelOpener::OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    auto* panel = co_await _panels.PushAsync<UISpecialBuildingDetailPanelPresenter>("UIBuildingDetailPanel_Special");
    panel->LoadContents(std::move(segmentRecord));
}

void UISpecialBuildingBuffPresenter::LoadContents(const BuildingKey& buildingKey) {
    const SpecialBuildingInfo& building = (*_specialBuildingTable)[buildingKey];
    const int owned = static_cast<int>(
        std::ranges::count_if(building.PerkEntries(), [this](PerkKey pipo) { return _perkPipoRecordSet->Has(pipo); }));
    const auto& steps = building.VillageBuff.UnlockInfos;
    // Takes the first step in table order that asks for more than the player has, so the steps
    // must be in ascending order. With steps at 2, 4 and 6 and 4 Pipos owned, the step at 4 counts
    // as reached and the one at 6 is next.
    const auto next = std::ranges::find_if(steps, [=](const auto& step) { return step.PerkPipoCount > owned; });
    _nextStep->SetActive(next != steps.end());
    if (next != steps.end()) SetRequirementPipoUI((*_textRepo)[building.Name], owned, next->PerkPipoCount);
}

void UISpecialBuildingBuffPresenter::SetRequirementPipoUI(const std::string& buildingName, int ownedPerkPipoCount,
                                                          int requirePipoCount) {
    _requirementText->Text = TextRepoUtils::Format(
        *_textRepo, VillageBuffTextKeys::RequirementForNextStepBuffDescFormat, buildingName, requirePipoCount);
    // The step found above asks for more than is owned, so the divisor is at least 1 and the gauge
    // stays below full. Without the casts, 3 of 4 would give 0 instead of 0.75.
    _gauge->FillAmount = static_cast<float>(ownedPerkPipoCount) / static_cast<float>(requirePipoCount);
    _countText->Text = std::to_string(ownedPerkPipoCount) + "/" + std::to_string(requirePipoCount);
}

void UISpecialBuildingBuffPresenter::Describe(ComponentRecord<UISpecialBuildingBuffPresenter>& record) {
    using Self = UISpecialBuildingBuffPresenter;
    record.Fields<&Self::_requirementText, &Self::_countText, &Self::_gauge, &Self::_nextStep>();
    record.Injects<&Self::_specialBuildingTable, &Self::_perkPipoRecordSet, &Self::_textRepo>();
}

void UISpecialBuildingDetailPanelPresenter::LoadContents(std::shared_ptr<SegmentRecord> segmentRecord) {
    ShowBuilding(std::move(segmentRecord));
    // Read back through Segment(), because the parameter has been moved from.
    _buffPresenter->LoadContents(Segment()->BuildingKey);
}

SegmentNavigator& UISpecialBuildingDetailPanelPresenter::Navigator() const { return *_specialBuildings; }

void UISpecialBuildingDetailPanelPresenter::Describe(ComponentRecord<UISpecialBuildingDetailPanelPresenter>& record) {
    using Self = UISpecialBuildingDetailPanelPresenter;
    record.Extends<UIBuildingDetailPanel>();
    record.Fields<&Self::_buffPresenter>();
    record.Injects<&Self::_specialBuildings>();
}

namespace {
const RegisterComponent<UISpecialBuildingBuffPresenter> registeredUISpecialBuildingBuffPresenter;
const RegisterComponent<UISpecialBuildingDetailPanelPresenter> registeredUISpecialBuildingDetailPanelPresenter;
}

}
