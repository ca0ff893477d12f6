#pragma once

#include "Base/Geometry/CameraConfig.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// The rows of the file, which name their distance limits but do not have them.
class CameraConfigRawTable : public DictionaryTable<CameraConfigRawTable, CameraConfig> {
public:
    using DictionaryTable::DictionaryTable;
    static CameraConfig CreateErrorInfo(const CameraConfigKey& key);
};

// Finds the settings of distance limits among the assets. Throws a KeyNotFoundException for a name without one.
class ICameraDistanceLimits {
public:
    virtual ~ICameraDistanceLimits() = default;
    virtual CameraDistanceLimitConfig* Load(const std::string& address) = 0;
};

class CameraConfigTable {
public:
    CameraConfigTable(const CameraConfigRawTable& rawTable, ICameraDistanceLimits& limits)
        : _rawTable(rawTable), _limits(limits) {}

    // With its distance limits, which are loaded for the first request.
    const CameraConfig& operator[](const CameraConfigKey& key);

private:
    CameraDistanceLimitConfig* FindLimits(const std::string& address);

    const CameraConfigRawTable& _rawTable;
    ICameraDistanceLimits& _limits;
    Dictionary<CameraConfigKey, CameraConfig> _configs;
    Owned<CameraDistanceLimitConfig> _errorLimits;
};

}
