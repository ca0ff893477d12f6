#pragma once

#include <span>

#include "Base/Geometry/Rect.h"
#include "Engine/Core/Color.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Engine {
class ParticleSystem;
}

namespace Nimb::Game {

// Colours the ground chunk by chunk, each of them a particle.
class DropDownGuideRenderer : public Component {
public:
    // By X and then by Z, whether it is taken.
    void Draw(const FChunkRect& rect, std::span<const bool> occupancy);
    void Clear();
    static void Describe(ComponentRecord<DropDownGuideRenderer>& record);

private:
    Handle<ParticleSystem> _particleSystem;
    Color _normalColor, _errorColor;
};

// Shows below the building in the player's hand where it may stand and where not.
class DropDownGuideDrawDaemon : public Component {
public:
    void RefreshDropDownGuide();

    void OnEnable() override;
    void OnDisable() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<DropDownGuideDrawDaemon>& record);

private:
    Handle<EditingSegmentController> _controller;
    Handle<DropDownGuideRenderer> _renderer;
    const SegmentOccupancyModel* _occupancyModel = nullptr;
    VillageEditModeEventBus* _eventBus = nullptr;
    Subscriptions _subscriptions;
};

}
