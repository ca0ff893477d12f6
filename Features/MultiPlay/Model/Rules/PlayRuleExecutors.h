#pragma once

#include "Base/Records/PlayMapPacked.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Model/Tokens/PlayRuleParameterConverter.h"

// What runs rules, where a room is made. One object serves all runs of its rule at once, so it keeps nothing of a run.
// RegisterActions in Features/MultiPlay/Rules/Engine/RegisterRuleParts.h makes one of a function.
namespace Nimb::Game {

struct IPlayRuleActionExecutor;
using PlayRuleExecutors = std::vector<std::shared_ptr<IPlayRuleActionExecutor>>;

struct IPlayRuleActionExecutor {
    virtual ~IPlayRuleActionExecutor() = default;
    // With the actions within. Throws a ParameterIsNullException when the rule was never finished.
    virtual void Init(const PlayRuleActionPacked& action, const PlayRuleExecutors& sequence) = 0;
    virtual Task<> InvokeAsync(std::shared_ptr<const PlayRuleContext> context) = 0;
};

struct IPlayRuleConditionExecutor {
    virtual ~IPlayRuleConditionExecutor() = default;
    // With what to do when it is met.
    virtual void Init(const PlayRuleConditionPacked& condition, const PlayRuleExecutors& sequence) = 0;
};

// Takes the parameters of its class, in their order.
template <class Interface, class Packed, class... Tokens>
struct ParameterExecutor : Interface {
    virtual void InitWith(const Packed& packed, const PlayRuleExecutors& sequence,
                          std::shared_ptr<Tokens>... tokens) = 0;

    void Init(const Packed& packed, const PlayRuleExecutors& sequence) final {
        PlayRuleParameterConverter converter(packed.Parameters);
        // In braces, they are read from left to right.
        std::tuple<std::shared_ptr<Tokens>...> tokens{converter.NextNotNull<Tokens>()...};
        std::apply([&](auto&... each) { InitWith(packed, sequence, std::move(each)...); }, tokens);
    }
};
template <class... Tokens>
using ActionExecutor = ParameterExecutor<IPlayRuleActionExecutor, PlayRuleActionPacked, Tokens...>;
template <class... Tokens>
using ConditionExecutor = ParameterExecutor<IPlayRuleConditionExecutor, PlayRuleConditionPacked, Tokens...>;

}
