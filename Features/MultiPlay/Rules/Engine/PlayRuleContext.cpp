/*
 * Looks an id up among the context's own entries first and then in its parents, so an inner entry
 * hides an outer one with the same id.
 */
#include "Features/MultiPlay/Rules/Engine/PlayRuleContext.h"

#include "Engine/Core/EnumNames.h"

namespace Nimb::Game {

const PlayRuleContext::Value* PlayRuleContext::TryGetValue(const ContextObjectId& id) const {
    for (const auto& [ownId, value] : _contextObjects) {
        if (ownId == id) return &value;
    }
    return _parent ? _parent->TryGetValue(id) : nullptr;
}

const PlayRuleContext::Value& PlayRuleContext::GetValue(const ContextObjectId& id) const {
    if (const Value* value = TryGetValue(id)) return *value;
    throw KeyNotFoundException("No " + EnumName(id.ContextSubType) + " is offered to the rule here.");
}

}
