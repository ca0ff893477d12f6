/*
 * Builds running rules out of packed ones. For each rule set one scope is made and shared by its
 * rules, and each rule becomes a scene object carrying a component for its condition and one for
 * each known action. All action executors are created before anything is initialised, because the
 * condition and the actions are handed their successors in Init. Sequences hold proxies instead of
 * the components, so an action that turns out to be unfinished can stay in its place.
 */
#include "Features/MultiPlay/Rules/Engine/PlayRuleExecutorCreator.h"

#include "Base/Collections/Lists.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayRoomInstaller.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/PlayMapStorageCollection.h"
#include "Features/MultiPlay/Room/Things/SceneRuntimeModel.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Features/MultiPlay/Rules/Engine/PlayRuleExecutor.h"
#include "Features/MultiPlay/Rules/Engine/PlayRuleServices.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger ruleLogger("PlayRuleExecutorCreator");

const RegisterPlayMapPart rules([](Container& container) {
    container.BindInterfacesSingle<PlayRuleExecutorCreator>();
});

// The place of an action in its rule. One that was never finished stays there and does nothing.
class PlayRuleActionExecutorProxy : public IPlayRuleActionExecutor {
public:
    explicit PlayRuleActionExecutorProxy(IPlayRuleActionExecutor& executor) : _executor(executor) {}

    // Only a missing parameter is forgiven, by dropping the executor, so that the sequence runs on
    // past this place. Other exceptions go up to whoever attaches the rule.
    void Init(const PlayRuleActionPacked& action, const PlayRuleExecutors& sequence) override {
        try {
            _executor->Init(action, sequence);
        } catch (const ParameterIsNullException&) {
            _executor = nullptr;
        }
    }
    Task<> InvokeAsync(std::shared_ptr<const PlayRuleContext> context) override {
        return _executor ? _executor->InvokeAsync(std::move(context)) : Task<>();
    }

private:
    Handle<IPlayRuleActionExecutor> _executor;
};

const PlayRuleActionPacked& FindAction(const PlayRulePacked& rule, int id) {
    const auto* action = TryGet(rule.AllActions, [id](const auto& each) { return each.ActionId == id; });
    if (action) return *action;
    throw KeyNotFoundException("There is no action " + std::to_string(id) + ".");
}

// Leaves out actions that this program does not know. One in two places could lead back to itself, so it gets the
// first.
template <class Executors>
PlayRuleExecutors Place(const std::vector<int>& ids, const PlayRulePacked& rule, Executors& unplaced) {
    // Taking an executor out of the map is what keeps it from being placed twice. If the condition
    // lists 1 and 2 and action 1 lists 2 and 3, the condition gets both of its own and action 1
    // gets only 3.
    PlayRuleExecutors sequence;
    for (const int id : ids) {
        if (auto placed = unplaced.extract(id)) {
            sequence.push_back(std::move(placed.mapped()));
        } else {
            // Called just for its exception. An id that was already placed or whose type is
            // unknown is found and skipped, while one that the rule does not contain at all
            // throws.
            FindAction(rule, id);
        }
    }
    return sequence;
}

// For developers who look at the scene.
std::string Describe(const PlayRulePacked& rule) {
    // Needs a condition, which CreateRule checks first. As the name is made before the object, a
    // sequence with an id that does not exist throws before anything is added to the scene.
    std::string name = rule.Condition->ConditionType;
    for (const int id : rule.Sequence) name += ", " + FindAction(rule, id).ActionType;
    return name;
}

// Lets the rules of a thing refer to that thing, under an id that depends on whether it is an area
// or a prop.
PlayRuleContext::Entries OfferThing(StockInstance& instance) {
    const std::string& type = instance.PlayPropStockPacked().ObjectType;
    if (type == EnumName(PlayStockType::Area)) {
        return {{{ContextType::AreaInstance, ContextSubType::ThisAreaInstance}, instance}};
    }
    if (type == EnumName(PlayStockType::Prop)) {
        return {{{ContextType::PropInstance, ContextSubType::ThisPropInstance}, instance}};
    }
    throw InvalidOperationException("\"" + type + "\" is no type of a stock.");
}

}

void PlayRuleExecutorCreator::AttachRule(int sceneIndex, const PlayScenePacked& scene) {
    SceneRuntimeModel& model = _services.Storages.StockInstanceStorage.GetSceneRuntimeModel(sceneIndex);
    if (scene.RuleSet) {
        CreateRuleSet(*scene.RuleSet, model.RuleRoot(),
                      {.Services = _services,
                       .Constants = PlayRuleConstantRepo(scene.RuleSet->Constants),
                       .SceneIndex = sceneIndex,
                       .Context = std::make_shared<PlayRuleContext>(nullptr, PlayRuleContext::Entries())});
    }
    // Things get their rules even if the scene has none of its own.
    for (const auto& [key, instance] : model.Instances) AttachRule(*instance);
}

void PlayRuleExecutorCreator::AttachRule(StockInstance& instance) {
    const auto& ruleSet = instance.PlayPropStockPacked().RuleSet;
    if (!ruleSet) return;
    // The constants of the stock apply to all its instances, and those that this instance
    // overrides are put over them.
    const PlayRuleConstantRepo constants(ruleSet->Constants);
    CreateRuleSet(*ruleSet, instance.RuleRoot(),
                  {.Services = _services,
                   .Constants = constants.OverrideWith(instance.OverrideConstantRepo()),
                   .SceneIndex = instance.SceneIndex(),
                   .Owner = instance,
                   .Context = std::make_shared<PlayRuleContext>(nullptr, OfferThing(instance))});
}

void PlayRuleExecutorCreator::CreateRuleSet(const PlayRuleSetPacked& ruleSet, Transform& root, PlayRuleScope scope) {
    // Rules are not created on a client, so they run only on the side that tells the others what
    // happened.
    if (_services.Room->Type() == MultiPlayType::Client) {
        return ruleLogger.Error("클라이언트에서 Rule을 생성하려 했습니다.");
    }
    const auto shared = std::make_shared<const PlayRuleScope>(std::move(scope));
    for (const PlayRulePacked& rule : ruleSet.Rules) CreateRule(rule, root, shared);
}

void PlayRuleExecutorCreator::CreateRule(const PlayRulePacked& rule, Transform& root, const Scope& scope) {
    if (!rule.Condition) throw MissingObjectException("The rule has no condition.");
    SceneObject& object = SceneObject::Create(Describe(rule), &root);
    const ComponentClass* conditionClass = PlayRuleTypes::TryGetConditionExecutorType(rule.Condition->ConditionType);
    // The object stays in the scene with its name but without executors if the condition's type is
    // unknown.
    if (!conditionClass) return;
    const Executors actions = CreateActions(rule, object, scope);
    // A copy, because Place empties it step by step, while the loop below still needs the full map
    // to find each executor.
    Executors unplaced = actions;
    try {
        AddExecutor<IPlayRuleConditionExecutor>(object, *conditionClass, scope)
            .Init(*rule.Condition, Place(rule.Sequence, rule, unplaced));
    } catch (const ParameterIsNullException&) {
        // Without a complete condition the rule could not start, so the whole object goes, along
        // with the action components already added. An incomplete action only disables itself.
        return Destroy(&object);
    }
    // Follows the order of AllActions, so if two actions list the same successor, the one that
    // comes first here gets it, unless the condition already has it.
    for (const PlayRuleActionPacked& action : rule.AllActions) {
        const auto executor = actions.find(action.ActionId);
        if (executor != actions.end()) executor->second->Init(action, Place(action.Sequence, rule, unplaced));
    }
}

PlayRuleExecutorCreator::Executors PlayRuleExecutorCreator::CreateActions(const PlayRulePacked& rule,
                                                                          SceneObject& object, const Scope& scope) {
    Executors actions;
    for (const PlayRuleActionPacked& action : rule.AllActions) {
        const ComponentClass* actionClass = PlayRuleTypes::TryGetActionExecutorType(action.ActionType);
        if (!actionClass) continue;
        auto& executor = AddExecutor<IPlayRuleActionExecutor>(object, *actionClass, scope);
        auto proxy = std::make_shared<PlayRuleActionExecutorProxy>(executor);
        // An existing entry is not replaced by emplace, which reports a repeated id by returning
        // false.
        const bool isNew = actions.emplace(action.ActionId, std::move(proxy)).second;
        if (!isNew) throw ArgumentException("There are two actions " + std::to_string(action.ActionId) + ".");
    }
    return actions;
}

template <class Interface>
Interface& PlayRuleExecutorCreator::AddExecutor(SceneObject& object, const ComponentClass& executorClass,
                                                const Scope& scope) {
    // The order matters: dependencies are injected and the scope is entered before the caller gets
    // the executor and calls Init on it. Both casts throw std::bad_cast for a class that is not a
    // rule executor or lacks the interface asked for.
    Component& component = object.AddComponent(executorClass);
    executorClass.Inject(component, _container);
    dynamic_cast<PlayRuleExecutor&>(component).Enter(scope);
    return dynamic_cast<Interface&>(component);
}

}
