#pragma once

#include <map>
#include <unordered_map>

#include "Base/Types/BuildingKeys.h"
#include "Framework/Pins/PinVisibilityConfigTable.h"

namespace Nimb::Framework {

// Shows one bubble over each building, however many groups have one there. Bubbles are the objects under the roots of
// pin groups that are named by the GUID of a building.
class PinActivationUpdateManager : public Object {
public:
    explicit PinActivationUpdateManager(const PinVisibilityConfigTable& config) : _config(config) {}

    // Finds the bubbles that come under the root. Those that were found stay when the group is removed.
    void AddGroupHandler(SceneObject& root, PinGroupKey key);
    void RemoveGroupHandler(SceneObject& root);

private:
    // By their priority.
    using Bubbles = std::map<int, Handle<SceneObject>>;

    void FindBubbles(const SceneObject& root, PinGroupKey key);
    void AddBubble(SceneObject& bubble, SegmentGuid segment, PinGroupKey key);
    void RemoveBubble(SegmentGuid segment, int priority);
    // Takes a copy, since what it switches may add and remove bubbles.
    static void ShowFirst(Bubbles bubbles);

    const PinVisibilityConfigTable& _config;
    std::unordered_map<SegmentGuid, Bubbles> _bubbles;
};

}
