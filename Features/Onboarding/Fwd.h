#pragma once

#include "Features/BuildMode/Entry/Fwd.h"
#include "Features/Profiles/Fwd.h"
#include "Game/Quests/Fwd.h"

// The first steps of new players, and what leads them on from there.
namespace Nimb::Game {

class BuildTutorialStarter;
class EnterHomeTutorialModeEvent;
class IntroCinematicPlayFlow;
class LandingLongTake;
class QuestCompleteFlow;

}
