#pragma once

#include "Features/BuildMode/Entry/Fwd.h"
#include "Features/Profiles/Fwd.h"
#include "Features/VillageLife/Fwd.h"
#include "Game/Quests/Fwd.h"

// The first steps of new players, and what leads them on from there.
namespace Nimb::Game {

class BuildTutorialStarter;
class EnterHomeTutorialModeEvent;
class FirstEntryModeController;
class FirstEntrySkipFlow;
class FirstEntryVillage;
class FirstTutorialModeEvent;
class IntroCinematicPlayFlow;
class LandingLongTake;
class QuestCompleteFlow;
class UICameraDragGuidePresenter;
class UIJoyStickGuidePresenter;
struct FirstEntryModeSettings;

}
