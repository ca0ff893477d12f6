#pragma once

#include <functional>
#include <vector>

// What a rule's actions can speak of besides the whole map: the player who touched something, or the thing whose turn
// it is in a loop.
namespace Nimb::Game {

enum class ContextType { Player, AreaInstance, PropInstance, Story, Number, System };

enum class ContextSubType {
    EachPlayer,
    CollidedPlayer,
    CasterPlayer,
    TargetPlayer,
    ThisAreaInstance,
    ThisPropInstance,
    EachAreaInstance,
    EachPropInstance,
    SpawnedPlayer,
    InteractedPlayer,
    Story,
    IndexNumber,
    System_InteractWithProp
};

struct ContextKind {
    ContextType Type{};
    ContextSubType SubType{};
    bool operator==(const ContextKind&) const = default;
};

struct ContextObjectId {
    Game::ContextType ContextType{};
    Game::ContextSubType ContextSubType{};
    // The loop that provides it, since loops stand within loops. -1 for what comes from anything else.
    int ProviderId = -1;
    bool operator==(const ContextObjectId&) const = default;
};

// A condition, an action or a stock that makes something available to the actions within.
struct IContextProvider {
    virtual ~IContextProvider() = default;
    virtual std::vector<ContextKind> GetContextTypes() const = 0;
};

// Only actions that need what it provides can stand in it.
struct IExclusiveContextProvider : IContextProvider {};

}

template <>
struct std::hash<Nimb::Game::ContextObjectId> {
    std::size_t operator()(const Nimb::Game::ContextObjectId& id) const noexcept {
        const auto kind = static_cast<std::size_t>(id.ContextType) * 64 + static_cast<std::size_t>(id.ContextSubType);
        return kind * 1'000'003 + static_cast<std::size_t>(id.ProviderId);
    }
};
