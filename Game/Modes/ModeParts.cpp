#include "Game/Modes/ModeParts.h"

#include <map>

#include "Engine/Core/Log.h"
#include "Engine/Objects/Templates.h"
#include "Game/Modes/GameModeEnvironment.h"

namespace Nimb::Game {

namespace {

// By mode and name, so that the order in which libraries are loaded has no say.
std::map<std::pair<std::string, std::string>, const ComponentClass*>& RegisteredModeParts() {
    static std::map<std::pair<std::string, std::string>, const ComponentClass*> parts;
    return parts;
}

void BuildPart(const ComponentClass& part, const GameModeEnvironment& environment) {
    SceneObject& object = SceneObject::Create(part.Name, &environment.ActivityContainer());
    // It wakes when it has its services.
    object.SetActive(false);
    object.AddComponent(part);
    // The activity may have brought more than the mode had before.
    const auto* activity = environment.GetActivity()->GetComponent<ObjectContext>();
    Inject(object, activity ? activity->GetContainer() : environment.DiContainer());
    object.SetActive(true);
}

}

void ModeParts::Register(const GameModeKey& mode, const ComponentClass& part) {
    RegisteredModeParts().emplace(std::pair(mode.ToString(), part.Name), &part);
}

void ModeParts::Build(const GameModeEnvironment& environment) {
    const std::string mode = environment.GameModeKey().ToString();
    for (const auto& [name, part] : RegisteredModeParts()) {
        if (name.first == mode) RunLogged([&] { BuildPart(*part, environment); });
    }
}

}
