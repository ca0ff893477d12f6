/*
 * Turns a rule from its packed form into objects and back, and keeps it consistent while it is
 * edited. The packed form is flat, a list of all actions with sequences of ids, whereas the
 * objects form a tree. Reading creates every action first and only then links those reachable from
 * the root sequence, so the order in the list does not matter. Both directions refuse an action
 * that stands in two places, which also rules out cycles.
 */
#include "Features/MultiPlay/Model/Rules/PlayRule.h"

#include <unordered_set>

#include "Base/Collections/ListEditing.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleIterator.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleTypes.h"

namespace Nimb::Game {

namespace {

std::shared_ptr<IPlayRuleCondition> ReadCondition(const std::optional<PlayRuleConditionPacked>& packed) {
    if (!packed) throw MissingObjectException("The rule has no condition.");
    auto condition = PlayRuleTypes::GetConditionType(packed->ConditionType).Create();
    condition->Init(*packed);
    return condition;
}

// Only creates the actions and gives them their ids. Their parameters and inner sequences wait for
// Init, which needs the finished map to look up the actions within.
PlayRuleActionsById CreateActions(const std::vector<PlayRuleActionPacked>& allPacked) {
    PlayRuleActionsById actions;
    for (const PlayRuleActionPacked& packed : allPacked) {
        auto action = PlayRuleTypes::GetActionType(packed.ActionType).Create();
        action->ActionId = packed.ActionId;
        const bool isNew = actions.emplace(packed.ActionId, std::move(action)).second;
        if (!isNew) throw ArgumentException("There are two actions " + std::to_string(packed.ActionId) + ".");
    }
    return actions;
}

// Those that stand somewhere in the tree. An action within itself would never end.
std::vector<const PlayRuleActionPacked*> FindUsedActions(const PlayRulePacked& rule) {
    // An id that comes twice would be dropped silently here, but the constructor calls
    // CreateActions first, and that throws.
    std::unordered_map<int, const PlayRuleActionPacked*> unused;
    for (const PlayRuleActionPacked& packed : rule.AllActions) unused.emplace(packed.ActionId, &packed);

    std::vector<const PlayRuleActionPacked*> used;
    std::vector<int> ids = rule.Sequence;
    // The list grows while it is walked, hence an index and not iterators, which Append could
    // invalidate. With the sequence {1, 2} and action 1 holding {3}, it becomes {1, 2, 3}.
    for (std::size_t i = 0; i < ids.size(); ++i) {
        // Taking the entry out makes a second mention of the same id fail, and so ends a cycle as
        // well.
        const auto next = unused.extract(ids[i]);
        if (!next) throw KeyNotFoundException("Action " + std::to_string(ids[i]) + " is missing, or is in two places.");
        used.push_back(next.mapped());
        Append(ids, next.mapped()->Sequence);
    }
    return used;
}

std::vector<int> IdsOf(const PlayRuleSequence& actions) {
    std::vector<int> ids;
    for (const auto& action : actions) ids.push_back(action->ActionId);
    return ids;
}

PlayRuleActionPacked Pack(const IPlayRuleAction& action) {
    PlayRuleActionPacked packed{action.ActionId, EnumName(action.Class().Type), action.GetParameters(), {}};
    const auto* holder = dynamic_cast<const ISubSequenceHolder*>(&action);
    if (holder) packed.Sequence = IdsOf(holder->SubSequence);
    return packed;
}

// Writes each action ahead of those within it. The set is shared by the whole recursion, so it
// also finds a repeat in another branch, and it stops a cycle before the recursion runs endlessly.
void PackAll(const PlayRuleSequence& actions, PlayRulePacked& rule, std::unordered_set<const IPlayRuleAction*>& done) {
    for (const auto& action : actions) {
        const bool isNew = done.insert(action.get()).second;
        if (!isNew) throw InvalidOperationException("플레이룰 액션 구조에서 순환참조가 발견되었습니다.");
        rule.AllActions.push_back(Pack(*action));
        const auto* holder = dynamic_cast<const ISubSequenceHolder*>(action.get());
        if (holder) PackAll(holder->SubSequence, rule, done);
    }
}

bool IsProvidedBy(const IContextProvider& provider, const IPlayRuleParameterToken& token) {
    const auto* named = dynamic_cast<const IContextToken*>(&token);
    return named && std::ranges::any_of(provider.GetContextTypes(), [&](const ContextKind& kind) {
               return kind.SubType == named->GetContextId().ContextSubType;
           });
}

}

PlayRule::PlayRule(PlayRuleConditionType conditionType)
    : Condition(PlayRuleTypes::GetConditionType(conditionType).Create()) {}

PlayRule::PlayRule(const PlayRulePacked& packed) : Condition(ReadCondition(packed.Condition)) {
    const PlayRuleActionsById actions = CreateActions(packed.AllActions);
    // Actions that no sequence leads to are never initialised and go away with the local map.
    for (const PlayRuleActionPacked* used : FindUsedActions(packed)) actions.at(used->ActionId)->Init(*used, actions);
    Actions = PickActions(packed.Sequence, actions);
    // Unused actions count too. With the ids 0, 4 and 7 the next one is 8; with no actions it
    // stays 0.
    for (const auto& [id, action] : actions) _nextActionId = std::max(_nextActionId, id + 1);
}

PlayRulePacked PlayRule::Serialize() const {
    PlayRulePacked packed{.Condition = {{EnumName(Condition->Class().Type), Condition->GetParameters()}},
                          .Sequence = IdsOf(Actions)};
    std::unordered_set<const IPlayRuleAction*> done;
    PackAll(Actions, packed, done);
    return packed;
}

void PlayRule::ChangeCondition(PlayRuleConditionType conditionType) {
    // The former condition has to stay in place until the clearing is done, since the provider
    // points into it. Matching parameters are cleared even if the new condition offers the same
    // context.
    if (const auto* provider = dynamic_cast<const IContextProvider*>(Condition.get())) {
        for (IPlayRuleAction* action : PlayRuleIterator::IterateActions(Actions)) {
            PlayRuleIterator::ClearParameters(*action,
                                              [&](const auto& token) { return IsProvidedBy(*provider, token); });
        }
    }
    Condition = PlayRuleTypes::GetConditionType(conditionType).Create();
}

std::shared_ptr<IPlayRuleAction> PlayRule::CreateAction(const ActionClass& actionClass) {
    auto action = actionClass.Create();
    // Counts up only, so an id is not handed out again when its action is thrown away.
    action->ActionId = _nextActionId++;
    return action;
}

}
