#pragma once

#include <string>
#include <vector>

#include "Base/Records/PlayConditionProgress.h"
#include "Engine/Core/FunctionRef.h"
#include "Features/MultiPlay/Model/Constants/PlayRuleConstantRepo.h"
#include "Features/MultiPlay/Model/Tokens/NumberTokens.h"
#include "Features/MultiPlay/Model/Tokens/StockTokens.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Things/PlayMapStorageCollection.h"
#include "Features/MultiPlay/Rules/Engine/PlayRuleExecutor.h"
#include "Features/MultiPlay/Rules/Engine/PlayRuleServices.h"

namespace Nimb::Game {

enum class CommunicationType;

// A token within another may be missing.
template <class Token>
const Token& Need(const std::shared_ptr<Token>& token) {
    if (token) return *token;
    throw MissingObjectException("A parameter within a parameter is missing.");
}

// What an action has at hand while it is done, and what its tokens mean at that moment. Tokens throw a
// KeyNotFoundException for what is not there, and an InvalidCastException for constants of another type.
class PlayRuleRun {
public:
    PlayRuleRun(PlayRuleExecutor& executor, std::shared_ptr<const PlayRuleContext> context)
        : _executor(executor), _context(std::move(context)) {}

    const PlayRuleScope& Scope() const { return _executor.Scope(); }
    MultiPlayManager& Room() const { return *Scope().Services.Room; }
    PlayMapGlobalVariableStorage& Globals() const { return Scope().Services.Storages.GlobalVariableStorage; }
    PlayMapPlayerVariableStorage& Players() const { return Scope().Services.Storages.PlayerVariableStorage; }
    PlayMapStockInstanceStorage& Things() const { return Scope().Services.Storages.StockInstanceStorage; }
    PlayMapLeaderboardStorage& Leaderboard() const { return Scope().Services.Storages.LeaderboardStorage; }
    PlayMapCountdownStorage& Countdown() const { return Scope().Services.Storages.CountdownStorage; }
    const PlayRuleContext& Context() const { return *_context; }

    // Anew each time, so that random ones differ.
    int Evaluate(const INumberTypeToken& number) const;
    bool Evaluate(int number, const ComparisonOperatorToken& comparison) const;
    std::vector<Mid> IterateTargetMid(const IPlayerTypeToken& players) const;
    // Null when there is none, or none any more.
    StockInstance* TryEvaluate(const IStockInstanceTypeToken& instance) const;
    template <class Constant>
    const Constant& GetConstant(const ConstantReference& reference) const {
        return Scope().Constants.Get<Constant>(reference.ConstKey);
    }

    // The actions within, with something more to speak of.
    Task<> InvokeAllAsync(const ContextObjectId& id, PlayRuleContext::Value value) const;
    // The same for what this action offers.
    Task<> InvokeAllAsync(ContextType type, ContextSubType subType, PlayRuleContext::Value value) const {
        return InvokeAllAsync({type, subType, _executor.ActionId}, std::move(value));
    }
    bool IsRuleGone() const { return !_executor.IsAlive(); }

    // To all players of the room. Those whose ids are among its targets act on it.
    template <class Message>
    void Send(const std::vector<Mid>& targets, FunctionRef<void(Message&)> fill = [](Message&) {}) const {
        auto message = std::make_shared<Message>();
        for (const Mid& mid : targets) message->Targets.push_back(mid.Text());
        fill(*message);
        Scope().Services.Tell(std::move(message));
    }
    // A line for them to read.
    void Say(CommunicationType type, std::string text) const;

private:
    PlayRuleExecutor& _executor;
    std::shared_ptr<const PlayRuleContext> _context;
};

}
