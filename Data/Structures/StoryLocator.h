#pragma once

#include <filesystem>
#include <string>
#include <string_view>

#include "Data/Files/PathTranslator.h"
#include "Data/Structures/Fwd.h"
#include "Engine/Stories/Story.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Data {

// A story's file: compiled, or the source.
struct StoryDescriptor {
    std::filesystem::path Path;
    bool IsCompiled = false;
};

namespace StoryUtils {

// Throw an IoException for a file that cannot be read and a StoryException for a broken one. The story is null when its
// source has errors, which are logged.
std::unique_ptr<Story> Load(const StoryDescriptor& descriptor);
// On a worker thread.
Task<std::unique_ptr<Story>> LoadAsync(StoryDescriptor descriptor);
// Looks for what the source includes in the folder. Without one, it cannot include anything.
std::unique_ptr<Story> Compile(std::string_view inputString, const std::filesystem::path& workingDir = {});

}

// Finds the stories of one folder. In place of one that is not there comes a story that says ERROR.
class StoryLocator : public Object {
public:
    explicit StoryLocator(std::filesystem::path root) : _root(std::move(root)) {}

    std::optional<StoryDescriptor> TryLocate(std::string_view storyName) const;
    std::unique_ptr<Story> LoadWithStoryName(std::string_view storyName) const;
    Task<std::unique_ptr<Story>> LoadWithStoryNameAsync(std::string storyName) const;

private:
    // Keeps names inside of the folder.
    PathTranslator _root;
};

}
