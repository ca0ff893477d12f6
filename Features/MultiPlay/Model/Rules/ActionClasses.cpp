/*
 * Declares the actions as constant objects that are built during static initialization. Each ties
 * a PlayRuleActionType to the tokens it takes, in order, and to optional traits. HasSubSequence
 * marks actions that hold others, ContextTypes names what those inner actions can refer to, and
 * RequireContext and ExcludeContext are what PlayRuleContextEdited::CheckAttribute tests before an
 * action can stand at a place. The actions do not call each other; they are connected only through
 * these contexts.
 */
#include "Features/MultiPlay/Model/Rules/RuleClass.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Model/Tokens/StockTokens.h"

// All that rules can do. PlayRuleTypes finds them.
namespace Nimb::Game::ActionClasses {

using enum PlayRuleActionType;

// These kinds are constexpr, so they are ready before the objects below are built. Loops use their
// kind twice, as what they provide and as what they exclude.
constexpr ContextKind EachPlayer{ContextType::Player, ContextSubType::EachPlayer};
// Only provided, by OpenDialogue. The actions that depend on it require the broader
// ContextType::Story instead.
constexpr ContextKind Story{ContextType::Story, ContextSubType::Story};
constexpr ContextKind IndexNumber{ContextType::Number, ContextSubType::IndexNumber};
constexpr ContextKind EachAreaInstance{ContextType::AreaInstance, ContextSubType::EachAreaInstance};
constexpr ContextKind EachPropInstance{ContextType::PropInstance, ContextSubType::EachPropInstance};

// Takes no tokens, as it runs over the players by itself. It excludes the kind it provides, so it
// cannot stand within another loop over players, not even with other actions in between.
const ActionClass ForEachPlayersAction(
    ForEachPlayers, {}, {.HasSubSequence = true, .ContextTypes = {EachPlayer}, .ExcludeContext = EachPlayer});
// Holds actions but names no ContextTypes, so the actions within have no more to refer to than
// those around it. The same goes for the other conditions in this list.
const ActionClass IfPlayerScoreIsAction(IfPlayerScoreIs,
                                        Takes<IPlayerTypeToken, PlayerScoreToken, ComparisonOperatorToken>(),
                                        {.HasSubSequence = true});
// The object is named after a variable, while its type and token speak of a global score. Both
// names mean the same entry, so search for either.
const ActionClass IfGlobalVariableIsAction(IfGlobalScoreIs, Takes<GlobalScoreToken, ComparisonOperatorToken>(),
                                           {.HasSubSequence = true});
const ActionClass StartCountdownAction(StartCountdown, Takes<INumberTypeToken>());
// The number comes before the operator, as it does in the other actions that change a value by
// arithmetic. Keep this order when adding another.
const ActionClass ModifyCountdownAction(ModifyCountdown, Takes<INumberTypeToken, ArithmeticOperatorToken>());
// Without a token there is no way to say which countdown is meant. The player timers further down
// take a player for this.
const ActionClass PauseCountdownAction(PauseCountdown);
const ActionClass ResumeCountdownAction(ResumeCountdown);
const ActionClass CancelCountdownAction(CancelCountdown);
const ActionClass SetHighlightCountdownAction(SetHighlightCountdown, Takes<INumberTypeToken>());
const ActionClass StopPlayersMoveAction(StopPlayerMove, Takes<IPlayerTypeToken>());
const ActionClass ResumePlayersMoveAction(ResumePlayerMove, Takes<IPlayerTypeToken>());
const ActionClass RetirePlayerAction(RetirePlayer, Takes<IPlayerTypeToken>());
// Sets the value outright, so it lacks the operator that ChangePlayerScore takes as its fourth
// token. The global pair differs in the same way.
const ActionClass SetPlayerScoreAction(SetPlayerScore, Takes<IPlayerTypeToken, PlayerScoreToken, INumberTypeToken>());
const ActionClass ChangePlayerScoreAction(
    ChangePlayerScore, Takes<IPlayerTypeToken, PlayerScoreToken, INumberTypeToken, ArithmeticOperatorToken>());
const ActionClass SetGlobalScoreAction(SetGlobalScore, Takes<GlobalScoreToken, INumberTypeToken>());
const ActionClass ChangeGlobalScoreAction(ChangeGlobalScore,
                                          Takes<GlobalScoreToken, INumberTypeToken, ArithmeticOperatorToken>());
const ActionClass WaitAction(Wait, Takes<INumberTypeToken>());
// Has no traits, so CheckAttribute does not ask for a loop around it. Only an exclusive place
// refuses it, because it requires no context.
const ActionClass BreakAction(Break);
const ActionClass SendMessageAction(SendMessage, Takes<ConstTextToken>());
const ActionClass SendMessageToPlayerAction(SendMessageToPlayer, Takes<IPlayerTypeToken, ConstTextToken>());
const ActionClass UpdateTransformAction(UpdateTransform, Takes<IPlayerTypeToken, IAreaInstanceTypeToken>());
const ActionClass UpdateTeamAction(UpdateTeam, Takes<IPlayerTypeToken, TeamToken>());
const ActionClass ChangeSceneAction(ChangeScene, Takes<SceneIndexToken>());
const ActionClass UpdatePropSkinAction(UpdatePropSkin, Takes<IPlayerTypeToken, IPropAppearanceTypeToken>());
const ActionClass SetGlobalSwitchAction(SetGlobalSwitch, Takes<GlobalSwitchToken, SwitchActionToken>());
// Takes a BooleanToken to compare with, while SetGlobalSwitch takes a SwitchActionToken. The
// player switches follow the same split.
const ActionClass IfGlobalSwitchIsAction(IfGlobalSwitchIs, Takes<GlobalSwitchToken, BooleanToken>(),
                                         {.HasSubSequence = true});
const ActionClass SetPlayerSwitchAction(SetPlayerSwitch,
                                        Takes<IPlayerTypeToken, PlayerSwitchToken, SwitchActionToken>());
const ActionClass IfPlayerSwitchIsAction(IfPlayerSwitchIs, Takes<IPlayerTypeToken, PlayerSwitchToken, BooleanToken>(),
                                         {.HasSubSequence = true});
const ActionClass UpdateVisibleUIAction(UpdateVisibleUI, Takes<IPlayerTypeToken, BooleanToken>());
const ActionClass UpdateMypoSkinAction(UpdateMypoSkin, Takes<IPlayerTypeToken>());
const ActionClass IfTeamPlayersCountIsAction(IfTeamPlayersCountIs, Takes<TeamToken, ComparisonOperatorToken>(),
                                             {.HasSubSequence = true});
// The two numbers have the same token type, so only their position tells them apart.
const ActionClass MoveInstanceAction(MoveInstance,
                                     Takes<IPropInstanceTypeToken, DirectionToken, RawNumberToken, RawNumberToken>());
// Names a stock, because the instance does not exist yet. Moving, deleting, rotating and scaling
// name an instance instead.
const ActionClass CreateInstanceAction(CreateInstance, Takes<ConstPropStockToken, IAreaInstanceTypeToken>());
const ActionClass DeleteInstanceAction(DeleteInstance, Takes<IPropInstanceTypeToken>());
const ActionClass FlashDisplayAction(FlashDisplay, Takes<IPlayerTypeToken, FlashDisplayTypeToken>());
const ActionClass SetIndividualScoreAction(SetIndividualScore, Takes<PlayerScoreToken>());
const ActionClass SetTeamScoreAsSumOfPlayerScoresAction(SetTeamScoreAsSumOfPlayerScores,
                                                        Takes<TeamToken, PlayerScoreToken>());
// The team comes second here, but first in SetTeamScoreAsSumOfPlayerScores. Do not assume one
// order for both.
const ActionClass SetTeamScoreAsGlobalVarAction(SetTeamScoreAsGlobalVar, Takes<GlobalScoreToken, TeamToken>());
const ActionClass SetLeaderboardSortingAction(SetLeaderboardSorting, Takes<OrderByToken>());
const ActionClass RemoveLeaderboardAction(RemoveLeaderboard);
// The number stands before the score here, whereas SetGlobalScore takes the score first.
// SetPlayerScoreUI differs from SetPlayerScore in the same way.
const ActionClass SetGlobalScoreUIAction(SetGlobalScoreUI,
                                         Takes<IPlayerTypeToken, INumberTypeToken, GlobalScoreToken>());
const ActionClass SetPlayerScoreUIAction(SetPlayerScoreUI,
                                         Takes<IPlayerTypeToken, INumberTypeToken, PlayerScoreToken>());
const ActionClass ClearGlobalScoreUIAction(ClearGlobalScoreUI, Takes<IPlayerTypeToken>());
const ActionClass ClearPlayerScoreUIAction(ClearPlayerScoreUI, Takes<IPlayerTypeToken>());
const ActionClass SpawnPipoVfxAction(SpawnPipoVfx, Takes<IPlayerTypeToken, PipoVfxTypeToken>());
// One range entry for two tokens, of which only the second is a RawNumberToken. ScaleInstance
// repeats the same four numbers, so a change here does not reach it.
const ActionClass UpdateMypoScaleAction(UpdateMypoScale, Takes<IPlayerTypeToken, RawNumberToken>(),
                                        {.NumberRanges = {{1, 100, 20, 1000}}});
const ActionClass ActivateAreaColliderAction(ActivateAreaCollider, Takes<IAreaInstanceTypeToken>());
const ActionClass DeactivateAreaColliderAction(DeactivateAreaCollider, Takes<IAreaInstanceTypeToken>());
const ActionClass DeactivatePropInstanceAction(DeactivatePropInstance, Takes<IPropInstanceTypeToken>());
const ActionClass ActivatePropInstanceAction(ActivatePropInstance, Takes<IPropInstanceTypeToken>());
const ActionClass OpenLeaderboardAction(OpenLeaderboard, Takes<IPlayerTypeToken>());
// Takes an IStockInstanceTypeToken, where the other actions on placed things ask for an area or a
// prop in particular.
const ActionClass SetTrackingGuideAction(SetTrackingGuide, Takes<IPlayerTypeToken, IStockInstanceTypeToken>());
const ActionClass DismissTrackingGuideAction(DismissTrackingGuide, Takes<IPlayerTypeToken>());
const ActionClass IfPlayerIsObserverAction(IfPlayerIsObserver, Takes<IPlayerTypeToken, EqualsToken>(),
                                           {.HasSubSequence = true});
const ActionClass IfPlayerIsLockControlAction(IfPlayerIsLockControl, Takes<IPlayerTypeToken, EqualsToken>(),
                                              {.HasSubSequence = true});
const ActionClass MutePropInteractionAction(MutePropInteraction, Takes<IPropInstanceTypeToken>());
const ActionClass UnmutePropInteractionAction(UnmutePropInteraction, Takes<IPropInstanceTypeToken>());
// Requires only the type Player, so any subtype will do: the player of a loop counts as much as
// one who collided. Where no player is available, CheckAttribute refuses the action.
const ActionClass InteractPropAction(InteractProp, Takes<IPropInstanceTypeToken, PlayerInContextToken>(),
                                     {.RequireContext = ContextType::Player});
const ActionClass CloseLeaderboardAction(CloseLeaderboard, Takes<IPlayerTypeToken>());
const ActionClass IfPlayerTeamIsAction(IfPlayerTeamIs, Takes<IPlayerTypeToken, TeamToken>(), {.HasSubSequence = true});
// Both players have the same token type and are told apart by position. The EqualsToken comes
// last, whereas IfPlayerTeamIs has no operator at all.
const ActionClass IfPlayersTeamEqualAction(IfPlayersTeamEqual, Takes<IPlayerTypeToken, IPlayerTypeToken, EqualsToken>(),
                                           {.HasSubSequence = true});
const ActionClass OverridePlayerSettingAction(OverridePlayerSetting, Takes<IPlayerTypeToken, PlayerSettingToken>());
const ActionClass UnsetOverridePlayerSettingAction(UnsetOverridePlayerSetting, Takes<IPlayerTypeToken>());
const ActionClass UpdateVisibleTeamUIAction(UpdateVisibleTeamUI, Takes<BooleanToken>());
const ActionClass SetTeamCostumeAction(SetTeamCostume, Takes<IPlayerTypeToken>());
const ActionClass UnsetTeamCostumeAction(UnsetTeamCostume, Takes<IPlayerTypeToken>());
const ActionClass MutePropCollisionAction(MutePropCollision, Takes<IPropInstanceTypeToken>());
const ActionClass UnmutePropCollisionAction(UnmutePropCollision, Takes<IPropInstanceTypeToken>());
// The only action in this list that provides Story, which the InDialogue actions require. It
// requires no context itself, so CheckAttribute keeps it out of exclusive places.
const ActionClass OpenDialogueAction(OpenDialogue, Takes<PlayerInContextToken>(),
                                     {.HasSubSequence = true, .ContextTypes = {Story}, .IsExclusive = true});
// Requiring Story keeps this action out of places where no dialogue is open around it. Without the
// trait it could be chosen anywhere that is not exclusive.
const ActionClass InDialogueSetSpeakerAction(
    InDialogueSetSpeaker, Takes<PerkPipoToken, DialogueSpeakerPositionToken, DialogueSpeakerPoseToken>(),
    {.RequireContext = ContextType::Story});
const ActionClass InDialogueShowTextAction(InDialogueShowText, Takes<ConstTextToken>(),
                                           {.RequireContext = ContextType::Story});
// Takes exactly two texts, told apart by position, and a player's switch.
const ActionClass InDialogueShowChoicesAction(InDialogueShowChoices,
                                              Takes<ConstTextToken, ConstTextToken, PlayerSwitchToken>(),
                                              {.RequireContext = ContextType::Story});
const ActionClass InDialogueDismissSpeakerAction(InDialogueDismissSpeaker, Takes<DialogueSpeakerPositionToken>(),
                                                 {.RequireContext = ContextType::Story});
const ActionClass InvokeEventAction(InvokeEvent, Takes<EventToken>());
// Excludes its own kind, so a Loop cannot stand within a Loop at any depth. It can stand within
// ForEachPlayers and the other way round, since their kinds differ.
const ActionClass LoopAction(Loop, Takes<RawNumberToken>(),
                             {.HasSubSequence = true,
                              .ContextTypes = {IndexNumber},
                              .ExcludeContext = IndexNumber,
                              .NumberRanges = {{0, 10, 1, 100}}});
// The player timers match the countdown actions, with the player put in front of the same tokens.
const ActionClass StartPlayerTimerAction(StartPlayerTimer, Takes<IPlayerTypeToken, INumberTypeToken>());
const ActionClass ModifyPlayerTimerAction(ModifyPlayerTimer,
                                          Takes<IPlayerTypeToken, INumberTypeToken, ArithmeticOperatorToken>());
const ActionClass PausePlayerTimerAction(PausePlayerTimer, Takes<IPlayerTypeToken>());
const ActionClass ResumePlayerTimerAction(ResumePlayerTimer, Takes<IPlayerTypeToken>());
const ActionClass CancelPlayerTimerAction(CancelPlayerTimer, Takes<IPlayerTypeToken>());
// Excludes only its own kind, so a loop over areas can hold one over props. A further loop over
// areas inside that one is refused, because the search for the excluded kind starts at the
// outermost place.
const ActionClass ForEachAreaStocksAction(ForEachAreaStocks, Takes<ConstAreaStockToken>(),
                                          {.HasSubSequence = true,
                                           .ContextTypes = {EachAreaInstance},
                                           .ExcludeContext = EachAreaInstance});
// The counterpart for props. It provides a PropInstance, so the contexts of the two loops stay
// distinct when one stands in the other.
const ActionClass ForEachPropStocksAction(ForEachPropStocks, Takes<ConstPropStockToken>(),
                                          {.HasSubSequence = true,
                                           .ContextTypes = {EachPropInstance},
                                           .ExcludeContext = EachPropInstance});
// Takes an IDirectionTypeToken, not the DirectionToken of MoveInstance, so the two do not accept
// the same parameter type.
const ActionClass RotateInstanceAction(RotateInstance, Takes<IPropInstanceTypeToken, IDirectionTypeToken>());
const ActionClass ScaleInstanceAction(ScaleInstance, Takes<IPropInstanceTypeToken, RawNumberToken>(),
                                      {.NumberRanges = {{1, 100, 20, 1000}}});

}
