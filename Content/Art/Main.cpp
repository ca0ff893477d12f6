#include <fmt/format.h>

#include "Content/Art/Sounds/SoundFolder.h"
#include "Engine/Core/Errors.h"

// Art FOLDER: writes all that the game shows and plays into the folder.
int main(int count, char** values) {
    using namespace Nimb;
    if (count != 2) {
        fmt::print(stderr, "Art FOLDER\n");
        return 2;
    }
    try {
        const std::filesystem::path folder = values[1];
        Content::WriteSoundFolder(folder / "Sounds");
        return 0;
    } catch (const std::exception&) {
        fmt::print(stderr, "Art: {}\n", Engine::DescribeError(std::current_exception()));
        return 1;
    }
}
