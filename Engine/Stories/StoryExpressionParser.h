#pragma once

#include "Engine/Stories/StoryScanner.h"
#include "Engine/Stories/StoryTree.h"

namespace Nimb::Engine {

// Reads values, names, calls and operators up to what cannot belong to them. Throws a StorySourceException.
StoryExpression ParseStoryExpression(StoryScanner& scanner);

// Names joined by points, or nothing.
std::string ParseStoryPath(StoryScanner& scanner);

}
