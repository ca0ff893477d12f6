#pragma once

#include "Engine/Objects/Fwd.h"

namespace Nimb::Samples {

// A view that is told by pipelines what to show, and buttons that change the player's values behind its back.
void AddPlayerCard(Engine::Transform& parent);

}
