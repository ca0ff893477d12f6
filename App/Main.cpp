#include <fmt/format.h>

#include "App/PlayerData.h"
#include "App/Program.h"
#include "Engine/Objects/Scene.h"

namespace {

// The title leads to the scene "Main", which needs what was loaded there.
int PrintScenes() {
    for (const std::string& name : Nimb::Engine::Scenes::Names()) {
        if (name != "Main") fmt::print("{}\n", name);
    }
    return 0;
}

int PrintUsage() {
    fmt::print("{}", Nimb::App::ProgramOptions::Usage);
    return 0;
}

}

int main(int count, char** values) {
    using namespace Nimb;
    try {
        const App::ProgramOptions options = App::ProgramOptions::Parse({values + 1, values + count});
        if (options.Help) return PrintUsage();
        if (options.Scene == "list") return PrintScenes();
        // A game that runs already takes the player there.
        if (!options.Link.empty() && App::SendLink(options.Link, options.Start)) return 0;
        App::Program(options).Run();
        return 0;
    } catch (const std::exception& error) {
        fmt::print(stderr, "Lumaret: {}\n", error.what());
        return 1;
    }
}
