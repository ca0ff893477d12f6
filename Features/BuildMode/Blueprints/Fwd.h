#pragma once

#include "Features/BuildMode/Editing/Fwd.h"

// Buildings that follow a plan: the player puts each block where a ghost shows it, and the game helps.
namespace Nimb::Game {

class BlueprintBlockMatcher;
class BuildTutorialAfterBlockConfirmFlow;
class BuildTutorialAutoPlayApplier;
class BuildTutorialProgress;
enum class AutoPlayOptions;
struct IBlueprintBuildResultApplier;
struct IBuildTutorialExitFlow;

}
