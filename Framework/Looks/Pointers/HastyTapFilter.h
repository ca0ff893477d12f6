#pragma once

#include "Engine/Input/PointerHandlers.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// Keeps taps that were meant for what lay there before from a button that costs something. It looks as always.
class HastyTapFilter : public Component, public IPointerDownHandler {
public:
    void OnEnable() override;
    void OnUpdate() override;
    void OnPointerDown(PointerEventData& data) override;
    static void Describe(ComponentRecord<HastyTapFilter>& record);

private:
    bool IsInSight() const;

    // In seconds, from the moment that the button can be seen. They also go by while the game stands still.
    float _rest = 0.6f;
    // Whoever taps meanwhile waits anew.
    bool _isRestartedByTaps = false;
    double _restStart = 0;
};

}
