#include "Features/Restoration/Sites/Films/FilmCue.h"

#include "Engine/Core/Log.h"

namespace Nimb::Game {

Task<> RunAtSignalAsync(FilmCue cue, Task<> signal) {
    if (!cue) co_return;
    co_await signal;
    cue();
}

Task<bool> TryPlayAsync(Task<> film) {
    try {
        co_await film;
        co_return true;
    } catch (const OperationCancelledException&) {
    } catch (...) {
        Log::Exception(std::current_exception());
    }
    co_return false;
}

}
