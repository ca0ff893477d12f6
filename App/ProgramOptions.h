#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace Nimb::App {

enum class GameStart { FromNothing, FinishedVillage };

// How the program was asked to run.
struct ProgramOptions {
    // What it can be asked for, line by line.
    static const char* const Usage;

    std::string Scene = "Splash";
    std::optional<int> Frames;
    std::filesystem::path Picture;
    std::string Link;
    int Width = 1280;
    int Height = 720;
    // Each is another player, with a village of its own. People begin from nothing unless they say otherwise.
    GameStart Start = GameStart::FromNothing;
    bool WaitsForPlay = false;
    bool Help = false;

    bool HasWindow() const { return !Frames; }
    // All other scenes are samples, which need no server, but for those that begin in the game.
    bool IsGame() const { return Scene == "Splash" || Scene == "Title" || Scene.starts_with("game-"); }
    // Throws an ArgumentException that says what is wrong.
    static ProgramOptions Parse(const std::vector<std::string>& arguments);
};

}
