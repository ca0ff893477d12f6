#pragma once

#include "Base/Types/ToggleInt.h"
#include "Engine/Core/Object.h"
#include "Framework/Looks/Overlays/FadingOverlay.h"

namespace Nimb::Framework {

// Covers everything, or all that lies behind the panels, with black while anybody wants it.
class FullScreenBlackManager : public Object {
public:
    // Both rectangles have an image.
    FullScreenBlackManager(RectTransform& foreground, RectTransform& background);

    void SetForeground(Fading fading) { _foreground.Set(fading); }
    void UnsetForeground(Fading fading) { _foreground.Unset(fading); }
    void SetBackground(Fading fading) { _background.Set(fading); }
    void UnsetBackground(Fading fading) { _background.Unset(fading); }

private:
    struct HeldOverlay {
        explicit HeldOverlay(RectTransform& rectangle);
        void Set(Fading fading);
        void Unset(Fading fading);

        FadingOverlay Overlay;
        ToggleInt Toggle;
    };

    HeldOverlay _foreground;
    HeldOverlay _background;
};

}
