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

// What flies to its place on the screen when the player gains it.
enum class GainEffectType {
    GreenEssence = 0,
    Crystal = 1,
    BlockPiece = 3,
    CleanRobot = 5,
    BlockTutorialHint = 6,
    HappinessPoint = 7,
    Blueprint = 9,
    BasePart = 10,
    FootPrint = 13,
    Like = 14,
    ArchiveAttraction = 15,
    PublishedBlueprint = 16,
    CreatorCredit = 17,
    CreatorExp = 18,
    VeskMasterExp = 19,
    SpecialBlock = 20,
    BlockMileage = 21,
    MasteryPoint = 22,
    VeskPassExp = 23,
    SeasonBlockMileage = 24,
    SeasonCostumeMileage = 25,
    EventMissionProgress = 26,
    CostumeMileage = 27,
    MultiPlayToken = 28,
    AchievementPoint = 29
};

struct IGainEffectPlayer {
    virtual ~IGainEffectPlayer() = default;
    virtual ParticleSystem& Play(GainEffectType type, Vector2 hudPosition, int amount, int particleCount) = 0;
};

struct IFootprintNoticeListener {
    virtual ~IFootprintNoticeListener() = default;
    virtual void OnFootprintNoticeClose() = 0;
};

}
