#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace Nimb::App {

// How the program was asked to run:
//     --scene NAME       begins with that scene; "list" prints the names of all, and "game" counts frames only once the
//                        player stands in the village
//     --frames N         runs without a window for so many frames
//     --picture FILE     writes the last of them as a PNG
//     --size WIDTHxHEIGHT
//     --link LINK        opens the game by a link, such as "lumaret://go?deep_link_action=profile"
struct ProgramOptions {
    std::string Scene = "Splash";
    std::optional<int> Frames;
    std::filesystem::path Picture;
    std::string Link;
    int Width = 1280;
    int Height = 720;
    bool WaitsForPlay = false;

    bool HasWindow() const { return !Frames; }
    // All other scenes are samples, which need no server.
    bool IsGame() const { return Scene == "Splash"; }
    // Throws an ArgumentException that says what is wrong.
    static ProgramOptions Parse(const std::vector<std::string>& arguments);
};

}
