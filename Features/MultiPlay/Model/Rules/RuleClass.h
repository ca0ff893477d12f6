#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Base/Types/Flags.h"
#include "Base/Types/PlayRuleTypes.h"
#include "Features/MultiPlay/Model/Tokens/ParameterType.h"

namespace Nimb::Game {

// Whose rules can begin with a condition.
enum class RuleHolderType { Scene = 1, Area = 2, Prop = 4, All = 7 };

// What a Pipo can do with a prop: something at once, or come and go.
enum class SupportedInteractionType { None = 0, OneShot = 1, Enter = 2, Exit = 4 };

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::RuleHolderType> = true;
template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::SupportedInteractionType> = true;

namespace Nimb::Game {

using ParameterTypes = std::vector<const ParameterType*>;

template <class... Tokens>
ParameterTypes Takes() {
    return {&ParameterType::Of<Tokens>()...};
}

// Where authors can choose a number by a slider.
struct RawNumberParameterRange {
    int Index = 0;
    int DefaultValue = 0, Min = 0, Max = 0;
};

// What distinguishes a class of conditions or actions, besides its parameters.
struct RuleTraits {
    // Whether it holds actions, and what it makes available to those within.
    bool HasSubSequence = false;
    std::vector<ContextKind> ContextTypes = {};
    // Only actions that need what it makes available can stand in it.
    bool IsExclusive = false;

    // It can stand only where there is something of this type, and never where there is something of that kind.
    std::optional<ContextType> RequireContext = {};
    std::optional<ContextKind> ExcludeContext = {};
    // For props with which a Pipo can do at least one of these. With None, for those with which he can do nothing.
    std::optional<SupportedInteractionType> RequireInteraction = {};
    std::vector<RawNumberParameterRange> NumberRanges = {};
};

struct ConditionClass : RuleTraits {
    ConditionClass(PlayRuleConditionType type, RuleHolderType holders, ParameterTypes parameters = {},
                   RuleTraits traits = {});

    const PlayRuleConditionType Type;
    const RuleHolderType HolderType;
    const ParameterTypes Parameters;

    std::shared_ptr<IPlayRuleCondition> Create() const;
    // Each of them by itself.
    std::vector<RuleHolderType> GetHolderTypes() const;
    // Whether a prop with which that can be done will ever meet it.
    bool CanBeMet(SupportedInteractionType interaction) const;
};

struct ActionClass : RuleTraits {
    explicit ActionClass(PlayRuleActionType type, ParameterTypes parameters = {}, RuleTraits traits = {});

    const PlayRuleActionType Type;
    const ParameterTypes Parameters;

    std::shared_ptr<IPlayRuleAction> Create() const;
    // Null for a parameter without a range.
    const RawNumberParameterRange* TryGetRawNumberRange(int index) const;
};

}
