#pragma once

#include "Engine/Timelines/Fwd.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Game {

class CutsceneReceiver;
class LabelMarkerAsset;
class SkippableTimelineDirectorStateBehaviour;
enum class PhaseType;
enum class StateType;
struct PhaseModel;

}
