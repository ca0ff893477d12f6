#include "Game/Rules/Land/RestrictAreaChecker.h"

#include "Base/Geometry/XZ.h"
#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Village/RestrictAreaTables.h"
#include "Engine/Tasks/Await.h"
#include "Game/Openers/Stories.h"
#include "Model/Records/Village/SiteRecords.h"

namespace Nimb::Game {

namespace {

template <class Map, class Key>
std::optional<RestrictAreaKey> AreaIn(const Map& areas, const Key& key) {
    const auto found = areas.find(key);
    return found == areas.end() ? std::nullopt : std::optional(found->second);
}

template <class Map, class Key>
void AddOnce(Map& areas, const Key& key, RestrictAreaKey area) {
    if (areas.try_emplace(key, area).second) return;
    throw ArgumentException(key.ToString() + " belongs to two restricted areas.");
}

}

RestrictAreaChecker::RestrictAreaChecker(const RestrictPositionTable& positions, const RestrictAreaTable& areas,
                                         const RestrictDialogueTable& dialogues, const VillageLayout& layout,
                                         const SiteCleanRecordSet& sites, const SiteGroupUnlockRecord& siteGroups,
                                         Optional<IStoryPlayer> storyPlayer)
    : _positions(positions),
      _areas(areas),
      _dialogues(dialogues),
      _layout(layout),
      _sites(sites),
      _siteGroups(siteGroups),
      _storyPlayer(storyPlayer) {
    for (const RestrictPositionInfo& position : positions) AddArea(position);
}

void RestrictAreaChecker::AddArea(const RestrictPositionInfo& position) {
    const SiteLayout& core = _layout[position.CoreResourceProp.SiteIndex];
    AddOnce(_restrictAreaBySiteGroupIndex, core.GroupIndex, position.Key);
    for (const Vector2Int& offset : _areas[position.AreaType].RelativeCoord) {
        const XZ turned = RotationCW4Utils::Rotate(position.RotationCW,
                                                   XZ{static_cast<float>(offset.x), static_cast<float>(offset.y)});
        const auto site =
            _layout.TryGetRelativeCoordSiteIndex(core.Index, static_cast<int>(turned.X), static_cast<int>(turned.Z));
        if (site) AddSite(_layout[*site], position.Key);
    }
}

void RestrictAreaChecker::AddSite(const SiteLayout& site, RestrictAreaKey area) {
    AddOnce(_restrictAreaBySiteIndex, site.Index, area);
    _restrictSiteIndices[area].insert(site.Index);
    for (const CChunk2& chunk : site.Rect()) _restrictAreaChunks.insert(chunk);
}

const RestrictPositionInfo& RestrictAreaChecker::operator[](RestrictAreaKey area) const { return _positions[area]; }
const RestrictAreaInfo& RestrictAreaChecker::operator[](const RestrictAreaType& type) const { return _areas[type]; }

std::optional<RestrictAreaKey> RestrictAreaChecker::TryGetRestrictArea(VillageSiteIndex site) const {
    return AreaIn(_restrictAreaBySiteIndex, site);
}

std::optional<RestrictAreaKey> RestrictAreaChecker::TryGetRestrictAreaKeyBySiteGroupIndex(SiteGroupIndex group) const {
    return AreaIn(_restrictAreaBySiteGroupIndex, group);
}

ResourcePropKey RestrictAreaChecker::GetCorePropKey(RestrictAreaKey area) const {
    return _positions[area].CoreResourceProp.Key;
}

VillageSiteIndex RestrictAreaChecker::GetCorePropSiteIndex(RestrictAreaKey area) const {
    return _positions[area].CoreResourceProp.SiteIndex;
}

RestrictAreaChecker::Sites RestrictAreaChecker::ExceptWith(const Sites& ownedSites) const {
    Sites others;
    for (const auto& [site, area] : _restrictAreaBySiteIndex) {
        if (!ownedSites.contains(site)) others.insert(site);
    }
    return others;
}

int RestrictAreaChecker::CountReached(const RestrictAreaType& type, RestrictDialogue dialogue) const {
    return static_cast<int>(std::ranges::count_if(_restrictAreaBySiteGroupIndex, [&](const auto& entry) {
        const auto& [group, area] = entry;
        if (_siteGroups.IsLocked(group) || _positions[area].AreaType != type) return false;
        return dialogue == RestrictDialogue::Discover || _sites.IsOwnedSite(GetCorePropSiteIndex(area));
    }));
}

Task<bool> RestrictAreaChecker::PlayDialogAsync(RestrictAreaKey area, RestrictDialogue dialogue) {
    const RestrictAreaType& type = _positions[area].AreaType;
    const RestrictDialogueKey order{type, CountReached(type, dialogue)};
    const RestrictDialogueInfo* info = _dialogues.TryGetValue(order);
    if (!info || !_storyPlayer) co_return false;
    const std::string& story = dialogue == RestrictDialogue::Discover ? info->DiscoverDialogue : info->RewardDialogue;
    if (story.empty()) co_return false;
    co_await _storyPlayer->PlayAsync(story, "UIDialoguePopup");
    co_await NextFrame();
    co_return true;
}

}
