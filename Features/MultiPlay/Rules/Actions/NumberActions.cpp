/*
 * Carries out the rule actions that set, change and display scores and switches, and that run the
 * countdown and the players' timers. An executor evaluates its tokens against the run and passes
 * the results to one of the room's storages: global variables, player variables, leaderboard or
 * countdown. A few send a message to the players instead and store nothing here. Where an action
 * takes players, IterateTargetMid turns the token into a list of Mids. For a number that may
 * differ from one evaluation to the next, it matters whether it is evaluated before the loop over
 * players, once for all, or inside it, afresh for each.
 */
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownStorage.h"
#include "Features/MultiPlay/Room/Leaderboard/PlayMapLeaderboardStorage.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Variables/Operators.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"
#include "Features/MultiPlay/Rules/Engine/RegisterRuleParts.h"

// Scores, switches, countdowns, and how players see them.
namespace Nimb::Game::NumberActions {

namespace {

// Switches only when the board is of another kind. SetSettings replaces the settings as a whole,
// so calling it on a team board would lose an order chosen by SetLeaderboardSortingExecutor. An
// order chosen while the board was of another kind is not carried over.
void ShowTeams(PlayMapLeaderboardStorage& leaderboard) {
    if (leaderboard.Settings().Type != LeaderboardType::Team) leaderboard.SetSettings(LeaderboardSettings::Team());
}

void SetGlobalScoreExecutor(const PlayRuleRun& run, const GlobalScoreToken& score, const INumberTypeToken& number) {
    run.Globals().SetVariable(score.GlobalScoreKey, run.Evaluate(number));
}

void ChangeGlobalScoreExecutor(const PlayRuleRun& run, const GlobalScoreToken& score, const INumberTypeToken& number,
                               const ArithmeticOperatorToken& arithmetic) {
    // The old score is the first operand and the evaluated number the second, which matters for
    // operators that are not symmetric.
    const int before = run.Globals().GetScore(score.GlobalScoreKey);
    // When Calculate gives no result, the score becomes 0 and does not keep its old value: a 7
    // turns into 0.
    const int now = Calculate(before, arithmetic.Operator, run.Evaluate(number)).value_or(0);
    run.Globals().SetVariable(score.GlobalScoreKey, now);
}

void SetGlobalSwitchExecutor(const PlayRuleRun& run, const GlobalSwitchToken& which, const SwitchActionToken& action) {
    run.Globals().SetSwitch(which.GlobalSwitchKey, action.SwitchAction);
}

void SetPlayerScoreExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const PlayerScoreToken& score,
                            const INumberTypeToken& number) {
    // Evaluated once, ahead of the loop, so that a number drawn at random is the same for all
    // targets.
    const int now = run.Evaluate(number);
    for (const Mid& mid : run.IterateTargetMid(players)) run.Players().SetPlayerScore(mid, score.ScoreKey, now);
}

void ChangePlayerScoreExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const PlayerScoreToken& score,
                               const INumberTypeToken& number, const ArithmeticOperatorToken& arithmetic) {
    // One operand serves everybody, but each player starts from his own score: adding 5 takes
    // players at 1 and 10 to 6 and 15.
    const int operand = run.Evaluate(number);
    for (const Mid& mid : run.IterateTargetMid(players)) {
        const int before = run.Players().GetPlayerScore(mid, score.ScoreKey);
        // As with global scores, a calculation without a result leaves the player at 0.
        const int now = Calculate(before, arithmetic.Operator, operand).value_or(0);
        run.Players().SetPlayerScore(mid, score.ScoreKey, now);
    }
}

void SetPlayerSwitchExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const PlayerSwitchToken& which,
                             const SwitchActionToken& action) {
    for (const Mid& mid : run.IterateTargetMid(players)) {
        run.Players().SetPlayerSwitch(mid, which.SwitchKey, action.SwitchAction);
    }
}

void SetGlobalScoreUIExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const INumberTypeToken& number,
                              const GlobalScoreToken& score) {
    // The message names the score and its maximum, and does not carry the present value.
    run.Send<SetGlobalScoreUIMessage>(run.IterateTargetMid(players), [&](SetGlobalScoreUIMessage& message) {
        message.GlobalScoreKey = score.GlobalScoreKey.GetValue();
        message.MaxNumber = run.Evaluate(number);
    });
}

void ClearGlobalScoreUIExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) {
    // Clearing uses the same message as showing, with -1 in place of a score key.
    run.Send<SetGlobalScoreUIMessage>(run.IterateTargetMid(players),
                                      [](SetGlobalScoreUIMessage& message) { message.GlobalScoreKey = -1; });
}

void SetPlayerScoreUIExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const INumberTypeToken& number,
                              const PlayerScoreToken& score) {
    // Kept in the player storage, where the global score display above is sent as a message. All
    // targets share one maximum.
    const int max = run.Evaluate(number);
    for (const Mid& mid : run.IterateTargetMid(players)) run.Players().SetPlayerScoreUI(mid, score.ScoreKey, max);
}

void ClearPlayerScoreUIExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) {
    for (const Mid& mid : run.IterateTargetMid(players)) run.Players().ClearPlayerScoreUI(mid);
}

void SetIndividualScoreExecutor(const PlayRuleRun& run, const PlayerScoreToken& score) {
    // The settings are replaced as a whole, so a team board and its order give way to this one.
    run.Leaderboard().SetSettings(LeaderboardSettings::Individual(score.ScoreKey));
}

void SetTeamScoreAsSumOfPlayerScoresExecutor(const PlayRuleRun& run, const TeamToken& team,
                                             const PlayerScoreToken& score) {
    // The board becomes a team board first, and only then learns where this team's score comes
    // from.
    ShowTeams(run.Leaderboard());
    run.Leaderboard().SetPlayerScoreAsTeamScore(team.Team, score.ScoreKey);
}

void SetTeamScoreAsGlobalVarExecutor(const PlayRuleRun& run, const GlobalScoreToken& score, const TeamToken& team) {
    // Same order of steps as for the sum of player scores, but here one global score feeds the
    // team.
    ShowTeams(run.Leaderboard());
    run.Leaderboard().SetGlobalVarAsTeamScore(team.Team, score.GlobalScoreKey);
}

void SetLeaderboardSortingExecutor(const PlayRuleRun& run, const OrderByToken& order) {
    // Changes a copy and hands it back, so that the kind of board and its other settings stay as
    // they are. An order other than Descending clears the flag.
    LeaderboardSettings settings = run.Leaderboard().Settings();
    settings.OrderByDescending = order.Type == OrderByToken::OrderBy::Descending;
    run.Leaderboard().SetSettings(settings);
}

void RemoveLeaderboardExecutor(const PlayRuleRun& run) { run.Leaderboard().SetSettings(LeaderboardSettings::Hidden()); }

void OpenLeaderboardExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) {
    // A hidden board, as RemoveLeaderboardExecutor leaves it, is not opened. Closing makes no such
    // check and sends its message whatever the kind.
    if (run.Leaderboard().Settings().Type == LeaderboardType::Hidden) return;
    run.Send<OpenLeaderboardMessage>(run.IterateTargetMid(players));
}

void CloseLeaderboardExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) {
    run.Send<CloseLeaderboardMessage>(run.IterateTargetMid(players));
}

void StartCountdownExecutor(const PlayRuleRun& run, const INumberTypeToken& number) {
    // There is one countdown for the room, while the timers further down are kept for each Mid.
    run.Countdown().StartCountdown(run.Evaluate(number));
}

void ModifyCountdownExecutor(const PlayRuleRun& run, const INumberTypeToken& number,
                             const ArithmeticOperatorToken& arithmetic) {
    run.Countdown().ModifyCountdown(arithmetic.Operator, run.Evaluate(number));
}

void PauseCountdownExecutor(const PlayRuleRun& run) { run.Countdown().PauseCountdown(); }

void ResumeCountdownExecutor(const PlayRuleRun& run) { run.Countdown().ResumeCountdown(); }

void CancelCountdownExecutor(const PlayRuleRun& run) { run.Countdown().CancelCountdown(); }

void SetHighlightCountdownExecutor(const PlayRuleRun& run, const INumberTypeToken& number) {
    run.Countdown().SetHighlightCountdown(run.Evaluate(number));
}

// Each player may draw a length of his own.
void StartPlayerTimerExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const INumberTypeToken& number) {
    // Because Evaluate stands inside the loop, a random number may give one player 10 seconds and
    // the next 25. Ahead of the loop, as in SetPlayerScoreExecutor, it would give both the same.
    for (const Mid& mid : run.IterateTargetMid(players)) run.Countdown().StartPlayerTimer(mid, run.Evaluate(number));
}

void ModifyPlayerTimerExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const INumberTypeToken& number,
                               const ArithmeticOperatorToken& arithmetic) {
    // Evaluated anew for each player here too, unlike the shared operand of
    // ChangePlayerScoreExecutor.
    for (const Mid& mid : run.IterateTargetMid(players)) {
        run.Countdown().ModifyPlayerTimer(mid, arithmetic.Operator, run.Evaluate(number));
    }
}

void PausePlayerTimerExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) {
    // Reaches the timers of the listed players only, and leaves the room's countdown alone.
    for (const Mid& mid : run.IterateTargetMid(players)) run.Countdown().PausePlayerTimer(mid);
}

void ResumePlayerTimerExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) {
    for (const Mid& mid : run.IterateTargetMid(players)) run.Countdown().ResumePlayerTimer(mid);
}

void CancelPlayerTimerExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players) {
    for (const Mid& mid : run.IterateTargetMid(players)) run.Countdown().CancelPlayerTimer(mid);
}

// Constructing this object registers the executors when the program starts. The anonymous
// namespace hides them from other files, so a new executor stays out of the rules' reach until its
// address is added to this list.
const RegisterActions<
    &SetGlobalScoreExecutor, &ChangeGlobalScoreExecutor, &SetGlobalSwitchExecutor, &SetPlayerScoreExecutor,
    &ChangePlayerScoreExecutor, &SetPlayerSwitchExecutor, &SetGlobalScoreUIExecutor, &ClearGlobalScoreUIExecutor,
    &SetPlayerScoreUIExecutor, &ClearPlayerScoreUIExecutor, &SetIndividualScoreExecutor,
    &SetTeamScoreAsSumOfPlayerScoresExecutor, &SetTeamScoreAsGlobalVarExecutor, &SetLeaderboardSortingExecutor,
    &RemoveLeaderboardExecutor, &OpenLeaderboardExecutor, &CloseLeaderboardExecutor, &StartCountdownExecutor,
    &ModifyCountdownExecutor, &PauseCountdownExecutor, &ResumeCountdownExecutor, &CancelCountdownExecutor,
    &SetHighlightCountdownExecutor, &StartPlayerTimerExecutor, &ModifyPlayerTimerExecutor, &PausePlayerTimerExecutor,
    &ResumePlayerTimerExecutor, &CancelPlayerTimerExecutor>
    registered;

}

}
