#pragma once

#include "Features/Gacha/Fwd.h"
#include "Features/Showcase/Fwd.h"

// From where players go to the villages of others, and where new Pipos arrive.
namespace Nimb::Game {

class PerkPipoGachaRedDotFlag;
class SpaceportNewStateChecker;
struct ICityTourEntryPanelOpener;

}
