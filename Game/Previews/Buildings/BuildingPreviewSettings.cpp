/*
 * Finds the camera setting for a building: first a row by its key or by the longer side of its
 * plot, then CheckByHeight, which may replace focus height and field of view for tall ones. The
 * search by size runs on _sortedBySize, a copy that SortBySize makes once the record is read.
 */
#include "Game/Previews/Buildings/BuildingPreviewSettings.h"

#include <algorithm>
#include <ranges>

#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger buildingPreviewSettingsLogger("BuildingPreviewSettings");
const RegisterSettings<BuildingPreviewSettings> registeredBuildingPreviewSettings;

}

CameraSettingBySegmentSize BuildingPreviewSettings::Get(const UChunk2& segmentSize, const BuildingKey& buildingKey,
                                                        float segmentHeight) const {
    const auto own = std::ranges::find(_exclusiveSettings, buildingKey, &CameraExclusiveSetting::BuildingKey);
    if (own == _exclusiveSettings.end()) return Get(segmentSize, segmentHeight);
    // A building's own setting still gives way to the rows by height; its SegmentSize plays no
    // part.
    return CheckByHeight(own->CameraSetting, segmentHeight);
}

CameraSettingBySegmentSize BuildingPreviewSettings::Get(const UChunk2& segmentSize, float segmentHeight) const {
    const int longSide = segmentSize.Long().GetValue();
    // Takes the smallest row that is large enough. With rows for 2, 4 and 8, a side of 3 or 4 gets
    // the row for 4, and a side of 9 finds none.
    const auto row = std::ranges::lower_bound(_sortedBySize, longSide, {}, &CameraSettingBySegmentSize::SegmentSize);
    if (row != _sortedBySize.end()) return CheckByHeight(*row, segmentHeight);
    buildingPreviewSettingsLogger.Error(this,
                                        segmentSize.ToString() + " 에 알맞는 카메라 세팅이 설정되어있지 않습니다.");
    // What stands in here is not adjusted by height.
    return _cameraBySegmentSize.empty() ? CameraSettingBySegmentSize() : _cameraBySegmentSize.front();
}

CameraSettingBySegmentSize BuildingPreviewSettings::CheckByHeight(const CameraSettingBySegmentSize& setting,
                                                                  float segmentHeight) const {
    const auto isReached = [&](const auto& row) { return segmentHeight >= static_cast<float>(row.SegmentHeight); };
    // The last row that is reached wins, so rows have to be written from low to high; nothing
    // sorts them. With 0, 20 and 40, a height of 25 takes the row for 20.
    const auto fromTop = std::views::reverse(_cameraBySegmentHeight);
    const auto row = std::ranges::find_if(fromTop, isReached);
    // A row for height 0 changes nothing, just as if no row had been reached.
    if (row == fromTop.end() || row->SegmentHeight == 0) return setting;
    CameraSettingBySegmentSize adjusted = setting;
    // Distance and centre offset stay those of the size.
    adjusted.FocusHeight = row->FocusHeight;
    adjusted.FieldOfView = row->FieldOfView;
    return adjusted;
}

std::optional<SegmentSkinKey> BuildingPreviewSettings::GetOverrideSegmentSkinKey() const {
    if (_overrideSegmentSkinName.empty()) return {};
    return SegmentSkinKey(_overrideSegmentSkinName);
}

void BuildingPreviewSettings::SortBySize() {
    _sortedBySize = _cameraBySegmentSize;
    // Stable, so that of two rows with the same size the one written first is found.
    std::ranges::stable_sort(_sortedBySize, {}, &CameraSettingBySegmentSize::SegmentSize);
}

void CameraSettingBySegmentSize::Describe(Record<CameraSettingBySegmentSize>& record) {
    using Self = CameraSettingBySegmentSize;
    record.Fields<&Self::SegmentSize, &Self::FocusHeight, &Self::CameraDistance, &Self::FieldOfView,
                  &Self::CenterOffset>();
}

void CameraExclusiveSetting::Describe(Record<CameraExclusiveSetting>& record) {
    using Self = CameraExclusiveSetting;
    record.Fields<&Self::BuildingKey, &Self::CameraSetting>();
}

void CameraSettingBySegmentHeight::Describe(Record<CameraSettingBySegmentHeight>& record) {
    using Self = CameraSettingBySegmentHeight;
    record.Fields<&Self::SegmentHeight, &Self::FocusHeight, &Self::FieldOfView>();
}

void BuildingPreviewSettings::Describe(Record<BuildingPreviewSettings>& record) {
    using Self = BuildingPreviewSettings;
    record.Fields<&Self::_cameraBySegmentSize, &Self::_exclusiveSettings, &Self::_cameraBySegmentHeight,
                  &Self::_defaultSpin, &Self::_defaultTilt, &Self::_overrideSegmentSkinName>();
    // _sortedBySize is not a field of the record. Without this step it would stay empty, and each
    // search by size would end in the error.
    record.AfterReading<&Self::SortBySize>();
}

}
