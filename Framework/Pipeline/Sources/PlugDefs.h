#pragma once

#include "Framework/Pipeline/Defs/PipelineDef.h"

// The values of the player that a view can name. What is about one building, resident or other player has its plugs
// beside its source.
namespace Nimb::Framework {

// clang-format off
struct MyUserNamePlugDef : PlugDef {};
struct GreenEssenceChangePlugDef : PlugDef {};
struct CrystalChangePlugDef : PlugDef {};
struct BlockPieceChangePlugDef : PlugDef {};
struct UILevelChangePlugDef : PlugDef {};
struct HappinessPointPlugDef : PlugDef {};
struct CleanRobotCountStateChangePlugDef : PlugDef {};
struct CleanRobotIsMaxPlugDef : PlugDef {};
struct SpecialBlockGachaTicketChangePlugDef : PlugDef {};
struct PerkPipoGachaTicketChangePlugDef : PlugDef {};
struct TourTicketChangePlugDef : PlugDef {};
struct TourTokenChangePlugDef : PlugDef {};
struct PipoPickupChangePlugDef : PlugDef {};
struct RenovationPermitChangePlugDef : PlugDef {};
struct CreatorCreditPlugDef : PlugDef {};
struct VeskMasterLevelChangePlugDef : PlugDef {};
struct VeskMasterExpChangePlugDef : PlugDef {};
struct BlockMileageChangePlugDef : PlugDef {};
struct CostumeMileageChangePlugDef : PlugDef {};
struct MultiPlayTokenChangePlugDef : PlugDef {};
struct NameChangeTicketChangePlugDef : PlugDef {};
// These three are told once.
struct TotalBlockPiecePlugDef : PlugDef {};
struct BlockPieceSupplyAmountPlugDef : PlugDef {};
struct BlockPieceSupplyTimePlugDef : PlugDef {};
// No source knows these yet.
struct BlockPieceRewardChangePlugDef : PlugDef {};
struct LikeChangePlugDef : PlugDef {};
struct SiteSizePlugDef : PlugDef {};
struct PlayConditionDescAndProgressPlugDef : PlugDef {};
// clang-format on

struct PlayConditionCurrentPlugDef : PlugDef {
    // Shows no more than the condition asks for.
    bool UseMaxClamp = false;
    static void Describe(auto& record) { record.Field("UseMaxClamp", &PlayConditionCurrentPlugDef::UseMaxClamp); }
};

}
