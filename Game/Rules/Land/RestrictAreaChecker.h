#pragma once

#include "Data/Tables/Village/RestrictAreas.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

enum class RestrictDialogue { Discover, Reward };

// Pieces of the player's land that open only when the prop in their core is collected.
class RestrictAreaChecker : public Object, public RestrictAreas {
public:
    // Throws an ArgumentException when a site belongs to two areas.
    RestrictAreaChecker(const RestrictPositionTable& positions, const RestrictAreaTable& areas,
                        const RestrictDialogueTable& dialogues, const VillageLayout& layout,
                        const SiteCleanRecordSet& sites, const SiteGroupUnlockRecord& siteGroups,
                        Optional<IStoryPlayer> storyPlayer)
        : RestrictAreas(positions, areas, layout),
          _positions(positions),
          _areas(areas),
          _dialogues(dialogues),
          _sites(sites),
          _siteGroups(siteGroups),
          _storyPlayer(storyPlayer) {}

    const RestrictPositionInfo& operator[](RestrictAreaKey area) const;
    const RestrictAreaInfo& operator[](const RestrictAreaType& type) const;

    // Whether there was something to tell.
    Task<bool> PlayDialogAsync(RestrictAreaKey area, RestrictDialogue dialogue);

private:
    // How many areas of the type the player has discovered, or been rewarded for.
    int CountReached(const RestrictAreaType& type, RestrictDialogue dialogue) const;

    const RestrictPositionTable& _positions;
    const RestrictAreaTable& _areas;
    const RestrictDialogueTable& _dialogues;
    const SiteCleanRecordSet& _sites;
    const SiteGroupUnlockRecord& _siteGroups;
    const Optional<IStoryPlayer> _storyPlayer;
};

}
