#pragma once

#include <string>

#include "Engine/Objects/Scene.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// A feature of the main scene, added by a source file in its own folder:
//     const RegisterMainScenePart quests("Quests", &BindQuests, &AddQuestObjects);
// It binds the feature's services. What it adds to the scene, if anything, is built once all services are bound.
struct RegisterMainScenePart {
    RegisterMainScenePart(std::string name, Install install, BuildScene build = nullptr);
};

// In the order of their names, whatever the order in which they were registered.
namespace MainSceneParts {

std::vector<std::string> Names();
void InstallAll(Container& container);
// One alone, for scenes that are less than the whole game. Throws a KeyNotFoundException when there is none.
void InstallPart(const std::string& name, Container& container);
void BuildPart(const std::string& name, Scene& scene);
void BuildAll(Scene& scene);

}

}
