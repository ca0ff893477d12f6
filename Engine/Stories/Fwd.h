/*
 * Lets headers refer to the story types without including their definitions.
 */
#pragma once

#include "Engine/Core/Fwd.h"
#include "Engine/Records/Fwd.h"

namespace Nimb::Engine {

class Story;
class StoryFunction;
class StoryValue;
struct StoryChoice;
struct StoryCompilerOptions;
struct StoryException;
struct StoryProgram;
struct StoryState;

}
