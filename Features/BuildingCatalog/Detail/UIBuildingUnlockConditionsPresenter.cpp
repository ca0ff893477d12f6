/*
 * Turns the lock summary of a building into one line of text and up to two buttons. LoadContents
 * clears what the last building left, a helper for the lock reason writes the text and may store a
 * click action or a grade, and the buttons are then shown or hidden by what was stored. The click
 * handlers work from that stored state, so they do nothing before a load. Following the go-to
 * button can clear the panel stack, so its actions do not touch the presenter afterwards.
 */
#include "Features/BuildingCatalog/Detail/UIBuildingUnlockConditionsPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"
#include "Features/BuildingCatalog/List/UIElementBuildRequirementPresenter.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/Guides.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

using Keys = BuildingCatalogTextKeys;
using TextRepoUtils::Format;

namespace {
const RegisterComponent<UIBuildingUnlockConditionsPresenter> registeredUIBuildingUnlockConditionsPresenter;
}

void UIBuildingUnlockConditionsPresenter::LoadContents(const BuildingUnlockConditionSummary& summary,
                                                       std::function<void()> onRequireResidencePoint) {
    // The presenter can be loaded again for another building. Without this reset, one that offers
    // no way to go would keep the action, grade and text of the one before. A summary that fits
    // neither branch below leaves the text empty and both buttons hidden.
    _onClickGoToButton = nullptr;
    _grade = nullptr;
    SetText(_unlockConditionText, "");
    if (summary.IsLockedByRequirement() && !summary.LockReason) {
        // The player cannot build anything of this kind yet.
        SetText(_unlockConditionText, (*_textRepo)[TutorialTextKeys::AlertFeatureLocked]);
    } else if (summary.IsLocked() && summary.LockReason) {
        // The summary must carry what its reason needs: UnlockCondition reads the condition and,
        // unless it asks for a creator grade, its progress, while HappinessPoint reads
        // RequiredHappiness.
        switch (*summary.LockReason) {
            case BuildingLockReason::UnlockCondition: LoadUnlockCondition(summary); break;
            case BuildingLockReason::HomeLevel: LoadHomeLevel(summary.UnlockLevel); break;
            case BuildingLockReason::HappinessPoint:
                LoadHappinessPoint(*summary.RequiredHappiness, std::move(onRequireResidencePoint));
        }
    }
    // Has to follow the switch, since the helpers decide both fields. An empty
    // onRequireResidencePoint also ends up here as a hidden button.
    _goToButton->SetActive(_onClickGoToButton != nullptr);
    _gradeButton->SetActive(_grade && _creatorBenefitPanelOpener);
}

void UIBuildingUnlockConditionsPresenter::LoadUnlockCondition(const BuildingUnlockConditionSummary& summary) {
    const PlayCondition condition = *summary.UnlockCondition;
    SetText(_unlockConditionText, condition.Key == PlayEventType::OwnedCreatorGrade
                                      ? DescribeGrade(condition)
                                      : DescribeCondition(condition, *summary.UnlockConditionProgress));
    // With no service, or one that cannot lead to this condition, the action stays null and the
    // button hidden.
    if (!_forceUIMoveService || !_forceUIMoveService->CanMove(condition)) return;
    // Captures the stack and the service by reference and the condition by copy, but not the
    // presenter, which may be gone once the panels are removed and Move still has to run.
    _onClickGoToButton = [&panels = *_panelStack, &service = *_forceUIMoveService, condition] {
        panels.RemoveAllImmediateWithoutPersistentPanel();
        service.Move(condition, true);
    };
}

// Also stores the grade, by which LoadContents then shows the grade button. When the table has
// none for that index, the text is empty and the button hidden.
std::string UIBuildingUnlockConditionsPresenter::DescribeGrade(const PlayCondition& condition) {
    _grade = _creatorGradeTable->GetInfoByIndex(condition.NeedValueAsInt());
    return _grade ? Format(*_textRepo, Keys::UnlockConditionCreatorGradeMessage, _grade->Desc) : "";
}

std::string UIBuildingUnlockConditionsPresenter::DescribeCondition(const PlayCondition& condition,
                                                                   const PlayConditionProgress& progress) const {
    // Value1 is the key of a building here, and its name goes into the text. Progress follows in
    // brackets instead of as a coloured amount.
    if (condition.Key == PlayEventType::SpecialPerkCount) {
        const TextKey building = (*_buildingTable)[BuildingKey(condition.Value1)].Name;
        return Format(*_textRepo, Keys::UnlockConditionPerkCategoryCount, building, progress.Target) + " (" +
               progress.ToDisplayString() + ")";
    }
    const std::string amount =
        UIElementBuildRequirementPresenter::BuildAmountText(progress.Current, progress.Target, _notEnoughColor);
    // The road text also counts what is left to build: with a target of 10 and 4 built it says 6.
    if (condition.Key == PlayEventType::BuiltRoad) {
        return Format(*_textRepo, Keys::UnlockConditionBuiltRoadMessage, progress.Target - progress.Current, amount);
    }
    return Format(*_textRepo, Keys::RequireUnlockCondition, _conditionTexts->GetConditionDesc(condition).value_or(""),
                  amount);
}

void UIBuildingUnlockConditionsPresenter::LoadHappinessPoint(HappinessPoint required,
                                                             std::function<void()> onRequireResidencePoint) {
    // With 500 required and 420 owned the text asks for 80. The record is read at load, so points
    // gained later show only after another load.
    const HappinessPoint missing = required - _happinessPointRecord->Get();
    SetText(_unlockConditionText, Format(*_textRepo, Keys::RequireResidencePointMessage, missing.GetValue()));
    _onClickGoToButton = std::move(onRequireResidencePoint);
}

void UIBuildingUnlockConditionsPresenter::LoadHomeLevel(Level level) {
    SetText(_unlockConditionText, Format(*_textRepo, Keys::UnlockConditionHomeLevelMessage, level.GetValue()));
    if (_earthRestoreCenterPopupOpener) _onClickGoToButton = [this] { RaiseHomeAsync(); };
}

// The stack is fetched before the wait because the presenter may not outlive it. After co_await
// only the local reference may be used, no member.
Task<> UIBuildingUnlockConditionsPresenter::RaiseHomeAsync() const {
    // This screen ends on the way home.
    Framework::PanelStack& panels = *_panelStack;
    co_await _earthRestoreCenterPopupOpener->OpenAsync(true);
    panels.RemoveAllImmediateWithoutPersistentPanel();
}

// Runs a copy, so that the captures stay alive even when the call replaces or destroys the stored
// action.
void UIBuildingUnlockConditionsPresenter::HandleClickGoToButton() {
    // It may end this screen, or load another building into it.
    if (const auto goTo = _onClickGoToButton) goTo();
}

void UIBuildingUnlockConditionsPresenter::HandleClickGradeButton() {
    if (_grade && _creatorBenefitPanelOpener) _creatorBenefitPanelOpener->OpenAsync(*_grade);
}

void UIBuildingUnlockConditionsPresenter::Describe(ComponentRecord<UIBuildingUnlockConditionsPresenter>& record) {
    using Self = UIBuildingUnlockConditionsPresenter;
    record.Fields<&Self::_unlockConditionText, &Self::_goToButton, &Self::_gradeButton, &Self::_notEnoughColor>();
    record.Operations<&Self::HandleClickGoToButton, &Self::HandleClickGradeButton>();
    // The code tests the last three, which are Optional, before use. The raw pointers must be set
    // before LoadContents runs.
    record.Injects<&Self::_textRepo, &Self::_buildingTable, &Self::_creatorGradeTable, &Self::_conditionTexts,
                   &Self::_happinessPointRecord, &Self::_panelStack, &Self::_forceUIMoveService,
                   &Self::_earthRestoreCenterPopupOpener, &Self::_creatorBenefitPanelOpener>();
}

}
