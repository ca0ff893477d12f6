/*
 * Fills the popup for the home's current level and animates the progress made since it was last
 * seen. LoadContents sets the level texts and the preview of the home first, then either stops at
 * the page for the highest level or goes on to the unlock list, the mission cells and the
 * progress. The restore button gets its final state only when the progress has come to rest. A
 * click in a mission cell comes back here through a callback and ends in a move or an alert.
 */
#include "Features/Restoration/Home/UIEarthRestoreCenterPopupPresenter.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Structures/StructureRepo.h"
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/NimbFormatter.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/Format.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tweens/Tween.h"
#include "Features/Restoration/Home/EarthRestoreCenterStateProvider.h"
#include "Features/Restoration/Home/MissionMoves.h"
#include "Features/Restoration/Home/UIEarthRestoreCenterMissionCellPresenter.h"
#include "Features/Restoration/Home/UIEarthRestoreCenterUnlockListPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Openers/Guides.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger restoreCenterLogger{"UIEarthRestoreCenterPopupPresenter"};
// The same for any distance, so a large gain fills faster than a small one.
constexpr float progressDuration = 0.8f;

const RegisterComponent<UIEarthRestoreCenterPopupPresenter> registeredUIEarthRestoreCenterPopupPresenter;

}

void UIEarthRestoreCenterPopupPresenter::LoadContents() {
    const std::string level = _currentStateProvider->Level().ToString();
    for (const Handle<UIText>& text : _currentLevelText) text->Text = level;
    _missionTitleText->Text = NimbFormatter::Format((*_textRepo)[EarthRestoreCenterTextKeys::FormatLevelTitle], level);
    ShowHome();
    // The unlock list asks for the level after this one, so it must not be loaded at the highest
    // level.
    if (_currentStateProvider->IsMaxLevel()) return ShowPage(Page::MaxLevel);
    ShowPage(Page::Missions);
    _unlockListPresenter->LoadContents();
    ShowMissions();
    ShowProgress();
}

void UIEarthRestoreCenterPopupPresenter::ShowPage(Page page) {
    _pageController->SetStateWithoutTransition(static_cast<int>(page));
}

void UIEarthRestoreCenterPopupPresenter::ShowHome() {
    const std::string& look = _homeLevels->GetCurrentBuildingTemplate(_currentStateProvider->Level());
    _homePreview->LoadBlueprint(_structures->LoadBuildingTemplate(look), BuildingKeys::Home);
}

void UIEarthRestoreCenterPopupPresenter::ShowMissions() {
    auto missions = _currentStateProvider->GetConditionAndProgresses();
    // The sort is stable: missions that the comparer holds equal keep the order in which the
    // provider gave them.
    std::ranges::stable_sort(missions, ConditionAndProgressComparer());
    // Too many missions are logged but do not stop the popup. With 5 cells and 7 missions, the
    // first 5 after sorting are shown and the last 2 are left out.
    if (missions.size() > _cellPresenters.size()) {
        restoreCenterLogger.Error(
            FormatText("데이터가 {0}개를 초과하였습니다. 데이터 확인이 필요합니다. \nmissions.Count({1}) > "
                       "_cellPresenters.Length({0})",
                       std::ssize(_cellPresenters), std::ssize(missions)));
    }
    for (std::size_t i = 0; i < _cellPresenters.size(); ++i) {
        UIEarthRestoreCenterMissionCellPresenter& cell = *_cellPresenters[i];
        // Cells beyond the last mission are switched off, not just skipped, so that they do not
        // stay visible with old or empty contents.
        cell.Owner().SetActive(i < missions.size());
        if (i >= missions.size()) continue;
        // Left empty when there is no move service, which makes the cell hide its move button.
        UIEarthRestoreCenterMissionCellPresenter::OnClick move;
        if (_forceUIMoveService) move = [this](const auto& condition) { HandleOnClickImmediateMoveOfCell(condition); };
        cell.LoadContents(missions[i].Condition, missions[i].Progress, std::move(move));
    }
}

// Starts from the rate stored at the last view. With 0.25 stored and 0.5 reached, the ring runs
// from 0.25 to 0.5; with 0.5 stored and nothing gained, it is set at once without a tween.
void UIEarthRestoreCenterPopupPresenter::ShowProgress() {
    auto& seen = _preferenceCollection->LastViewEarthRestoreProgress;
    const float rate = _currentStateProvider->ProgressesRate();
    // The rate can be lower than the stored one, for instance after a new level. With 0.9 stored
    // and 0.1 now, the minimum gives 0.1, so the ring never runs backward.
    const float last = std::min(seen.GetOrDefault(0), rate);
    // Stored before the tween begins, so a popup closed halfway does not play the same gain again.
    seen.Set(rate);
    SetProgress(last);
    // Exact comparison of floats works here, because the minimum returns one of its two arguments
    // unchanged.
    if (last == rate) return HandleProgressCompleteStateUpdate();
    // Held in the incomplete state while the ring moves; the completion callback sets the real
    // one.
    _restoreButtonFSMController->SetStateWithoutTransition(false);
    TweenValue<float>([last] { return last; }, [this](float value) { SetProgress(value); }, rate, progressDuration)
        .SetTarget(*this)
        .OnComplete([this] { HandleProgressCompleteStateUpdate(); });
}

void UIEarthRestoreCenterPopupPresenter::SetProgress(float rate) {
    _progressImage->FillAmount = rate;
    _currentProgressText->Text = FormatText("{0:P0}", rate);
}

// Asks the provider whether all is complete and does not compare the rate with 1, so rounding in
// the rate cannot decide whether the button is ready.
void UIEarthRestoreCenterPopupPresenter::HandleProgressCompleteStateUpdate() {
    _restoreButtonFSMController->SetStateWithoutTransition(_currentStateProvider->IsAllComplete());
}

// Reached only through the callback that ShowMissions hands out when the move service exists,
// hence no check for it. The feature lock comes first, so a locked feature gives its own alert and
// no move is tried. Otherwise a failed move is explained by an alert chosen for that mission.
void UIEarthRestoreCenterPopupPresenter::HandleOnClickImmediateMoveOfCell(const PlayCondition& condition) {
    if (_featureLock->IsLocked(FeatureType::ForceUIMove)) return _alert->Pop(TutorialTextKeys::AlertFeatureLocked);
    if (!_forceUIMoveService->Move(condition, false)) _alert->Pop(FindMissionAlert(condition.Key, *_featureLock));
}

void UIEarthRestoreCenterPopupPresenter::Describe(ComponentRecord<UIEarthRestoreCenterPopupPresenter>& record) {
    using Self = UIEarthRestoreCenterPopupPresenter;
    record.Fields<&Self::_unlockListPresenter, &Self::_cellPresenters, &Self::_pageController,
                  &Self::_restoreButtonFSMController, &Self::_missionTitleText, &Self::_currentLevelText,
                  &Self::_currentProgressText, &Self::_progressImage, &Self::_homePreview>();
    record.Operations<&Self::HandleOnClickRestoreInformationButton, &Self::HandleOnClickMissionListButton>();
    record.Injects<&Self::_currentStateProvider, &Self::_homeLevels, &Self::_structures, &Self::_preferenceCollection,
                   &Self::_textRepo, &Self::_forceUIMoveService, &Self::_featureLock, &Self::_alert>();
}

}
