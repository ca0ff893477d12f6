/*
 * Joins camera rows with their distance limits. A request looks in the cache first, then copies
 * the raw row, attaches the limits and keeps the result, so later requests for the key skip the
 * loading.
 */
#include "Data/Tables/Cameras/CameraConfigTable.h"

namespace Nimb::Data {

CameraConfig CameraConfigRawTable::CreateErrorInfo(const CameraConfigKey& key) {
    CameraConfig config;
    config.Key = key;
    config.PreferredCameraState = {210.0f, 600.0f};
    config.IsPanEnabled = true;
    config.GesturePivot = GesturePivotType::TouchPoint;
    config.RotationMethod = CameraRotationMethod::Snap;
    return config;
}

const CameraConfig& CameraConfigTable::operator[](const CameraConfigKey& key) {
    if (const CameraConfig* config = _configs.Find(key)) return *config;
    CameraConfig config = _rawTable[key];
    // Set on the copy, since the raw table is const and its rows have just the name of the limits.
    config.CameraDistanceLimitConfig = FindLimits(config.InternalCameraDistanceLimitKey);
    return _configs.Add(key, std::move(config));
}

CameraDistanceLimitConfig* CameraConfigTable::FindLimits(const std::string& address) {
    // Error rows name none.
    CameraDistanceLimitConfig* found = address.empty() ? nullptr : _limits.Load(address);
    if (found) return found;
    // Created once at the first need and owned here, so the configs that share it hold a plain
    // pointer that is valid while this table lives.
    if (!_errorLimits) _errorLimits = CameraDistanceLimitConfig::CreateError();
    return _errorLimits.get();
}

const RegisterTable<CameraConfigRawTable> registeredCameraConfigRawTable("Camera_Config");

}
