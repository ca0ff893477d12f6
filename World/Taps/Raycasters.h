#pragma once

#include <optional>

#include "Base/Geometry/Cell.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Entities/ComponentSystem.h"
#include "Engine/Jobs/NativeQueue.h"
#include "World/Taps/RaycastMask.h"

namespace Nimb::Game {

struct RaycastHit {
    Engine::Entity Entity;
    float Distance = 0;
    RaycastTargetComponent RaycastTarget;
};

// The distance along the ray, negative from within the box. Nothing when the ray misses it.
std::optional<float> RaycastCube(const Ray& ray, Vector3 min, Vector3 size);
// The same for a rectangle on the ground, whose edges do not count.
std::optional<float> RaycastRect(const Ray& ray, const XZ& min, const XZ& size);

// Finds the nearest thing of the world on a ray. Buildings that have faded before the camera, or are not drawn, let it
// pass.
class WorldRaycaster : public ComponentSystem {
public:
    explicit WorldRaycaster(const WorldEffectSettings& settings) : _settings(settings) {}

    std::optional<RaycastHit> Raycast(const Ray& ray, RaycastMask mask) const;

protected:
    using Hits = NativeQueue<RaycastHit>::ParallelWriter;

    virtual void ScheduleTests(const Ray& ray, RaycastMask mask, const Hits& hits) const = 0;
    // The render group of a building that was hit, or the null entity.
    virtual Entity FindSegmentGroup(const RaycastHit& hit) const = 0;

private:
    bool IsTappable(const RaycastHit& hit) const;

    const WorldEffectSettings& _settings;
};

// Tests boxes: buildings, and people in the streets.
class Raycaster3D : public WorldRaycaster {
public:
    using WorldRaycaster::WorldRaycaster;

protected:
    void OnCreate() override;
    void ScheduleTests(const Ray& ray, RaycastMask mask, const Hits& hits) const override;
    Entity FindSegmentGroup(const RaycastHit& hit) const override;

private:
    EntityQuery _boxes, _boxBuffers;
};

// Tests rectangles on the ground: sites, their groups and the footprints of buildings.
class Raycaster2D : public WorldRaycaster {
public:
    using WorldRaycaster::WorldRaycaster;

protected:
    void OnCreate() override;
    void ScheduleTests(const Ray& ray, RaycastMask mask, const Hits& hits) const override;
    Entity FindSegmentGroup(const RaycastHit& hit) const override;

private:
    EntityQuery _rectangles;
};

namespace CellRaycaster {

// The cell that the ray meets on the ground. Nothing when it goes to the sky.
std::optional<FCell2> Raycast(const Ray& ray);

}

// Which thing was hit.
namespace RaycastResolver {

SegmentGuid ResolveSegmentGuid(const RaycastHit& hit);
VillageSiteIndex ResolveSiteIndex(const RaycastHit& hit);
SiteGroupIndex ResolveSiteGroupIndex(const RaycastHit& hit);
// Null for anything but a villager.
SceneObject* TryResolveVillagerSceneObject(const RaycastHit& hit, EntityManager& entities);

}

}
