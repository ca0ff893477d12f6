#pragma once

#include "Framework/Assets/Fwd.h"
#include "Game/Gains/Fwd.h"
#include "Game/Hud/Fwd.h"
#include "Game/Interruptions/Fwd.h"
#include "Game/Openers/Fwd.h"
#include "Game/Popups/Fwd.h"
#include "Game/Previews/Fwd.h"
#include "Game/Travel/Fwd.h"
#include "Model/Events/Fwd.h"
#include "World/Cutscenes/Fwd.h"

namespace Nimb::Data {
class PerkPipoRichTable;
struct PerkPipoDetailInfo;
struct PerkPipoTalentInfo;
class BlockPieceSettings;
}
namespace Nimb::Framework {
class UIElementBlockGradeBadge;
struct ICustomTween;
}
namespace Nimb::Network {
class StructureModelRecordRepo;
}

// What the player sees step by step when something has happened, such as a reward, a new building or a new level.
namespace Nimb::Game {

class BlueprintRewardDetailPopupOpener;
class GainEffectPlayer;
class GainFlow;
struct GainPace;
class UIBlockItemCell;
class UIRewardAppearEffector;
class UITopLeftThumbOpener;
class UnlockBlockPopupOpener;
class UnlockBuildingDetailPopupOpener;
class WorldFilm;

}
