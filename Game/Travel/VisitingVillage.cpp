/*
 * Turns the visited village into change events: each Tick compares its guid and owner with those
 * of the last one. The constructor takes the first values, so a visit already under way raises
 * nothing.
 */
#include "Game/Travel/VisitingVillage.h"

namespace Nimb::Game {

namespace {

template <class T>
std::optional<T> PartOf(const VillageSimpleRecord* village, T VillageSimpleRecord::* part) {
    return village ? std::optional(village->*part) : std::nullopt;
}

}

LazyVisitingVillageEventInvoker::LazyVisitingVillageEventInvoker(const IVisitingVillageProvider& visitingVillage)
    : _visitingVillage(visitingVillage),
      _lastVisitingVillageGuid(PartOf(visitingVillage.Get(), &VillageSimpleRecord::Guid)),
      _lastVisitingVillageOwner(PartOf(visitingVillage.Get(), &VillageSimpleRecord::Owner)) {}

void LazyVisitingVillageEventInvoker::Tick() {
    const auto village = PartOf(_visitingVillage.Get(), &VillageSimpleRecord::Guid);
    // Listeners may end the visit.
    const auto owner = PartOf(_visitingVillage.Get(), &VillageSimpleRecord::Owner);
    // Both old values are replaced before any event, so a listener that throws does not cause the
    // same change to be told again.
    const auto lastVillage = std::exchange(_lastVisitingVillageGuid, village);
    const auto lastOwner = std::exchange(_lastVisitingVillageOwner, owner);
    if (lastVillage != village) OnVisitingVillageGuidChanged(lastVillage, village);
    if (lastOwner != owner) OnVisitingVillageOwnerChanged(lastOwner, owner);
}

}
