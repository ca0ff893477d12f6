#pragma once

// What rules, players and screens of a play room tell each other apart by. Names are stored in maps, numbers are sent.
namespace Nimb::Base {

enum class Team { Team1, Team2, Team3, Team4, Team5, Team6 };

// What a map decides for each player. Numbers are percentages where nothing else is said.
enum class PlayerSettingType {
    MoveSpeed,
    MoveAcceleration,
    RotateSpeed,
    JumpHeight,
    // Of jumps in a row.
    JumpCount,
    Gravity,
    FallSpeed,
    // A PlayerActionType.
    Action,
    ActionCooldown,
    // Whether team mates can be hit. This and the following are an EnabledType.
    ActionToTeammate,
    Run,
    Interaction
};

enum class PlayerActionType { None, MeleeAttack, RangeAttack };
enum class EnabledType { Enabled, Disabled };
enum class ProjectileAimDirectionType { CameraDirection, PipoDirection };

// Fills the whole screen for a moment.
enum class FlashDisplayType { Win, Lose, Draw, Dead, Go };

// A puff around a player.
enum class PipoVfxType { Base, Black, Dirt, Green, Red };

}
