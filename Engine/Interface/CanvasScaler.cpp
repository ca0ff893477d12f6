/*
 * Scales a canvas by its tighter axis, so that the reference area still fits the screen.
 */
#include "Engine/Interface/CanvasScaler.h"

#include <algorithm>

#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<CanvasScaler> registeredCanvasScaler;
}

float CanvasScaler::ScaleFactorFor(Vector2 screen) const {
    // A screen of 2400 by 1080 against 1920 by 1080 gives min(1.25, 1) = 1.
    return std::min(screen.x / ReferenceResolution.x, screen.y / ReferenceResolution.y);
}

void CanvasScaler::Describe(ComponentRecord<CanvasScaler>& record) {
    record.Fields<&CanvasScaler::ReferenceResolution>();
}

}
