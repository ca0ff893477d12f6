#pragma once

#include <memory>
#include <optional>

#include "App/ProgramOptions.h"
#include "Engine/Platform/LinkPipe.h"
#include "Engine/Rendering/GraphicsContext.h"

namespace Nimb::App {

// The process from the first frame to the last.
class Program {
public:
    explicit Program(ProgramOptions options);
    ~Program();

    void Run();

private:
    // Throws an InvalidOperationException when another game keeps them. It comes to the front and gets our link.
    void ClaimPlayerData();
    void TakeLinks();
    void RunFrame(float seconds);
    void RunInWindow();
    void RunWithoutWindow();
    // Throws an InvalidOperationException when the player does not get there within some minutes.
    void WaitForPlay();

    ProgramOptions _options;
    // From other starts of the program. Samples have none.
    std::optional<Engine::LinkPipe> _links;
    std::unique_ptr<Engine::GraphicsContext> _graphics;
};

}
