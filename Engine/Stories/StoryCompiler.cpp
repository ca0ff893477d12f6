/*
 * Turns source text into a story that is ready to run. The parser fills a tree, the generator
 * makes a program of it, and both report to the same messages. Making the Story then runs the
 * program's first code, so a failure there also counts as a compile error.
 */
#include "Engine/Stories/StoryCompiler.h"

#include "Engine/Stories/Story.h"
#include "Engine/Stories/StoryGenerator.h"
#include "Engine/Stories/StoryParser.h"

namespace Nimb::Engine {

namespace {

std::shared_ptr<const StoryProgram> Translate(std::string_view source, const StoryCompilerOptions& options) {
    StoryTree tree;
    StoryMessages messages(tree.Files, options);
    StoryParser(tree, messages, options).ParseFile(options.FileName, source, tree.Start.Block);
    // Names that a faulty part declares would only be told as missing.
    if (messages.HasErrors()) return nullptr;
    std::shared_ptr<const StoryProgram> program = StoryGenerator(tree, messages).Generate();
    // The generator can report errors of its own; warnings alone do not withhold the program.
    return messages.HasErrors() ? nullptr : program;
}

}

std::unique_ptr<Story> CompileStory(std::string_view source, const StoryCompilerOptions& options) {
    const std::shared_ptr<const StoryProgram> program = Translate(source, options);
    if (!program) return nullptr;
    try {
        return std::make_unique<Story>(program);
    } catch (const StoryException& error) {
        // The variables cannot be given their first values.
        if (options.ErrorHandler) options.ErrorHandler(error.Message(), StoryMessageKind::Error);
        return nullptr;
    }
}

}
