#pragma once

#include "Engine/Core/Shapes.h"
#include "Engine/Input/Screen.h"
#include "Engine/Objects/Component.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Parts of a whole that are cut off at its sides.
struct LBUR {
    float Left, Bottom, Up, Right;
};

// Keeps its rectangle clear of notches, and on screens of unusual shape within one that the interface is made for.
class SafeArea : public Component {
public:
    void UpdateRect();
    // The position is relative to the canvas.
    bool IsInRect(Vector2 position) const { return _safeAreaRelativeRect.Contains(position); }

    static Rect ToScreenRelativeRect(Rect pixels);
    // Whatever is no number counts as 0.
    static LBUR CreateLBUR(Rect relative);
    static Rect CalcScreenSafeAreaRelative() { return ToScreenRelativeRect(Screen::SafeArea()); }
    Rect CalcScreenLetterBoxAreaRelative() const;
    Rect GetCanvasRect() const;

    // The screen may have another shape by now.
    void OnEnable() override { OnRectangleChanged(); }
    void OnStart() override;
    void OnUpdate() override;
    void OnRectangleChanged() override;
    static void Describe(ComponentRecord<SafeArea>& record);

private:
    LBUR Insets() const;
    void UpdateWithOrientation();

    // Which sides of the safe area count.
    bool _left = false;
    bool _right = false;
    bool _top = false;
    bool _bottom = false;
    bool _useLetterBox = true;
    float _influence = 1;
    Rect _safeAreaRelativeRect;
    Screen::Orientation _orientation = Screen::Orientation::Landscape;
    bool _isUpdating = false;
};

// Gives its rectangle the insets of the safe area that it stands in.
class UIResizerWithSafeArea : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIResizerWithSafeArea>& record);

private:
    bool _horizontal = true;
    bool _vertical = true;
};

}
