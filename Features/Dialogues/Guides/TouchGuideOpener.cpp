/*
 * Runs touch guides: waits for popups, locks input while the target is looked for, shows the
 * marker with its bubble, and passes a tap on to the target if the row says so. The calls with a
 * key lead to OpenAsync with a row, which starts RunAsync or joins the one running for that key.
 * RunAsync goes through PrepareAsync and then ShowAsync. Locks, marker, bubble and current key are
 * released by Subscriptions, so the order of declaration decides the order of clean-up.
 */
#include "Features/Dialogues/Guides/TouchGuideOpener.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/Dialogues/Guides/GuideDialoguePlayer.h"
#include "Features/Dialogues/Guides/GuideLocks.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger touchGuideOpenerLogger("TouchGuideOpener");
}

Task<> TouchGuideOpener::OpenAsync(std::string key, IsNeeded isNeeded) {
    if (const TouchGuideInfo* info = _touchGuideTable.TryGetValue(key)) return OpenAsync(*info, std::move(isNeeded));
    touchGuideOpenerLogger.KeyNotFound(key);
    return {};
}

Task<> TouchGuideOpener::OpenIfAvailableAsync(std::string key, OnOpen onOpen) {
    {
        const FlagOwner owner(key);
        // Both end with this block, so that OpenAsync below waits for popups without them.
        const Subscription touches = _locks.IgnoreTouches(owner), others = _locks.IgnoreBackKeyAndInterruptions(owner);
        co_await NextFrame();
        co_await NextFrame();
    }
    if (_currentTouchGuideKey) co_return;
    const TouchGuideInfo* row = _touchGuideTable.TryGetValue(key);
    if (!row) co_return touchGuideOpenerLogger.KeyNotFound(key);
    TouchGuideInfo info = *row;
    if (onOpen) onOpen(info);
    // Whoever has closed the popup later than that goes elsewhere by now.
    constexpr double patience = 30;
    const double end = Time::UnscaledNow() + patience;
    // Called at second 100, this still starts the guide if the popups are gone before second 130.
    co_await OpenAsync(info, [end] { return Time::UnscaledNow() < end; });
}

Task<> TouchGuideOpener::OpenAsync(TouchGuideInfo info, IsNeeded isNeeded) {
    // Before any lock, or the popup could not be closed.
    co_await _touchGuideTargetResolver.WaitForPopupsAsync(info.Target, isNeeded);
    // Asked after the wait, which may have been long. An empty isNeeded counts as yes.
    if (isNeeded && !isNeeded()) co_return;
    // RunAsync sets the key before its first wait, so a second call with the same key finds it
    // here and awaits the same task.
    if (_currentTouchGuideKey != info.Key) _currentTouchGuide = RunAsync(info);
    // Held locally, since a guide with another key may replace the member during the wait.
    const Task<> guide = _currentTouchGuide;
    co_await guide;
}

Task<> TouchGuideOpener::RunAsync(TouchGuideInfo info) {
    const FlagOwner owner(info.Key);
    const Subscription current = BeCurrent(info.Key), others = _locks.IgnoreBackKeyAndInterruptions(owner);
    std::optional<Prepared> prepared;
    try {
        // Ends with the try block, on a skip too, because ShowAsync needs the player to tap the
        // marker.
        const Subscription touches = _locks.IgnoreTouches(owner);
        prepared = co_await PrepareAsync(info);
    } catch (const TouchGuideSkipException&) {
        _events.Game.OnTouchGuideDone(info.Key);
    }
    if (prepared) co_await ShowAsync(info, *prepared);
}

Subscription TouchGuideOpener::BeCurrent(const std::string& key) {
    _currentTouchGuideKey = key;
    // The next one may have begun with the end of this one.
    return Subscription([this, key] {
        if (_currentTouchGuideKey == key) _currentTouchGuideKey.reset();
    });
}

Task<TouchGuideOpener::Prepared> TouchGuideOpener::PrepareAsync(TouchGuideInfo info) {
    co_await NextFrame(FramePhase::PreUpdate);
    const TouchGuideTemplates templates = co_await TouchGuideMarkers::LoadAsync(info);
    co_await Delay(info.DelayMilliseconds.GetValueAsSeconds());
    // Made after the load and the delay, so that its ten seconds are left to ResolveAsync alone.
    const GuidePatience patience;
    co_return Prepared{templates, co_await _touchGuideTargetResolver.ResolveAsync(info, patience.Token())};
}

Task<> TouchGuideOpener::ShowAsync(TouchGuideInfo info, Prepared prepared) {
    _events.Global.OnTouchGuideOpen();
    // Locals end in reverse order: the bubble is completed, then the marker is destroyed, and last
    // come the sound and OnTouchGuideClose. On the normal way out all of this follows
    // OnTouchGuideDone.
    const Subscription closed([events = _events] {
        events.Sounds.PlayOneShot(Framework::SoundEventNames::TapEnableButton);
        events.Global.OnTouchGuideClose();
    });
    const TouchGuideMarker marker = _markers.Instantiate(info, prepared.Templates, prepared.Target);
    const Subscription gone([marker] { Destroy(marker.Holder.Get()); });
    const Subscription bubble = OpenBubble(info, marker.Guide->GetRectTransform());
    co_await WaitForTapAsync(marker, prepared.Target.Layer);
    if (marker.IsTapped() && info.UseTargetActionInvoke) {
        // Uses the same key as RunAsync, whose hold on the back key this lifts until the end of
        // the block.
        const Subscription backKey = _locks.ReturnBackKey(FlagOwner(info.Key));
        RunLogged([&] { _markers.InvokeTarget(prepared.Target); });
    }
    _events.Game.OnTouchGuideDone(info.Key);
}

Task<> TouchGuideOpener::WaitForTapAsync(TouchGuideMarker marker, TouchGuideTargetLayer layer) {
    CancellationSource end;
    Subscription mode;
    // A place of the world means nothing to another mode, while the interface takes its own parts along.
    if (layer != TouchGuideTargetLayer::UI) {
        mode = _events.Game.OnGameModeChanged.Subscribe([end](const auto&) mutable { end.Cancel(); });
    }
    co_await WaitUntil([&] { return marker.IsDone(); }, end.Token());
}

Subscription TouchGuideOpener::OpenBubble(const TouchGuideInfo& info, RectTransform& marker) {
    if (info.MessagePlacement.empty()) return {};
    const int token = _guideDialoguePlayer.Open(info.MessageTextKey, info.MessagePlacement, false);
    // Has to follow Open, which forgets what was pointed at when it closes an earlier bubble.
    _guideDialoguePlayer.KeepClearOf(marker);
    return Subscription([&player = _guideDialoguePlayer, token] { player.Complete(token); });
}

}
