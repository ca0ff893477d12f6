/*
 * Plays the gains of a finished building while the popup's timeline is paused. Special blocks come
 * first: their particles fly, the green essence they are worth is added to the amount, and a
 * timeline of their own plays. Then the currencies and the master experience fly side by side to a
 * list and a level badge shown for the purpose. The popup can be destroyed during any of these
 * waits, so they go through IfAlive, and what must be undone regardless hangs on subscriptions.
 */
#include "Base/Numbers/NumberText.h"
#include "Base/Records/RewardCurrencies.h"
#include "Base/Scenes/Particles.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Looks/CustomTweens/ICustomTween.h"
#include "Framework/Widgets/Currencies/TopCurrencyListOpener.h"
#include "Game/Flows/Buildings/UIBuildCompletePopupPresenter.h"
#include "Game/Gains/GainEffectPlayer.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Hud/Profiles/UITopLeftThumb.h"
#include "Game/Interruptions/InterruptionLock.h"

// How the reward of a finished building flies to the player's belongings.
namespace Nimb::Game {

using namespace Framework::CustomTweenExtension;

namespace {

constexpr DebugLogger buildCompleteLogger("UIBuildCompletePopupPresenter");
// Seconds for which the player sees the new amounts.
constexpr float currencyRemainingTime = 1;

// Drops the depth, since gains start from a point on the plane. The icon must be alive, as it is
// used without a check.
Vector2 PositionOf(const Handle<Transform>& icon) {
    const Vector3 position = icon->Position();
    return {position.x, position.y};
}

}

// Nobody awaits the task; it runs on by itself, and the popup's token is what reaches it on
// cancellation.
void UIBuildCompletePopupPresenter::HandleStartGainEffect() { PlayGainEffectAsync(_cts.Token()); }

GainPace UIBuildCompletePopupPresenter::EffectPace() const { return {_effectMoveDelay, _effectSimulationSpeed}; }

// Master experience is left out, as it has no place in the currency list. A reward of green
// essence and master experience gives GreenEssence alone.
UICurrencyType UIBuildCompletePopupPresenter::CurrenciesToShow() const {
    using enum UICurrencyType;
    return (_rewardGroup.TryGetGreenEssence() ? GreenEssence : None) |
           (_rewardGroup.TryGetHappiness() ? HappinessPoint : None);
}

Task<> UIBuildCompletePopupPresenter::PlayGainEffectAsync(CancellationToken token) {
    const UICurrencyType currencies = CurrenciesToShow();
    // A reward with other currencies is only logged as an error, and those that can be shown still
    // play.
    if (FilterOutCurrencyTypes(_rewardGroup) != currencies) {
        buildCompleteLogger.Error("건설 완료 팝업에 표시할 수 없는 정보가 포함되어있습니다.");
    }
    // Master experience alone has no effect.
    if (currencies == UICurrencyType::None) co_return;
    const Object run;
    Subscription uninterrupted = _interruptionLock->BeginFlowScope(run);
    // On cancellation the interruption lock is given back at once and not only when the coroutine
    // gets to its end. The registration is declared after the lock's scope, so it is gone before
    // the variable it refers to.
    const Subscription released = token.Register([&uninterrupted] { uninterrupted.Dispose(); });
    _timelineDirector->Pause();
    // Whatever fails, the popup goes on.
    const Subscription goesOn([director = _timelineDirector] {
        if (director) director->Resume();
    });
    if (_specialBlocks.Count > 0) co_await IfAlive(*this, PlaySpecialBlocksAsync());
    co_await PlayGainsAsync(currencies);
}

Task<> UIBuildCompletePopupPresenter::PlaySpecialBlocksAsync() {
    const Vector3 start = _specialBlockParticleStartPosition->Position();
    ParticleSystem& particles =
        _gainEffectPlayer->Play(GainEffectType::SpecialBlock, {start.x, start.y}, _specialBlocks.Count, EffectPace());
    // Goes on when the first particle has died, so the amount begins to rise while others are
    // still flying.
    co_await IfAlive(*this, FirstDieLastDie(particles).first);
    if (_specialBlocks.Worth > GreenEssence::Zero) co_await IfAlive(*this, RaiseGreenEssenceAsync());
    _timelineDirectorSpecialBlockReward->Play();
    // The director is captured by itself, so the wait also ends if it is destroyed while playing.
    co_await WaitWhile([director = _timelineDirectorSpecialBlockReward] { return director && director->IsPlaying(); });
}

Task<> UIBuildCompletePopupPresenter::RaiseGreenEssenceAsync() {
    UIText& amount = *_greenEssence.Text;
    // The total already includes what the special blocks are worth, so the display starts below
    // it. With a total of 1200 and blocks worth 200 it climbs from 1000 to 1200, as plain digits
    // on the way and as "1,200" at the end.
    const int all = _rewardGroup.TryGetGreenEssence().value_or(GreenEssence()).GetValue();
    // The tween isn't awaited and may outlast this coroutine, so its two functions share ownership
    // of the counter.
    const auto shown = std::make_shared<int>(all - _specialBlocks.Worth.GetValue());
    TweenValue<int>([shown] { return *shown; },
                    [shown, &amount](int value) { amount.Text = std::to_string(*shown = value); }, all,
                    _greenEssenceChangeDuration)
        .SetEase(Ease::Linear)
        .SetTarget(amount)
        .OnComplete([&amount, all] { amount.Text = ToStringInCommaStyle(all); });
    // The usual colours are remembered here and put back once the plus text has finished moving.
    const Color amountColor = amount.Color, plusColor = _greenEssencePlusText->Color;
    amount.Color = _greenEssencePlusText->Color = _greenEssenceChangeColor;
    _greenEssencePlusText->Owner().SetActive(true);
    _gePlusTweenAlpha->Play();
    co_await IfAlive(*this, PlayAsync(*_gePlusTweenTargetPosition));
    _greenEssencePlusText->Owner().SetActive(false);
    amount.Color = amountColor;
    _greenEssencePlusText->Color = plusColor;
}

Task<> UIBuildCompletePopupPresenter::PlayGainsAsync(UICurrencyType currencies) {
    std::vector<Task<>> gains;
    const auto play = [&](const auto& amount, const RewardContainer& row) {
        // An amount that is absent, zero or negative sends nothing flying.
        if (!amount || amount->GetValue() <= 0) return;
        // The task is only collected here and awaited further down with the others, so the gains
        // overlap instead of following one another.
        gains.push_back(
            _gainFlow->RunAsync(RewardPair(ItemCountedBy<std::remove_cvref_t<decltype(*amount)>>, amount->GetValue()),
                                PositionOf(row.Icon), {.Pace = EffectPace()}));
    };
    play(_rewardGroup.TryGetGreenEssence(), _greenEssence);
    play(_rewardGroup.TryGetHappiness(), _happinessPoint);
    play(_rewardGroup.TryGetVeskMasterExp(), _veskMasterExp);
    const Handle list =
        &_topCurrencyListOpener->ShowForGainFlow(currencies, Alignment::MiddleCenter, *_topCurrencyRoot);
    // The registrations last as long as this local, which keeps the list a target until the gains
    // have landed and the amounts have been seen.
    const std::vector<Subscription> targets = _gainFlow->RegisterTargets(*list, _rewardGroup, currencies);
    // The experience shows on the player's level.
    UITopLeftThumb* thumb =
        _rewardGroup.TryGetVeskMasterExp() ? &_uiTopLeftThumbOpener->Show(*_topCurrencyRoot) : nullptr;
    co_await IfAlive(*this, WhenAll(std::move(gains)));
    co_await IfAlive(*this, Delay(currencyRemainingTime));
    // Comes after the extra second, counted from the end of the slowest gain, so the list doesn't
    // vanish the moment the last one lands.
    _topCurrencyListOpener->Hide(list);
    if (thumb) _uiTopLeftThumbOpener->Hide(*thumb);
}

}
