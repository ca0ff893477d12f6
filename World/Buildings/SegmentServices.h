#pragma once

#include <unordered_map>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Object.h"
#include "World/Buildings/Fwd.h"
#include "World/Graphics/Fwd.h"

namespace Nimb::Game {

// Draws a line around buildings, one for each at most.
class SegmentOutlineService : public Object {
public:
    explicit SegmentOutlineService(SegmentSceneObjectGetter& getter) : _getter(getter) {}
    void Create(SegmentGuid guid);
    void Destroy(SegmentGuid guid);

private:
    SegmentSceneObjectGetter& _getter;
    std::unordered_map<SegmentGuid, Handle<SSOutlineFeed>> _outlines;
};

// Moves the animated parts of a building.
class SegmentAnimatorService : public Object {
public:
    explicit SegmentAnimatorService(SegmentSceneObjectGetter& getter) : _getter(getter) {}
    void Play(SegmentGuid guid, int triggerId);
    void Reset(SegmentGuid guid);

private:
    SegmentSceneObjectGetter& _getter;
};

}
