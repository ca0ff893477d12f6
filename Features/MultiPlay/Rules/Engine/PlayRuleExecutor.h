#pragma once

#include "Engine/Objects/Component.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleExecutors.h"
#include "Features/MultiPlay/Rules/Engine/PlayRuleContext.h"
#include "Features/MultiPlay/Rules/Fwd.h"

namespace Nimb::Game {

// A condition or an action of a running rule, with the actions that follow from it. Ends with its rule.
class PlayRuleExecutor : public Component {
public:
    void Enter(std::shared_ptr<const PlayRuleScope> scope) { _scope = std::move(scope); }
    const PlayRuleScope& Scope() const { return *_scope; }
    // Unlike that of all others in its rule. -1 for the condition.
    int ActionId = -1;

    // One after another. Ends with the first that fails, unless the players can be told why. Cancelled before the next
    // one when the rule is gone.
    Task<> InvokeAllAsync(std::shared_ptr<const PlayRuleContext> context);

protected:
    PlayRuleExecutors _sequence;

private:
    // An action has forced the run to end.
    virtual void HandleForcedExit() {}
    void TellPlayers(TextKey error) const;

    std::shared_ptr<const PlayRuleScope> _scope;
};

}
