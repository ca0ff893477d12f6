#pragma once

#include "Base/Scenes/SceneObjectPool.h"
#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// What BuildingBubbles does for all kinds.
class AnyBuildingBubbles {
public:
    using Segment = std::shared_ptr<SegmentRecord>;

    // Above the middle of the building, in metres.
    static constexpr float Height = 8;

    // The buildings that have a bubble, in the order in which they got it. A copy, so that whoever walks through it may
    // give bubbles back.
    std::vector<SegmentGuid> Buildings() const;
    // Nothing happens when the building has none.
    void Return(SegmentGuid building);
    void ReturnAll();

protected:
    AnyBuildingBubbles(std::shared_ptr<AnySceneObjectPool> pool, Transform& root);

    SceneObject& ShowObject(const Segment& building);
    SceneObject* FindObject(SegmentGuid building) const;

private:
    std::shared_ptr<AnySceneObjectPool> _pool;
    Handle<Transform> _root;
    Dictionary<SegmentGuid, Handle<SceneObject>> _bubbles;
};

// The bubbles of one kind over a village: at most one for each building, all from one pool. A decorator gives them all
// back when it undecorates.
//
// Their root stands at the corner of the village's cell. It may be inactive, as pins are while the camera is too far
// away or a mode has no use for them. Bubbles that are named by the GUID of their building give way to more important
// ones of other groups.
template <class T>
class BuildingBubbles : public AnyBuildingBubbles {
public:
    BuildingBubbles(const SceneObjectPool<T>& pool, Transform& root) : AnyBuildingBubbles(pool.Untyped(), root) {}

    // The one that the building has, or another. A UISegmentBubble beside it learns which building it is.
    T& Show(const Segment& building) { return *Handle<T>(ShowObject(building).template GetComponent<T>()); }
    // Null when the building has none.
    T* Find(SegmentGuid building) const {
        const SceneObject* bubble = FindObject(building);
        return bubble ? bubble->GetComponent<T>() : nullptr;
    }
};

}
