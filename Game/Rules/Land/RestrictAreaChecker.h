#pragma once

#include <unordered_map>
#include <unordered_set>

#include "Base/Geometry/CoordForms.h"
#include "Base/Types/VillageKeys.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Data {
class RestrictAreaTable;
class RestrictDialogueTable;
class RestrictPositionTable;
struct RestrictAreaInfo;
struct RestrictPositionInfo;
}

namespace Nimb::Game {

enum class RestrictDialogue { Discover, Reward };

// Pieces of the player's land that open only when the prop in their core is collected.
class RestrictAreaChecker : public Object, public IRestrictAreaChecker {
public:
    using Interfaces = Types<IRestrictAreaChecker>;
    using Sites = std::unordered_set<VillageSiteIndex>;

    // Throws an ArgumentException when a site belongs to two areas.
    RestrictAreaChecker(const RestrictPositionTable& positions, const RestrictAreaTable& areas,
                        const RestrictDialogueTable& dialogues, const VillageLayout& layout,
                        const SiteCleanRecordSet& sites, const SiteGroupUnlockRecord& siteGroups,
                        Optional<IStoryPlayer> storyPlayer);

    // Of sites.
    int Count() const { return static_cast<int>(_restrictAreaBySiteIndex.size()); }
    const std::unordered_set<CChunk2>& RestrictAreaChunks() const override { return _restrictAreaChunks; }
    const RestrictPositionInfo& operator[](RestrictAreaKey area) const;
    const RestrictAreaInfo& operator[](const RestrictAreaType& type) const;

    std::optional<RestrictAreaKey> TryGetRestrictArea(VillageSiteIndex site) const override;
    ResourcePropKey GetCorePropKey(RestrictAreaKey area) const override;
    VillageSiteIndex GetCorePropSiteIndex(RestrictAreaKey area) const override;
    // Throws a std::out_of_range for an area without sites.
    const Sites& GetRestrictSiteIndices(RestrictAreaKey area) const { return _restrictSiteIndices.at(area); }
    // The restricted sites that are not among them.
    Sites ExceptWith(const Sites& ownedSites) const override;
    // The area whose core lies in the group.
    std::optional<RestrictAreaKey> TryGetRestrictAreaKeyBySiteGroupIndex(SiteGroupIndex group) const;
    // Whether there was something to tell.
    Task<bool> PlayDialogAsync(RestrictAreaKey area, RestrictDialogue dialogue);

private:
    void AddArea(const RestrictPositionInfo& position);
    void AddSite(const SiteLayout& site, RestrictAreaKey area);
    // How many areas of the type the player has discovered, or been rewarded for.
    int CountReached(const RestrictAreaType& type, RestrictDialogue dialogue) const;

    const RestrictPositionTable& _positions;
    const RestrictAreaTable& _areas;
    const RestrictDialogueTable& _dialogues;
    const VillageLayout& _layout;
    const SiteCleanRecordSet& _sites;
    const SiteGroupUnlockRecord& _siteGroups;
    const Optional<IStoryPlayer> _storyPlayer;
    std::unordered_map<SiteGroupIndex, RestrictAreaKey> _restrictAreaBySiteGroupIndex;
    std::unordered_map<VillageSiteIndex, RestrictAreaKey> _restrictAreaBySiteIndex;
    std::unordered_map<RestrictAreaKey, Sites> _restrictSiteIndices;
    std::unordered_set<CChunk2> _restrictAreaChunks;
};

}
