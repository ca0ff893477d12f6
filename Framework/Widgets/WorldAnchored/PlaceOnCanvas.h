#pragma once

#include "Base/Geometry/CameraTranslator.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Over what the world's camera sees at that position.
void PlaceOnCanvas(Transform& transform, const CameraTranslator& translator, Vector3 worldPosition);

}
