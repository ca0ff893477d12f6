#pragma once

#include <memory>
#include <vector>

#include "Base/Geometry/Rect.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/BuildingType.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/VillageEdit/Fwd.h"
#include "World/Buildings/SegmentAppearance.h"
#include "World/Core/SegmentPlacement.h"

namespace Nimb::Game {

// A building as the edit has it. Editors and steps of the history share one for each building.
class SegmentProxy {
public:
    SegmentAppearanceDef Appearance;

    // One that is yet to be built has an empty GUID.
    SegmentProxy(SegmentGuid guid, SegmentAppearanceDef appearance, const ScenePlacement& placement,
                 const Data::BuildingInfo& buildingInfo, Base::Level level, SegmentState state);

    SegmentGuid Guid() const { return _guid; }
    const Data::BuildingInfo& BuildingInfo() const { return *_buildingInfo; }
    const Base::BuildingKey& BuildingKey() const;
    Base::Level Level() const { return _level; }
    SegmentState State() const { return _state; }
    Base::SegmentSkinKey SegmentSkinKey() const { return Appearance.SegmentSkinKey.value_or(Base::SegmentSkinKey()); }

    const ScenePlacement& Placement() const { return _placement; }
    FChunk2 Pivot() const { return _placement.Pivot; }
    RotationCW4 Rotation() const { return _placement.Rotation; }
    void SetPlacement(const ScenePlacement& placement) { _placement = placement; }
    // Its footprint.
    FChunkRect AABB() const;
    FMeter2 Center() const { return AABB().Center(); }
    // Before any turn.
    const UChunk2& NaturalSize() const { return Appearance.BuildingSize; }
    UMeter2 NaturalCenter() const { return NaturalSize().Half(); }

private:
    SegmentGuid _guid;
    ScenePlacement _placement;
    const Data::BuildingInfo* _buildingInfo;
    Base::Level _level;
    SegmentState _state;
};

// All buildings of the edit. One that was stored keeps its proxy, so that it can come back.
struct ISegmentProxyProvider {
    using Proxy = std::shared_ptr<SegmentProxy>;

    virtual ~ISegmentProxyProvider() = default;
    virtual const std::vector<Proxy>& SegmentProxies() const = 0;
    virtual void Add(Proxy proxy) = 0;
    // The new one comes last.
    virtual void ReplaceOrAdd(Proxy proxy) = 0;
};

class SegmentProxyProvider : public Object, public ISegmentProxyProvider {
public:
    using Interfaces = Types<ISegmentProxyProvider>;
    explicit SegmentProxyProvider(std::vector<Proxy> proxies) : _proxies(std::move(proxies)) {}

    const std::vector<Proxy>& SegmentProxies() const override { return _proxies; }
    void Add(Proxy proxy) override { _proxies.push_back(std::move(proxy)); }
    void ReplaceOrAdd(Proxy proxy) override;

private:
    std::vector<Proxy> _proxies;
};

namespace SegmentProxyProviderUtils {

// Throws a KeyNotFoundException when there is none.
const std::shared_ptr<SegmentProxy>& First(const ISegmentProxyProvider& provider, SegmentGuid guid);
// Null when there is none.
std::shared_ptr<SegmentProxy> TryGetFirst(const ISegmentProxyProvider& provider, SegmentGuid guid);

}

}
