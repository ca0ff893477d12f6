#pragma once

#include "Engine/Timelines/Fwd.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Game {

class CutsceneReceiver;
class LabelMarkerAsset;
enum class PhaseType;
enum class StateType;
struct PhaseModel;

}
