/*
 * Collects what the compiler has to say about a source: faults are thrown as exceptions with a
 * position or reported directly, and both end in the same Report, which also sets the error flag.
 */
#pragma once

#include <functional>
#include <string>

#include "Engine/Stories/StoryCompiler.h"
#include "Engine/Stories/StoryProgram.h"

namespace Nimb::Engine {

// Thrown inside of the compiler, to go on behind the faulty part.
struct StorySourceException : StoryException {
    StorySourceException(const std::string& message, StoryPosition position)
        : StoryException(message), Position(position) {}
    StoryPosition Position;
};

class StoryMessages {
public:
    StoryMessages(const std::vector<std::string>& files, const StoryCompilerOptions& options)
        : _files(files), _options(options) {}

    void Report(StoryMessageKind kind, StoryPosition position, std::string_view message);
    void Report(const StorySourceException& error) { Report(StoryMessageKind::Error, error.Position, error.Message()); }
    bool HasErrors() const { return _hasErrors; }

private:
    // Both references must outlive this object; file names are looked up only when a message is
    // reported.
    const std::vector<std::string>& _files;
    const StoryCompilerOptions& _options;
    bool _hasErrors = false;
};

}
