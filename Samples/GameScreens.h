#pragma once

#include "Engine/Objects/Scene.h"

namespace Nimb::Samples {

// A scene that shows screens of the game, with the sample world's data and a player who owns some of it. Without a
// server and a village, it is there at once:
//     const RegisterGameScreens prompts("prompts", [](Container& container) {
//         container.Resolve<INotEnoughOpener>().AlertNotEnoughTourToken();
//     });
struct RegisterGameScreens {
    RegisterGameScreens(std::string name, Engine::Install open);
};

// What the game's questions ask before they are asked, and a server that likes every name.
void BindQuestions(Engine::Container& container);

}
