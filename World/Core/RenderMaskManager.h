#pragma once

#include <optional>

#include "Base/Types/FlagOwner.h"
#include "Engine/Core/Observable.h"
#include "World/Core/RenderMaskProvider.h"

namespace Nimb::Game {

// How much of a world is drawn: as much as its distance allows, unless one feature at a time says otherwise.
class RenderMaskManager {
public:
    explicit RenderMaskManager(RenderMaskProvider& provider);

    const ObservableValue<RenderMask>& Current() const { return _renderMask; }
    // Shows once nothing overrides it.
    void Set(RenderMask renderMask);
    // Ignored while another override is held.
    void SetOverride(RenderMask renderMask, const FlagOwner& key);
    // Ignored for all but the owner of the override.
    void UnsetOverride(const FlagOwner& key);

private:
    void Apply(RenderMask renderMask);

    RenderMaskProvider& _provider;
    ObservableValue<RenderMask> _renderMask;
    RenderMask _base;
    std::optional<FlagOwner> _overrideKey;
};

namespace RenderMaskManagerUtils {

// The level and all below it.
void SetRenderMaskAllTrueUnderLOD(RenderMaskManager& manager, LOD lod);

}

}
