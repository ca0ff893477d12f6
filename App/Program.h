#pragma once

#include <memory>

#include "App/ProgramOptions.h"
#include "Engine/Rendering/GraphicsContext.h"

namespace Nimb::App {

// The process from the first frame to the last.
class Program {
public:
    explicit Program(ProgramOptions options);
    ~Program();

    void Run();

private:
    void RunFrame(float seconds);
    void RunInWindow();
    void RunWithoutWindow();
    // Throws an InvalidOperationException when the player does not get there within some minutes.
    void WaitForPlay();

    ProgramOptions _options;
    std::unique_ptr<Engine::GraphicsContext> _graphics;
};

}
