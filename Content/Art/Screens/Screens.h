#pragma once

#include <filesystem>
#include <set>
#include <string>

#include "Content/Art/Screens/ScreenPart.h"
#include "Content/Art/Tools/ArtFolder.h"

namespace Nimb::Content {

// What screens are written to: their layouts by the addresses under which the game opens them, and how they move.
class ScreenFolder {
public:
    ScreenFolder(std::filesystem::path folder, ArtFolder& art);

    // Throws an ArgumentException when somebody else has that address.
    void Add(const std::string& address, const ScreenPart& root);

    ArtFolder& Art;

private:
    std::filesystem::path _folder;
    std::set<std::string> _addresses;
};

// Each feature has a file of its own with its screens, in which it registers the function that writes them:
//     const RegisterScreens celebrations(&WriteCelebrations);
struct RegisterScreens {
    using Write = void (*)(ScreenFolder& screens);
    explicit RegisterScreens(Write write);
};

void WriteScreens(const std::filesystem::path& folder, ArtFolder& art);

}
