/*
 * Plays the result of a draw as a timeline that the player can hurry. LoadContents fills the cells
 * and starts the timeline; its phase markers and cell signals come back through HandlePhase and
 * HandleCellSignal, while taps resume it or jump ahead. An opening box pauses the timeline until
 * its animation and a possible unlock popup are over. Markers and the skip button both end in
 * SetFinishState, which starts the mileage gains. Before another result is loaded into the same
 * popup, Reset has to renew the answer, the cancellation and the indices.
 */
#include "Features/Gacha/Blocks/Results/UISpecialBlockGachaResultPopupPresenter.h"

#include <algorithm>
#include <numeric>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaFullBoxPreviewStage.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaPriceModelFactory.h"
#include "Features/Gacha/Blocks/Results/BlockMileageGainFlow.h"
#include "Features/Gacha/Blocks/Results/ResultWidgets.h"
#include "Features/Gacha/Blocks/Results/UISpecialBlockGachaResultCellPresenter.h"
#include "Features/Gacha/Blocks/Shop/UISpecialBlockGachaPriceInfoPresenter.h"
#include "Framework/Looks/Selection/ActiveSwitches.h"
#include "Framework/Screens/Notices/UINoticeOpener.h"
#include "Game/Flows/Unlocks/UnlockBlockPopupOpener.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "World/Cutscenes/CutsceneControls.h"
#include "World/Cutscenes/CutsceneReceiver.h"

namespace Nimb::Game {

namespace {

constexpr const char* soundOfBestGrade = "S box sound";

// The two lowest ones fall in together.
BlockGrade GroupOf(BlockGrade grade) { return grade == BlockGrade::C ? BlockGrade::B : grade; }

}

void UISpecialBlockGachaResultPopupPresenter::Construct(TransactionNotifier& notifier) {
    // Inventory and wallet can change before the first result is loaded, and RefreshGachaButton
    // reads _result unchecked.
    const auto refresh = [this] {
        if (_result) RefreshGachaButton();
    };
    _subscriptions += notifier.Subscribe<UpdateFunctionalItemAmountCommand>(refresh);
    _subscriptions += notifier.Subscribe<UpdateCrystalCommand>(refresh);
    _subscriptions += notifier.Subscribe<UpdateBlockPieceCommand>(refresh);
}

void UISpecialBlockGachaResultPopupPresenter::OnAwake() {
    _subscriptions += _cutsceneReceiver->OnPhaseMarker.Subscribe([this](PhaseType phase) { HandlePhase(phase); });
    _subscriptions += _cellSignalReceiver->OnReceivedSignal.Subscribe(
        [this](CellAction action, int index) { HandleCellSignal(action, index); });
    _membershipBonusEffect->Owner().SetActive(false);
}

void UISpecialBlockGachaResultPopupPresenter::OnDestroy() {
    _subscriptions.Dispose();
    _appearCellCts.CancelAndDispose();
    _openingCellCts.CancelAndDispose();
    // The gain flow starts in SetFinishState, so a popup that goes before that shows the gains
    // here instead.
    if (_result && _currentState != State::Finished) _mileageGains->ShowAtOnce(*_result);
    // Releases whoever awaits WaitForResult; an answer already given stands.
    _answer.TrySetResult(false);
    _bonusSeen.TrySetResult();
}

void UISpecialBlockGachaResultPopupPresenter::LoadContents(SpecialBlockGachaResult result, SpecialBlockGachaDraw draw) {
    // Stored first, because the calls below read the result and the draw from the members.
    _result = std::move(result);
    _draw = draw;
    _buttonCanvasGroup->Alpha = 0;
    LoadCells();
    _gradeOnlyBadge->LoadContents((*_machines)[_result->GachaMachineKey].SpecialBadgeIcon);
    RefreshGachaButton();
    StartTimeline();
}

void UISpecialBlockGachaResultPopupPresenter::LoadCells() {
    for (std::size_t i = 0; i < _result->ReceivedBlocks.size(); ++i) {
        const auto& [block, amount] = _result->ReceivedBlocks[i];
        // Cell and block share an index; at() throws if the result has more blocks than the popup
        // has cells.
        _cells.at(i)->LoadContents(_result->GachaMachineKey, (*_blocks)[block], amount, _result->IsNew(block));
    }
}

std::vector<BlockGrade> UISpecialBlockGachaResultPopupPresenter::GetGrades() const {
    std::vector<BlockGrade> grades;
    for (const BlockKeyAndAmount& block : _result->ReceivedBlocks) grades.push_back((*_blocks)[block.Key].Grade);
    return grades;
}

void UISpecialBlockGachaResultPopupPresenter::StartTimeline() {
    const std::vector<BlockGrade> grades = GetGrades();
    const SceneObject& box = _fullBoxPreviewStage->LoadBox(_result->GachaMachineKey, grades);
    const bool hasBest = std::ranges::find(grades, BlockGrade::S) != grades.end();
    // Without an S block the sound of the best grade goes on the mute list: A, B, B mutes it,
    // while S, B, B hands over an empty list.
    _trackMuteBehaviour->ReplaceMutePrefix(hasBest ? std::vector<std::string>()
                                                   : std::vector{soundOfBestGrade + std::string()});
    _mainTimeline->Stop();
    DirectorBinder::Build(*_mainTimeline).Bind(_fullBoxTrackName, box.GetComponent<Animator>());
    // Has to be set before Play: after an earlier draw the state is still Finished, and
    // HandlePhase would drop the markers of the new run.
    _currentState = State::Entry;
    _areBoxesComing = false;
    _mainTimeline->Play();
}

void UISpecialBlockGachaResultPopupPresenter::Reset() {
    // The old source may already hold an answer, which would end the next WaitForResult at once.
    _answer = {};
    // Whoever hurries on has seen enough of it.
    _bonusSeen.TrySetResult();
    _appearCellCts.Cancel();
    _appearCellCts = {};
    // No new source is needed here, as HandleCellSignal makes one before it takes a token.
    _openingCellCts.CancelAndDispose();
    _topCurrencyCanvasGroup->Alpha = 0;
    _currentOpeningCellIndex.reset();
    // With -1 the first tap looks for label 0.
    _lastSeenOpenedCellIndex = -1;
}

void UISpecialBlockGachaResultPopupPresenter::RefreshGachaButton() {
    using enum UISpecialBlockGachaPriceInfoPresenter::TopCurrencyMileageCheckType;
    using enum UISpecialBlockGachaPriceInfoPresenter::PriceBadgeAdditionalConditionType;
    if (_draw == SpecialBlockGachaDraw::Tutorial) return _priceInfo->Owner().SetActive(false);
    const SpecialBlockGachaMachineInfo& machine = (*_machines)[_result->GachaMachineKey];
    const auto remaining = _prices->GetRemainCount(machine);
    // One free draw or one for an advertisement is enough: 0 and 1 show the price info, 0 and 0
    // hide it.
    const bool canDraw = remaining.Free >= 1 || remaining.Advertisement >= 1;
    _gachaButtonToggle->SetOn(Framework::UIElementToggleGroupActive::TargetType::B);
    _priceInfo->Owner().SetActive(canDraw);
    canDraw ? _priceInfo->LoadContents(machine, AcquireMileage, x5ButtonPrice)
            : _priceInfo->LoadContentsInactive(machine, AcquireMileage, x5ButtonPrice);
}

void UISpecialBlockGachaResultPopupPresenter::HandlePhase(PhaseType phase) {
    if (phase != PhaseType::LoadNext || _currentState == State::Finished) return;
    // The same phase has two meanings. In Entry it lets the boxes fall in; once a tap has moved
    // the state on, it asks whether the popup can finish.
    if (_currentState == State::Entry) {
        _areBoxesComing = true;
        AppearAsync(_appearCellCts.Token());
        return;
    }
    _appearCellCts.CancelAndDispose();
    // A single closed cell is enough to pass this marker over.
    if (!std::ranges::all_of(_cells, [](const auto& cell) { return cell->Opened; })) return;
    SetFinishState();
    for (const auto& cell : _cells) cell->PlayEndAnimation();
}

// However the boxes were opened, the player hears of it once.
void UISpecialBlockGachaResultPopupPresenter::SetFinishState() {
    // Also registered as an operation, so it can be called again after a marker or the skip
    // button; the exchange keeps a second gain flow from starting.
    if (std::exchange(_currentState, State::Finished) == State::Finished) return;
    NoticeNewBlocks();
    // Reset completes the old source, and with that one the new flow would not wait for the
    // player.
    _bonusSeen = {};
    _mileageGains->RunAsync(*_result, {_membershipBonusEffect, _bonusSeen.GetTask()},
                            {.MoveDelay = _gainEffectMoveDelay, .SimulationSpeed = _gainEffectSimulationSpeed});
}

std::vector<int> UISpecialBlockGachaResultPopupPresenter::GetAppearanceOrder() const {
    const std::vector<BlockGrade> grades = GetGrades();
    std::vector<int> order(grades.size());
    std::iota(order.begin(), order.end(), 0);
    // Compares groups, not grades, and keeps the order of the result within a group: with C, A, B
    // the indices 0 and 2 stay in that order, as both count as B.
    std::ranges::stable_sort(order, std::greater(),
                             [&](int index) { return GroupOf(grades[static_cast<std::size_t>(index)]); });
    return order;
}

float UISpecialBlockGachaResultPopupPresenter::GetDelayBefore(BlockGrade grade) const {
    switch (grade) {
        case BlockGrade::S: return _delayOfAppearanceSGrade;
        case BlockGrade::A: return _delayOfAppearanceAGrade;
        case BlockGrade::B:
        case BlockGrade::C: return _delayOfAppearanceBCGrade;
        case BlockGrade::Normal: break;
    }
    ThrowOutOfRange("grade", static_cast<int>(grade));
}

Task<> UISpecialBlockGachaResultPopupPresenter::AppearAsync(CancellationToken token) {
    const std::vector<BlockGrade> grades = GetGrades();
    const std::vector<int> order = GetAppearanceOrder();
    BlockGrade current = grades.at(static_cast<std::size_t>(order.front()));
    for (const int index : order) {
        const auto place = static_cast<std::size_t>(index);
        const BlockGrade grade = GroupOf(grades[place]);
        // Comes on top of the delay behind the box before. With the defaults, an A after a B waits
        // 0.2 + 0.2 seconds once the B has appeared.
        if (std::exchange(current, grade) != grade) co_await IfAlive(*this, Delay(GetDelayBefore(grade), token));
        // A cell that is already open or focused returns at once; a cancel leaves the whole loop.
        co_await IfAlive(*this, _cells[place]->PlayAppearAnimationAsync(token));
        co_await IfAlive(*this, Delay(_delayBetweenSameGradeBlock, token));
    }
}

void UISpecialBlockGachaResultPopupPresenter::HandleOnTouchScreen() {
    switch (_currentState) {
        case State::Entry:
            // Not while there is nothing to open yet.
            if (!_areBoxesComing) return;
            _currentState = State::BeOpening;
            return _mainTimeline->Resume();
        case State::BeOpening: {
            // The tap jumps to the box after the last one seen: after index 1 to label 2. With
            // five labels and index 4 there is no label 5, so the tap does nothing, as it does
            // while a box is opening.
            const auto next = static_cast<std::size_t>(_lastSeenOpenedCellIndex + 1);
            if (_currentOpeningCellIndex || next >= _skipOpeningToLabel.size()) return;
            return _cutsceneReceiver->Jump(*_skipOpeningToLabel[next]);
        }
        case State::Finished: return;
    }
    ThrowOutOfRange("State", static_cast<int>(_currentState));
}

void UISpecialBlockGachaResultPopupPresenter::HandleCellSignal(CellAction action, int index) {
    // A focus signal also cuts off the opening before it, not just the next Open.
    _openingCellCts.CancelAndDispose();
    _openingCellCts = {};
    if (action == CellAction::Focused) return _cells.at(static_cast<std::size_t>(index))->PlayFocusedAnimation();
    OpenCellAsync(index, _openingCellCts.Token());
}

Task<> UISpecialBlockGachaResultPopupPresenter::OpenCellAsync(int index, CancellationToken token) {
    _mainTimeline->Pause();
    _currentOpeningCellIndex = index;
    // Calls HandleOpened when the coroutine ends, also by a cancel, so that the timeline paused
    // above goes on.
    const Subscription ended([this, index] { HandleOpened(index); });
    co_await IfAlive(*this, _cells.at(static_cast<std::size_t>(index))->PlayOpenAnimationAsync(token));
    co_await IfAlive(*this, AnnounceAsync(_result->ReceivedBlocks[static_cast<std::size_t>(index)]));
}

// Also when it was cut off, unless another one is open by now.
void UISpecialBlockGachaResultPopupPresenter::HandleOpened(int index) {
    // If box 2 cuts off box 1, a late end of box 1 finds index 2 here and leaves the timeline
    // paused for box 2. After a skip the index is empty and does not match either.
    if (!IsAlive() || _currentOpeningCellIndex != index) return;
    _currentOpeningCellIndex.reset();
    _lastSeenOpenedCellIndex = index;
    _mainTimeline->Resume();
}

Task<> UISpecialBlockGachaResultPopupPresenter::AnnounceAsync(BlockKeyAndAmount block) {
    // The insert fails for a key already there, so a new block in cells 0 and 3 is announced once.
    // Reset does not empty the set, so this holds across draws in the same popup.
    if (!_result->IsNew(block.Key) || !_hasSeenUnlockPopupBlockKeys.insert(block.Key).second) return {};
    return _unlockBlockPopupOpener->PromptAsync(block);
}

void UISpecialBlockGachaResultPopupPresenter::HandleOnClickSkipButton() {
    if (_currentState == State::Finished) return;
    _appearCellCts.CancelAndDispose();
    _openingCellCts.CancelAndDispose();
    _currentOpeningCellIndex.reset();
    // Comes before the jump, so that HandlePhase ignores LoadNext markers met on the way.
    SetFinishState();
    for (const auto& cell : _cells) cell->Skip();
    _cutsceneReceiver->Jump(*_skipLabel);
}

void UISpecialBlockGachaResultPopupPresenter::HandleOnClickGachaButton() {
    // A second click changes nothing until AskRetryAgain or Reset renews the source.
    if (_currentState == State::Finished) _answer.TrySetResult(true);
}

void UISpecialBlockGachaResultPopupPresenter::NoticeNewBlocks() const {
    // Counts just the new blocks that the collecting book knows: of three new ones with two in the
    // book, the notice says 2.
    const auto count = std::ranges::count_if(_result->NewBlocks,
                                             [this](BlockKey block) { return _collectingBookMembers->TryGet(block); });
    if (count == 0) return;
    _noticeOpener->Open(
        TextRepoUtils::Format(*_textRepo, NewVeskPopupTextKeys::SpecialBlockFound, static_cast<int>(count)),
        Framework::UINoticeOpener::IconType::CollectingBook);
}

void UISpecialBlockGachaResultPopupPresenter::Describe(
    ComponentRecord<UISpecialBlockGachaResultPopupPresenter>& record) {
    using Self = UISpecialBlockGachaResultPopupPresenter;
    record
        .Fields<&Self::_mainTimeline, &Self::_cutsceneReceiver, &Self::_cellSignalReceiver, &Self::_trackMuteBehaviour,
                &Self::_cells, &Self::_fullBoxPreviewStage, &Self::_fullBoxTrackName, &Self::_skipLabel,
                &Self::_skipOpeningToLabel, &Self::_gachaButtonToggle, &Self::_priceInfo, &Self::_buttonCanvasGroup,
                &Self::_topCurrencyCanvasGroup, &Self::_gradeOnlyBadge, &Self::_membershipBonusEffect,
                &Self::_gainEffectMoveDelay, &Self::_gainEffectSimulationSpeed, &Self::_delayBetweenSameGradeBlock,
                &Self::_delayOfAppearanceSGrade, &Self::_delayOfAppearanceAGrade, &Self::_delayOfAppearanceBCGrade>();
    // These pointers start as nullptr in the header and are used unchecked, so a new one has to be
    // listed here too.
    record.Injects<&Self::_machines, &Self::_blocks, &Self::_collectingBookMembers, &Self::_prices, &Self::_textRepo,
                   &Self::_unlockBlockPopupOpener, &Self::_noticeOpener, &Self::_mileageGains>();
    record.Construct(&Self::Construct);
    record.Operations<&Self::HandleOnClickGachaButton, &Self::HandleOnClickSkipButton, &Self::HandleOnTouchScreen,
                      &Self::SetFinishState, &Self::ContinueMembershipBonusVeskMileageGainFlow>();
}

namespace {
const RegisterComponent<UISpecialBlockGachaResultPopupPresenter> registeredUISpecialBlockGachaResultPopupPresenter;
}

}
