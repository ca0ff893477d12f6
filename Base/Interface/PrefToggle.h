#pragma once

#include <string>

#include "Base/Interface/Fwd.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Base {

// Ties a toggle to a preference of the device.
class PrefToggle : public Component {
public:
    void OnAwake() override;
    void OnEnable() override;
    static void Describe(ComponentRecord<PrefToggle>& record);

private:
    void Store(bool isOn);

    Handle<Engine::Toggle> _toggle;
    std::string _key;
    bool _defaultValue = false;
};

}
