#pragma once

#include <string>

#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Task.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

enum class SceneTransition { None, Covered };

namespace SceneLoader {

// Brings the scene's content to this device first. The extra bindings come before and after those of the new scene.
// Cancelled when another scene comes first.
Task<> LoadSceneAsync(std::string sceneName, SceneTransition transition, Install extraBindings = nullptr,
                      Install extraBindingsLate = nullptr);

}

}
