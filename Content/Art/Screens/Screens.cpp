/*
 * Collects the functions that write screens, and runs them all on one folder when WriteScreens is
 * called.
 */
#include "Content/Art/Screens/Screens.h"

#include "Engine/Core/Errors.h"

namespace Nimb::Content {

namespace {

// Registrations run while globals are set up, in no fixed order between source files. A static
// inside the function is there at the first call, whichever file comes first.
std::vector<RegisterScreens::Write>& Registered() {
    static std::vector<RegisterScreens::Write> registered;
    return registered;
}

}

ScreenFolder::ScreenFolder(std::filesystem::path folder, ArtFolder& art) : Art(art), _folder(std::move(folder)) {
    std::filesystem::create_directories(_folder);
}

void ScreenFolder::Add(const std::string& address, const ScreenPart& root) {
    // Checked before writing, so that a second screen can't replace the file of the first.
    if (!_addresses.insert(address).second) throw ArgumentException("Two screens are called " + address);
    root.WriteTo(_folder / (address + ".json"));
}

RegisterScreens::RegisterScreens(Write write) { Registered().push_back(write); }

void WriteScreens(const std::filesystem::path& folder, ArtFolder& art) {
    ScreenFolder screens(folder, art);
    for (const RegisterScreens::Write write : Registered()) write(screens);
}

}
