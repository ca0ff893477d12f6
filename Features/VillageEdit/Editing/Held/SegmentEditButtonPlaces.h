#pragma once

#include <vector>

#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Engine {
class RectTransform;
}

namespace Nimb::Game {

// Moves the buttons outwards around large buildings, so that none lies over them, and all together away from the edges
// of the screen. The handle for the building itself covers its ground.
class SegmentEditButtonPlaces : public Component {
public:
    void OnAwake() override;
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<SegmentEditButtonPlaces>& record);

private:
    struct Button {
        Handle<RectTransform> Rectangle;
        Vector2 Home;
    };

    // Half of the rectangle that its ground covers on the screen.
    Vector2 MeasureGround() const;
    // By how much all of them have to move together to be in the free part.
    Vector2 FindWayInside(const std::vector<Vector2>& places) const;

    Handle<UISegmentEditWidget> _widget;
    Handle<EditingSegmentController> _controller;
    Handle<RectTransform> _grip;
    Handle<RectTransform> _area;
    // The same of the ground that the buttons stand around in the layout.
    Vector2 _usualGround{130, 80};
    const CameraTranslator* _cameraTranslator = nullptr;
    std::vector<Button> _buttons;
};

}
