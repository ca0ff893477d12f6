#pragma once

#include "Base/Geometry/Site.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"
#include "Features/Restoration/Sites/Films/FilmCue.h"
#include "Model/Records/Village/SiteRecords.h"

namespace Nimb::Game {

class ResourceSiteLongTake;

// Plays the films of the land.
class SiteLongTakePlayer : public Object {
public:
    SiteLongTakePlayer(Container& container, const SiteCleanCatalog& catalog, SiteCleanWorldEventProcessor& world,
                       RestrictAreaChecker& restrictAreas, Named<Transform, "MyVillageRoot"> root)
        : _container(container), _catalog(catalog), _world(world), _restrictAreas(restrictAreas), _root(root) {}

    // Ends at the last cue. False for a film that did not come so far. There is nothing to update while something is
    // left to collect, and nothing to gain at the end.
    Task<bool> PlayLongTakeAsync(SiteLayout siteLayout, SiteCleanRecord newSiteCleanRecord, FilmCue update,
                                 FilmCue gain);
    // Ends with the film.
    Task<> PlayCleanRestrictAreaLongTake(RestrictAreaKey restrictAreaKey, SiteLayout siteLayout, FilmCue update);

private:
    Task<> Internal_PlayLongTakeAsync(SiteLayout siteLayout, SiteCleanRecord newSiteCleanRecord, FilmCue update,
                                      FilmCue gain);
    void Start(ResourceSiteLongTake& longTake, const SiteLayout& siteLayout, const SiteCleanRecord& record,
               bool isLastCollecting);
    Task<> PlayRestrictAreaFilmAsync(const SceneObject& original, RestrictAreaKey restrictAreaKey,
                                     SiteLayout siteLayout, FilmCue update);
    SceneObject& Place(const SceneObject& original, const SiteLayout& siteLayout) const;

    Container& _container;
    const SiteCleanCatalog& _catalog;
    SiteCleanWorldEventProcessor& _world;
    RestrictAreaChecker& _restrictAreas;
    Transform& _root;
};

}
