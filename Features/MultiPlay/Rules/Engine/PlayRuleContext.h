#pragma once

#include <memory>
#include <utility>
#include <variant>
#include <vector>

#include "Base/Types/PlayerKeys.h"
#include "Features/MultiPlay/Model/Contexts/ContextTypes.h"
#include "Features/MultiPlay/Rules/Fwd.h"

namespace Nimb::Game {

// What a rule's trigger and the loops around an action offer to it. Never changes, so that several runs can share one.
class PlayRuleContext {
public:
    using Value = std::variant<Mid, Handle<StockInstance>, int, std::shared_ptr<DialogueBuilder>>;
    using Entries = std::vector<std::pair<ContextObjectId, Value>>;

    // The parent may be null.
    PlayRuleContext(std::shared_ptr<const PlayRuleContext> parent, Entries contextObjects)
        : _parent(std::move(parent)), _contextObjects(std::move(contextObjects)) {}

    // The nearest one. Null when nobody offers it.
    const Value* TryGetValue(const ContextObjectId& id) const;
    // Throws a KeyNotFoundException when nobody offers it, and an InvalidCastException for one of another type.
    template <class T>
    const T& Get(const ContextObjectId& id) const {
        if (const T* value = std::get_if<T>(&GetValue(id))) return *value;
        throw InvalidCastException("A rule's context holds something else.");
    }

private:
    const Value& GetValue(const ContextObjectId& id) const;

    std::shared_ptr<const PlayRuleContext> _parent;
    Entries _contextObjects;
};

}
