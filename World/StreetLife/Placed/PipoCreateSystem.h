/*
 * Runs each frame in the simulation group and keeps an update that can stretch over several
 * frames, since it is a task held in a field. Two queries tell entities with a body from those
 * without. The searches take a centre and give back one entity with its squared distance, or
 * nothing. The system owns its cancellation source and ends it in OnDestroy.
 */
#pragma once

#include <optional>

#include "Base/Geometry/XZ.h"
#include "Engine/Entities/SystemGroup.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

class CameraArm;
class WorldRenderingSettings;
struct PlacedPipoComponent;

// Gives those who stand in buildings a body while they are among the nearest ones. One comes in each frame, and one who
// is farther away may have to go for it.
class PipoCreateSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<SimulationSystemGroup>;
    PipoCreateSystem(Named<RenderMaskProvider, "WorldRoaming"> renderMask, const CameraArm& cameraArm,
                     SegmentSceneObjectGetter& segments, const PerkPipoFashionTable& fashionTable,
                     const PerkPipoPlacementTable& placementTable, const PerkPipoSettings& settings,
                     const PipoAppearanceServiceCollection& appearances, const WorldRenderingSettings& limits);

    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override { _cancellation.CancelAndDispose(); }

private:
    // The squared distance orders entities just as the distance itself does: offsets of 3 and 4
    // give 25 instead of 5.
    struct Found {
        Entity Pipo;
        float SquaredDistance;
    };

    Task<> UpdatePipoAsync();
    std::optional<Found> SearchNearest(const XZ& center) const;
    std::optional<Found> SearchFarthest(const XZ& center) const;
    // Returns whether there is room for one more.
    bool TryDiscardFarRendererAndContinue(const XZ& center, float nearDistance);
    void DiscardBody(Entity pipo);
    // The entity is taken by value, so the coroutine has its own copy after it suspends. AddBody
    // takes its looks by reference and must be done with them when it returns.
    Task<> CreateBodyAsync(Entity pipo);
    void AddBody(Entity pipo, const PipoAppearanceAsset& looks);
    void TakePose(PipoBaseSkeleton& skeleton, const PlacedPipoComponent& pipo) const;

    // These references are borrowed, so whatever they name has to outlive the system.
    const RenderMaskProvider& _renderMask;
    const CameraArm& _cameraArm;
    SegmentSceneObjectGetter& _segments;
    const PerkPipoFashionTable& _fashionTable;
    const PerkPipoPlacementTable& _placementTable;
    const PerkPipoSettings& _settings;
    const PipoAppearanceServiceCollection& _appearances;
    const WorldRenderingSettings& _limits;
    EntityQuery _withoutBody, _withBody;
    Handle<SceneObject> _pipoTemplate;
    Task<> _currentUpdate;
    CancellationSource _cancellation;
};

}
