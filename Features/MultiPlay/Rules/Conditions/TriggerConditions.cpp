/*
 * Decides when a rule runs. Each executor function here subscribes its rule to a message, a room
 * event, a countdown or the start, and its handler filters what arrives and calls Fire. Fire gets
 * the players involved as context entries, which the rule's actions later look up by the same ids.
 * Handlers run long after the executor has returned and hold references to the rule and its
 * tokens, so both must outlive the subscription.
 */
#include "Base/Collections/Lists.h"
#include "Base/Types/BlockKeys.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownStorage.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceModifierService.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Rules/Engine/RegisterRuleParts.h"
#include "Features/PipoControl/Triggers/BlockInteractionMessage.h"

// When rules run.
namespace Nimb::Game::TriggerConditions {

namespace {

constexpr double shortestPeriod = 0.1;

enum class Interaction { Begins, Ends };
// Whether a StockInstanceMute component on the thing keeps the rule from firing.
enum class Muted { Ignored, Heard };

// The id leaves out the action number, which PlayRuleRun adds to the ids of what an action offers.
std::pair<ContextObjectId, PlayRuleContext::Value> Offer(ContextSubType subType, const Mid& player) {
    return {{ContextType::Player, subType}, player};
}

void FireAtStart(PlayRuleTrigger& rule) {
    rule.AtStart([&rule] { rule.Fire(); });
}

void FireOnTouch(PlayRuleTrigger& rule, TriggerEvent event) {
    rule.On<PipoTriggerEventMessage>([&rule, event](const PipoTriggerEventMessage& message, const Mid& caster) {
        // Both the scene index and the instance id have to match, as the message tells of touches
        // on other things too.
        if (message.Event != event || !rule.IsThing(message.SceneIndex, message.InstanceId)) return;
        rule.Fire({Offer(ContextSubType::CollidedPlayer, caster)});
    });
}

// By what a block of the thing told. A rule that lets a player use it comes with the count of such uses.
void FireOnInteraction(PlayRuleTrigger& rule, Interaction interaction, Muted muted) {
    // The interaction and the muting are copied, since a reference to these parameters would
    // dangle once the function has returned. The rule itself is captured by reference.
    rule.On<BlockInteractionMessage>([=, &rule](const BlockInteractionMessage& message, const Mid& caster) {
        // Every state other than Exit counts as a beginning.
        const bool isEnd = message.State == BlockInteractionMessage::InteractionState::Exit;
        const StockInstance* thing = rule.Thing();
        // A rule for beginnings drops Exit messages (true != false), and one for ends drops the
        // rest (false != true).
        if (!thing || isEnd != (interaction == Interaction::Ends)) return;
        if (muted == Muted::Ignored && thing->GetComponent<StockInstanceMute>()) return;
        const auto isMeant = [&](TemplateBlockId block) { return block.Text() == message.TemplateBlockId; };
        // The message names a block, not a thing, so it concerns this rule only if the thing has
        // that block among its own.
        if (std::ranges::none_of(thing->TemplateBlockIds(), isMeant)) return;
        // Whoever uses it when it is taken away still has to leave it.
        if (!isEnd && !rule.Scope().Services.IsThere(*thing)) return;
        PlayRuleContext::Entries offered{Offer(ContextSubType::InteractedPlayer, caster)};
        // Without this entry an action that asks for the count finds nothing, so it is offered
        // only for a beginning with a count above zero.
        if (!isEnd && message.SystemCallCount > 0) {
            offered.push_back(
                {{ContextType::System, ContextSubType::System_InteractWithProp}, message.SystemCallCount});
        }
        rule.Fire(std::move(offered));
    });
}

void StartGameExecutor(PlayRuleTrigger& rule) { FireAtStart(rule); }

void StartStockExecutor(PlayRuleTrigger& rule) { FireAtStart(rule); }

void CollideWithPlayerExecutor(PlayRuleTrigger& rule) { FireOnTouch(rule, TriggerEvent::Enter); }

void PropCollideWithPlayerExecutor(PlayRuleTrigger& rule) { FireOnTouch(rule, TriggerEvent::Enter); }

void ExitCollisionWithPlayerExecutor(PlayRuleTrigger& rule) { FireOnTouch(rule, TriggerEvent::Exit); }

void EnterInteractedWithPlayerExecutor(PlayRuleTrigger& rule) {
    FireOnInteraction(rule, Interaction::Begins, Muted::Ignored);
}

void ExitInteractedWithPlayerExecutor(PlayRuleTrigger& rule) {
    FireOnInteraction(rule, Interaction::Ends, Muted::Ignored);
}

// For things that nobody could use without it.
void SetUpAndInteractedWithPlayerExecutor(PlayRuleTrigger& rule) {
    if (const StockInstance* thing = rule.Thing()) {
        // Added once while the rule is set up, not on each use. A rule without a thing skips it,
        // and its handler returns early for as long as there is none.
        rule.Now().Things().AddModifier(*thing, StockInstanceModifierType::SetupPropInteraction);
    }
    FireOnInteraction(rule, Interaction::Begins, Muted::Heard);
}

void OnHitPipoActionExecutor(PlayRuleTrigger& rule) {
    rule.On<PipoActionMessage>([&rule](const PipoActionMessage& message, const Mid& caster) {
        // Nothing is filtered here: each such message fires the rule, whoever hits whom.
        rule.Fire(
            {Offer(ContextSubType::CasterPlayer, caster), Offer(ContextSubType::TargetPlayer, Mid(message.TargetMid))});
    });
}

void OnHitStockActionExecutor(PlayRuleTrigger& rule) {
    rule.On<PipoStockActionMessage>([&rule](const PipoStockActionMessage& message, const Mid& caster) {
        if (!rule.IsThing(message.SceneIndex, message.InstanceId)) return;
        rule.Fire({Offer(ContextSubType::CasterPlayer, caster)});
    });
}

void OnTryPipoActionExecutor(PlayRuleTrigger& rule) {
    // The message parameter is generic because the same handler serves two message types, and only
    // the caster matters to it.
    const auto fire = [&rule](const auto&, const Mid& caster) {
        rule.Fire({Offer(ContextSubType::CasterPlayer, caster)});
    };
    rule.On<PipoTryActionMessage>(fire);
    rule.On<PipoFireProjectileMessage>(fire);
}

// It is in the menu as long as the rule is there.
void HostMenuExecutor(PlayRuleTrigger& rule, const HostMenuTypeToken& menu) {
    rule.On<HostMenuMessage>([&rule, &menu](const HostMenuMessage& message, const Mid& caster) {
        // The admin is read when the message arrives, so a change of admin takes effect without a
        // new subscription. The same choice by another player is ignored.
        const bool isAdmin = caster == rule.Now().Room().AdminMid();
        if (isAdmin && PlayEventKey(message.EventId) == menu.EventId) rule.Fire();
    });
    // A rule with no actions stays out of the menu, since choosing it would do nothing.
    if (!rule.HasActions()) return;
    const Handle storage(&rule.Now().Globals());
    storage->AddHostMenu(menu.EventId);
    // The event key is copied and the storage is held by a Handle that is tested before use, so
    // the removal depends neither on the token nor on the storage still being there when the rule
    // ends.
    rule.Keep(Subscription([storage, event = menu.EventId] {
        if (storage) storage->RemoveHostMenu(event);
    }));
}

void OnEventOccuredExecutor(PlayRuleTrigger& rule, const EventToken& event) {
    rule.On(rule.Now().Globals().OnInvokeEventAction, [&rule, &event](PlayEventKey key) {
        if (key == event.EventKey) rule.Fire();
    });
}

void OnSpawnedPlayerExecutor(PlayRuleTrigger& rule) {
    rule.On(rule.Scope().Services.EventBus.OnSpawnedPlayer, [&rule](const MultiPlayPipoController& player) {
        rule.Fire({Offer(ContextSubType::SpawnedPlayer, player.GetMid())});
    });
}

void OnChangedPlayerCountExecutor(PlayRuleTrigger& rule, const ComparisonOperatorToken& comparison) {
    // Fires after each arrival or departure for which the comparison holds, not just when it
    // starts to hold. If it holds for 2 and for 3 players, going from 1 to 2 fires, and going from
    // 2 to 3 fires again.
    const auto fire = [&rule, &comparison](const MultiPlayPipoController&) {
        const PlayRuleRun now = rule.Now();
        if (now.Evaluate(Count(now.Room().PlayerPipos()), comparison)) rule.Fire();
    };
    rule.On(rule.Scope().Services.EventBus.OnSpawnedPlayer, fire);
    rule.On(rule.Scope().Services.EventBus.OnUnSpawnedPlayer, fire);
}

void RepeatExecutor(PlayRuleTrigger& rule, const RawNumberToken& seconds) {
    // The lower limit keeps a period of zero or less from repeating without a pause: 0 becomes
    // 0.1, while 3 stays 3.
    rule.AtStart([&rule, &seconds] { rule.FireAgainAndAgainAsync(std::max<double>(seconds.Value, shortestPeriod)); });
}

void OnCountdownCompletedExecutor(PlayRuleTrigger& rule) {
    rule.On(rule.Now().Countdown().OnCountdownCompleted, [&rule] { rule.Fire(); });
}

// Timers of the same length end in one frame, and only the last one has nobody behind it.
void OnPlayerTimerCompletedExecutor(PlayRuleTrigger& rule, const IPlayerTypeToken& players) {
    rule.On(rule.Now().Countdown().OnPlayerTimerCompleted, [&rule, &players](const Mid&) {
        // The targets are worked out anew each time a timer ends, so players who came or left
        // since are taken into account. With A and B as targets, the end of A's timer does nothing
        // while B's is running, and the end of B's then fires the rule. An empty list has no
        // running timer either, so it fires too.
        const PlayRuleRun now = rule.Now();
        const std::vector<Mid> targets = now.IterateTargetMid(players);
        const bool isRunning =
            std::ranges::any_of(targets, [&](const Mid& mid) { return now.Countdown().IsPlayerTimerRunning(mid); });
        if (!isRunning) rule.Fire();
    });
}

// An executor has to be listed here as well: the functions are local to this file, so nothing
// outside could reach one that is left out.
const RegisterConditions<
    &StartGameExecutor, &StartStockExecutor, &CollideWithPlayerExecutor, &PropCollideWithPlayerExecutor,
    &ExitCollisionWithPlayerExecutor, &EnterInteractedWithPlayerExecutor, &ExitInteractedWithPlayerExecutor,
    &SetUpAndInteractedWithPlayerExecutor, &OnHitPipoActionExecutor, &OnHitStockActionExecutor,
    &OnTryPipoActionExecutor, &HostMenuExecutor, &OnEventOccuredExecutor, &OnSpawnedPlayerExecutor,
    &OnChangedPlayerCountExecutor, &RepeatExecutor, &OnCountdownCompletedExecutor, &OnPlayerTimerCompletedExecutor>
    registered;

}

}
