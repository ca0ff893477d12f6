#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleTypes.h"
#include "Features/MultiPlay/Rules/Engine/PlayRuleRun.h"
#include "Features/MultiPlay/Rules/Engine/PlayRuleTrigger.h"

// What rules do, and when, is written as functions of their tokens, called after the types:
//     void SetGlobalScoreExecutor(const PlayRuleRun& run, const GlobalScoreToken& score, const INumberTypeToken&
//     number) {
//         run.Globals().SetVariable(score.GlobalScoreKey, run.Evaluate(number));
//     }
//     const RegisterActions<&SetGlobalScoreExecutor> registered;
// An action that returns a bool is a branch: the actions within are done when it is true. One that returns a task takes
// its PlayRuleRun by value, and holds up the rule until it is completed.
namespace Nimb::Game {

// Several runs use it at once, so it keeps nothing of any.
template <auto Act, class... Tokens>
class FunctionAction : public PlayRuleExecutor, public ActionExecutor<Tokens...> {
public:
    Task<> InvokeAsync(std::shared_ptr<const PlayRuleContext> context) override {
        using Result = std::invoke_result_t<decltype(Act), PlayRuleRun, const Tokens&...>;
        if constexpr (std::is_void_v<Result>) {
            Call({*this, std::move(context)});
            return {};
        } else if constexpr (std::is_same_v<Result, bool>) {
            return Call({*this, context}) ? InvokeAllAsync(context) : Task<>();
        } else {
            return CallAsync({*this, std::move(context)});
        }
    }

private:
    void InitWith(const PlayRuleActionPacked& action, const PlayRuleExecutors& sequence,
                  std::shared_ptr<Tokens>... tokens) override {
        ActionId = action.ActionId;
        _sequence = sequence;
        _tokens = {std::move(tokens)...};
    }
    auto Call(PlayRuleRun run) const {
        return std::apply([&](const auto&... token) { return Act(std::move(run), *token...); }, _tokens);
    }
    // Keeps the tokens until it is completed.
    Task<> CallAsync(PlayRuleRun run) { co_await Call(std::move(run)); }

    std::tuple<std::shared_ptr<Tokens>...> _tokens;
};

template <auto Begin, class... Tokens>
class FunctionCondition : public PlayRuleTrigger, public ConditionExecutor<Tokens...> {
    void InitWith(const PlayRuleConditionPacked&, const PlayRuleExecutors& sequence,
                  std::shared_ptr<Tokens>... tokens) override {
        _sequence = sequence;
        _tokens = {tokens...};
        Begin(*this, *tokens...);
    }

    // What it listens with refers to them.
    std::tuple<std::shared_ptr<Tokens>...> _tokens;
};

template <class Type, auto Function>
Type RuleTypeOf() {
    std::string_view name = MemberName<Function>();
    name.remove_suffix(std::string_view("Executor").size());
    return ParseEnum<Type>(name).value();
}

template <auto... Acts>
struct RegisterActions {
    RegisterActions() { (Add<Acts>(Acts), ...); }

private:
    template <auto Act, class Result, class Run, class... Tokens>
    static void Add(Result (*)(Run, const Tokens&...)) {
        PlayRuleTypes::AddExecutor(RuleTypeOf<PlayRuleActionType, Act>(),
                                   ComponentClass::Of<FunctionAction<Act, Tokens...>>());
    }
};

template <auto... Begins>
struct RegisterConditions {
    RegisterConditions() { (Add<Begins>(Begins), ...); }

private:
    template <auto Begin, class... Tokens>
    static void Add(void (*)(PlayRuleTrigger&, const Tokens&...)) {
        PlayRuleTypes::AddExecutor(RuleTypeOf<PlayRuleConditionType, Begin>(),
                                   ComponentClass::Of<FunctionCondition<Begin, Tokens...>>());
    }
};

}
