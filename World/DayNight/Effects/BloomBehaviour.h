#pragma once

#include <algorithm>

#include "World/DayNight/Fwd.h"
#include "World/Graphics/PostProcess/PostProcessApplier.h"

namespace Nimb::Game {

// Lets lights shine at night: the more night there is, the more.
class BloomBehaviour : public Component, public IPostProcess, public IPostProcessCommand, public IPostProcessSetting {
public:
    float BloomAmount = 1;
    // Of that, by day.
    float DayAmount = 0;
    float BlurAmount = 2;
    float FadeAmount = 0.2f;

    // For scenes with a night of their own.
    void IgnoreGlobalPhase() { _ignoreGlobalPhase = true; }
    void ForceSetPhase(float multiplier) { SetMultiplier(multiplier); }

    RenderTargetSetting ApplySettings(RenderTargetSetting setting) override;
    RenderTexture* ApplyCommand(RenderTexture* source) override;

    void OnAwake() override;
    // It may have been told while it was off.
    void OnEnable() override { SetMultiplier(std::max(_amountMultiplier, DayAmount)); }
    void OnUpdate() override;
    void OnDisable() override { SetMultiplier(0); }
    static void Describe(ComponentRecord<BloomBehaviour>& record);

private:
    void SetMultiplier(float multiplier);

    bool _ignoreGlobalPhase = false;
    Owned<Material> _material;
    Handle<PostProcessApplier> _applier;
    float _amountMultiplier = 0;
    bool _shines = false;
};

}
