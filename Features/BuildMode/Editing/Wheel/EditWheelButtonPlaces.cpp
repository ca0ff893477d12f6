/*
 * Remembers where the buttons of the wheel lie at first and puts each one there, or on the
 * opposite side if it would cross the edge of the free area. Places are worked out from the
 * remembered home and not from the last place, so a button comes back by itself once there is
 * room.
 */
#include "Features/BuildMode/Editing/Wheel/EditWheelButtonPlaces.h"

#include <cmath>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Records/ValueForms.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidget.h"

namespace Nimb::Game {

namespace {

// From the middle of the wheel, which lies at a place between both ends.
float KeepInside(float home, float half, float middle, float begin, float end, float row) {
    // With home 150, half 50, middle 900, end 1000 and row 130, the button would reach 1100 and
    // goes to -150 - 130 = -280. The far end is tested first and decides where both are crossed.
    if (middle + home + half > end) return -std::abs(home) - row;
    if (middle + home - half < begin) return std::abs(home) + row;
    return home;
}

}

void EditWheelButtonPlaces::OnAwake() {
    for (int i = 0; i < GetTransform().ChildCount(); ++i) {
        auto* rectangle = dynamic_cast<RectTransform*>(&GetTransform().GetChild(i));
        // What lies in the middle stays there.
        if (rectangle && rectangle->AnchoredPosition().Length() > 100) {
            _buttons.push_back({*rectangle, rectangle->AnchoredPosition()});
        }
    }
}

void EditWheelButtonPlaces::OnEnable() {
    // Clears the places of the last use, which would stay if a drag began before the next late
    // update.
    for (const Button& button : _buttons) button.Rectangle->SetAnchoredPosition(button.Home);
}

void EditWheelButtonPlaces::OnLateUpdate() {
    // The handle must not slip away from the finger.
    if (_wheel->IsDragging()) return;
    const Vector3 middle = _area->InverseTransformPoint(GetTransform().Position());
    // The height is taken off the upper end only, so it can change the vertical place of a button
    // but not the horizontal one.
    const Vector2 begin = _area->GetRect().Min(), end = begin + _area->Size() - Vector2(0, _above);
    const bool isInView = IsInView();
    for (const auto& [rectangle, home] : _buttons) {
        constexpr Vector2 away{10000, 0};
        const Vector2 half = rectangle->Size() * 0.5f;
        const Vector2 inside{KeepInside(home.x, half.x, middle.x, begin.x, end.x, _row.x),
                             KeepInside(home.y, half.y, middle.y, begin.y, end.y, _row.y)};
        rectangle->SetAnchoredPosition(isInView ? inside : away);
    }
}

bool EditWheelButtonPlaces::IsInView() const {
    const Vector3 middle = _screen->InverseTransformPoint(GetTransform().Position());
    return _screen->GetRect().Contains({middle.x, middle.y});
}

void EditWheelButtonPlaces::Describe(ComponentRecord<EditWheelButtonPlaces>& record) {
    using Self = EditWheelButtonPlaces;
    record.Fields<&Self::_wheel, &Self::_area, &Self::_screen, &Self::_row>();
    record.Operations<&Self::LeaveAbove>();
}

namespace {
const RegisterComponent<EditWheelButtonPlaces> registeredEditWheelButtonPlaces;
}

}
