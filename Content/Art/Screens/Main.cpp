/*
 * Writes the art and the screens into the one folder given as argument. Returns 0 when done, 1
 * after a standard exception, and 2 when the argument is missing or there are too many.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Screens.h"
#include "Engine/Core/Errors.h"

int main(int count, char** values) {
    using namespace Nimb;
    if (count != 2) {
        fmt::print(stderr,
                   "Art.Screens FOLDER  writes all screens, and how they move, into the folder with the pictures\n");
        return 2;
    }
    try {
        const std::filesystem::path folder = values[1];
        Content::ArtFolder art(folder / "Art", Content::ArtFolder::Pictures);
        Content::WriteScreens(folder / "Screens", art);
        // Comes last, since WriteScreens still works with art.
        art.WriteManifest();
        return 0;
    } catch (const std::exception&) {
        fmt::print(stderr, "Art.Screens: {}\n", Engine::DescribeError(std::current_exception()));
        return 1;
    }
}
