#pragma once

#include <vector>

#include "Features/MultiPlay/Model/Contexts/ContextTypes.h"
#include "Features/MultiPlay/Model/Fwd.h"

namespace Nimb::Game {

// What is available at one place of a rule, and so which actions and parameters authors can choose there.
class PlayRuleContextEdited {
public:
    void Register(const IContextProvider& provider);
    // The place within the provider. What is available here is available there as well.
    PlayRuleContextEdited CreateSubContext(const IContextProvider& provider) const;

    // From the outermost place to this one.
    std::vector<ContextObjectId> TryIterate(ContextType type) const;
    bool Contains(ContextType type) const { return !TryIterate(type).empty(); }
    bool Contains(const ContextKind& kind) const;
    // Whether a condition or an action of that class can stand here.
    bool CheckAttribute(const RuleTraits& ruleClass) const;

private:
    std::vector<ContextObjectId> _contextObjects;
    // Those before it come from the places around.
    std::size_t _firstOwn = 0;
    bool _isExclusive = false;
};

}
