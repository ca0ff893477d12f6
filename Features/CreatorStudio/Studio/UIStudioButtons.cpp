/*
 * Decides which dot the studio's buttons show and what a click on them opens.
 * FindPublishedBlueprintDot holds the one order of urgency, and both dot presenters feed it with
 * the count of published blueprints and their flags. Its result is cast to a state number of the
 * state machine. The two buttons refresh their count dot themselves, and the one for new
 * attractions then asks it whether a warning is shown. Flag changes redraw the dots through
 * subscriptions made in OnStart.
 */
#include "Features/CreatorStudio/Studio/UIStudioButtons.h"

#include <algorithm>

#include "Base/Interface/Texts.h"
#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintFlags.h"
#include "Features/CreatorStudio/Grades/CreatorRewardRedDotFlag.h"
#include "Features/CreatorStudio/Published/PublishedBlueprintManagementPanelOpener.h"
#include "Features/CreatorStudio/Studio/UIPublishedBlueprintPicture.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Widgets/Tooltips/UICommonTooltipOpener.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Openers/VillageEdit.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Model/Records/Creators/CreatorRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlueprintTotalCountDotPresenter> registeredUIBlueprintTotalCountDotPresenter;
const RegisterComponent<UIBlueprintManageButtonPresenter> registeredUIBlueprintManageButtonPresenter;
const RegisterComponent<UIBuildNewAttractionButtonPresenter> registeredUIBuildNewAttractionButtonPresenter;
const RegisterComponent<CreatorStudioBridgeButtonRedDotPresenter> registeredCreatorStudioBridgeButtonRedDotPresenter;
}

// The first check that holds wins. Lack of room hides both flags, and hasNew hides hasReward, so a
// player with both sees New until that flag is gone.
PublishedBlueprintDot FindPublishedBlueprintDot(const BlueprintSettings& settings, int count, bool hasNew,
                                                bool hasReward) {
    using enum PublishedBlueprintDot;
    if (settings.IsMax(count)) return Full;
    if (settings.IsShouldShowRedDot(count)) return AlmostFull;
    return hasNew ? New : hasReward ? Reward : None;
}

void UIBlueprintTotalCountDotPresenter::OnStart() {
    // The callbacks ignore the new value, since Refresh reads both flags and the count again. The
    // call at the end draws the first state without waiting for a change.
    _flags += _newDotFlag->OnChange.Subscribe([this](bool) { Refresh(); });
    _flags += _rewardFlag->OnChange.Subscribe([this](bool) { Refresh(); });
    Refresh();
}

void UIBlueprintTotalCountDotPresenter::Refresh() {
    const int count = _publishedBlueprints->Count();
    TrySetText(_totalCount, count);
    // Each flag counts only if this dot is set to show it. With both switches off, the result can
    // only be None, AlmostFull or Full.
    const auto dot = FindPublishedBlueprintDot(*_blueprintSettings, count, _showNew && _newDotFlag->Value(),
                                               _showReward && _rewardFlag->Value());
    _fsmController->SetStateWithoutTransition(static_cast<int>(dot));
}

// Reads the state that the last Refresh set, not the records. Call Refresh first if the count may
// have changed.
bool UIBlueprintTotalCountDotPresenter::IsShowWarning() const {
    const auto dot = static_cast<PublishedBlueprintDot>(_fsmController->CurrentState());
    return dot == PublishedBlueprintDot::AlmostFull || dot == PublishedBlueprintDot::Full;
}

void UIBlueprintTotalCountDotPresenter::HandleOnClick() {
    using Keys = PublishedBlueprintTextKeys;
    if (!IsShowWarning()) return;
    const int most = _blueprintSettings->BlueprintMaxRegistrableCount;
    // The shown state decides whether anything is explained, but the count of this moment decides
    // which text. Both texts name the same limit.
    if (_blueprintSettings->IsMax(_publishedBlueprints->Count())) {
        _commonTooltipOpener->OpenWarning1(
            *_tooltipTarget, Keys::AlertMaxPublishedBlueprintSpaceTitle,
            FormattedTextKey(Keys::AlertFormatMaxPublishedBlueprintSpaceMessage, {TextArgument(most)}));
    } else {
        _commonTooltipOpener->OpenWarningWhite(
            *_tooltipTarget, FormattedTextKey(Keys::AlertNotEnoughAvailablePublishedBlueprintSpaceTitle),
            FormattedTextKey(Keys::AlertNotEnoughAvailablePublishedBlueprintSpaceMessage, {TextArgument(most)}));
    }
}

void UIBlueprintTotalCountDotPresenter::Describe(ComponentRecord<UIBlueprintTotalCountDotPresenter>& record) {
    using Self = UIBlueprintTotalCountDotPresenter;
    record.Fields<&Self::_totalCount, &Self::_tooltipTarget, &Self::_fsmController, &Self::_showNew,
                  &Self::_showReward>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_publishedBlueprints, &Self::_blueprintSettings, &Self::_commonTooltipOpener,
                   &Self::_newDotFlag, &Self::_rewardFlag>();
}

void UIBlueprintManageButtonPresenter::Refresh() {
    // The latest is the one with the greatest CreatedTime; if several share it, the first in the
    // set is taken. An empty set gives end(), which must not be dereferenced, so the picture gets
    // null and is emptied.
    const auto latest = std::ranges::max_element(*_publishedBlueprints, {},
                                                 [](const auto& blueprint) { return blueprint->CreatedTime; });
    _picture->LoadContents(latest == _publishedBlueprints->end() ? nullptr : *latest);
    _totalCountDotPresenter->Refresh();
}

void UIBlueprintManageButtonPresenter::HandleOnClick() { _managementPanelOpener->OpenAsync({}); }

void UIBlueprintManageButtonPresenter::Describe(ComponentRecord<UIBlueprintManageButtonPresenter>& record) {
    using Self = UIBlueprintManageButtonPresenter;
    record.Fields<&Self::_picture, &Self::_totalCountDotPresenter>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_publishedBlueprints, &Self::_managementPanelOpener>();
}

void UIBuildNewAttractionButtonPresenter::Refresh() {
    // Must come before IsShowWarning below, which would otherwise judge by the state of an earlier
    // refresh.
    _totalCountDotPresenter->Refresh();
    const bool hasNew = _buildingRedDotFlagRepo && _buildingRedDotFlagRepo->GetValue(BuildingType::Attraction);
    // A warning about room takes precedence: with a new building and an almost full list, only the
    // warning is seen.
    _newDot->SetActive(hasNew && !_totalCountDotPresenter->IsShowWarning());
}

void UIBuildNewAttractionButtonPresenter::HandleOnClickButton() {
    // The opener is optional. Without it the click ends in a notice instead of a null call.
    if (!_emptyAttractionCatalogPanelOpener) return _alert->Pop_NotYetImplemented();
    _open.Run([this] { return _emptyAttractionCatalogPanelOpener->OpenAsync(); });
}

void UIBuildNewAttractionButtonPresenter::Describe(ComponentRecord<UIBuildNewAttractionButtonPresenter>& record) {
    using Self = UIBuildNewAttractionButtonPresenter;
    record.Fields<&Self::_totalCountDotPresenter, &Self::_newDot>();
    record.Operations<&Self::HandleOnClickButton>();
    record.Injects<&Self::_buildingRedDotFlagRepo, &Self::_emptyAttractionCatalogPanelOpener, &Self::_alert>();
}

// Only keeps the dot up to date as flags change; drawing it on its own account is left to
// OnEnable.
void CreatorStudioBridgeButtonRedDotPresenter::OnStart() {
    _flags += _newDotFlag->OnChange.Subscribe([this](bool) { Refresh(); });
    _flags += _rewardFlag->OnChange.Subscribe([this](bool) { Refresh(); });
    _flags += _creatorRewardFlag->OnChange.Subscribe([this](bool) { Refresh(); });
    // The repo is optional, so its subscription stands last, where returning early skips nothing
    // else.
    if (!_buildingRedDotFlagRepo) return;
    _flags += _buildingRedDotFlagRepo->Subscribe(BuildingType::Attraction, [this] { Refresh(); });
}

void CreatorStudioBridgeButtonRedDotPresenter::Refresh() {
    _fsmController->SetStateWithoutTransition(static_cast<int>(FindDot()));
}

PublishedBlueprintDot CreatorStudioBridgeButtonRedDotPresenter::FindDot() const {
    // Comes before everything else, so neither flags nor a full list show a dot until the
    // challenge is completed.
    if (!_creatorChallengeRecord->IsCompleted()) return PublishedBlueprintDot::None;
    const bool hasNew = _buildingRedDotFlagRepo && _buildingRedDotFlagRepo->GetValue(BuildingType::Attraction);
    // Merges two sources for each kind of news. With room left and only the creator reward flag
    // set the dot is Reward; a new attraction building turns it into New.
    return FindPublishedBlueprintDot(*_blueprintSettings, _publishedBlueprints->Count(), _newDotFlag->Value() || hasNew,
                                     _rewardFlag->Value() || _creatorRewardFlag->Value());
}

void CreatorStudioBridgeButtonRedDotPresenter::Describe(
    ComponentRecord<CreatorStudioBridgeButtonRedDotPresenter>& record) {
    using Self = CreatorStudioBridgeButtonRedDotPresenter;
    record.Fields<&Self::_fsmController>();
    record.Injects<&Self::_creatorChallengeRecord, &Self::_publishedBlueprints, &Self::_blueprintSettings,
                   &Self::_newDotFlag, &Self::_rewardFlag, &Self::_creatorRewardFlag, &Self::_buildingRedDotFlagRepo>();
}

}
