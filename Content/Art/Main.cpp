/*
 * Runs the art writer from the command line and reports the outcome as an exit code: 0 when done,
 * 1 when an exception stopped it, 2 for a wrong number of arguments.
 */
#include <fmt/format.h>

#include "Content/Art/Pictures.h"
#include "Engine/Core/Errors.h"
#include "Engine/Rendering/Image.h"

namespace {

// Printed as a format string, so a brace in it would be read as a placeholder.
constexpr const char* usage =
    R"(Art FOLDER WORLD        writes all that the game shows, but its screens, into the folder
Art FOLDER WORLD SHEET  draws all models on one picture, too
WORLD is the folder of the sample world, whose tables say which colours blocks have.
)";

}

int main(int count, char** values) {
    using namespace Nimb;
    // The program's own name counts as one.
    if (count < 3 || count > 4) {
        fmt::print(stderr, usage);
        return 2;
    }
    try {
        Content::Pictures pictures(values[1], values[2]);
        pictures.Write();
        // Has to follow Write, which gathers the models and icons for the sheet.
        if (count == 4) Engine::WritePngFile(pictures.ContactSheet(), values[3]);
        return 0;
    } catch (const std::exception&) {
        fmt::print(stderr, "Art: {}\n", Engine::DescribeError(std::current_exception()));
        return 1;
    }
}
