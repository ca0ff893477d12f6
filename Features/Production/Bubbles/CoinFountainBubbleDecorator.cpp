/*
 * Keeps at most one kind of bubble over the coin fountain, an upgrade bubble or a collect bubble,
 * and runs what a tap on it starts. Decorate makes the bubble sets and subscribes; from then on
 * commands, the timer and the end of each flow all lead to ScheduleOrCreateBubbles, which decides
 * anew what to show. A tap goes through RunAsync, which holds _isBusy so that this decision rests
 * until the flow has ended. Undecorate cancels the token of the decoration, and a flow still under
 * way then leaves the bubbles alone.
 */
#include "Features/Production/Bubbles/CoinFountainBubbleDecorator.h"

#include "Base/Records/PinGroupKey.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Production/Fountain/CoinFountainCollector.h"
#include "Framework/Pins/PinGroupRegistry.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Openers/Buildings.h"
#include "Game/Previews/Bubbles/UIBlockPieceBubble.h"
#include "Game/Previews/Bubbles/UISegmentBubble.h"
#include "Game/Rules/Time/ResidenceBlockPieceSupplyCalculator.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

namespace {
constexpr const char* fountainResolverKey = "CoinFountainBubble";
}

void CoinFountainBubbleDecorator::Decorate() {
    // Undecorate has cancelled and disposed the last source, so each decoration needs a fresh one,
    // or its flows would start out cancelled.
    _decoration = CancellationSource();
    // Both sets outlive Undecorate, which only returns their bubbles, so they are made once for
    // all decorations.
    if (!_collectBubbles) {
        _collectBubbles = MakeBubbles("CoinBubble");
        _upgradeBubbles = MakeBubbles("UpgradeBubble");
    }
    _pinGroups->Register(Owner(), PinGroupKey::ResidenceCollectBubble);
    _resolvers->Add(fountainResolverKey, *this);
    _subscriptions +=
        _notifier->Subscribe<UpdateLastBlockPieceCollectTimeCommand>([this] { ScheduleOrCreateBubbles(); });
    // A new home makes the village happier.
    _subscriptions += _notifier->Subscribe<UpdateSegmentStateCommand>([this] { ScheduleOrCreateBubbles(); });
    ScheduleOrCreateBubbles();
}

// The loaded object serves as the pattern of the pool, so it has to carry a UISegmentBubble; the
// component is dereferenced at once.
std::unique_ptr<CoinFountainBubbleDecorator::Bubbles> CoinFountainBubbleDecorator::MakeBubbles(const char* name) {
    const auto& original = *AssetCatalog::Instance().Load<SceneObject>(name);
    return std::make_unique<Bubbles>(SceneObjectPool(*_container, *original.GetComponent<UISegmentBubble>()),
                                     GetTransform());
}

// Needs an earlier Decorate, which makes the two bubble sets used here.
void CoinFountainBubbleDecorator::Undecorate() {
    _pinGroups->Unregister(Owner());
    _resolvers->Remove(fountainResolverKey, *this);
    _decoration.CancelAndDispose();
    _subscriptions.Dispose();
    _collectible.Cancel();
    // A flow that was cut off does not clear the flag itself, since its token is cancelled;
    // without this line the next decoration would stay busy for good.
    _isBusy = false;
    _collectBubbles->ReturnAll();
    _upgradeBubbles->ReturnAll();
}

// The order of the checks is the order of importance: no running fountain clears everything, a
// risen happiness level comes before coins, and only when neither bubble is due does a timer wait
// for the coins.
void CoinFountainBubbleDecorator::ScheduleOrCreateBubbles() {
    // Nothing is lost by leaving here, because RunAsync calls this again when the flow ends.
    if (_isBusy) return;
    // Whatever is decided below, a timer set by an earlier call must not fire as well.
    _collectible.Cancel();
    _upgradeBubbles->ReturnAll();
    const Segment fountain = _segments->TryGetFirst(BuildingKeys::CoinFountain);
    if (!fountain || !fountain->IsRunning()) return _collectBubbles->ReturnAll();
    const auto supply = _supply->Summarize(_scheduler->Now());
    if (HasBecomeHappier(supply.HappinessPointLevel)) return ShowUpgradeBubble(fountain);
    if (supply.IsCollectible()) return ShowCollectBubble(fountain);
    _collectBubbles->ReturnAll();
    // At that time the whole decision is taken again, so a fountain that has stopped meanwhile
    // gets no bubble.
    _collectible.Set(*_scheduler, supply.BeCollectibleTime, [this] { ScheduleOrCreateBubbles(); });
}

// Writes a level only when none is stored. With nothing stored and level 3, it stores 3 and
// answers false, as 3 < 3 fails; at level 4 it answers true, and goes on doing so until a higher
// level is stored.
bool CoinFountainBubbleDecorator::HasBecomeHappier(int happinessLevel) const {
    auto& lastChecked = _preferences->LastCheckedHappinessLevel;
    // Nobody is told of what a village begins with.
    if (!lastChecked.HasKey()) lastChecked.Set(happinessLevel);
    return lastChecked.ForceGet() < happinessLevel;
}

void CoinFountainBubbleDecorator::ShowUpgradeBubble(const Segment& fountain) {
    _collectBubbles->ReturnAll();
    _upgradeBubbles->Show(fountain).OnClick = [this](const Segment&) {
        RunAsync(&CoinFountainBubbleDecorator::ShowUpgradePopupAsync);
    };
}

void CoinFountainBubbleDecorator::ShowCollectBubble(const Segment& fountain) {
    // A refresh must not replay the opening animation of a coin that already floats there.
    if (_collectBubbles->Find(fountain->Guid)) return;
    UISegmentBubble& bubble = _collectBubbles->Show(fountain);
    bubble.OnClick = [this](const Segment&) { RunAsync(&CoinFountainBubbleDecorator::CollectBlockPiecesAsync); };
    bubble.GetComponent<UIBlockPieceBubble>()->PlayStart();
}

bool CoinFountainBubbleDecorator::HandleTap(const RaycastHit& hit) {
    const SegmentGuid building = RaycastResolver::ResolveSegmentGuid(hit);
    for (const auto* bubbles : {&_collectBubbles, &_upgradeBubbles}) {
        const UISegmentBubble* bubble = (*bubbles)->Find(building);
        // While a flow runs the tap counts as not handled, though the bubble may still be seen.
        if (!bubble || _isBusy) continue;
        bubble->OnClick(_segments->TryGet(building));
        return true;
    }
    return false;
}

// Runs one flow at a time; a second call returns at once. The flag is released by the guard below,
// which also runs when the flow ends by an exception.
Task<> CoinFountainBubbleDecorator::RunAsync(Task<> (CoinFountainBubbleDecorator::*flow)(CancellationToken token)) {
    if (std::exchange(_isBusy, true)) co_return;
    // Taken before the flow starts, so that the guard asks about this decoration and not about a
    // later one, whose _isBusy it must not clear.
    const CancellationToken token = _decoration.Token();
    const Subscription ended([self = Handle(this), token] {
        if (!self || token.IsRequested()) return;
        self->_isBusy = false;
        self->ScheduleOrCreateBubbles();
    });
    co_await (this->*flow)(token);
}

Task<> CoinFountainBubbleDecorator::CollectBlockPiecesAsync(CancellationToken token) {
    // This set is filled for the fountain alone, and the flow starts from its bubble, so there is
    // a first entry.
    const SegmentGuid fountain = _collectBubbles->Buildings().front();
    const Handle<UIBlockPieceBubble> coin = _collectBubbles->Find(fountain)->GetComponent<UIBlockPieceBubble>();
    // Worked out when it is called and not now, so the coins start from where the bubble is at
    // that moment.
    const auto getPlace = [this, coin] { return _system->WorldToUI(coin->SpawnEffectTransform()->Position()); };
    co_await IfAlive(*this, _collector->CollectAsync(coin, getPlace, token));
    token.ThrowIfRequested();
    // Has to come before the guard in RunAsync decides anew: if there were coins again,
    // ShowCollectBubble would find the spent bubble and leave it as it is.
    _collectBubbles->ReturnAll();
}

Task<> CoinFountainBubbleDecorator::ShowUpgradePopupAsync(CancellationToken token) {
    // Gone as soon as it is tapped; _isBusy keeps it from coming back while the popup is open.
    _upgradeBubbles->ReturnAll();
    const SceneObject* popup = co_await IfAlive(*this, _popups->OpenAsync("UICoinFountainUpgradePopup"));
    // Without a popup there is nothing to wait for, and the panel follows directly.
    if (popup) co_await IfAlive(*this, PopupViews::WaitUntilClosedAsync(*popup));
    token.ThrowIfRequested();
    // There the player sees the new level, so that nobody tells him again.
    co_await _panelOpener->OpenAsync();
}

// Answers for the fountain's key alone; another key, no key, no fountain or no bubble all give
// null.
Task<SceneObject*> CoinFountainBubbleDecorator::GetAsync(std::optional<std::string> buildingKey) {
    const Segment fountain = _segments->TryGetFirst(BuildingKeys::CoinFountain);
    if (!fountain || buildingKey != BuildingKeys::CoinFountain.ToString()) co_return nullptr;
    for (const auto* bubbles : {&_collectBubbles, &_upgradeBubbles}) {
        if (const UISegmentBubble* bubble = (*bubbles)->Find(fountain->Guid)) co_return &bubble->Owner();
    }
    co_return nullptr;
}

void CoinFountainBubbleDecorator::Describe(ComponentRecord<CoinFountainBubbleDecorator>& record) {
    using Self = CoinFountainBubbleDecorator;
    record.Extends<SegmentTapTriggerBehaviourBase>();
    // Nothing else here sets these members, so a new dependency has to be listed as well or it
    // stays null.
    record.Injects<&Self::_container, &Self::_pinGroups, &Self::_notifier, &Self::_resolvers, &Self::_scheduler,
                   &Self::_system, &Self::_popups, &Self::_segments, &Self::_supply, &Self::_preferences,
                   &Self::_collector, &Self::_panelOpener>();
}

}
