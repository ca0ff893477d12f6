/*
 * Finds the wheel that registered last and still exists, and passes position updates on to it.
 */
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetProvider.h"

#include <algorithm>

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidget.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

EditWheelWidget* EditWheelWidgetProvider::Get() const {
    // Handles of wheels that are gone stay in the list and compare equal to null, so the search
    // from the back skips them.
    const auto newest =
        std::find_if(_wheels.rbegin(), _wheels.rend(), [](const auto& wheel) { return wheel != nullptr; });
    return newest == _wheels.rend() ? nullptr : newest->Get();
}

void EditWheelWidgetProvider::UpdatePosition() {
    if (EditWheelWidget* wheel = Get()) wheel->UpdatePosition();
}

}
