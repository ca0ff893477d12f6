/*
 * Keeps the marker in step with what happens to the entities of a zone: each creation, showing,
 * hiding or destruction goes with the matching mark. A hidden zone stays built, so it can return
 * without a request until the marker gives it up as garbage.
 */
#include "World/Streaming/Explore/VillageExploreStorage.h"

#include "World/Streaming/Explore/VillageExploreObjectFactory.h"

namespace Nimb::Game {

void VillageExploreStorage::Show(const FZone2& zone, const std::vector<Protocol::CellSimple>& cells) {
    // Create only adds, so a second answer would otherwise leave two sets of entities in one zone.
    if (_marker.Contains(zone)) _visibility.Destroy(zone);
    _factory.Create(zone, cells);
    _marker.MarkAsVisible(zone);
}

bool VillageExploreStorage::ShowIfPossible(const FZone2& zone) {
    if (_marker.IsVisible(zone)) return true;
    if (!_marker.CanBeShown(zone)) return false;
    _visibility.Show(zone);
    _marker.MarkAsVisible(zone);
    return true;
}

void VillageExploreStorage::HideExcept(const std::vector<FZone2>& zones) {
    for (const FZone2& zone : _marker.CollectExcept(zones)) {
        if (!_marker.IsVisible(zone)) continue;
        _visibility.Hide(zone);
        _marker.MarkAsInvisible(zone);
    }
}

void VillageExploreStorage::DestroyGarbage() {
    const std::optional<FZone2> zone = _marker.TryCollectGarbage();
    if (!zone) return;
    _visibility.Destroy(*zone);
    _marker.Remove(*zone);
}

}
