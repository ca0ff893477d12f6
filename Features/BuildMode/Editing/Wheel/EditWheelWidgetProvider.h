/*
 * Gives access to the edit wheel in use without owning it: wheels register themselves, and the
 * newest that still exists serves both interfaces.
 */
#pragma once

#include <vector>

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidget.h"

namespace Nimb::Game {

struct IEditWheelWidgetProvider {
    virtual ~IEditWheelWidgetProvider() = default;
    virtual void Register(EditWheelWidget& wheel) = 0;
    // The newest one that is still there. Null where there is none.
    virtual EditWheelWidget* Get() const = 0;
};

class EditWheelWidgetProvider : public Object, public IEditWheelWidgetProvider, public IEditWheel {
public:
    using Interfaces = Types<IEditWheelWidgetProvider, IEditWheel>;

    void Register(EditWheelWidget& wheel) override { _wheels.push_back(&wheel); }
    EditWheelWidget* Get() const override;
    void UpdatePosition() override;

private:
    // Kept in the order of registration, on which Get relies to find the newest.
    std::vector<Handle<EditWheelWidget>> _wheels;
};

}
