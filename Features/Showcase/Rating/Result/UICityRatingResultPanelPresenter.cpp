/*
 * Shows the scores of a finished round, brings the best villages to the middle and leads the
 * player out. LoadContents fills _cells and, in the same order, _scores. HandleReorderCells needs
 * both: it finds the best score, and from the winners come the animations, the text, the confetti
 * and the moves. A click then ends the round, plays the exit and goes back to the list by one of
 * two ways, depending on the game mode.
 */
#include "Features/Showcase/Rating/Result/UICityRatingResultPanelPresenter.h"

#include <algorithm>

#include "Base/Types/KeySets.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Features/Showcase/Rating/Panel/CityRatingPanelOpener.h"
#include "Features/Showcase/Rating/Visit/CityRatingGoToService.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Modes/GameModeManager.h"
#include "Model/Records/Cities/CityRatingRecommendListRecord.h"

namespace Nimb::Game {

// Held from here until OnDestroy disposes of it, so it spans the panel's whole life.
void UICityRatingResultPanelPresenter::OnAwake() { _flow = _interruptionLock->BeginFlowScope(*this); }

void UICityRatingResultPanelPresenter::LoadContents(const CityRatingRecommendListRecord& record,
                                                    const std::vector<CityRatingProfileModel>& profiles) {
    _scores.clear();
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        // There must be a profile for every cell, or at() throws. Profiles beyond the number of
        // cells are not shown.
        const CityRatingProfileModel& profile = profiles.at(i);
        // The score is looked up by the village's slot, not by i, as the profiles may come in
        // another order than the record. A slot without a score counts as One.
        _scores.push_back(record[profile.SlotIndex].RatingScore.value_or(CityRatingScore::One));
        _cells[i]->LoadContents(profile, _scores.back());
    }
}

void UICityRatingResultPanelPresenter::HandleReorderCells() {
    // The maximum of an empty range is undefined, so LoadContents must have come first.
    const CityRatingScore best = std::ranges::max(_scores);
    const bool isWorthATrophy = best > CityRatingScore::Two;
    std::vector<UICityRatingVoteCellPresenter*> winners;
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        const bool isWinner = _scores[i] == best;
        if (isWinner) winners.push_back(_cells[i].Get());
        // Others are always hidden, but winners are only celebrated from a score of Three on. With
        // 4, 2, 4 the outer cells are selected and the middle one hides; with 2, 1, 2 the middle
        // one hides and the outer ones get no trigger, though they still move.
        if (!isWinner || isWorthATrophy) _cells[i]->SetAnimationTrigger(isWinner);
    }
    _resultText->Text = (*_textRepo)[GetResultTextKey(best, static_cast<int>(winners.size()))];
    _confettiRootGO->SetActive(isWorthATrophy);
    MoveToMiddle(winners);
}

TextKey UICityRatingResultPanelPresenter::GetResultTextKey(CityRatingScore maxScore, int maxScoreCityCount) {
    using Keys = CityRatingTextKeys;
    const ClientTextKey texts[][3] = {
        {Keys::OneVillageWin_ScoreThree, Keys::TwoVillagesWin_ScoreThree, Keys::ThreeVillagesWin_ScoreThree},
        {Keys::OneVillageWin_ScoreFour, Keys::TwoVillagesWin_ScoreFour, Keys::ThreeVillagesWin_ScoreFour},
        {Keys::OneVillageWin_ScoreFive, Keys::TwoVillagesWin_ScoreFive, Keys::ThreeVillagesWin_ScoreFive}};
    // This comes before the check of the count, so a low score gives its text whatever the count
    // is.
    if (maxScore < CityRatingScore::Three || maxScore > CityRatingScore::Five)
        return TextKey(Keys::BetterVillagesNextTime);
    if (maxScoreCityCount < 1 || maxScoreCityCount > 3) {
        throw ArgumentOutOfRangeException("No round has " + std::to_string(maxScoreCityCount) + " best villages.");
    }
    // Rows begin at score Three and columns at one village: Four with two winners reads
    // texts[1][1], which is TwoVillagesWin_ScoreFour.
    return TextKey(texts[maxScore.GetValue() - CityRatingScore::Three.GetValue()][maxScoreCityCount - 1]);
}

void UICityRatingResultPanelPresenter::MoveToMiddle(const std::vector<UICityRatingVoteCellPresenter*>& winners) const {
    std::vector<float> places;
    for (const auto& cell : _cells) places.push_back(cell->SecondRootRT().Position().x);
    const float left = (places[0] + places[1]) / 2, right = (places[1] + places[2]) / 2;
    // One row for each number of winners, so there must be three cells and one to three winners.
    // With cells at 100, 300 and 500, a single winner goes to 300, two go to 200 and 400, and
    // three stay where they are. Winners come in cell order, so they don't cross each other.
    const std::vector<float> goals[] = {{places[1]}, {left, right}, places};
    for (std::size_t i = 0; i < winners.size(); ++i) {
        // The cell itself changes its order among its siblings, while its second root does the
        // moving.
        winners[i]->GetTransform().SetAsLastSibling();
        RectTransform& moved = winners[i]->SecondRootRT();
        const Vector3 from = moved.Position();
        TweenPosition(moved, {goals[winners.size() - 1][i], from.y, from.z}, _cellsReorderTweenDuration)
            .SetEase(_cellsReorderTweenCurve);
    }
}

void UICityRatingResultPanelPresenter::HandleOnClickButton() {
    // A second click while the first is still being carried out starts nothing.
    _completing.Run([this] { return CompleteAsync(); });
}

Task<> UICityRatingResultPanelPresenter::CompleteAsync() {
    // Cleared before the first wait, so the round counts as over even if the exit is cut short.
    // CityRatingNewDotFlag reads this too.
    _preference->IsProgressingCityRating.Set(false);
    const Framework::InputIgnoreFlagScope input(*_inputIgnoreFlag, *this);
    co_await IfAlive(*this, PlayExitAsync());
    // In rating mode the player is still in another village and has to travel home. Otherwise the
    // list can open right here.
    if (_gameModeManager->CurrentGameModeKey() != GameModeKeys::CityRating) co_return co_await ReturnAsync();
    co_await _cityRatingGoToService->ReturnAsync();
}

Task<> UICityRatingResultPanelPresenter::PlayExitAsync() const {
    _animator->SetTrigger(_buttonClickedTriggerName);
    // Takes up the trigger now, so that the wait below doesn't find the former state already
    // finished.
    _animator->Update(0);
    // Without such an animation there is nothing to wait for.
    constexpr double patience = 1;
    const Task<> played =
        WaitUntil([animator = _animator] { return !animator || animator->CurrentState().IsFinished(); });
    return WaitForEnd(WhenAny({played, Delay(patience)}));
}

Task<> UICityRatingResultPanelPresenter::ReturnAsync() {
    // The list opens before this panel leaves. _panelExit is read after that wait, hence IfAlive.
    co_await IfAlive(*this, _cityRatingPanelOpener->OpenAsync(RefreshAlert::Shown));
    co_await _panelExit->ExitAsync();
}

void UICityRatingResultPanelPresenter::Describe(ComponentRecord<UICityRatingResultPanelPresenter>& record) {
    using Self = UICityRatingResultPanelPresenter;
    record.Fields<&Self::_cells, &Self::_animator, &Self::_buttonClickedTriggerName, &Self::_cellsReorderTweenDuration,
                  &Self::_cellsReorderTweenCurve, &Self::_confettiRootGO, &Self::_resultText>();
    record.Injects<&Self::_cityRatingPanelOpener, &Self::_cityRatingGoToService, &Self::_textRepo,
                   &Self::_interruptionLock, &Self::_gameModeManager, &Self::_preference, &Self::_inputIgnoreFlag,
                   &Self::_panelExit>();
    record.Operations<&Self::HandleReorderCells, &Self::HandleOnClickButton>();
}

namespace {
const RegisterComponent<UICityRatingResultPanelPresenter> registeredUICityRatingResultPanelPresenter;
}

}
