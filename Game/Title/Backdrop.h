#pragma once

#include "Engine/Interface/Controls.h"
#include "Framework/System/SystemServiceContainer.h"

namespace Nimb::Game {

// A rectangle behind all layers of a scene's interface, as large as the screen.
inline Engine::RectTransform& AddBackdrop(const Framework::SystemServiceContainer& system, const std::string& name) {
    Engine::Transform* root = system.UILayerManager[Framework::UILayerType::Panel].Parent();
    return Engine::Controls::AddRectangle(name, *root);
}

}
