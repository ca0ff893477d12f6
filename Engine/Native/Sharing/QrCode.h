#pragma once

#include <string>

#include "Engine/Rendering/Image.h"

namespace Nimb::Engine {

// How much of the code may be unreadable: a fourteenth, or a seventh.
enum class QrLevel { L, M };

// Black on white, with the white border that readers need. Throws an ArgumentException for an empty or too long text.
Image MakeQrCode(const std::string& text, QrLevel level = QrLevel::L, int pixelsPerModule = 8);

}
