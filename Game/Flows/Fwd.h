#pragma once

#include "Game/Gains/Fwd.h"
#include "Game/Hud/Fwd.h"
#include "Game/Interruptions/Fwd.h"
#include "Game/Openers/Fwd.h"
#include "Game/Popups/Fwd.h"
#include "Game/Travel/Fwd.h"
#include "Model/Events/Fwd.h"
#include "World/Cutscenes/Fwd.h"

namespace Nimb::Data {
class PerkPipoRichTable;
struct PerkPipoDetailInfo;
struct PerkPipoTalentInfo;
}

// What the player sees step by step when something has happened, such as a reward, a new building or a new level.
namespace Nimb::Game {

class BlueprintRewardDetailPopupOpener;
class GainFlow;
class UIRewardAppearEffector;
class UnlockBlockPopupOpener;
class UnlockBuildingDetailPopupOpener;

}
