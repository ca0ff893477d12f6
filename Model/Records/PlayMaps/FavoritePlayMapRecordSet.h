#pragma once

#include <vector>

#include "Base/Types/PlayMapKeys.h"
#include "Base/Types/TimeValues.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Model {

struct FavoritePlayMapRecord {
    Base::PlayMapGuid PlayMapGuid;
    UtcTime RegisteredTime;
};

// The maps that the player marked. Empty until the server was asked for them.
class FavoritePlayMapRecordSet {
public:
    void Init(const ProtoList<Protocol::ProtoMultiModeFavoritePlayMapInfo>& infos);
    void Add(const FavoritePlayMapRecord& record) { _records.push_back(record); }
    void Remove(PlayMapGuid guid);

    int Count() const { return static_cast<int>(_records.size()); }
    auto begin() const { return _records.begin(); }
    auto end() const { return _records.end(); }
    bool Has(PlayMapGuid guid) const;
    // The newest first.
    std::vector<PlayMapGuid> GetGuids() const;

private:
    std::vector<FavoritePlayMapRecord> _records;
};

}
