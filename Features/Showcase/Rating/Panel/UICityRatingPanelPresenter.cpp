/*
 * Runs the panel from which a rating round is started. LoadContents must come first: it stores the
 * round's villages and the list record, then fills the carousel, reward cells, round display and
 * timer from them. The carousel repeats three villages over a huge range of indices and turns by
 * itself, with drags, buttons and the timer all meeting in _curVillageIndex and _timeToTurn.
 * CityRatingButton sets off for the villages, while a click on a reward cell fetches the rewards
 * still due and stamps their cells.
 */
#include "Features/Showcase/Rating/Panel/UICityRatingPanelPresenter.h"

#include <algorithm>
#include <limits>

#include "Base/Time/Calendar.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Cities/CityRatingTables.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Showcase/Rating/Panel/UICityRatingVillageCellPresenter.h"
#include "Features/Showcase/Rating/Service/CityRatingApiService.h"
#include "Features/Showcase/Rating/Visit/CityRatingGoToService.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/Widgets/Elements/ProgressBars.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"
#include "Game/Openers/Flows.h"
#include "Model/Records/Cities/CityRatingRecommendListRecord.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger ratingPanelLogger("UICityRatingPanelPresenter");
// Carousel places, dots and the progress text all count by this, and the profiles must hold as
// many entries.
constexpr int villagesOfRound = 3;
// Nobody ever rolls to an end of it.
constexpr int carouselLength = std::numeric_limits<int>::max(), carouselMiddle = carouselLength / 2;

}

void UICityRatingPanelPresenter::OnAwake() {
    // While a finger holds the list OnUpdate stands still; letting go grants a full cycle before
    // the next turn.
    _subscriptions += _carousel->OnBeginDragList.Subscribe([this] { _isDragged = true; });
    _subscriptions += _carousel->OnEndDragList.Subscribe([this] {
        _isDragged = false;
        _timeToTurn = _cycleTime;
    });
    _subscriptions += _carousel->OnSnapNearestChanged.Subscribe([this](int index) {
        // Follows rolls made by hand too, so that the buttons and the timer go on from the village
        // in view.
        _curVillageIndex = index;
        ShowDot();
    });
}

void UICityRatingPanelPresenter::LoadContents(CityRatingGroupGuid cityRatingGroupGuid,
                                              std::vector<CityRatingProfileModel> profileModels,
                                              const CityRatingRecommendListRecord& record) {
    _cityRatingGroupGuid = cityRatingGroupGuid;
    // Stored before Initialize, because the carousel's callback takes its villages from here.
    _currentRoundProfileModels = std::move(profileModels);
    _cityRatingRecommendListRecord = &record;
    // With a 32-bit int the middle is 1073741823, which three divides evenly, so the panel opens
    // on the round's first village with about a thousand million steps to either side.
    _curVillageIndex = carouselMiddle;
    _carousel->Initialize(carouselLength, [this](ListView&, int index) { return OnGetItemByIndex(index); });
    _carousel->MoveToItem(carouselMiddle);
    _timeToTurn = _cycleTime;
    ShowDot();
    ShowRewards();
    ShowRound();
    ShowTimeLeft();
}

UICityRatingPanelPresenter::BubbleState UICityRatingPanelPresenter::StateOf(int round) const {
    // Rounds count from 1 and the current one isn't done yet. With CurrentRound at 3 and the last
    // reward taken for round 1, round 1 is Received, 2 is Unlocked and 3 is Locked.
    if (round >= _cityRatingRecommendListRecord->CurrentRound()) return BubbleState::Locked;
    const bool isReceived = round <= _cityRatingRecommendListRecord->LastRewardReceivedRound();
    return isReceived ? BubbleState::Received : BubbleState::Unlocked;
}

void UICityRatingPanelPresenter::ShowRewards() {
    for (int round = 1; round <= std::ssize(_rewardCells); ++round) {
        const auto* reward = _stampRewardTable->TryGet(CityRatingStampCount(round));
        if (!reward) {
            ratingPanelLogger.Error("시티평가단 스탬프 보상 데이터가 없습니다. StampCount: " + std::to_string(round));
            // A round without a row in the table leaves its cell unfilled, and the others are
            // still shown.
            continue;
        }
        _rewardCells[static_cast<std::size_t>(round) - 1]->LoadContents(
            TextRepoUtils::Format(*_textRepo, CityRatingTextKeys::FormatRound, round),
            reward->RewardItems.ToRewardGroup(), StateOf(round),
            [this] { _receiving.Run([this] { return ReceiveRewardAsync(); }); });
    }
}

void UICityRatingPanelPresenter::ShowRound() const {
    const CityRatingRecommendListRecord& record = *_cityRatingRecommendListRecord;
    constexpr int open = 0, completed = 2;
    _simpleFSMController->SetStateWithoutTransition(record.IsRatingCompleted() ? completed : open);
    const int roundsDone = record.CurrentRound() - 1;
    _roundCompleteText->Text = TextRepoUtils::Format(*_textRepo, CityRatingTextKeys::RoundCompleteText, roundsDone);
    _curRound->Text = TextRepoUtils::Format(*_textRepo, CityRatingTextKeys::FormatRound, record.CurrentRound());
    // Indexed by the finished rounds, so the list needs an entry for 0 as well; at throws when one
    // is missing.
    _uiElementProgressBar->SetFillAmount(_fillAmountByCycle.at(static_cast<std::size_t>(roundsDone)));
    // The enum's values serve directly as state numbers, so their order has to match the
    // controller's states.
    _startButtonFSMController->SetStateWithoutTransition(static_cast<int>(record.GetRoundState()));
    // Slots run on through the rounds: slot 4 gives 4 % 3 + 1 = 2, shown as "2/3".
    const int village = record.CurrentSlotToRate().GetValue() % villagesOfRound + 1;
    _curRoundProgressText->Text = std::to_string(village) + "/" + std::to_string(villagesOfRound);
}

void UICityRatingPanelPresenter::ShowTimeLeft() const {
    _timeFSMController->SetStateWithoutTransition(_cityRatingRecommendListRecord->IsEnd(*_calendar));
    const std::string& format = (*_textRepo)[CityRatingTextKeys::DailyRatingTimeLeftFormat];
    // The callback holds its own copy of the handle and tests it, so it doesn't depend on this
    // panel when the time runs out.
    _uiElementTimer->SetTimer(_calendar->GetBeginTimeOfTomorrow(), {.Text = format}, [state = _timeFSMController] {
        if (state) state->SetStateWithoutTransition(true);
    });
}

ListViewItem* UICityRatingPanelPresenter::OnGetItemByIndex(int index) {
    ListViewItem& item = _carousel->NewListViewItem();
    // Has to come before LoadContents, so that the cell has its services when it is filled.
    item.InjectOnce(*_diContainer);
    // Folds the endless index onto the round: indices 6, 7 and 8 give places 0, 1 and 2.
    const auto place = static_cast<std::size_t>(index % villagesOfRound);
    item.GetComponent<UICityRatingVillageCellPresenter>()->LoadContents(_currentRoundProfileModels.at(place));
    return &item;
}

void UICityRatingPanelPresenter::SetSnapItemByIndex(int index) {
    _curVillageIndex = index;
    _carousel->SnapToItem(index);
    // Starts the cycle over, so that a press of a button isn't followed at once by a turn of the
    // timer.
    _timeToTurn = _cycleTime;
    ShowDot();
}

void UICityRatingPanelPresenter::ShowDot() const {
    _dotFSMController->SetStateWithoutTransition(_curVillageIndex % villagesOfRound);
}

void UICityRatingPanelPresenter::OnUpdate() {
    // Updates can arrive before LoadContents, when there is nothing to turn yet.
    if (_isDragged || !_cityRatingRecommendListRecord) return;
    _timeToTurn -= Time::Delta();
    if (_timeToTurn <= 0) NextVillageButton();
}

void UICityRatingPanelPresenter::CityRatingButton() {
    if (_cityRatingRecommendListRecord->IsRatingCompleted()) return;
    // The journey begins at the village that is next to be rated, not at the one the carousel
    // happens to show.
    const auto next = std::ranges::find(_currentRoundProfileModels, _cityRatingRecommendListRecord->CurrentSlotToRate(),
                                        &CityRatingProfileModel::SlotIndex);
    _preference->IsProgressingCityRating.Set(true);
    _cityRatingGoToService->GoAsync(_cityRatingGroupGuid, _currentRoundProfileModels,
                                    static_cast<int>(next - _currentRoundProfileModels.begin()));
}

Task<> UICityRatingPanelPresenter::ReceiveRewardAsync() {
    // Read before the request, because the record is the game's own and may have moved on when the
    // answer arrives.
    const int last = _cityRatingRecommendListRecord->LastRewardReceivedRound();
    const int roundsDone = _cityRatingRecommendListRecord->CurrentRound() - 1;
    // Nothing is due, as when the cell of a locked or an already rewarded round is clicked.
    if (last >= roundsDone) co_return;
    ItemUpdateCommitResult rewards;
    {
        // Covers the request and the stamps, and ends with the block so that input is free again
        // for the reward flow.
        const Framework::InputIgnoreFlagScope input(*_inputIgnoreFlag, *this);
        rewards = co_await IfAlive(*this, _cityRatingApiService->ReceiveCityRatingCycleRewardAsync(roundsDone));
        co_await IfAlive(*this, StampAsync(last, roundsDone));
    }
    co_await _rewardReceiveFlow->RunAsync(std::move(rewards), {});
}

Task<> UICityRatingPanelPresenter::StampAsync(int first, int last) {
    std::vector<Task<>> stamps;
    // Round r has its cell at r - 1, so the last received round is itself the index of the next
    // cell. With 1 received and 3 done, indices 1 and 2 are stamped, for rounds 2 and 3. The bound
    // also stops at the number of cells.
    for (int i = first; i < std::min<int>(last, std::ssize(_rewardCells)); ++i) {
        stamps.push_back(_rewardCells[static_cast<std::size_t>(i)]->PlayStampAnimationAsync());
    }
    // The animations have all been started by now and play side by side; the task ends with the
    // last of them.
    return WhenAll(std::move(stamps));
}

void UICityRatingPanelPresenter::Describe(ComponentRecord<UICityRatingPanelPresenter>& record) {
    using Self = UICityRatingPanelPresenter;
    record.Fields<&Self::_uiElementTimer, &Self::_rewardCells, &Self::_curRound, &Self::_roundCompleteText,
                  &Self::_curRoundProgressText, &Self::_carousel, &Self::_dotFSMController, &Self::_simpleFSMController,
                  &Self::_timeFSMController, &Self::_startButtonFSMController, &Self::_uiElementProgressBar,
                  &Self::_fillAmountByCycle, &Self::_cycleTime>();
    record.Injects<&Self::_cityRatingGoToService, &Self::_stampRewardTable, &Self::_textRepo, &Self::_rewardReceiveFlow,
                   &Self::_calendar, &Self::_cityRatingApiService, &Self::_preference, &Self::_diContainer,
                   &Self::_inputIgnoreFlag>();
    record.Operations<&Self::CityRatingButton, &Self::NextVillageButton, &Self::PrevVillageButton>();
}

namespace {
const RegisterComponent<UICityRatingPanelPresenter> registeredUICityRatingPanelPresenter;
}

}
