/*
 * Finds a story by its name and turns it into a Story, either from compiled JSON or by compiling
 * its ink source. The locator picks the file and whether it is compiled; the utilities read it and
 * build the story, directly or on a worker. A name without a file gives a logged placeholder
 * story, while a file that cannot be read or compiled throws.
 */
#include "Data/Structures/StoryLocator.h"

#include <fmt/format.h>

#include <fstream>

#include "Base/Types/DebugLogger.h"
#include "Engine/Stories/StoryCompiler.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Data {

namespace {

constexpr DebugLogger storyLogger{"StoryUtils"};
constexpr DebugLogger storyLocatorLogger{"StoryLocator"};

std::string ReadText(const std::filesystem::path& path) {
    std::ifstream stream(path, std::ios::binary);
    std::string text{std::istreambuf_iterator<char>(stream), {}};
    // The iterators read from the buffer and leave the stream's state alone, so reaching the end
    // is no failure. What shows here is a file that could not be opened.
    if (!stream) throw IoException("Cannot read the story " + path.string());
    return text;
}

class FileHandler : public IStoryFileHandler {
public:
    explicit FileHandler(std::filesystem::path workingDir) : _workingDir(std::move(workingDir)) {}

    std::string ResolveInkFilename(const std::string& includeName) override { return _workingDir / includeName; }
    std::string LoadInkFileContents(const std::string& fullFilename) override { return ReadText(fullFilename); }

private:
    std::filesystem::path _workingDir;
};

std::unique_ptr<Story> MakeErrorStory(std::string_view storyName) {
    storyLocatorLogger.Error(fmt::format("주어진 Story 가 존재하지 않습니다: {}", storyName));
    return StoryUtils::Compile("ERROR");
}

}

std::unique_ptr<Story> StoryUtils::Load(const StoryDescriptor& descriptor) {
    const std::string text = ReadText(descriptor.Path);
    // Includes are looked up in the folder of the source file.
    return descriptor.IsCompiled ? std::make_unique<Story>(text) : Compile(text, descriptor.Path.parent_path());
}

Task<std::unique_ptr<Story>> StoryUtils::LoadAsync(StoryDescriptor descriptor) {
    // The lambda owns the descriptor, because the parameter is gone once this function has
    // returned.
    return RunOnWorker([descriptor = std::move(descriptor)] { return Load(descriptor); });
}

std::unique_ptr<Story> StoryUtils::Compile(std::string_view inputString, const std::filesystem::path& workingDir) {
    FileHandler files(workingDir);
    StoryCompilerOptions options;
    // The options only point to the handler, so it has to live until CompileStory returns. An
    // empty folder, as "a.ink" has for its parent, sets no handler.
    if (!workingDir.empty()) options.FileHandler = &files;
    options.ErrorHandler = [](const std::string& message, StoryMessageKind kind) {
        if (kind == StoryMessageKind::Error) storyLogger.Error(message);
    };
    try {
        return CompileStory(inputString, options);
    } catch (...) {
        storyLogger.Exception(std::current_exception());
        throw;
    }
}

std::optional<StoryDescriptor> StoryLocator::TryLocate(std::string_view storyName) const {
    // Compiled stories go first: with both "a.json" and "a.ink" present, the JSON is taken.
    for (const bool isCompiled : {true, false}) {
        const std::string file = std::string(storyName) + (isCompiled ? ".json" : ".ink");
        if (_root.Exists(file)) return StoryDescriptor{_root.TranslateRelPath(file), isCompiled};
    }
    return std::nullopt;
}

std::unique_ptr<Story> StoryLocator::LoadWithStoryName(std::string_view storyName) const {
    const auto descriptor = TryLocate(storyName);
    return descriptor ? StoryUtils::Load(*descriptor) : MakeErrorStory(storyName);
}

// Takes the name by value, so that the coroutine owns it even when the caller's string is gone.
Task<std::unique_ptr<Story>> StoryLocator::LoadWithStoryNameAsync(std::string storyName) const {
    const auto descriptor = TryLocate(storyName);
    if (!descriptor) co_return MakeErrorStory(storyName);
    co_return co_await StoryUtils::LoadAsync(*descriptor);
}

}
