#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Entities/ComponentSystem.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

// Finds the scene objects of buildings. It looks through all of them, so keep what it finds in a handle.
class SegmentSceneObjectGetter : public ComponentSystem {
public:
    // Logs it when there is none, and returns null.
    SceneObject* Get(SegmentGuid guid) const;
    // Silent.
    SceneObject* TryGet(SegmentGuid guid) const;
    // Hides the building until the subscription goes, also when it is built anew meanwhile.
    Subscription Hide(SegmentGuid guid) const;
    // How many buildings are drawn in detail.
    int CountCombinedSegments() const;

    void OnCreate() override;

private:
    SegmentSceneObject* Find(SegmentGuid guid) const;

    EntityQuery _segments, _structures;
};

}
