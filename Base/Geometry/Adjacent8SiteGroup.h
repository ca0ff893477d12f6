#pragma once

#include <span>
#include <vector>

#include "Base/Types/VillageKeys.h"
#include "Engine/Core/Vector.h"
#include "Engine/Jobs/NativeArray.h"
#include "Engine/Objects/EngineObject.h"

namespace Nimb::Base {

// The neighbours of each site group, for jobs on other threads.
class Adjacent8SiteGroupForJob {
public:
    Adjacent8SiteGroupForJob() = default;
    // The maps hold, for each group, where its part of the buffer starts and how long it is.
    Adjacent8SiteGroupForJob(int siteGroupCount, std::span<const Vector2Int> indexMap,
                             std::span<const SiteGroupIndex> indexBuffer, std::span<const Vector2Int> dirMap,
                             std::span<const Vector2Int> dirBuffer, Allocator allocator);

    int SiteGroupCount() const { return _siteGroupCount; }
    // These last until Dispose, and are empty for a group that there is not.
    std::span<const SiteGroupIndex> GetAdjacent8SiteGroupIndices(SiteGroupIndex group) const;
    // The way to each neighbour, in the same order.
    std::span<const Vector2Int> GetAdjacent8SiteGroupDirs(SiteGroupIndex group) const;
    void Dispose() { *this = {}; }

private:
    int _siteGroupCount = 0;
    NativeArray<Vector2Int> _indexMap;
    NativeArray<SiteGroupIndex> _indexBuffer;
    NativeArray<Vector2Int> _dirMap;
    NativeArray<Vector2Int> _dirBuffer;
};

// The same as it comes with a village layout.
class Adjacent8SiteGroup final : public Asset {
public:
    Adjacent8SiteGroupForJob ToForJobData(Allocator allocator) const;
    static void Describe(Record<Adjacent8SiteGroup>& record);

private:
    int _count = 0;
    std::vector<Vector2Int> _indexMap;
    std::vector<SiteGroupIndex> _indexBuffer;
    std::vector<Vector2Int> _dirMap;
    std::vector<Vector2Int> _dirBuffer;
};

}
