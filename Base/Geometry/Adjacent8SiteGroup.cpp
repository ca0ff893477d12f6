/*
 * Looks up the neighbours of a site group, and the ways to them, in flat buffers shared by the
 * groups. A map entry holds the start and length of a group's part, and Slice cuts that part out
 * for both lookups. The asset gets its lists through Describe, and ToForJobData passes them on to
 * the form that jobs read.
 */
#include "Base/Geometry/Adjacent8SiteGroup.h"

#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Base {

namespace {

// A group outside the map or a part outside the buffer gives an empty span. With 12 elements, a
// part from 8 with length 8 is refused, as 8 is more than 12 - 8. Subtracting avoids the overflow
// that start + length could have.
template <class T>
std::span<const T> Slice(const NativeArray<Vector2Int>& map, const NativeArray<T>& buffer, SiteGroupIndex group) {
    const int index = group.ToArrayIndex();
    if (index < 0 || index >= map.Length()) return {};
    const auto [start, length] = map[index];
    // The layout is made by hand, so it may name more than there is.
    if (start < 0 || length < 0 || start > buffer.Length() - length) return {};
    return buffer.Span().subspan(static_cast<std::size_t>(start), static_cast<std::size_t>(length));
}

}

Adjacent8SiteGroupForJob::Adjacent8SiteGroupForJob(int siteGroupCount, std::span<const Vector2Int> indexMap,
                                                   std::span<const SiteGroupIndex> indexBuffer,
                                                   std::span<const Vector2Int> dirMap,
                                                   std::span<const Vector2Int> dirBuffer, Allocator allocator)
    : _siteGroupCount(siteGroupCount),
      _indexMap(indexMap, allocator),
      _indexBuffer(indexBuffer, allocator),
      _dirMap(dirMap, allocator),
      _dirBuffer(dirBuffer, allocator) {}

std::span<const SiteGroupIndex> Adjacent8SiteGroupForJob::GetAdjacent8SiteGroupIndices(SiteGroupIndex group) const {
    return Slice(_indexMap, _indexBuffer, group);
}
std::span<const Vector2Int> Adjacent8SiteGroupForJob::GetAdjacent8SiteGroupDirs(SiteGroupIndex group) const {
    return Slice(_dirMap, _dirBuffer, group);
}

Adjacent8SiteGroupForJob Adjacent8SiteGroup::ToForJobData(Allocator allocator) const {
    return {_count, _indexMap, _indexBuffer, _dirMap, _dirBuffer, allocator};
}

void Adjacent8SiteGroup::Describe(Record<Adjacent8SiteGroup>& record) {
    using Self = Adjacent8SiteGroup;
    record.Fields<&Self::_count, &Self::_indexMap, &Self::_indexBuffer, &Self::_dirMap, &Self::_dirBuffer>();
}

}
