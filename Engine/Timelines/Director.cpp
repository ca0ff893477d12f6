/*
 * Moves a timeline's time forward and shows the scene at it. Play has Begin build a
 * TimelinePlayer, and Resume starts it. From then on Advance calls MoveOn, which sends the
 * notifications that are due, shows the new time and handles the end. Notifications and events may
 * stop, move or restart the director in the middle of this, so the calls hold it alive, keep the
 * player in a local pointer and ask Plays before they go on.
 */
#include "Engine/Timelines/Director.h"

#include <algorithm>
#include <cmath>

#include "Engine/Animation/RunningList.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Timelines/TimelinePlayer.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<Director> registeredDirector;

// Whoever waits for notifications one after the other must get to act in between, however long the frames are. So no
// frame passes two that are a quarter second apart.
constexpr double longestStep = 0.2;

}

Director::Director() = default;
Director::~Director() = default;

// The track itself is not recorded, only its name, by which GetBinding then finds the binding.
void TrackBinding::Describe(Record<TrackBinding>& record) {
    using Self = TrackBinding;
    record.Field("track", &Self::TrackName);
    record.Field("target", &Self::Target);
}

void Director::Describe(ComponentRecord<Director>& record) {
    using Self = Director;
    record.Field("Timeline", &Self::_timeline);
    record.Field("OwnTimeline", &Self::_ownTimeline);
    record.Field("Bindings", &Self::_bindings);
    record.Fields<&Self::PlaysOnAwake, &Self::AtEnd>();
    record.Operations<&Self::Play, &Self::Pause, &Self::Resume, &Self::Stop>();
}

RunningList<Director>& Director::Running() {
    static RunningList<Director> list(FrameLoop::Step::Tick, &Director::Advance);
    return list;
}

void Director::OnEnable() {
    Running().Add(*this);
    if (PlaysOnAwake) Play();
}

void Director::OnDisable() {
    Running().Remove(*this);
    // It would never get to its end, and someone may wait for that.
    Stop();
}

void Director::SetTimeline(Engine::Timeline* timeline) {
    Stop();
    _timeline = timeline;
}

void Director::SetTimeline(std::shared_ptr<Engine::Timeline> timeline) {
    SetTimeline(timeline.get());
    // Replaced last, so the old timeline is still there while Stop ends its player.
    _ownTimeline = std::move(timeline);
}

double Director::Duration() const { return Timeline() ? Timeline()->Duration() : 0; }

void Director::SetBinding(const Track& track, Object* target) {
    const auto known = std::ranges::find_if(_bindings, [&](const auto& binding) { return binding.Track == &track; });
    if (known != _bindings.end()) {
        known->Target = target;
    } else {
        _bindings.push_back({track.Name, const_cast<Engine::Track*>(&track), target});
    }
}

// A binding to this very track wins wherever it stands, even with a null target. Otherwise the
// first one of that name without a track counts.
Object* Director::GetBinding(const Track& track) const {
    const TrackBinding* byName = nullptr;
    for (const TrackBinding& binding : _bindings) {
        if (binding.Track == &track) return binding.Target.Get();
        if (!binding.Track && !byName && binding.TrackName == track.Name) byName = &binding;
    }
    return byName ? byName->Target.Get() : nullptr;
}

void Director::SetTime(double seconds) {
    // What was sent at this very time is not sent again. A marker can so set the director to itself.
    if (seconds == _time) return;
    _time = seconds;
    _passed = 0;
    if (!_player) return;
    const auto& notifications = _player->Notifications();
    // Finds the first notification at or after the time. With times 1, 2, 2 and 3, setting 2 makes
    // _passed 1, and both at 2 are still to be sent.
    const auto next = std::ranges::lower_bound(notifications, seconds, {}, &TimelinePlayer::PlacedNotification::Time);
    _passed = static_cast<std::size_t>(next - notifications.begin());
}

void Director::Begin() {
    // Tracks may have been muted or bound since it was last evaluated.
    End();
    _player = std::make_shared<TimelinePlayer>(*this, *Timeline());
    // The -1 keeps SetTime from returning early, as _passed must be counted for the new player.
    const double time = std::exchange(_time, -1);
    SetTime(time);
    _loop = 0;
}

void Director::End() {
    // Unset before it ends, so that calls coming back meanwhile find no player.
    if (const auto player = std::exchange(_player, nullptr)) player->End();
}

void Director::Evaluate() {
    if (!Timeline() || (_player && _player->IsShowing())) return;
    const LifeHold hold(*this);
    // The state stays stopped, so the next evaluation builds a new player, while Resume can start
    // the one left here.
    if (_state == PlayState::Stopped) Begin();
    const auto player = _player;
    player->Show(_time, {.DeltaTime = 0, .IsEvaluation = true});
}

void Director::Play() {
    if (IsPlaying() || !Timeline() || !IsActiveAndEnabled()) return;
    const LifeHold hold(*this);
    if (_state == PlayState::Stopped) Begin();
    Resume();
}

void Director::Resume() {
    if (IsPlaying() || !_player || !IsActiveAndEnabled()) return;
    const LifeHold hold(*this);
    const auto player = _player;
    // Set first, so that what the player calls sees the director playing. Notifications at the
    // present time are not sent here but in the next Advance.
    _state = PlayState::Playing;
    player->Play();
    if (Plays(player)) ShowAt(_time, 0);
}

void Director::Pause() {
    if (!IsPlaying()) return;
    const LifeHold hold(*this);
    const auto player = _player;
    _state = PlayState::Paused;
    player->Pause();
    OnPaused(*this);
}

void Director::Stop() {
    const LifeHold hold(*this);
    // Changed first, so a Stop from within this one raises no second event. A timeline that was
    // only evaluated ends without one.
    const PlayState before = std::exchange(_state, PlayState::Stopped);
    _time = 0;
    _passed = 0;
    End();
    if (before != PlayState::Stopped) OnStopped(*this);
}

void Director::Advance() {
    if (!IsPlaying()) return;
    const LifeHold hold(*this);
    MoveOn(std::min(static_cast<double>(Time::Delta()), longestStep));
}

void Director::MoveOn(double seconds) {
    const auto player = _player;
    const double end = player->Duration();
    // From 9.9 by 0.2 in a timeline of 10, the target is 10 and the rest 0.1, which a loop goes on
    // with. With Hold, the director keeps playing at the end.
    const double target = std::min(_time + seconds, end);
    const double rest = _time + seconds - end;
    if (!PassNotifications(player, target)) return;
    // Measured after the notifications, which may have moved _time: from 1.0 to 1.2 with one at
    // 1.15, only 0.05 is left.
    ShowAt(target, target - _time);
    if (rest < 0 || !Plays(player)) return;
    if (AtEnd == TimelineEnd::Stop) Stop();
    // Whole loops within the rest are skipped: 0.14 in a timeline of 0.06 becomes 0.02. Being
    // shorter than the timeline, it cannot reach the end again in the same call.
    if (AtEnd == TimelineEnd::Loop && end > 0) BeginLoop(std::fmod(rest, end));
}

void Director::BeginLoop(double rest) {
    ++_loop;
    _time = 0;
    _passed = 0;
    MoveOn(rest);
}

void Director::ShowAt(double time, double delta) {
    _time = time;
    const auto player = _player;
    player->Show(time, {.DeltaTime = static_cast<float>(delta)});
}

bool Director::PassNotifications(const std::shared_ptr<TimelinePlayer>& player, double until) {
    const auto& notifications = player->Notifications();
    while (_passed < notifications.size() && notifications[_passed].Time <= until) {
        const auto& next = notifications[_passed];
        // Its receivers see the scene as it is at that moment.
        if (next.Time > _time) ShowAt(next.Time, next.Time - _time);
        if (!Plays(player) || _time != next.Time) return false;
        // Counted before it is sent, since a receiver may call SetTime, and the count made there
        // must stand.
        ++_passed;
        if (_loop == 0 || next.Get().Repeats() == NotificationRepeat::InEachLoop) Send(next.Get(), next.On);
        if (!Plays(player) || _time != next.Time) return false;
    }
    return true;
}

void Director::Send(const Notification& notification, const Track* on) {
    const SceneObject* receiver = on ? BoundObject(GetBinding(*on)) : &Owner();
    if (!receiver) return;
    // Handles, as one receiver may destroy another that is still to be told.
    std::vector<Handle<INotificationReceiver>> components;
    for (INotificationReceiver* component : receiver->GetComponents<INotificationReceiver>()) {
        components.emplace_back(component);
    }
    for (const auto& component : components) {
        if (component) RunLogged([&] { component->OnNotify(notification); }, this);
    }
}

}
