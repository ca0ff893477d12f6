#pragma once

#include "Engine/Core/Color.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Engine {
class Slider;
class UIImage;
}

namespace Nimb::Game {

// How much breath the character has left. Hidden while he has all of it.
class UIPipoControlRunningGauge : public Component {
public:
    void SetValue(float value);

    void OnStart() override;
    static void Describe(ComponentRecord<UIPipoControlRunningGauge>& record);

private:
    Handle<Slider> _gaugeSlider;
    Handle<UIImage> _gaugeFillImage;
    Color _normalColor = Color::White, _enoughColor = Color::White;
    const PerkPipoSettings* _perkPipoSettings = nullptr;
    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
};

}
