#include "Server/Tests/WayHome.h"

#include <thread>

#include "Base/Types/KeySets.h"
#include "Engine/Interface/InputField.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Main/MainScene.h"
#include "Game/Modes/GameModeManager.h"
#include "Server/Tests/HastyPlayer.h"

namespace Nimb::Server {

namespace {

// Of the answers that he can reach, one that ends whatever goes on.
std::optional<Choice> FindWayOut() {
    constexpr const char* answers[] = {
        "/Leave without saving ", "/Skip ", "/Play as a guest ", "/OK ", "/Yes ", "/Stop "};
    for (const Choice& choice : FindChoices()) {
        const bool leadsOut =
            std::ranges::any_of(answers, [&](const char* answer) { return choice.Name.ends_with(answer); });
        if (leadsOut && choice.IsInFront()) return choice;
    }
    return {};
}

// Whoever has written what is refused has to write something better before he may leave.
void WriteWhatIsAllowed() {
    for (const Canvas* canvas : Canvas::Roots()) {
        for (InputField* field : canvas->Owner().GetComponentsInChildren<InputField>()) field->SetText("My village");
    }
}

void GoOneStep(int step) {
    if (step % 20 == 19) WriteWhatIsAllowed();
    const auto wayOut = IsAskedToQuit() ? std::nullopt : FindWayOut();
    if (step % 5 == 4) {
        // Films go on at a touch.
        SyntheticInput::Tap({640, 700});
    } else if (wayOut && step % 3 != 2) {
        SyntheticInput::Tap(wayOut->Place);
    } else {
        SyntheticInput::Strike(Key::Escape);
    }
    // Questions take no taps that come at once, or right after others.
    for (int frame = 0; frame < 30; ++frame) FrameLoop::Run(0.03f);
}

}

bool IsHome() {
    if (!Nimb::Game::MainScene::IsInPlay()) return false;
    const auto& modes = Services().Resolve<Nimb::Game::GameModeManager>();
    return modes.CurrentGameModeKey() == GameModeKeys::MyVillage && modes.HasActivity() &&
           Services().Resolve<Framework::PanelStack>().Count() <= 1 &&
           Services().Resolve<Framework::PopupStack>().Count() == 0 && !FindWayOut();
}

bool GoHome() {
    for (int step = 0; step < 100 && !IsHome(); ++step) {
        GoOneStep(step);
        // The server answers in its own time.
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
    return IsHome();
}

bool IsAskedToQuit() { return Fingers::Find("Leave the game?") || Fingers::Find("Delete account"); }

}
