#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Stories/Story.h"
#include "Engine/Stories/StoryCompiler.h"

namespace Nimb::Engine {

// Fails the test with the compiler's messages when the source has errors.
std::unique_ptr<Story> CompileSound(std::string_view source);

// The errors of a source, one a line.
std::string ErrorsOf(std::string_view source, IStoryFileHandler* files = nullptr);

// Everything that the story says, with offered choices as "[a|b]", of which those in the list are taken in turn.
std::string Play(Story& story, std::vector<int> answers = {});

}
