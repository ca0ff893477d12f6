/*
 * Declares one constant for each condition here, giving its type, the kinds of holder it is meant
 * for, the tokens it takes as parameters, and options for the context it offers and the
 * interaction it requires. The constants are pure data: they say what a condition needs, while the
 * running of it lies elsewhere. Types are saved by their enumerator's name, so renaming an
 * enumerator changes what PlayRule::Serialize writes.
 */
#include "Features/MultiPlay/Model/Rules/RuleClass.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Model/Tokens/StockTokens.h"

// All that rules can begin with. PlayRuleTypes finds them.
namespace Nimb::Game::ConditionClasses {

using enum PlayRuleConditionType;
using enum RuleHolderType;

// IsProvidedBy in PlayRule.cpp compares the subtype alone, so two kinds that share one could not
// be told apart there.
constexpr ContextKind CollidedPlayer{ContextType::Player, ContextSubType::CollidedPlayer};
constexpr ContextKind CasterPlayer{ContextType::Player, ContextSubType::CasterPlayer};
constexpr ContextKind TargetPlayer{ContextType::Player, ContextSubType::TargetPlayer};
constexpr ContextKind SpawnedPlayer{ContextType::Player, ContextSubType::SpawnedPlayer};
constexpr ContextKind InteractedPlayer{ContextType::Player, ContextSubType::InteractedPlayer};

const ConditionClass StartGameCondition(StartGame, Scene);
// The empty braces keep the place of the parameters, here none, so that the options can follow.
const ConditionClass CollideWithPlayerCondition(CollideWithPlayer, Area, {}, {.ContextTypes = {CollidedPlayer}});
const ConditionClass ExitCollisionWithPlayerCondition(ExitCollisionWithPlayer, Area, {},
                                                      {.ContextTypes = {CollidedPlayer}});
const ConditionClass PropCollideWithPlayerCondition(PropCollideWithPlayer, Prop, {},
                                                    {.ContextTypes = {CollidedPlayer}});
// The chosen token can carry an event key, so PlayRuleSetEdited::Restore clears this parameter
// once that event is gone.
const ConditionClass HostMenuCondition(HostMenu, All, Takes<HostMenuTypeToken>());
const ConditionClass OnCountdownCompletedCondition(OnCountdownCompleted, All);
// Two players are on offer, so a token has to say by its subtype which one it means.
const ConditionClass OnHitPipoActionCondition(OnHitPipoAction, Scene, {},
                                              {.ContextTypes = {CasterPlayer, TargetPlayer}});
const ConditionClass OnHitStockActionCondition(OnHitStockAction, Prop, {}, {.ContextTypes = {CasterPlayer}});
const ConditionClass OnTryPipoActionCondition(OnTryPipoAction, Scene, {}, {.ContextTypes = {CasterPlayer}});
const ConditionClass OnSpawnedPlayerCondition(OnSpawnedPlayer, All, {}, {.ContextTypes = {SpawnedPlayer}});
const ConditionClass OnChangedPlayerCountCondition(OnChangedPlayerCount, All, Takes<ComparisonOperatorToken>());
const ConditionClass RepeatCondition(Repeat, All, Takes<RawNumberToken>());
// Interaction types are flags: this one names two of them, while the exit condition below names a
// single one.
const ConditionClass EnterInteractedWithPlayerCondition(EnterInteractedWithPlayer, Prop, {},
                                                        {.ContextTypes = {InteractedPlayer},
                                                         .RequireInteraction = SupportedInteractionType::OneShot |
                                                                               SupportedInteractionType::Enter});
const ConditionClass ExitInteractedWithPlayerCondition(ExitInteractedWithPlayer, Prop, {},
                                                       {.ContextTypes = {InteractedPlayer},
                                                        .RequireInteraction = SupportedInteractionType::Exit});
const ConditionClass StartStockCondition(StartStock, Area | Prop);
const ConditionClass OnEventOccuredCondition(OnEventOccured, All, Takes<EventToken>());
const ConditionClass OnPlayerTimerCompletedCondition(OnPlayerTimerCompleted, All, Takes<IPlayerTypeToken>());
// The enumerator lacks the "Enter" of the constant's name, and the packed form bears the
// enumerator's name.
const ConditionClass SetUpAndEnterInteractedWithPlayerCondition(SetUpAndInteractedWithPlayer, Prop, {},
                                                                {.ContextTypes = {InteractedPlayer},
                                                                 .RequireInteraction = SupportedInteractionType::None});

}
