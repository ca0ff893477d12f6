/*
 * Lends pooled scene objects to buildings and remembers them by the building's GUID. A request
 * first looks for an entry, and borrows, places and records an object when there is none. Giving
 * back drops the entry, purges the object and hands it to the pool.
 */
#include "Game/Previews/Bubbles/BuildingBubbles.h"

#include <limits>

#include "Game/Previews/Bubbles/UISegmentBubble.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

AnyBuildingBubbles::AnyBuildingBubbles(std::shared_ptr<AnySceneObjectPool> pool, Transform& root)
    : _pool(std::move(pool)), _root(root) {
    // A whole village comes back at once, and is soon wanted again.
    _pool->Capacity = std::numeric_limits<int>::max();
}

std::vector<SegmentGuid> AnyBuildingBubbles::Buildings() const {
    std::vector<SegmentGuid> buildings;
    for (const auto& [building, bubble] : _bubbles) buildings.push_back(building);
    return buildings;
}

SceneObject* AnyBuildingBubbles::FindObject(SegmentGuid building) const {
    const Handle<SceneObject>* bubble = _bubbles.Find(building);
    return bubble ? bubble->Get() : nullptr;
}

SceneObject& AnyBuildingBubbles::ShowObject(const Segment& building) {
    // A bubble that is already up comes back as it stands: its place, its record and whether it is
    // active are not touched again.
    if (SceneObject* shown = FindObject(building->Guid)) return *shown;
    bool isNew = false;
    SceneObject& bubble = _pool->Borrow(&*_root, isNew);
    _bubbles.Set(building->Guid, bubble);
    bubble.GetTransform().SetLocalPosition(building->LocalCenter().ToUnit3F(Height));
    if (auto* segmentBubble = bubble.GetComponent<UISegmentBubble>()) segmentBubble->Initialize(building);
    // It may have been hidden behind another one when it went.
    bubble.SetActive(true);
    return bubble;
}

void AnyBuildingBubbles::Return(SegmentGuid building) {
    const Handle<SceneObject> bubble = FindObject(building);
    _bubbles.Remove(building);
    // The root takes its bubbles with it.
    if (!bubble) return;
    for (IRecyclable* component : bubble->GetComponents<IRecyclable>()) component->Purge();
    _pool->Return(bubble);
}

void AnyBuildingBubbles::ReturnAll() {
    // Walks over the copy, as Return removes entries from the dictionary itself.
    for (const SegmentGuid building : Buildings()) Return(building);
}

}
