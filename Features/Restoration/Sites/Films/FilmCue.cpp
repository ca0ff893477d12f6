/*
 * Holds a cue back until its signal has ended.
 */
#include "Features/Restoration/Sites/Films/FilmCue.h"

namespace Nimb::Game {

Task<> RunAtSignalAsync(FilmCue cue, Task<> signal) {
    if (!cue) co_return;
    co_await signal;
    cue();
}

}
