#pragma once

#include "Base/Geometry/Ground.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

using namespace Engine;
using namespace Base;

// Was made once and fits footprints of any size, around whose centre it stands.
struct IResizableObject {
    virtual ~IResizableObject() = default;
    virtual void Resize(const UChunk2& size) = 0;
};

enum class StretchYMethod { Always1, MatchWidth };

// The scale that makes a thing of one chunk as large as the footprint. Throws an ArgumentOutOfRangeException for an
// unknown method.
Vector3 StretchToFootprint(const UChunk2& size, StretchYMethod method);

}
