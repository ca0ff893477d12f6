#pragma once

#include <optional>
#include <string>

#include "Engine/Core/Vector.h"
#include "Framework/Screens/Fwd.h"

// What screens ask of the game's rules and scenes.
namespace Nimb::Base {
class PlayCondition;
struct PlayConditionProgress;
}

namespace Nimb::Framework {

struct IPlayConditionTextBuilder {
    virtual ~IPlayConditionTextBuilder() = default;
    // Nothing for a condition that says nothing to players.
    virtual std::optional<std::string> GetConditionDesc(const PlayCondition& condition) const = 0;
};

enum class GainEffectType { FootPrint = 13 };

struct IGainEffectPlayer {
    virtual ~IGainEffectPlayer() = default;
    virtual ParticleSystem& Play(GainEffectType type, Vector2 hudPosition, int amount, int particleCount) = 0;
};

struct IFootprintNoticeListener {
    virtual ~IFootprintNoticeListener() = default;
    virtual void OnFootprintNoticeClose() = 0;
};

}
