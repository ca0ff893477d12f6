#pragma once

#include <vector>

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"

namespace Nimb::Game {

struct IEditWheelWidgetProvider {
    virtual ~IEditWheelWidgetProvider() = default;
    virtual void Register(EditWheelWidget& wheel) = 0;
    virtual void Remove(EditWheelWidget& wheel) = 0;
    // The newest one. Null where there is none.
    virtual EditWheelWidget* Get() const = 0;
};

class EditWheelWidgetProvider : public Object, public IEditWheelWidgetProvider, public IEditWheel {
public:
    using Interfaces = Types<IEditWheelWidgetProvider, IEditWheel>;

    void Register(EditWheelWidget& wheel) override { _wheels.push_back(&wheel); }
    void Remove(EditWheelWidget& wheel) override { std::erase(_wheels, &wheel); }
    EditWheelWidget* Get() const override { return _wheels.empty() ? nullptr : _wheels.back(); }
    void UpdatePosition() override;

private:
    std::vector<EditWheelWidget*> _wheels;
};

}
