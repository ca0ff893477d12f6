#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Standalone/Fwd.h"

namespace Nimb::Game {

// Brings all that the room's scene needs, and shows that scene then. A failure is logged, and there is no scene.
class MultiPlayStandalonePrepareBehaviour : public Component {
public:
    void OnStart() override { LoadAsync(); }
    // Of capital letters and digits.
    static std::string RandomString(int length);
    static void Describe(ComponentRecord<MultiPlayStandalonePrepareBehaviour>&) {}

private:
    Task<> LoadAsync();
    // Beside what came with the program, to be looked at.
    Task<> DownloadPlayMapAsync(std::string url);
};

}
