#pragma once

#include "Framework/System/Fwd.h"
#include "Model/Transactions/Fwd.h"

// What follows from the player's state, whatever screen is open.
namespace Nimb::Game {

using namespace Engine;
using namespace Base;
using namespace Data;
using namespace Model;
// Not that of drawing.
using Model::CommandList;

struct IPlayConditionRecalculateNotifier;
struct ISegmentObjects;
struct PlayConditionKinds;

}
