#include "App/LinkScheme.h"

#include <fmt/format.h>
#include <spawn.h>
#include <unistd.h>

#include <fstream>
#include <sstream>

#include "Engine/Core/ResourceFiles.h"
#include "Engine/Platform/FileWriting.h"
#include "Engine/Platform/Paths.h"

namespace Nimb::App {

using namespace Engine;

namespace {

// Some desktops find the icon of a window only if the entry is called as its program is.
constexpr const char *entry = "Lumaret.desktop", *scheme = "x-scheme-handler/lumaret";

// A single percent sign stands for something else there, such as the link.
std::string Quote(const std::filesystem::path& program) {
    std::string quoted = "\"";
    for (const char character : program.string()) quoted.append(character == '%' ? 2 : 1, character);
    return quoted + '"';
}

// Many desktops look for the program before they read the doubled signs in its name, so that "env" has to start it.
std::string Describe(const std::filesystem::path& program) {
    return fmt::format(
        "[Desktop Entry]\nType=Application\nName=Lumaret\nIcon={}\nStartupWMClass=Lumaret\n"
        "NoDisplay=true\nMimeType={};\nExec=env {} --link %u\n",
        FindIcon().string(), scheme, Quote(program));
}

std::string Read(const std::filesystem::path& file) {
    std::ostringstream text;
    text << std::ifstream(file).rdbuf();
    return text.str();
}

void MakeDefault() {
    std::string words[] = {"xdg-mime", "default", entry, scheme};
    char* arguments[] = {words[0].data(), words[1].data(), words[2].data(), words[3].data(), nullptr};
    pid_t process = 0;
    // Without that program there is no browser to ask us either.
    posix_spawnp(&process, words[0].c_str(), nullptr, nullptr, arguments, environ);
}

}

std::filesystem::path FindIcon() {
    return FindResource("Art/BuildingThumbnails/Icon_Building_Home.png").lexically_normal();
}

void ClaimLinks() {
    const std::filesystem::path file = Paths::PersistentData().parent_path() / "applications" / entry;
    const std::string description = Describe(std::filesystem::read_symlink("/proc/self/exe"));
    if (Read(file) == description) return;
    std::filesystem::create_directories(file.parent_path());
    // As it was called before.
    std::filesystem::remove(file.parent_path() / "lumaret.desktop");
    ReplaceFile(file, description);
    MakeDefault();
}

}
