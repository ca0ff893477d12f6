/*
 * Reads, changes and chooses the exits of a node. ExitTo maps a direction to the field of the
 * component, and the other functions reach the exits through it. The random choices share Pick and
 * differ in their condition and in what they return when nothing fits.
 */
#include "World/StreetLife/Rails/NodeExits.h"

#include <array>

#include "Base/Types/Value.h"

namespace Nimb::Game {
namespace {

// The order decides which exit a given random number selects in Pick.
constexpr std::array directions{RoadDirection::Backward, RoadDirection::Left, RoadDirection::Forward,
                                RoadDirection::Right};

// A pointer to member lets one switch serve both the reading GetAt and the writing EditAt.
Entity NodeComponent::* ExitTo(RoadDirection direction) {
    switch (direction) {
        case RoadDirection::Backward: return &NodeComponent::EdgeBackward;
        case RoadDirection::Left: return &NodeComponent::EdgeLeft;
        case RoadDirection::Forward: return &NodeComponent::EdgeForward;
        case RoadDirection::Right: return &NodeComponent::EdgeRight;
        case RoadDirection::None: break;
    }
    ThrowOutOfRange("dir", static_cast<int>(direction));
}

bool HasExit(const NodeComponent& node, RoadDirection direction) { return GetAt(node, direction) != Entity::Null; }

RoadDirection Turn(RoadDirection direction, TurningSense sense) {
    return sense == TurningSense::Clockwise ? RotateCW(direction) : RotateCCW(direction);
}

// One of those that are allowed, each as likely as the others. None when there are none.
template <class IsAllowed>
RoadDirection Pick(float random, IsAllowed isAllowed) {
    std::array<RoadDirection, 4> allowed{};
    std::size_t count = 0;
    for (const RoadDirection direction : directions) {
        if (isAllowed(direction)) allowed[count++] = direction;
    }
    // With three allowed directions, 0.5 becomes 1.5 and so index 1, the second of them. With
    // none, the index is 0, which is not below the count, and None results.
    const auto index = static_cast<std::size_t>(random * static_cast<float>(count));
    return index < count ? allowed[index] : RoadDirection::None;
}

}

Entity GetAt(const NodeComponent& node, RoadDirection direction) { return node.*ExitTo(direction); }
Entity& EditAt(NodeComponent& node, RoadDirection direction) { return node.*ExitTo(direction); }

bool IsIsland(const NodeComponent& node) {
    return std::ranges::none_of(directions, [&](RoadDirection direction) { return HasExit(node, direction); });
}

bool IsCrossroad(const NodeComponent& node) {
    return std::ranges::all_of(directions, [&](RoadDirection direction) { return HasExit(node, direction); });
}

// As random stays below 1, None comes up here just when the node has no exit.
RoadDirection PickRandomDirection(const NodeComponent& node, float random) {
    const RoadDirection picked = Pick(random, [&](RoadDirection direction) { return HasExit(node, direction); });
    if (picked == RoadDirection::None) throw InvalidOperationException("No road leaves the node.");
    return picked;
}

// An island gives back from as well, where the overload without it throws.
RoadDirection PickRandomDirection(const NodeComponent& node, float random, RoadDirection from) {
    const RoadDirection picked =
        Pick(random, [&](RoadDirection direction) { return direction != from && HasExit(node, direction); });
    return picked == RoadDirection::None ? from : picked;
}

// Looks for an exit whose neighbour in the turning sense is missing. A crossroad has no such gap
// and an island no exit, so both end up with Backward.
RoadDirection PickConnectedFromDirection(const NodeComponent& node, float random, TurningSense sense) {
    const RoadDirection picked = Pick(random, [&](RoadDirection direction) {
        return HasExit(node, direction) && !HasExit(node, Turn(direction, sense));
    });
    return picked == RoadDirection::None ? RoadDirection::Backward : picked;
}

// Turns before it looks, so from is considered last. At a dead end entered from its one exit,
// three sides fail and the fourth turn arrives at from again, which ends the loop.
RoadDirection PickConnectedToDirection(const NodeComponent& node, RoadDirection from, TurningSense sense) {
    RoadDirection direction = Turn(from, sense);
    while (direction != from && !HasExit(node, direction)) direction = Turn(direction, sense);
    return direction;
}

}
