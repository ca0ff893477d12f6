/*
 * Shows buildings one page at a time, each through a pipeline built anew for its key, and offers a
 * way to the building catalog. LoadContents stores the list and starts paging in the base class,
 * which calls Show. ClickBuildButton closes the popup and goes on to the catalog with the building
 * of the current page.
 */
#include "Game/Flows/Unlocks/UIUnlockBuildingDetailPresenter.h"

#include "Base/Types/LevelKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Assets/BuildingLevelKeySource.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Flows/Unlocks/UnlockBuildingDetailPopupOpener.h"
#include "Game/Openers/Buildings.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"

namespace Nimb::Game {

void UIUnlockBuildingDetailPresenter::LoadContents(std::vector<UnlockBuildingDetailPopupOpener::Building> buildings) {
    _buildings = std::move(buildings);
    ShowPages(static_cast<int>(_buildings.size()));
}

void UIUnlockBuildingDetailPresenter::Show(int index) {
    const auto& [key, isNew] = _buildings[static_cast<std::size_t>(index)];
    // The pipeline of the page before must go first, as the same definition is built again for the
    // next building.
    _pipelineSystemFactory->Destroy(_pipelineDefComponent->Owner());
    _pipelineSystemFactory->Build(*_pipelineDefComponent)
        .Add(Framework::SourceOption_BuildingLevelKey{BuildingLevelKey::One(key)})
        .Connect();
    // The two objects get opposite states, so exactly one of them is active.
    _buildButton->SetActive(CanBuild(key));
    _notYet->SetActive(!CanBuild(key));
    // State 0 marks a new building, 1 one that is not.
    _badgeFSMController->TransitionToState(isNew ? 0 : 1);
    _unlockTypeSimpleFSMController->TransitionToState(1);
}

bool UIUnlockBuildingDetailPresenter::CanBuild(const BuildingKey& building) const {
    // Without a checker nothing is held back.
    if (!_unlockConditions) return true;
    const BuildingUnlockConditionSummary summary = _unlockConditions->Summarize(building);
    // The catalog tells of all other reasons.
    return !summary.IsLockedByRequirement() || summary.LockReason;
}

void UIUnlockBuildingDetailPresenter::ClickBuildButton() {
    // The button can still be tapped while the closed popup is leaving, and would open the catalog
    // twice.
    if (IsClosed()) return;
    // The key is copied before Close, so what follows does not depend on the popup's list.
    const BuildingKey building = _buildings[static_cast<std::size_t>(Index())].first;
    Close();
    // The catalog is optional, and an alert stands in where it is not bound. Its opening is not
    // awaited.
    _buildingCatalogOpener ? void(_buildingCatalogOpener->OpenAsync(building)) : _alert->Pop_NotYetImplemented();
}

void UIUnlockBuildingDetailPresenter::Describe(ComponentRecord<UIUnlockBuildingDetailPresenter>& record) {
    using Self = UIUnlockBuildingDetailPresenter;
    record.Extends<UIPagedPopup>();
    record.Fields<&Self::_pipelineDefComponent, &Self::_badgeFSMController, &Self::_unlockTypeSimpleFSMController,
                  &Self::_buildButton, &Self::_notYet>();
    record.Operations<&Self::ClickBuildButton>();
    record.Injects<&Self::_pipelineSystemFactory, &Self::_buildingCatalogOpener, &Self::_unlockConditions,
                   &Self::_alert>();
}

namespace {
const RegisterComponent<UIUnlockBuildingDetailPresenter> registeredUIUnlockBuildingDetailPresenter;
}

}
