#pragma once

#include <span>

#include "Engine/Core/Color.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

// Puts those renderers of a building that have one family of materials into another form.
struct ISegmentEffectHandler {
    // Lets go of all materials that were made for the renderers.
    virtual ~ISegmentEffectHandler() = default;
    // What they show now is what Restore brings back.
    virtual void SetRenderers(std::span<MeshRenderer* const> renderers) = 0;
    virtual void EnableEffect() = 0;
    virtual void EnablePostTransparency() = 0;
    virtual void EnableFade() = 0;
    virtual void Restore() = 0;
    // Both only show in the effect form.
    virtual void SetStructureTint(Color color) = 0;
    virtual void SetStructureAlpha(float alpha) = 0;
};

}
