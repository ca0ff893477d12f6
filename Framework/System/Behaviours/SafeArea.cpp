/*
 * Insets a rectangle from the edges of its canvas, on each side by the letter box or by the part
 * of the screen that a notch takes. UpdateRect does the work: it gets both as fractions of the
 * screen through Insets and scales them by the canvas size and the influence. It runs at the
 * start, when the rectangle is enabled or changes, and when the orientation does. The result is
 * kept as fractions of the canvas for IsInRect. A resizer further down copies size and position
 * once, at its own start.
 */
#include "Framework/System/Behaviours/SafeArea.h"

#include <cmath>

#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Framework {

namespace {

const RegisterComponent<SafeArea> registeredSafeArea;
const RegisterComponent<UIResizerWithSafeArea> registeredUIResizerWithSafeArea;
const RegisterCommonPart<SafeArea> commonSafeArea(ScreenKind::Panel, CommonPlace::Root);

// The widest and the narrowest screen that the interface is laid out for.
constexpr Vector2 horizontalMaxSize{20, 9};
constexpr Vector2 verticalMaxSize{12, 9};
// About 2.22, and the one below about 1.33. Screens between the two get no letter box.
constexpr float horizontalMaxSizeRatio = horizontalMaxSize.x / horizontalMaxSize.y;
constexpr float verticalMaxSizeRatio = verticalMaxSize.x / verticalMaxSize.y;

Vector2 ScreenSize() { return {static_cast<float>(Screen::Size().x), static_cast<float>(Screen::Size().y)}; }

// A screen of size 0 makes 0 / 0 in ToScreenRelativeRect, which would otherwise spread into the
// rectangle's size and position.
float Number(float value) { return std::isnan(value) ? 0 : value; }

// The letter box covers the notch when it is larger.
float Larger(float letterBox, float safeArea, bool isHonoured) {
    // A letter box of 0.08 against a notch of 0.05 gives 0.08. With no letter box the same notch
    // gives 0.05 if its side counts, and 0 if not.
    return letterBox > safeArea ? letterBox : isHonoured ? safeArea : 0;
}

}

void SafeArea::UpdateRect() {
    // Its own changes are no reason for more.
    if (std::exchange(_isUpdating, true)) return;
    RectTransform& rectangle = Owner().GetRectTransform();
    // With the anchors in the parent's corners, the size delta is the difference from the parent's
    // size, so a negative one shrinks the rectangle.
    rectangle.SetAnchorMin(Vector2::Zero);
    rectangle.SetAnchorMax(Vector2::One);
    const Rect canvas = GetCanvasRect();
    const LBUR insets = Insets();
    const Vector2 lowerLeft = Vector2{insets.Left, insets.Bottom} * canvas.Size() * _influence;
    const Vector2 both = lowerLeft + Vector2{insets.Right, insets.Up} * canvas.Size() * _influence;
    rectangle.SetSizeDelta(-both);
    // The position is that of the pivot. On a canvas 2000 wide with 0.05 cut off at the left, the
    // size delta is -100 and a centred pivot moves by 100 - 50 = 50, so the rectangle spans 100 to
    // 2000.
    rectangle.SetAnchoredPosition(lowerLeft - rectangle.Pivot() * both);

    const Vector2 size = rectangle.Size();
    const Vector3 position = rectangle.LocalPosition();
    // Turns a position counted from the middle into a lower left corner. In the example above that
    // is (2000 - 1900 + 50 * 2) / 2 = 100, kept as 0.05.
    const Vector2 corner = (canvas.Size() - size + Vector2{position.x, position.y} * 2) / 2;
    _safeAreaRelativeRect = Rect::FromCorners(corner / canvas.Size(), (corner + size) / canvas.Size());
    // An early return added above has to clear this as well, or each later update would end at its
    // first line.
    _isUpdating = false;
}

// The braces fill LBUR by position: left, bottom, up, right. The flags are declared in another
// order, so take care when changing either.
LBUR SafeArea::Insets() const {
    const LBUR safe = CreateLBUR(CalcScreenSafeAreaRelative());
    const LBUR box = CreateLBUR(CalcScreenLetterBoxAreaRelative());
    return {Larger(box.Left, safe.Left, _left), Larger(box.Bottom, safe.Bottom, _bottom), Larger(box.Up, safe.Up, _top),
            Larger(box.Right, safe.Right, _right)};
}

Rect SafeArea::ToScreenRelativeRect(Rect pixels) {
    const Vector2 screen = ScreenSize();
    return {pixels.x / screen.x, pixels.y / screen.y, pixels.width / screen.x, pixels.height / screen.y};
}

// The far sides are what remains up to 1: x 0.05 with width 0.9 leaves 0.05 at the right.
LBUR SafeArea::CreateLBUR(Rect relative) {
    return {Number(relative.x), Number(relative.y), Number(1 - (relative.y + relative.height)),
            Number(1 - (relative.x + relative.width))};
}

// Cuts the width or the height, not both, and centres what is left. 2400 by 900 is too wide, so
// the width becomes 2000 with 200 off each side. 1200 by 1200 is too tall, so the height becomes
// 900 with 150 off each end.
Rect SafeArea::CalcScreenLetterBoxAreaRelative() const {
    const Vector2 screen = ScreenSize();
    const float ratio = screen.x / screen.y;
    Vector2 size = screen;
    if (_useLetterBox && ratio > horizontalMaxSizeRatio) {
        size.x = horizontalMaxSizeRatio * screen.y;
    } else if (_useLetterBox && ratio < verticalMaxSizeRatio) {
        size.y = screen.x / verticalMaxSizeRatio;
    }
    const Vector2 corner = (screen - size) / 2;
    return ToScreenRelativeRect({corner.x, corner.y, size.x, size.y});
}

// Needs a canvas above it, which OnRectangleChanged makes sure of first. The root canvas counts,
// because the insets are fractions of the whole screen.
Rect SafeArea::GetCanvasRect() const {
    const Vector2 size = GetComponentInParent<Canvas>()->RootCanvas().Rectangle().Size();
    return {0, 0, size.x, size.y};
}

void SafeArea::UpdateWithOrientation() {
    _orientation = Screen::GetOrientation();
    UpdateRect();
}

void SafeArea::OnStart() { UpdateWithOrientation(); }

void SafeArea::OnUpdate() {
    // A half turn can move the notch to the other side while all sizes stay the same, so a change
    // of the rectangle is not enough to go by.
    if (_orientation != Screen::GetOrientation()) UpdateWithOrientation();
}

void SafeArea::OnRectangleChanged() {
    // On its way into a pool it stands on no canvas.
    if (IsActiveAndEnabled() && GetComponentInParent<Canvas>()) UpdateRect();
}

void SafeArea::Describe(ComponentRecord<SafeArea>& record) {
    using Self = SafeArea;
    record.Requires<RectTransform>();
    record.Fields<&Self::_left, &Self::_right, &Self::_top, &Self::_bottom, &Self::_useLetterBox, &Self::_influence>();
}

// Copies the values as they are at this moment and does not follow later changes. Without a safe
// area above, the rectangle stays as it is.
void UIResizerWithSafeArea::OnStart() {
    const auto* safeArea = GetComponentInParent<SafeArea>();
    if (!safeArea) return;
    const RectTransform& from = safeArea->Owner().GetRectTransform();
    RectTransform& to = Owner().GetRectTransform();
    // Picks per axis: with only the horizontal one on, x comes from the safe area and y stays its
    // own.
    const auto choose = [this](Vector2 taken, Vector2 own) {
        return Vector2{_horizontal ? taken.x : own.x, _vertical ? taken.y : own.y};
    };
    to.SetSizeDelta(choose(from.SizeDelta(), to.SizeDelta()));
    to.SetAnchoredPosition(choose(from.AnchoredPosition(), to.AnchoredPosition()));
}

void UIResizerWithSafeArea::Describe(ComponentRecord<UIResizerWithSafeArea>& record) {
    using Self = UIResizerWithSafeArea;
    record.Requires<RectTransform>();
    record.Fields<&Self::_horizontal, &Self::_vertical>();
}

}
