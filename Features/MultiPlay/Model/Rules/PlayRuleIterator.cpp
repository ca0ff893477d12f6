/*
 * Flattens nested actions and parameters into lists by recursion, and clears parameters in place.
 * The lists hold bare pointers and own nothing, so they must not outlive the rule's objects or a
 * change to its tree.
 */
#include "Features/MultiPlay/Model/Rules/PlayRuleIterator.h"

#include "Base/Collections/ListEditing.h"

namespace Nimb::Game::PlayRuleIterator {

// For A holding B, followed by C, the result is A, B, C.
std::vector<IPlayRuleAction*> IterateActions(const PlayRuleSequence& actions) {
    std::vector<IPlayRuleAction*> all;
    for (const auto& action : actions) {
        all.push_back(action.get());
        const auto* holder = dynamic_cast<const ISubSequenceHolder*>(action.get());
        if (holder) Append(all, IterateActions(holder->SubSequence));
    }
    return all;
}

std::vector<const IPlayRuleParameterToken*> IterateParameters(const IPlayRuleParameterHolder& holder) {
    std::vector<const IPlayRuleParameterToken*> all;
    for (int i = 0; i < holder.Count(); ++i) {
        const IPlayRuleParameterToken* token = holder.Get(i).get();
        all.push_back(token);
        if (token) Append(all, IterateParameters(*token));
    }
    return all;
}

std::vector<ContextObjectId> IterateRequiredContexts(const IPlayRuleParameterHolder& holder) {
    std::vector<ContextObjectId> contexts;
    for (const IPlayRuleParameterToken* token : IterateParameters(holder)) {
        // The cast of a null token gives null, so parameters still to be chosen drop out here.
        const auto* named = dynamic_cast<const IContextToken*>(token);
        if (named) contexts.push_back(named->GetContextId());
    }
    return contexts;
}

void ClearParameters(IPlayRuleParameterHolder& holder, FunctionRef<bool(const IPlayRuleParameterToken&)> isGone) {
    for (int i = 0; i < holder.Count(); ++i) {
        const auto token = holder.Get(i);
        if (!token) continue;
        // A cleared token takes everything nested in it along, so only those that stay are
        // searched further.
        isGone(*token) ? holder.Set(i, nullptr) : ClearParameters(*token, isGone);
    }
}

}
