#pragma once

#include <cstdint>

// All that players own, spend and receive.
namespace Nimb::Base {

enum class ItemType {
    Normal,
    Currency,
    Block,
    BlueprintPreset,
    MiscItem,
    Functional,
    Pipo,
    Costume,
    SeasonBlockMileage,
    SeasonCostumeMileage,
    FakeItem,
    TimeCurrency,
    Badge,
    ProfileCardBackground,
};

// Come back by themselves over time.
enum class TimeCurrencyType { MultiPlayToken };

// Counters that are granted like items.
enum class MiscItemType {
    HappinessPoint = 1,
    Footprint,
    Like,
    CleanRobot,
    VeskMasterExp,
    VeskPassExp,
    AchievementPoint,
};

// Only shown, never owned.
enum class FakeItemType { None, EventMissionProgress };

// What functional items are good for.
enum class FunctionalDefinitionGroup {
    BlockGacha = 1,
    PipoGacha,
    TimeTicket,
    BuildingSeed,
    TourTicket,
    PipoPickup,
    RenovationPermit,
    CleanRobotKit,
    RestrictAreaFix,
    NameChange,
};

}
