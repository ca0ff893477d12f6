/*
 * Finds an open way for a play condition and takes the player along it. Move starts GoAsync
 * without awaiting it, so true means that a journey has begun, not that it has arrived. A journey
 * closes the screens, ignores a second tap, goes home where needed, follows the way and may open a
 * touch guide. Journeys can overlap, and the two counters settle which of them goes on.
 */
#include "Features/Onboarding/Ways/ForceUIMoveService.h"

#include <algorithm>

#include "Base/Types/Hold.h"
#include "Data/Tables/Guides/GuideTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "World/Taps/TapEventMasks.h"

namespace Nimb::Game {

namespace {

// In seconds.
constexpr double longestDoubleTap = 0.75;

}

const ForceUIMoveService::Ways& ForceUIMoveService::GetWays() const {
    // Empty means not collected yet. Should the providers give no ways, the next call asks them
    // again.
    if (!_ways.empty()) return _ways;
    for (IWayProvider* provider : _container.ResolveAll<IWayProvider>()) {
        for (Way& way : provider->GetWays()) {
            const auto shared = std::make_shared<const Way>(std::move(way));
            // A way with three kinds is stored as three pointers to the same object.
            for (const PlayEventType kind : shared->Kinds) _ways[kind].push_back(shared);
        }
    }
    return _ways;
}

std::shared_ptr<const Way> ForceUIMoveService::TryFindOpenWay(const PlayCondition& condition) const {
    const auto* ways = GetWays().Find(condition.Key);
    if (!ways) return nullptr;
    // The first open way wins, so the order of the providers and of their lists decides between
    // several.
    const auto open = std::ranges::find_if(*ways, [&](const auto& way) { return way->IsOpen(condition); });
    return open != ways->end() ? *open : nullptr;
}

bool ForceUIMoveService::CanMove(const PlayCondition& condition) const { return TryFindOpenWay(condition) != nullptr; }

bool ForceUIMoveService::Move(const PlayCondition& condition, bool showAlertIfNotMove) {
    const bool isLocked = _featureLock.IsLocked(FeatureType::ForceUIMove);
    // While the feature is locked no way is asked, and the alert below tells of the lock instead.
    if (const auto way = isLocked ? nullptr : TryFindOpenWay(condition)) {
        GoAsync(way, condition);
        return true;
    }
    if (showAlertIfNotMove) {
        _alert.Pop(isLocked ? TutorialTextKeys::AlertFeatureLocked : ForceUIMoveTextKeys::CanNotMoveMessage);
    }
    return false;
}

void ForceUIMoveService::CloseAll() {
    _popupStack.CloseAll();
    _panelStack.RemoveAllImmediateWithoutPersistentPanel();
}

Task<> ForceUIMoveService::IgnoreSecondTapAsync() {
    // An earlier call still holds the flag and will release it, so further calls do not prolong
    // the pause.
    if (_tapIgnoreFlag.IndexOf(*this) >= 0) co_return;
    const Subscription withoutTaps = Hold(_tapIgnoreFlag, *this);
    co_await Delay(longestDoubleTap, DelayClock::Unscaled);
}

Task<> ForceUIMoveService::ReturnAsync() {
    ++_returns;
    // Lowers the count even if the return throws, since a count left above zero would send later
    // journeys home without need.
    const Subscription end([this] { --_returns; });
    co_await _home->ReturnAsync();
}

// Takes both arguments by value, because the coroutine goes on after Move and its caller's
// condition are gone.
Task<> ForceUIMoveService::GoAsync(std::shared_ptr<const Way> way, PlayCondition condition) {
    CloseAll();
    IgnoreSecondTapAsync();
    // Taken before the first wait. If journey 1 is still on its way home when journey 2 begins, it
    // then compares 1 with 2 and stops.
    const int journey = ++_journeys;
    {
        // News that waits for the village must not come in between.
        const Object flow;
        // Ends with this block, so the way itself and the guide run outside the flow scope.
        const Subscription uninterrupted = _interruptionLock.BeginFlowScope(flow);
        // What stood there still holds the names by which guides find their targets.
        co_await NextFrame();
        // Panels over the village of somebody else would close on the way home, whoever has asked for it.
        if (way->IsAtHome || _returns > 0) co_await ReturnAsync();
    }
    // On a slow line the player may ask for something else on the way home.
    if (journey != _journeys) co_return;
    co_await way->GoAsync(condition);
    if (way->AtItsEnd != Way::Guide::Kind) co_return;
    co_await _touchGuideOpener->OpenIfAvailableAsync(EnumName(condition.Key), [way, condition](TouchGuideInfo& info) {
        if (way->GuideTarget) info.Target.Id = way->GuideTarget(condition);
    });
}

}
