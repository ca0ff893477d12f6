#pragma once

#include "Base/Types/Fwd.h"
#include "Data/Preferences/Fwd.h"
#include "Engine/Core/Object.h"
#include "Framework/System/Fwd.h"
#include "Game/Openers/Fwd.h"
#include "Model/Events/Fwd.h"
#include "Model/Transactions/Fwd.h"
#include "Network/World/Fwd.h"

namespace Nimb::Base {

class PlayCondition;
class VillageLayout;
struct PlayConditionProgress;

}

namespace Nimb::Data {

class BlockPiecePriceTable;
class BuildingRedDotStateRegistry;
class BuildingTable;
class CheckedEventKeyRegistry;
class ReplacementBlockTable;

}

// What the game allows, costs and yields, whatever screen asks. All of it reads the player's records and tables, and
// changes neither.
namespace Nimb::Game {

using namespace Engine;
using namespace Base;
using namespace Data;
using namespace Model;
// Not that of drawing.
using Model::CommandList;

struct IAccountConditionChecker;
struct IPlayConditionRecalculateNotifier;
struct ISegmentObjects;
struct PlayConditionKinds;

}
