#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "Engine/Stories/Fwd.h"

namespace Nimb::Engine {

enum class StoryMessageKind { Author = 0, Warning = 1, Error = 2 };

// Finds the files that a story includes.
class IStoryFileHandler {
public:
    virtual ~IStoryFileHandler() = default;
    virtual std::string ResolveInkFilename(const std::string& includeName) = 0;
    virtual std::string LoadInkFileContents(const std::string& fullFilename) = 0;
};

struct StoryCompilerOptions {
    // Stands in messages, with the line.
    std::string FileName = "story";
    // Without one, a story cannot include anything.
    IStoryFileHandler* FileHandler = nullptr;
    std::function<void(const std::string& message, StoryMessageKind kind)> ErrorHandler;
};

// Null when the source has errors, which the error handler has heard by then. Safe on any thread.
std::unique_ptr<Story> CompileStory(std::string_view source, const StoryCompilerOptions& options = {});

}
