/*
 * Shows the size of a building and, when the player may not build it yet, explains why in a
 * tooltip. LoadContents turns the unlock summary into a State, hands it to the state controller
 * and writes the tooltip only for a locked building. The result stays in _isLocked, so that a
 * later click on the size can open the same tooltip.
 */
#include "Game/Previews/Blueprints/UIBuildingSizePresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBuildingSizePresenter> registeredUIBuildingSizePresenter;
}

void UIBuildingSizePresenter::LoadContents(const BuildingKey& buildingKey, Tooltip tooltip) {
    // Closes the tooltip of the building shown before. It would otherwise stay open when the new
    // one is buildable.
    HandleOnClickHideButton();
    TrySetText(_sizeText, (*_buildingTable)[buildingKey].Size().ToDisplayString());
    const BuildingUnlockConditionSummary summary = _buildingUnlockConditionChecker->Summarize(buildingKey);
    // When the condition is ignored the state is Buildable whatever the summary says, and the
    // method returns before any explanation is made.
    const State state = _ignoreLockedCondition ? State::Buildable : StateOf(summary);
    _isLocked = state != State::Buildable;
    _notBuildableFSMController->TransitionToState(static_cast<int>(state));
    if (!_isLocked) return;
    // A building that is locked, but not by level, is locked by grade. The text is written even
    // for Tooltip::Hidden, since a click may ask for it later.
    _tooltipText->Text = summary.IsLockedByLevel() ? ExplainLevel(summary) : ExplainGrade(summary);
    if (tooltip == Tooltip::Shown) ShowTooltip();
}

UIBuildingSizePresenter::State UIBuildingSizePresenter::StateOf(const BuildingUnlockConditionSummary& summary) {
    // Level goes before grade: a building locked by both is LockedByLevel. LoadContents picks its
    // text in the same order, so state and text agree.
    if (summary.IsLockedByLevel()) return State::LockedByLevel;
    return summary.IsLockedByCreatorGrade() ? State::LockedByCreatorGrade : State::Buildable;
}

std::string UIBuildingSizePresenter::ExplainLevel(const BuildingUnlockConditionSummary& summary) const {
    return Data::TextRepoUtils::Format(*_textRepo, Data::BlueprintTextKeys::CanNotBuildBlueprintByLevelMessageFormat,
                                       summary.UnlockLevel);
}

std::string UIBuildingSizePresenter::ExplainGrade(const BuildingUnlockConditionSummary& summary) const {
    // The needed value is an index into the grade table, not the grade itself.
    const Data::CreatorGradeInfo* grade = _creatorGradeTable->GetInfoByIndex(summary.UnlockCondition->NeedValueAsInt());
    // An index without a row gives an empty text and leaves the icon as it was.
    if (!grade) return {};
    _creatorGradeIconPresenter->SetGrade(grade->CreatorGrade, grade->CreatorGradeSubLevel);
    return Data::TextRepoUtils::Format(*_textRepo, Data::BuildingCatalogTextKeys::UnlockConditionCreatorGradeMessage,
                                       (*_textRepo)[grade->Desc]);
}

// Anew when it is seen already.
void UIBuildingSizePresenter::ShowTooltip() {
    // Switching on an object that is already on would change nothing, so it is switched off first.
    _tooltip->SetActive(false);
    _tooltip->SetActive(true);
    _tooltipAnimator->SetBool("AutoFadeOut", true);
}

void UIBuildingSizePresenter::HandleOnClickSizeWhenLocked() {
    // Before the first load _isLocked is false, and a click does nothing.
    if (_isLocked) ShowTooltip();
}

void UIBuildingSizePresenter::Describe(ComponentRecord<UIBuildingSizePresenter>& record) {
    using Self = UIBuildingSizePresenter;
    record.Fields<&Self::_sizeText, &Self::_notBuildableFSMController, &Self::_tooltipText, &Self::_tooltip,
                  &Self::_tooltipAnimator, &Self::_creatorGradeIconPresenter, &Self::_ignoreLockedCondition>();
    record.Operations<&Self::HandleOnClickSizeWhenLocked, &Self::HandleOnClickHideButton>();
    record.Injects<&Self::_buildingTable, &Self::_buildingUnlockConditionChecker, &Self::_textRepo,
                   &Self::_creatorGradeTable>();
}

}
