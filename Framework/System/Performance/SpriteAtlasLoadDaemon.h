#pragma once

#include "Engine/Assets/SpriteAtlas.h"
#include "Framework/System/Fwd.h"

// Loads sprite atlases when something first asks for them.
namespace Nimb::Framework::SpriteAtlasLoadDaemon {

void Start();
void Stop();
// Answers with null when there is none.
void RequestAtlas(const std::string& assetName, const SpriteAtlas::Answer& callback);

}
