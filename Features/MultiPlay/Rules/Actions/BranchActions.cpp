/*
 * Answers the conditions of rules with true or false, and changes nothing in the room. Scores and
 * switches come from the storages of the run, while team, looks and locked control come from the
 * player's controller in the room. Conditions on controllers go through AreAll, which looks each
 * player up first. The functions become known through the static object at the end, so a new one
 * has to be added to its list.
 */
#include <set>

#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMypoSyncBehaviour.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"
#include "Features/MultiPlay/Rules/Engine/RegisterRuleParts.h"

// Whether the actions within are done. What is asked of several players has to be true of each, and is of nobody.
namespace Nimb::Game::BranchActions {

namespace {

// Whoever has left the room is nothing that can be asked.
template <class IsTrue>
bool AreAll(const PlayRuleRun& run, const IPlayerTypeToken& players, IsTrue isTrue) {
    return std::ranges::all_of(run.IterateTargetMid(players), [&](const Mid& mid) {
        const MultiPlayPipoController* player = run.Room().FindMultiPlayPipoController(mid);
        // One player without a controller makes the whole answer false, also where the rule asks
        // for the opposite: he is neither locked nor not locked.
        return player && isTrue(*player);
    });
}

bool IfGlobalScoreIsExecutor(const PlayRuleRun& run, const GlobalScoreToken& score,
                             const ComparisonOperatorToken& comparison) {
    // A score that nobody has set is compared as 0.
    return run.Evaluate(run.Globals().GetScore(score.GlobalScoreKey), comparison);
}

bool IfGlobalSwitchIsExecutor(const PlayRuleRun& run, const GlobalSwitchToken& which, const BooleanToken& value) {
    // A switch that was never set is off, so asking for false is true of it from the start.
    return run.Globals().IsSwitchOperated(which.GlobalSwitchKey, value.Value);
}

bool IfPlayerScoreIsExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const PlayerScoreToken& score,
                             const ComparisonOperatorToken& comparison) {
    // Worked out once before the loop, so that each player is measured against the same number.
    const int operand = run.Evaluate(Need(comparison.Operand));
    // Asks the storage by id without looking for a controller, so a player who has none is still
    // judged by his stored score, or by 0.
    return std::ranges::all_of(run.IterateTargetMid(players), [&](const Mid& mid) {
        return PlayConditionOperatorUtils::Evaluate(comparison.Operator,
                                                    run.Players().GetPlayerScore(mid, score.ScoreKey), operand);
    });
}

bool IfPlayerSwitchIsExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const PlayerSwitchToken& which,
                              const BooleanToken& value) {
    return std::ranges::all_of(run.IterateTargetMid(players), [&](const Mid& mid) {
        return run.Players().IsSwitchOperated(mid, which.SwitchKey, value.Value);
    });
}

bool IfTeamPlayersCountIsExecutor(const PlayRuleRun& run, const TeamToken& team,
                                  const ComparisonOperatorToken& comparison) {
    // The lambda is the projection: each player's team is compared with the one asked for. If
    // nobody is in it, the comparison is made with 0.
    const auto count =
        std::ranges::count(run.Room().PlayerPipos(), team.Team, [](const auto& player) { return player->Team(); });
    return run.Evaluate(static_cast<int>(count), comparison);
}

bool IfPlayerIsObserverExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const EqualsToken& equals) {
    return AreAll(run, players, [&](const MultiPlayPipoController& player) {
        const int looks = player.GetComponent<MultiPlayMypoSyncBehaviour>()->PropAppearanceKey();
        // The second comparison turns the question round: with Value false, the answer is true for
        // looks other than Observer.
        return (looks == MultiPlayMypoSyncBehaviour::Observer) == equals.Value;
    });
}

bool IfPlayerIsLockControlExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const EqualsToken& equals) {
    return AreAll(run, players, [&](const auto& player) { return player.IsLockControl() == equals.Value; });
}

bool IfPlayerTeamIsExecutor(const PlayRuleRun& run, const IPlayerTypeToken& players, const TeamToken& team) {
    return AreAll(run, players, [&](const auto& player) { return player.Team() == team.Team; });
}

bool IfPlayersTeamEqualExecutor(const PlayRuleRun& run, const IPlayerTypeToken& first, const IPlayerTypeToken& second,
                                const EqualsToken& equals) {
    std::set<Team> teams;
    // Gathers teams and objects to nobody, so that AreAll goes through all players and only fails
    // for one who has no controller.
    const auto collect = [&](const MultiPlayPipoController& player) {
        teams.insert(player.Team());
        return true;
    };
    // The set has to be full before its size is read, which && ensures by going from left to
    // right. Teams A, A and then A leave one entry, so they are equal; A and B leave two. If both
    // sides are empty the size is 0, which counts as not equal. If just one side is empty, the
    // other decides alone.
    return AreAll(run, first, collect) && AreAll(run, second, collect) && (teams.size() == 1) == equals.Value;
}

const RegisterActions<&IfGlobalScoreIsExecutor, &IfGlobalSwitchIsExecutor, &IfPlayerScoreIsExecutor,
                      &IfPlayerSwitchIsExecutor, &IfTeamPlayersCountIsExecutor, &IfPlayerIsObserverExecutor,
                      &IfPlayerIsLockControlExecutor, &IfPlayerTeamIsExecutor, &IfPlayersTeamEqualExecutor>
    registered;

}

}
