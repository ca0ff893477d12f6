#pragma once

#include "Engine/Injection/Argument.h"
#include "World/Taps/TapEventMasks.h"
#include "World/Taps/TapHandlerChain.h"

namespace Nimb::Game {

// All that can take a tap on the world.
struct TapHandlerChains {
    TapHandlerChains(const CustomTapHandlerChain& custom, const PipoTapHandlerChain& pipos,
                     const SegmentTapHandlerChain& segments, const SiteTapHandlerChain& sites,
                     const SiteGroupTapHandlerChain& siteGroups, const CellTapHandlerChain& cells,
                     const EmptySpaceTapHandlerChain& emptySpace, const AfterTapHandlerChain& after)
        : Custom(custom),
          Pipos(pipos),
          Segments(segments),
          Sites(sites),
          SiteGroups(siteGroups),
          Cells(cells),
          EmptySpace(emptySpace),
          After(after) {}

    const CustomTapHandlerChain& Custom;
    const PipoTapHandlerChain& Pipos;
    const SegmentTapHandlerChain& Segments;
    const SiteTapHandlerChain& Sites;
    const SiteGroupTapHandlerChain& SiteGroups;
    const CellTapHandlerChain& Cells;
    const EmptySpaceTapHandlerChain& EmptySpace;
    const AfterTapHandlerChain& After;
};

// Finds out what a ray hits, and offers it to whoever is interested. The first who takes it keeps it from all others,
// save for those who hear of every tap.
class TapDispatcher : public Object {
public:
    TapDispatcher(Named<EntityManager, "WorldRoaming"> entities, const Raycaster2D& raycaster2D,
                  const Raycaster3D& raycaster3D, const TapEventMaskProvider& mask, const TapHandlerChains& chains)
        : _entities(entities), _raycaster2D(raycaster2D), _raycaster3D(raycaster3D), _mask(mask), _chains(chains) {}

    void Tap(const Ray& ray) const;

private:
    // Each of these tells whether the tap was taken.
    bool Dispatch(const Ray& ray) const;
    bool TapIn3D(const Ray& ray) const;
    bool TapPipo(const RaycastHit& hit) const;
    bool TapOnGround(const Ray& ray) const;
    bool TapCell(const Ray& ray) const;

    EntityManager& _entities;
    const Raycaster2D& _raycaster2D;
    const Raycaster3D& _raycaster3D;
    const TapEventMaskProvider& _mask;
    const TapHandlerChains& _chains;
};

}
