#pragma once

#include "Base/Types/Amounts.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildingDetail/Film/AttractionBuildCompleteLongTake.h"

namespace Nimb::Base {
class ICoordTranslator;
}
namespace Nimb::Data {
struct GreenEssenceRequirement;
}
namespace Nimb::Model {
struct UserRecord;
}

namespace Nimb::Game {

class AttractionCrowd;
class CleanableSiteFactory;
class SegmentSkinCatalogRepo;
class SegmentSkinDrawSystem;
class SitePropFactory;
class StructureMeshCombiner;

// Where the film of a new attraction plays: at its place in the village, from which all else is gone meanwhile.
class AttractionStage : public Object {
public:
    struct Surroundings {
        SegmentSkinDrawSystem& SegmentSkins;
        SitePropFactory& Props;
        CleanableSiteFactory& CleanableSites;
    };
    struct Buildings {
        StructureMeshCombiner& Meshes;
        const BuildingTable& Table;
        const SegmentSkinCatalogRepo& Skins;
        const SegmentRoughHeightCalculator& Heights;
    };

    AttractionStage(Container& container, CameraSystem& camera, const ICoordTranslator& coords, const UserRecord& user,
                    const GreenEssenceRequirement& tiers, const Surroundings& surroundings, const Buildings& buildings,
                    const AttractionCrowd& crowd)
        : _container(container),
          _camera(camera),
          _coords(coords),
          _user(user),
          _tiers(tiers),
          _surroundings(surroundings),
          _buildings(buildings),
          _crowd(crowd) {}

    // Gives the time of day at which the film has ended.
    Task<float> PresentAsync(std::shared_ptr<SegmentRecord> segment, AttractionBuildCompleteLongTakeType type,
                             GreenEssence gain) const;

private:
    // The attraction, and what is seen of it before.
    void AddStructures(AttractionBuildCompleteLongTake& film, const SegmentRecord& segment) const;
    void AddStructure(Transform& root, const SegmentRecord& segment) const;

    Container& _container;
    CameraSystem& _camera;
    const ICoordTranslator& _coords;
    const UserRecord& _user;
    const GreenEssenceRequirement& _tiers;
    const Surroundings _surroundings;
    const Buildings _buildings;
    const AttractionCrowd& _crowd;
};

}
