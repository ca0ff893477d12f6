#pragma once

#include <vector>

#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Engine {
class RectTransform;
}

namespace Nimb::Game {

// Where a button of the wheel would leave the free part of the screen, it changes to the other side, beyond those that
// are there. A block that leaves the screen takes all of them along.
class EditWheelButtonPlaces : public Component {
public:
    void OnAwake() override;
    void OnEnable() override;
    void OnLateUpdate() override;
    // Something hangs into the free part from above.
    void LeaveAbove(int height) { _above = static_cast<float>(height); }
    static void Describe(ComponentRecord<EditWheelButtonPlaces>& record);

private:
    bool IsInView() const;

    struct Button {
        Handle<RectTransform> Rectangle;
        Vector2 Home;
    };

    Handle<EditWheelWidget> _wheel;
    Handle<RectTransform> _area, _screen;
    // How far the second row of buttons lies behind the first.
    Vector2 _row{130, 190};
    float _above = 0;
    std::vector<Button> _buttons;
};

}
