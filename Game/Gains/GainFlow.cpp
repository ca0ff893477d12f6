/*
 * Turns rewards into flights and brings the displayed amounts up to date when they arrive. A
 * reward is mapped to its kind of effect, played by GainEffectPlayer, and handed to Land when its
 * first particle is gone; the task itself goes on until the last one. Groups start their flights
 * together with staggered delays, and the variant with a currency list registers the list's
 * elements as places before anything flies. Separately, tokens count what is still running for
 * each source.
 */
#include "Game/Gains/GainFlow.h"

#include "Base/Records/ItemCurrencies.h"
#include "Base/Records/RewardCurrencies.h"
#include "Base/Scenes/Particles.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Assets/BindCatalog.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Framework/Widgets/Currencies/UICurrencyTypeUtils.h"
#include "Game/Gains/EffectPools.h"
#include "Game/Gains/GainEffectSettings.h"
#include "Game/Gains/GainEffectTargets.h"
#include "Game/Gains/GainToasts.h"
#include "Game/Gains/ScreenEffectVfxSpawner.h"
#include "Game/Rules/Payments/CurrencyState.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger gainLogger("GainFlow");
// Between the centres of neighbouring rewards.
constexpr float distanceBetween = 150;

// Variants of a currency are first reduced to their representative, so they share one effect.
std::optional<GainEffectType> OfCurrency(ItemCurrencyType currency) {
    switch (ItemCurrencyTypeUtils::ToRepresentativeType(currency)) {
        using enum ItemCurrencyType;
        case GreenEssence: return GainEffectType::GreenEssence;
        case Crystal: return GainEffectType::Crystal;
        case BlockPiece: return GainEffectType::BlockPiece;
        case CreatorCredit: return GainEffectType::CreatorCredit;
        case BlockMileage: return GainEffectType::BlockMileage;
        case CostumeMileage: return GainEffectType::CostumeMileage;
        default: return {};
    }
}

std::optional<GainEffectType> OfMiscItem(MiscItemType item) {
    switch (item) {
        using enum MiscItemType;
        case HappinessPoint: return GainEffectType::HappinessPoint;
        case VeskMasterExp: return GainEffectType::VeskMasterExp;
        default: return {};
    }
}

}

// An empty result means that RunAsync shows nothing for the item. Whatever is added here also
// needs a case in Land, or its pictures arrive without changing an amount.
std::optional<GainEffectType> TryToGainEffectType(const ItemKey& item) {
    if (const auto currency = item.TryCast<ItemCurrencyType>()) return OfCurrency(*currency);
    if (const auto misc = item.TryCast<MiscItemType>()) return OfMiscItem(*misc);
    if (item.TryCast<TimeCurrencyType>() == TimeCurrencyType::MultiPlayToken) return GainEffectType::MultiPlayToken;
    if (item.TryCastAsSeasonBlockMileage()) return GainEffectType::SeasonBlockMileage;
    const bool isProgress =
        item.Type == ItemType::FakeItem && item.Value == static_cast<int>(FakeItemType::EventMissionProgress);
    return isProgress ? std::optional(GainEffectType::EventMissionProgress) : std::nullopt;
}

// Counts instead of setting a flag, since effects of one source may overlap: with two tokens out,
// the source stays alive when the first is released. The handle lets a token outlive the flow.
Subscription GainFlow::IssueToken(GainEffectSource source) {
    ++_alive[source];
    return Subscription([self = Handle<GainFlow>(*this), source] {
        if (self) --self->_alive[source];
    });
}

bool GainFlow::IsAlive(GainEffectSource source) const {
    const auto found = _alive.find(source);
    return found != _alive.end() && found->second > 0;
}

Task<> GainFlow::RunAsync(RewardGroup rewards, Vector2 hudPosition, GainPace pace) {
    const auto items = rewards.Iterate();
    std::vector<Task<>> flights;
    for (std::size_t i = 0; i < items.size(); ++i) {
        const auto place = static_cast<float>(i);
        // Centres the row on the given position: three rewards stand at -150, 0 and 150, two at
        // -75 and 75.
        const float offset = distanceBetween * (place - static_cast<float>(items.size() - 1) / 2);
        flights.push_back(RunAsync(items[i], hudPosition + Vector2{offset, 0},
                                   {.StartDelay = _settings.GetMultiEffectDelay(i), .Pace = pace}));
    }
    // The flights are already under way, so waiting for them in turn takes as long as the longest,
    // not the sum.
    for (const Task<>& flight : flights) {
        try {
            co_await flight;
        } catch (const OperationCancelledException&) {
            // A cancellation ends the whole group, unlike other failures, which are logged for the
            // one reward.
            throw;
        } catch (...) {
            // The others still arrive.
            gainLogger.Exception(std::current_exception());
        }
    }
}

Task<> GainFlow::RunWithTrackingAsync(GainEffectSource source, RewardGroup rewards, Vector2 hudPosition,
                                      GainPace pace) {
    // Released when the coroutine ends, also by an exception, so the source does not stay alive
    // after a failure.
    const Subscription token = IssueToken(source);
    co_await RunAsync(std::move(rewards), hudPosition, pace);
}

// The player's amount has to rise even when there is no picture for it.
Sprite* GainFlow::IconOf(const ItemKey& item) const {
    // There is nothing to load for these; a null icon makes the player hide the pictures and keep
    // the timing.
    if (item.Type == ItemType::FakeItem) return nullptr;
    const auto currency = item.TryCast<ItemCurrencyType>();
    try {
        // Matches OfCurrency: variants show the picture of their representative.
        return _icons.Load(currency ? ItemKey(ItemCurrencyTypeUtils::ToRepresentativeType(*currency)) : item);
    } catch (...) {
        gainLogger.Exception(std::current_exception());
        return nullptr;
    }
}

Task<> GainFlow::RunAsync(RewardPair reward, Vector2 hudPosition, GainOptions options) {
    const auto type = TryToGainEffectType(reward.Key);
    // Ends with a warning before anything is played, so the display stays as it was.
    if (!type || reward.Amount == 0) {
        gainLogger.Warning(nullptr, "There is no effect for " + reward.Key.ToString());
        co_return;
    }
    if (options.StartDelay > 0) co_await Delay(options.StartDelay);
    // Both tasks are taken from the particle system at once, because it is gone after the last
    // particle.
    const auto [first, last] =
        FirstDieLastDie(_player.Play(*type, IconOf(reward.Key), hudPosition, reward.Amount, options.Pace));
    co_await first;
    // With all that was gained and spent meanwhile.
    Land(*type, reward,
         options.WalletOverride ? *options.WalletOverride : CurrencyState(_wallet, _timeCurrencies, _seasonCurrencies));
    co_await last;
}

Task<> GainFlow::RunBlueprintAsync(Vector2 hudPosition) {
    // The toast comes first so that its place can be there when the pictures look for one. Without
    // a toast the effect still plays.
    const Handle<UIGainToast> toast = _toasts.SpawnBlueprintToast();
    co_await WaitUntilParticleCount0Async(_player.Play(GainEffectType::Blueprint, hudPosition, 1),
                                          CheckExistParticle::Yes);
    // The toast may have gone while the pictures flew.
    if (toast) toast->SetMoveOutTrigger();
}

Task<> GainFlow::RunMasteryPointAsync(Vector2 hudPosition, int amount) {
    return WaitForAnyParticleDieAsync(_player.Play(GainEffectType::MasteryPoint, hudPosition, amount));
}

Task<> GainFlow::RunVeskPassExpAsync(Vector2 hudPosition, int amount) {
    return WaitForAnyParticleDieAsync(_player.Play(GainEffectType::VeskPassExp, hudPosition, amount));
}

Task<> GainFlow::RunAchievementPointAsync(Sprite* icon, Vector2 hudPosition, int amount) {
    return WaitForAnyParticleDieAsync(_player.Play(GainEffectType::AchievementPoint, icon, hudPosition, amount));
}

// Looks for the first element of the list that shows the reward's currency, has a place for
// effects and is among the shown ones. Because the registry prefers the latest place, these take
// over from places registered earlier. Rewards without such an element are left out and fly
// wherever their kind already goes.
std::vector<Subscription> GainFlow::RegisterTargets(const Framework::UITopCurrencyList& list,
                                                    const RewardGroup& rewards, UICurrencyType shown) {
    std::vector<Subscription> targets;
    for (const RewardPair& reward : rewards) {
        const auto type = TryToGainEffectType(reward.Key);
        const auto isPlace = [&](const auto& element) {
            // A group of just this reward yields its currency type in the form the elements use.
            return element.EffectTarget && FilterOutCurrencyTypes(RewardGroup(reward)) == element.CurrencyType &&
                   Framework::UICurrencyTypeUtils::Contains(shown, element.CurrencyType);
        };
        const auto place = std::ranges::find_if(list.Elements(), isPlace);
        if (type && place != list.Elements().end()) targets.push_back(_targets.Register(*type, *place->EffectTarget));
    }
    return targets;
}

Task<> GainFlow::RunWithTopCurrencyListAsync(Framework::TopCurrencyListOpener& currencyListOpener,
                                             UICurrencyType currencyFlags, RectTransform& parent, RewardGroup rewards,
                                             Vector2 hudPosition, Alignment childAlignment, float startDelay) {
    const float remaining = _settings.TopCurrencyRemainingTime;
    const Handle<Framework::UITopCurrencyList> list =
        currencyListOpener.ShowForGainFlow(currencyFlags, childAlignment, parent);
    // Set up right after the list is shown, so that the list is hidden however the coroutine ends.
    // Being declared before the targets it is released after them, and no place is withdrawn from
    // a list already hidden.
    const Subscription hide([opener = Handle(&currencyListOpener), list] {
        if (opener && list) opener->Hide(list);
    });
    if (const auto mileage = rewards.TryGetSeasonBlockMileage()) list->SetSeasonBlockMileage(mileage->first);
    if (const auto mileage = rewards.TryGetSeasonCostumeMileage()) list->SetSeasonCostumeMileage(mileage->first);
    const std::vector<Subscription> targets = RegisterTargets(*list, rewards, currencyFlags);
    if (startDelay > 0) co_await Delay(startDelay);
    co_await RunAsync(std::move(rewards), hudPosition);
    // The amounts have changed by now; this leaves time to read them.
    co_await Delay(remaining);
}

// Most kinds set the total rather than add the reward, so overlapping flights are not counted
// twice. If 300 crystals became 500 through two rewards of 100, the first to land shows 500 and
// the second sets 500 again.
void GainFlow::Land(GainEffectType type, const RewardPair& reward, const CurrencyState& wallet) {
    const auto shake = [this](UICurrencyType currency) {
        _signalBus.Fire(Framework::ShakeCurrencyIconSignal{currency});
    };
    switch (type) {
        using enum GainEffectType;
        case GreenEssence: _display.SetGreenEssence(wallet.GreenEssence); return shake(UICurrencyType::GreenEssence);
        case Crystal: _display.SetCrystal(wallet.Crystal); return shake(UICurrencyType::Crystal);
        case BlockPiece: _display.SetBlockPiece(wallet.BlockPiece); return shake(UICurrencyType::BlockPiece);
        // Added to what is displayed, so this must run once per reward.
        case HappinessPoint: return _display.AddHappiness(Base::HappinessPoint(reward.Amount));
        case CreatorCredit: return _display.SetCreatorCredit(wallet.CreatorCredit);
        case BlockMileage: return _display.SetBlockMileage(wallet.BlockMileage);
        case CostumeMileage: return _display.SetCostumeMileage(wallet.CostumeMileage);
        // One step for each flight, whatever the amount of the reward.
        case EventMissionProgress: return _display.AddPlayConditionProgress(1);
        case VeskMasterExp:
            // Read from the records and not from the wallet, so a WalletOverride has no effect on
            // experience and level.
            _display.SetVeskMasterExp(_veskMaster.VeskMasterAccumulatedExp);
            return _display.SetVeskMasterLevel(_user.VeskMasterLevel);
        case SeasonBlockMileage: {
            // The cast holds, since this kind is chosen only for keys that pass it.
            const SeasonCurrencyKey key = *reward.Key.TryCastAsSeasonBlockMileage();
            return _display.SetSeasonCurrency(key, wallet.SeasonBlockMileages.At(key));
        }
        case MultiPlayToken:
            _display.SetMultiPlayToken(
                Base::MultiPlayToken(wallet.TimeCurrencies.At(TimeCurrencyType::MultiPlayToken)));
            return shake(UICurrencyType::MultiPlayToken);
        default: return;
    }
}

namespace {

const Framework::RegisterMainScenePart registeredGains("Gains", [](Container& container) {
    Framework::BindCatalog<GainEffectSettings>(container);
    container.BindSingle<GainEffectTargetRegistry>();
    // Bound as itself for GainFlow, which needs the overloads with a pace, and by its interface
    // for those who know just that.
    container.BindInterfacesAndSelfSingle<GainEffectPlayer>();
    container.BindSingle<ItemGainToastSpawner>();
    container.BindSingle<GainFlow>();
    container.BindInterfacesAndSelfSingle<ScreenEffectVfxSpawner>();
    Framework::BindCatalog<Framework::PinCatalog>(container);
    Framework::BindCatalog<Framework::GlobalEffectAssetCatalog>(container);
    container.BindSingle<PinPoolCollection>();
    container.BindSingle<GlobalEffectPoolCollection>();
});

}

}
