/*
 * Writes the sounds into the folder given as the only argument and tells the caller how it went: 0
 * when done, 1 when an exception stopped it, 2 when the arguments are wrong.
 */
#include <fmt/format.h>

#include "Content/Art/Sounds/SoundFolder.h"
#include "Engine/Core/Errors.h"

int main(int count, char** values) {
    using namespace Nimb;
    if (count != 2) {
        fmt::print(stderr, "Art.Sounds FOLDER  writes all that the game plays into the folder\n");
        return 2;
    }
    try {
        Content::WriteSoundFolder(values[1]);
        return 0;
    } catch (const std::exception&) {
        fmt::print(stderr, "Art.Sounds: {}\n", Engine::DescribeError(std::current_exception()));
        return 1;
    }
}
