/*
 * Tracks which context objects actions can refer to at one place of a rule. CreateSubContext
 * copies the list on the way inwards and appends what the provider adds, so outer places stay
 * unchanged. CheckAttribute then holds the traits of a class against that list.
 */
#include "Features/MultiPlay/Model/Contexts/PlayRuleContextEdited.h"

#include "Features/MultiPlay/Model/Rules/PlayRuleParts.h"

namespace Nimb::Game {

void PlayRuleContextEdited::Register(const IContextProvider& provider) {
    const auto* action = dynamic_cast<const IPlayRuleAction*>(&provider);
    for (const ContextKind& kind : provider.GetContextTypes()) {
        // The action's id tells apart two loops that provide the same kind. Other providers have
        // none to give.
        _contextObjects.push_back({kind.Type, kind.SubType, action ? action->ActionId : -1});
    }
}

PlayRuleContextEdited PlayRuleContextEdited::CreateSubContext(const IContextProvider& provider) const {
    PlayRuleContextEdited within = *this;
    // Has to be set from the outer size before Register appends. With two objects around, the
    // provider's own start at index 2.
    within._firstOwn = _contextObjects.size();
    // Replaces the copied flag, so being exclusive holds for one level and is not inherited by
    // places further in.
    within._isExclusive = dynamic_cast<const IExclusiveContextProvider*>(&provider) != nullptr;
    within.Register(provider);
    return within;
}

std::vector<ContextObjectId> PlayRuleContextEdited::TryIterate(ContextType type) const {
    std::vector<ContextObjectId> available = _contextObjects;
    std::erase_if(available, [&](const ContextObjectId& id) { return id.ContextType != type; });
    return available;
}

bool PlayRuleContextEdited::Contains(const ContextKind& kind) const {
    return std::ranges::any_of(_contextObjects, [&](const ContextObjectId& id) {
        return id.ContextType == kind.Type && id.ContextSubType == kind.SubType;
    });
}

bool PlayRuleContextEdited::CheckAttribute(const RuleTraits& ruleClass) const {
    const auto& required = ruleClass.RequireContext;
    if (_isExclusive && !required) return false;
    // Searches the outer places too, so a kind is excluded at any depth.
    if (ruleClass.ExcludeContext && Contains(*ruleClass.ExcludeContext)) return false;
    // In an exclusive place only what the provider itself adds can meet the requirement. A player
    // from a loop further out does not help there.
    const auto first = _contextObjects.begin() + static_cast<std::ptrdiff_t>(_isExclusive ? _firstOwn : 0);
    return !required || std::ranges::find(first, _contextObjects.end(), *required, &ContextObjectId::ContextType) !=
                            _contextObjects.end();
}

}
