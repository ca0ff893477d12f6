/*
 * Passes messages to the handler as "file:line: text", and remembers errors even when there is no
 * handler to receive them.
 */
#include "Engine/Stories/StoryMessages.h"

#include <fmt/format.h>

namespace Nimb::Engine {

void StoryMessages::Report(StoryMessageKind kind, StoryPosition position, std::string_view message) {
    _hasErrors = _hasErrors || kind == StoryMessageKind::Error;
    if (!_options.ErrorHandler) return;
    _options.ErrorHandler(fmt::format("{}:{}: {}", _files[position.File], position.Line, message), kind);
}

}
