#pragma once

#include <optional>
#include <vector>

#include "Base/Geometry/Ground.h"
#include "Base/Records/CompositeKeys.h"
#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Objects/EngineObject.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

struct CameraSettingBySegmentSize {
    // The longest side in chunks up to which it holds.
    int SegmentSize = 0;
    float FocusHeight = 4;
    float CameraDistance = 120;
    float FieldOfView = 14;
    // In parts of the distance.
    Vector2 CenterOffset;

    static void Describe(Record<CameraSettingBySegmentSize>& record);
};

struct CameraExclusiveSetting {
    Base::BuildingKey BuildingKey;
    CameraSettingBySegmentSize CameraSetting;

    static void Describe(Record<CameraExclusiveSetting>& record);
};

// Takes the place of what the size says, from that height on.
struct CameraSettingBySegmentHeight {
    int SegmentHeight = 0;
    float FocusHeight = 0;
    float FieldOfView = 0;

    static void Describe(Record<CameraSettingBySegmentHeight>& record);
};

// From where previews show buildings.
class BuildingPreviewSettings : public Asset {
public:
    // Some buildings have a setting of their own. The height is in metres.
    CameraSettingBySegmentSize Get(const UChunk2& segmentSize, const BuildingKey& buildingKey,
                                   float segmentHeight) const;
    // A building that is too large for all of them is logged.
    CameraSettingBySegmentSize Get(const UChunk2& segmentSize, float segmentHeight) const;
    CameraSettingBySegmentSize CheckByHeight(const CameraSettingBySegmentSize& setting, float segmentHeight) const;
    Quaternion DefaultRotation() const { return Quaternion::Euler(_defaultTilt, _defaultSpin, 0); }
    // The ground of all buildings. Nothing when each has its own.
    std::optional<SegmentSkinKey> GetOverrideSegmentSkinKey() const;

    static void Describe(Record<BuildingPreviewSettings>& record);

private:
    void SortBySize();

    // The first one as it was written also stands in where none is large enough.
    std::vector<CameraSettingBySegmentSize> _cameraBySegmentSize;
    std::vector<CameraSettingBySegmentSize> _sortedBySize;
    std::vector<CameraExclusiveSetting> _exclusiveSettings;
    std::vector<CameraSettingBySegmentHeight> _cameraBySegmentHeight;
    float _defaultSpin = 210;
    float _defaultTilt = 18;
    std::string _overrideSegmentSkinName = "SegmentSkin_GrassAlpha_Catalog";
};

}
