/*
 * Leads the player through one village of a round. After the footprint notice has closed, or after
 * a few seconds, the score bar appears. The first score brings up the button to go on, and a click
 * on it sends the score and opens the next village or the result. The subscriptions are made in
 * OnStart and disposed in OnDestroy. The profiles, the index and the record of the round come from
 * the container of the mode.
 */
#include "Features/Showcase/Rating/Visit/UICityRatingActivityPresenter.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Showcase/Rating/Result/CityRatingResultPanelOpener.h"
#include "Features/Showcase/Rating/Service/CityRatingApiService.h"
#include "Features/Showcase/Rating/Visit/CityRatingGoToService.h"
#include "Features/Showcase/Rating/Visit/UICityRatingBarPresenter.h"
#include "Features/Showcase/Rating/Visit/UICityRatingFootprintBubblePresenter.h"
#include "Features/Showcase/Rating/Visit/UICityRatingProgressPresenter.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Travel/Profiles/UserProfileModel.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Cities/CityRatingRecommendListRecord.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

void UICityRatingActivityPresenter::OnStart() {
    // Try, since the notice may close when the source has its result already.
    _subscriptions += _gameEventBus->OnFootprintNoticeClose.Subscribe([this] { _footprintNoticeTcs.TrySetResult(); });
    _subscriptions +=
        _cityRatingBarPresenter->OnScoreSelected.Subscribe([this](CityRatingScore score) { OnScoreSelected(score); });
    _cityRatingProgressPresenter->LoadContents(*_cityRatingRecommendListRecord, *_profileModels);
    ShowBarAsync();
}

Task<> UICityRatingActivityPresenter::ShowBarAsync() {
    // The notice may never come, and without the bar the round could not go on.
    constexpr double patience = 5;
    // Whichever comes first, the closed notice or the five seconds, lets the bar appear.
    co_await IfAlive(*this, WhenAny({_footprintNoticeTcs.GetTask(), Delay(patience)}));
    _cityRatingBarPresenter->Owner().SetActive(true);
    // Usually the welcome has left one.
    if (!_profile->IsVisitedUser.Get()) OfferFootprint();
}

void UICityRatingActivityPresenter::OfferFootprint() const {
    constexpr float height = 24;
    // The bubble updates its pin in every late update, so it gets its target before it is switched
    // on.
    _footprintBubble->Initialize(_profile->Mid(), _coords->ToFloating(_village->Center()).ToUnit3F(height));
    _footprintBubble->Owner().SetActive(true);
}

bool UICityRatingActivityPresenter::IsLastOfRound() const {
    // The index counts from zero: of three villages the one with index 2 is the last, as 2 + 1 ==
    // 3.
    return *_currentProfileModelIndex + 1 == std::ssize(*_profileModels);
}

void UICityRatingActivityPresenter::OnScoreSelected(CityRatingScore score) {
    // Only the first choice brings up a button. Later ones merely replace the score, because which
    // button is right does not change within a village.
    if (!_selectedScore) (IsLastOfRound() ? _cityVoteGo : _nextCityGo)->SetActive(true);
    _selectedScore = score;
    _soundPlayer->PlayOneShot("event:/se/button_tap_general");
}

void UICityRatingActivityPresenter::HandleOnClickNext() {
    // The check also protects GotoNextAsync, which reads the score without asking whether there is
    // one.
    if (_selectedScore) _flow.Run([this] { return GotoNextAsync(); });
}

Task<> UICityRatingActivityPresenter::GotoNextAsync() {
    const int index = *_currentProfileModelIndex;
    const CityRatingSlotIndex slot = (*_profileModels)[static_cast<std::size_t>(index)].SlotIndex;
    // After a journey that failed, the village has its score already.
    if (_cityRatingRecommendListRecord->CurrentSlotToRate() == slot) {
        // The score is sent before the journey starts. If the journey then fails, another click
        // finds the record at a later slot, skips this and only travels again.
        co_await IfAlive(*this, _cityRatingApiService->RateCityAsync(slot, *_selectedScore));
    }
    if (!IsLastOfRound()) {
        // Within the list, as the last village has been ruled out just before.
        co_return co_await _cityRatingGoToService->GoAsync(*_cityRatingGroupGuid, *_profileModels, index + 1);
    }
    // Reached only after the last village. On the way to another one the music is left alone.
    _cityRatingGoToService->StopRatingBgm();
    co_await _cityRatingResultPanelOpener->OpenAsync(*_profileModels);
}

void UICityRatingActivityPresenter::Describe(ComponentRecord<UICityRatingActivityPresenter>& record) {
    using Self = UICityRatingActivityPresenter;
    record.Fields<&Self::_nextCityGo, &Self::_cityVoteGo, &Self::_cityRatingBarPresenter,
                  &Self::_cityRatingProgressPresenter, &Self::_footprintBubble>();
    record.Injects<&Self::_cityRatingRecommendListRecord, &Self::_cityRatingResultPanelOpener,
                   &Self::_cityRatingApiService, &Self::_cityRatingGoToService, &Self::_gameEventBus,
                   &Self::_soundPlayer, &Self::_profile, &Self::_village, &Self::_coords, &Self::_cityRatingGroupGuid,
                   &Self::_profileModels, &Self::_currentProfileModelIndex>();
    record.Operations<&Self::HandleOnClickNext>();
}

namespace {
const RegisterComponent<UICityRatingActivityPresenter> registeredUICityRatingActivityPresenter;
}

}
