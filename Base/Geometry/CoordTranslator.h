#pragma once

#include "Base/Geometry/Space.h"
#include "Base/Geometry/Zone.h"

namespace Nimb::Base {

// Between places on the island and in the scene, whose origin follows the view.
class ICoordTranslator {
public:
    virtual ~ICoordTranslator() = default;

    virtual GZone2 ToGeo(const FZone2& zone) const = 0;
    virtual GCell2 ToGeo(const FCell2& cell) const = 0;
    virtual GMeter2 ToGeo(const FMeter2& place) const = 0;
    virtual GChunk2 ToGeo(const FChunk2& place) const = 0;
    virtual FZone2 ToFloating(const GZone2& zone) const = 0;
    virtual FCell2 ToFloating(const GCell2& cell) const = 0;
    virtual FMeter2 ToFloating(const GMeter2& place) const = 0;
    virtual FChunk2 ToFloating(const GChunk2& place) const = 0;

    GMeterRect ToGeo(const FMeterRect& rect) const { return {ToGeo(rect.Min), rect.Size}; }
    GChunkRect ToGeo(const FChunkRect& rect) const { return {ToGeo(rect.Min), rect.Size}; }
    FMeterRect ToFloating(const GMeterRect& rect) const { return {ToFloating(rect.Min), rect.Size}; }
    FChunkRect ToFloating(const GChunkRect& rect) const { return {ToFloating(rect.Min), rect.Size}; }
    FMeter3 ToFloating(const GMeter3& place) const { return FMeter3(ToFloating(place.To2()), place.Y); }
    FChunk2 ToFloating(const GCell2& cell, const CChunk2& place) const { return ToFloating(cell) + place; }
    FMeter2 ToFloating(const GCell2& cell, const CMeter2& place) const { return ToFloating(cell) + place; }
};

// Held only by what moves the view to another part of the world.
class ICoordTranslatorModifier : public ICoordTranslator {
public:
    // Its smallest column must be even, as that of every zone is, or else odd columns would lie wrong. All places in
    // the scene from before are stale afterwards.
    virtual void SetFloatingOrigin(const GZone2& origin) = 0;
};

class CoordTranslator final : public ICoordTranslatorModifier {
public:
    explicit CoordTranslator(const GZone2& origin) { CoordTranslator::SetFloatingOrigin(origin); }

    using ICoordTranslator::ToFloating;
    using ICoordTranslator::ToGeo;
    GZone2 ToGeo(const FZone2& zone) const override;
    GCell2 ToGeo(const FCell2& cell) const override;
    GMeter2 ToGeo(const FMeter2& place) const override { return _floatingOriginInMeter + place.ToScalar(); }
    GChunk2 ToGeo(const FChunk2& place) const override { return _floatingOriginInChunk + place.ToScalar(); }
    FZone2 ToFloating(const GZone2& zone) const override;
    FCell2 ToFloating(const GCell2& cell) const override;
    FMeter2 ToFloating(const GMeter2& place) const override { return FMeter2(place - _floatingOriginInMeter); }
    FChunk2 ToFloating(const GChunk2& place) const override { return FChunk2(place - _floatingOriginInChunk); }
    void SetFloatingOrigin(const GZone2& origin) override;

private:
    GZone2 _floatingOrigin;
    GChunk2 _floatingOriginInChunk;
    GMeter2 _floatingOriginInMeter;
};

}
