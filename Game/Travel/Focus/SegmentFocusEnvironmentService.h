#pragma once

#include <optional>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Task.h"
#include "Game/Travel/Fwd.h"

namespace Nimb::Game {

// Lets one building stand out of the world around it.
class SegmentFocusEnvironmentService : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    SegmentFocusEnvironmentService(Named<RenderMaskManager, "WorldRoaming"> renderMasks,
                                   const SegmentSceneObjectGetter& segments,
                                   RoamingWorldTransparencyService& transparency, GameEventBus& events);

    // Ignored while another building stands out.
    void Activate(SegmentGuid segment, float alpha = 1);
    // Ignored while none does.
    void Deactivate();
    void Dispose() override { Deactivate(); }

private:
    SegmentSceneObject* Find(SegmentGuid segment) const;
    Task<> EndEffectAsync();
    void EndEffect();
    // A building at work gets another object.
    void OnRespawned(const SegmentRecord& segment);

    RenderMaskManager& _renderMasks;
    const SegmentSceneObjectGetter& _segments;
    RoamingWorldTransparencyService& _transparency;
    GameEventBus& _events;
    bool _activated = false;
    Handle<SegmentSceneObject> _segmentToFocus;
    // Keeps its looks until the world around it is back.
    Handle<SegmentSceneObject> _segmentToEnd;
    std::optional<SegmentGuid> _segmentGuidToFocus;
    Subscription _respawns;
};

}
