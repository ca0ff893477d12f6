#pragma once

namespace Nimb::Game {

// What the rules of a map can take off the screen.
struct IUIVisibilityController {
    virtual ~IUIVisibilityController() = default;
    virtual void OnChangedEnabled(bool value) = 0;
    // Components have one of their own.
    void SetVisible(bool value) {
        IsVisible = value;
        OnChangedEnabled(value);
    }

    bool IsVisible = true;
};

}
