/*
 * Keeps an effect on the player's fountain in step with its state. Decorate subscribes to
 * transactions and focus events, and the effect is created when the fountain is first found
 * running. A timed call turns it collectible when the supply is ready, and a collection starts
 * that wait anew. Focus on another building hides the effects through the visible flag. Undecorate
 * takes all of this back, so Decorate can run again.
 */
#include "Features/Production/Fountain/CoinFountainEffectDecorator.h"

#include "Base/Types/BuildingKeys.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Features/Production/Fountain/CoinFountainEffect.h"
#include "Game/Rules/Time/ResidenceBlockPieceSupplyCalculator.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

void CoinFountainEffectDecorator::Decorate() {
    _visibleFlag->SetShow(*this);
    _subscriptions +=
        _transactionNotifier->Subscribe<UpdateLastBlockPieceCollectTimeCommand>([this] { HandleCollected(); });
    _subscriptions += _transactionNotifier->Subscribe<UpdateSegmentStateCommand>([this] { RefreshEffect(); });
    _subscriptions +=
        _events->OnFocusSegment.Subscribe([this](const SegmentGuid& focused) { HandleOnFocusSegment(focused); });
    _subscriptions += _events->OnUnfocusSegment.Subscribe([this] { HandleOnUnfocusSegment(); });
    // The subscriptions tell of later changes only, so the present state has to be read once here.
    RefreshEffect();
}

void CoinFountainEffectDecorator::Undecorate() {
    _subscriptions.Dispose();
    // With the subscriptions gone no unfocus event will arrive, so a hide that is still set has to
    // be released here.
    HandleOnUnfocusSegment();
    _visibleFlag->UnsetShow(*this);
    _collectible.Cancel();
    if (_effect) Destroy(&_effect->Owner());
    // Cleared so that the next Decorate creates a new effect.
    _effect = nullptr;
}

std::shared_ptr<SegmentRecord> CoinFountainEffectDecorator::Fountain() const {
    return _segments->TryGetFirst(BuildingKeys::CoinFountain);
}

void CoinFountainEffectDecorator::RefreshEffect() {
    const auto fountain = Fountain();
    const bool isRunning = fountain && fountain->IsRunning();
    if (isRunning && !_effect) CreateEffect(*fountain);
    // Goes on only when the active state has to change. A running fountain whose effect is already
    // active ends here, and so does a stopped one whose effect is already off.
    if (!_effect || _effect->Owner().IsActiveSelf() == isRunning) return;
    _effect->Owner().SetActive(isRunning);
    // Time has passed while the effect was off, so what it showed before may no longer be true.
    if (isRunning) ShowWhetherCollectible();
}

void CoinFountainEffectDecorator::CreateEffect(const SegmentRecord& fountain) {
    const auto& original = *AssetCatalog::Instance().Load<SceneObject>("CoinFountainEffect");
    SceneObject& effect = Templates::Instantiate(original, &GetTransform(), *_container);
    effect.GetTransform().SetLocalPosition(fountain.LocalCenter().ToUnit3F());
    effect.GetTransform().SetLocalEulerAngles({0, RotationCW4Utils::ToDeg(fountain.RotationCW), 0});
    _effect = effect.GetComponent<CoinFountainEffect>();
    _effect->Initialize(fountain);
    ShowWhetherCollectible();
}

void CoinFountainEffectDecorator::ShowWhetherCollectible() {
    const bool isCollectible = _supply->Summarize(_scheduler->Now()).IsCollectible();
    _effect->SetCollectible(isCollectible);
    // The timed call comes back to this method, which then looks at the supply again. Once it is
    // collectible no further call is set until HandleCollected does so.
    if (!isCollectible) ScheduleCollectible();
}

void CoinFountainEffectDecorator::ScheduleCollectible() {
    _collectible.Set(*_scheduler, _supply->Summarize(_scheduler->Now()).BeCollectibleTime,
                     [this] { ShowWhetherCollectible(); });
}

void CoinFountainEffectDecorator::HandleCollected() {
    // Blocks can be collected while no effect exists, as before the fountain has been seen
    // running.
    if (!_effect) return;
    _effect->PlayCollect();
    // Sets just the timer. ShowWhetherCollectible would replace the collect timeline at once, and
    // that one goes over to idle by itself.
    ScheduleCollectible();
}

void CoinFountainEffectDecorator::HandleOnFocusSegment(SegmentGuid focused) {
    const auto fountain = Fountain();
    // The exchange stands last, so the flag is set only for another building. Focus moving from
    // one shop to a second hides once, and a single unfocus undoes it.
    if (!fountain || fountain->Guid == focused || std::exchange(_hiddenByFocus, true)) return;
    _visibleFlag->SetHide(*this);
}

void CoinFountainEffectDecorator::HandleOnUnfocusSegment() {
    if (std::exchange(_hiddenByFocus, false)) _visibleFlag->UnsetHide(*this);
}

void CoinFountainEffectDecorator::Describe(ComponentRecord<CoinFountainEffectDecorator>& record) {
    using Self = CoinFountainEffectDecorator;
    record.Injects<&Self::_container, &Self::_segments, &Self::_transactionNotifier, &Self::_visibleFlag,
                   &Self::_supply, &Self::_scheduler, &Self::_events>();
}

}
