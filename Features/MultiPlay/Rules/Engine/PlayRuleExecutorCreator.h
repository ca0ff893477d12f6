#pragma once

#include <map>

#include "Engine/Injection/TypeKey.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleExecutors.h"
#include "Features/MultiPlay/Room/Manager/PlayMapRuntime.h"
#include "Features/MultiPlay/Rules/Engine/PlayRuleServices.h"

namespace Nimb::Game {

// Makes rules come alive, each as an object of its own below the scene or the thing to which it belongs.
class PlayRuleExecutorCreator : public Object, public IRuleAttacher {
public:
    using Interfaces = Types<IRuleAttacher>;

    PlayRuleExecutorCreator(Container& container, Later<MultiPlayManager> room, MultiPlayEventBus& eventBus,
                            PlayMapStorageCollection& storages, Later<PlayMapCreatorService> creator)
        : _container(container), _services{room, eventBus, storages, creator, *this} {}

    // Both throw for a rule that makes no sense, and for what cannot be read. The rules before it stay.
    void AttachRule(int sceneIndex, const PlayScenePacked& scene) override;
    void AttachRule(StockInstance& instance) override;

private:
    using Scope = std::shared_ptr<const PlayRuleScope>;
    // By their ids. Without those that this program does not know.
    using Executors = std::map<int, std::shared_ptr<IPlayRuleActionExecutor>>;

    void CreateRuleSet(const PlayRuleSetPacked& ruleSet, Transform& root, PlayRuleScope scope);
    void CreateRule(const PlayRulePacked& rule, Transform& root, const Scope& scope);
    Executors CreateActions(const PlayRulePacked& rule, SceneObject& object, const Scope& scope);
    template <class Interface>
    Interface& AddExecutor(SceneObject& object, const ComponentClass& executorClass, const Scope& scope);

    Container& _container;
    PlayRuleServices _services;
};

}
