#pragma once

#include "Features/BuildMode/Editing/Fwd.h"

// The attraction by which players become creators has to have some of certain blocks.
namespace Nimb::Game {

class CreatorChallengeBuildModeConditionBlockGuideProcessor;
class CreatorChallengeBuildProgress;

}
