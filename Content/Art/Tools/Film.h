#pragma once

#include <string>

#include "Engine/Core/FunctionRef.h"
#include "Engine/Rendering/Image.h"

namespace Nimb::Content {

// The content of a video clip, from square pictures that are painted by how much of it has gone by.
std::string MakeFilm(int pictures, int pixels, Engine::FunctionRef<Engine::Image(float progress)> paint);

}
