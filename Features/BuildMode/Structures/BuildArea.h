#pragma once

#include "Base/Geometry/BlockCube.h"
#include "Base/Geometry/Site.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/Observable.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// The space that the building may fill. An area without any size allows everything.
struct IBuildArea {
    virtual ~IBuildArea() = default;
    virtual void Set(const SiteLocalCube& area) = 0;
    virtual bool TestInside(const BlockCube& cube) const = 0;
    // Blocks keep two metres away from the edges.
    virtual bool TestOnGround(const BuildingBlockCoord& coord) const = 0;
    virtual bool TestOnGround(const UMeter2& coord) const = 0;
    // All of the ground that these two allow, in metres.
    virtual Rect Ground() const = 0;
    // The edges count as well.
    virtual bool TestOnFullRect(const UMeter2& coord) const = 0;
    virtual UMeter2 ClampOnGround(const UMeter2& coord) const = 0;
    virtual BlockCube AsBlockCube() const = 0;
    virtual const ObservableValue<UMeter3>& Size() const = 0;
    virtual UChunk2 ChunkSize() const = 0;
    // In metres.
    virtual Vector2Int RectSize() const = 0;
};

class BuildArea : public Object, public IBuildArea {
public:
    using Interfaces = Types<IBuildArea>;

    void Set(const SiteLocalCube& area) override;
    bool TestInside(const BlockCube& cube) const override;
    bool TestOnGround(const BuildingBlockCoord& coord) const override;
    bool TestOnGround(const UMeter2& coord) const override;
    Rect Ground() const override;
    bool TestOnFullRect(const UMeter2& coord) const override;
    UMeter2 ClampOnGround(const UMeter2& coord) const override;
    BlockCube AsBlockCube() const override { return {_area.Min, _area.Size}; }
    const ObservableValue<UMeter3>& Size() const override { return _size; }
    UChunk2 ChunkSize() const override;
    Vector2Int RectSize() const override;

private:
    bool HasNoSize() const { return _area.Size == UMeter3(); }

    SiteLocalCube _area;
    ObservableValue<UMeter3> _size;
};

}
