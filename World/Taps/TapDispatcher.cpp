/*
 * Walks a tap through the handler chains in a fixed order and stops at the first step that answers
 * true. Custom handlers come first, then what the ray meets in 3D, then rectangles on the ground,
 * the cell, and empty space. The event mask decides which kinds the raycasters look for, so a
 * blocked kind lets the ray reach what lies behind it.
 */
#include "World/Taps/TapDispatcher.h"

namespace Nimb::Game {

void TapDispatcher::Tap(const Ray& ray) const {
    Dispatch(ray);
    // Dispatch's answer is dropped, so this chain hears of taken and untaken taps alike.
    _chains.After.Invoke(ray);
}

bool TapDispatcher::Dispatch(const Ray& ray) const {
    return _chains.Custom.Invoke(ray) || TapIn3D(ray) || TapOnGround(ray) || TapCell(ray) ||
           _chains.EmptySpace.Invoke(ray);
}

bool TapDispatcher::TapIn3D(const Ray& ray) const {
    const RaycastMask mask = _mask.Get() & (RaycastMask::Segment3D | RaycastMask::StreetPipo | RaycastMask::Villager);
    const auto hit = mask == RaycastMask::None ? std::nullopt : _raycaster3D.Raycast(ray, mask);
    if (!hit) return false;
    if (hit->RaycastTarget.TargetType != RaycastTargetType::Segment3D) return TapPipo(*hit);
    // A building hides what is behind it, whether somebody has a use for the tap or not.
    _chains.Segments.Invoke(*hit);
    return true;
}

bool TapDispatcher::TapPipo(const RaycastHit& hit) const {
    if (hit.RaycastTarget.TargetType == RaycastTargetType::StreetPipo) return _chains.Pipos.Invoke({hit.Entity});
    SceneObject* villager = RaycastResolver::TryResolveVillagerSceneObject(hit, _entities);
    // A hit that yields no scene object counts as not taken, and Dispatch goes on to the ground.
    return villager && _chains.Pipos.Invoke({hit.Entity, villager});
}

bool TapDispatcher::TapOnGround(const Ray& ray) const {
    const RaycastMask mask = _mask.Get() & (RaycastMask::Site2D | RaycastMask::Segment2D | RaycastMask::SiteGroup2D);
    const auto hit = mask == RaycastMask::None ? std::nullopt : _raycaster2D.Raycast(ray, mask);
    if (!hit) return false;
    switch (hit->RaycastTarget.TargetType) {
        case RaycastTargetType::Site2D: return _chains.Sites.Invoke(*hit);
        case RaycastTargetType::SiteGroup2D: return _chains.SiteGroups.Invoke(*hit);
        default: return _chains.Segments.Invoke(*hit);
    }
}

bool TapDispatcher::TapCell(const Ray& ray) const {
    // The ground is worked out only when somebody listens for cells.
    const auto cell = _chains.Cells.Count() > 0 ? CellRaycaster::Raycast(ray) : std::nullopt;
    return cell && _chains.Cells.Invoke(*cell);
}

}
