/*
 * Shows the shared countdown in two ways. OnUpdate reads the state from the storage and sets the
 * text and the gauge from the room's time, while the messages subscribed to in OnStart drive the
 * large number and the sounds. The large number is a separate object in the effect layer, made
 * when it is first needed, so OnDestroy has to remove it too.
 */
#include "Features/MultiPlay/Screens/Clock/UIMultiPlayTimePresenter.h"

#include <fmt/format.h>

#include "Engine/Objects/Templates.h"
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownStorage.h"
#include "Features/MultiPlay/Screens/Clock/UICountDownPresenter.h"
#include "Features/PipoControl/Things/PlayRoom.h"
#include "Framework/System/ISoundPlayer.h"
#include "Framework/System/UILayerManager.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMultiPlayTimePresenter> registeredUIMultiPlayTimePresenter;
}

// Minutes are not split into hours: 3725 / 60 = 62 and 3725 % 60 = 5.
std::string UIMultiPlayTimePresenter::FormatTime(int totalSeconds) {
    return fmt::format("{:02}:{:02}", totalSeconds / 60, totalSeconds % 60);
}

void UIMultiPlayTimePresenter::OnStart() {
    _updates = _countdownStorage->OnCountdownUpdated.Subscribe(
        [this](std::optional<int> seconds) { OnHandleUpdateCountDownMessage(seconds); });
}

// A pause keeps the clock as it is, and so does a room that is lost.
void UIMultiPlayTimePresenter::OnUpdate() {
    if (!_room->IsConnected()) return;
    const CountdownState& state = _countdownStorage->CurrentCountdownState();
    const int seconds = state.SecondsRemaining(_room->Time());
    _root->SetActive(seconds > 0);
    _timeText->Text = FormatTime(std::max(seconds, 0));
    // Guards the division below. Without a starting length the gauge keeps its last fill.
    if (state.InitSeconds > 0) {
        _gauge->FillAmount = static_cast<float>(state.TimeRemaining(_room->Time()) / state.InitSeconds);
    }
}

void UIMultiPlayTimePresenter::OnHandleUpdateCountDownMessage(std::optional<int> seconds) {
    // A number that repeats is dropped, so that one second does not flash or sound twice.
    if (!seconds || *seconds == _prevCountdownNumber) return;
    _prevCountdownNumber = *seconds;
    if (_countdownStorage->HighlightRangeNumber() >= *seconds) Flash(*seconds);
    Tick(*seconds);
}

void UIMultiPlayTimePresenter::Flash(int seconds) {
    // The presenter destroys itself when numbers stop coming, so the handle is checked for each
    // flash and a new object is made if there is none.
    if (!_countDownPresenter) {
        _countDownPresenter = Templates::Instantiate(*_countDown, &(*_uiLayerManager)[Framework::UILayerType::Effect])
                                  .GetComponent<UICountDownPresenter>();
    }
    _countDownPresenter->SetNumber(seconds);
}

void UIMultiPlayTimePresenter::Tick(int seconds) const {
    constexpr int last = 5;
    // From 5 down to 1 the tick is heard and at 0 the final sound; 6 or -1 stays silent, as does a
    // clock without a sound player.
    if (!_sounds || seconds > last || seconds < 0) return;
    _sounds->PlayOneShot(seconds > 0 ? "event:/se/play/last_seconds" : "event:/se/play/time_over");
}

void UIMultiPlayTimePresenter::OnDestroy() {
    if (_countDownPresenter) Destroy(&_countDownPresenter->Owner());
}

void UIMultiPlayTimePresenter::Describe(ComponentRecord<UIMultiPlayTimePresenter>& record) {
    using Self = UIMultiPlayTimePresenter;
    record.Fields<&Self::_root, &Self::_timeText, &Self::_gauge, &Self::_countDown>();
    record.Injects<&Self::_countdownStorage, &Self::_room, &Self::_uiLayerManager, &Self::_sounds>();
}

}
