/*
 * Fills a zone with its villages from the summaries of its cells. Each village first gets a render
 * group, and everything drawn for it, such as scene objects, the plate and the light, refers to
 * that group, so that culling the group covers them all. Scene objects hang under one root and are
 * tied to an entity by Attach, through which the globe moves them. Cells without a village get
 * only a marker entity. Every entity made here carries its zone.
 */
#include "World/Streaming/Explore/VillageExploreObjectFactory.h"

#include <bitset>

#include "Data/Structures/BuildingTemplateCachedLoader.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Entities/RenderMesh.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Renderer.h"
#include "Entities/SimpleUser.pb.h"
#include "Entities/Village.pb.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Wire/Users.h"
#include "Protocol/Codecs.h"
#include "World/Catalogs/CellGroundCatalogs.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/Components/Explore.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/SceneLinks.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/NimbSceneObjectEntity.h"
#include "World/Meshes/StructureMeshCombinerUtils.h"
#include "World/Streaming/Explore/VillageExploreStreamerEventBus.h"

namespace Nimb::Game {

namespace {

// Shown for an owned village that has no signature of its own. Its size also serves to centre
// signature buildings.
const BuildingLevelKey defaultSignature(BuildingKeys::Home, Level(2));
// Lies on the ground, as wide as a cell.
constexpr float lightSize = 1152;
const Quaternion lightRotation = Quaternion::Euler({-90, 0, 0});

}

// The default building may fail to load, so _home is tested before it is used.
VillageExploreObjectFactory::VillageExploreObjectFactory(
    Named<World, "WorldExplore"> world, Named<Transform, "WorldExplore"> root, StructureMeshCombiner& meshes,
    BuildingTemplateCachedLoader& buildings, const ICoordTranslator& coords, const CellGroundRepo& ground,
    const VillageExploreSettings& settings, const VillageExploreAssetCatalog& assets, const UserRecord& player,
    const VillageExploreStreamerEventBus& events)
    : _world(world),
      _root(root),
      _meshes(meshes),
      _home(buildings.TryLoad(defaultSignature)),
      _coords(coords),
      _ground(ground),
      _signatureSize(settings.SignatureStructureSize),
      _assets(assets),
      _player(player),
      _events(events) {}

// Does not look for entities from an earlier call, so the same zone passed twice would be filled
// twice. A cell should also appear only once among the summaries, as each one with a village
// builds its own group.
void VillageExploreObjectFactory::Create(const FZone2& zone, const std::vector<Protocol::CellSimple>& cells) {
    std::bitset<FZone2::CellCount> inhabited;
    for (const Protocol::CellSimple& summary : cells) {
        // A summary without a village is not marked as inhabited, so its cell gets the marker of
        // an empty one below.
        if (!summary.Village) continue;
        Site site{zone, _coords.ToFloating(summary.Coord()), {}};
        // The cell has to lie in the zone, because its index there picks the bit, and set throws
        // for an index out of range.
        inhabited.set(static_cast<std::size_t>(zone.GetCellIndex(site.Cell)));
        // The group has to exist before the rest, since the members store its entity.
        site.Group = CreateGroup(site, summary);
        if (summary.Owner) {
            CreateOwnedVillage(site, summary);
            // Raised last, so that listeners find the village already built and can add to its
            // group.
            _events.OnCreateOwnedCell(site.Cell, summary, site.Group);
        } else {
            CreateEmptyVillage(site);
        }
    }
    for (int i = 0; i < FZone2::CellCount; ++i) {
        if (inhabited.test(static_cast<std::size_t>(i))) continue;
        BuildEntity(Entities(), Entities().CreateArchetype<ZoneCoordShared, CellCoordComponent, EmptyCellComponent>())
            .SetZoneCoordShared(zone)
            .SetCellCoordComponent(zone.GetCellCoord(i));
    }
}

// Makes the entity that is culled for the whole village. Its mask is Detailed, while the ground's
// groups use Simple, so the render mask can show one without the other. The owner component is
// added only where there is an owner, so a query for it finds owned villages alone.
Entity VillageExploreObjectFactory::CreateGroup(const Site& site, const Protocol::CellSimple& summary) {
    const Entity group =
        BuildEntity(Entities(), Entities()
                                    .CreateArchetype<ZoneCoordShared, VillageGuidComponent, CellCoordComponent,
                                                     RenderGroup, ActiveRenderGroup, RenderRadius>())
            .SetZoneCoordShared(site.Zone)
            .SetCellCoordComponent(site.Cell)
            .SetRenderGroup(RenderMask::Detailed)
            .Set(VillageGuidComponent{VillageGuid(summary.Village ? summary.Village->id() : 0)})
            .Set(RenderRadius::Of(site.Cell))
            .GetEntity();
    if (summary.Owner) {
        const Mid owner(summary.Owner->mid());
        Entities().AddComponent(group, VillageOwnerComponent(owner, IsRobot(owner)));
    }
    return group;
}

// Needs a summary with both owner and village, which Create has checked. The plate and the light
// are made in any case, even if there is no building to show.
void VillageExploreObjectFactory::CreateOwnedVillage(const Site& site, const Protocol::CellSimple& summary) {
    const bool isOwn = Mid(summary.Owner->mid()) == _player.Mid;
    SceneObject& object = SceneObject::Create(site.Cell.ToString(), &_root);
    Attach(object, site);
    const std::string& signature = summary.Village->signatureblockbytes();
    // The signature is a compressed structure. If it is empty the default building takes its
    // place, and if that did not load either, the object stays without a building. The effect for
    // the player's own village comes only with a signature, not with the default building.
    if (!signature.empty()) {
        AddSignatureBuilding(Protocol::StructureCodec::DecodeFromLZ4(signature), object.GetTransform());
        if (isOwn && _assets.MyVillageEffect) Templates::Instantiate(*_assets.MyVillageEffect, &object.GetTransform());
    } else if (_home) {
        AddSignatureBuilding(_home->Structure, object.GetTransform());
    }
    CreatePlate(site, isOwn);
    CreateLight(site);
}

void VillageExploreObjectFactory::AddSignatureBuilding(const StructureModel& structure, Transform& parent) {
    Transform& building =
        StructureMeshCombinerUtils::CreateSceneObject(_meshes, structure.Blocks(), parent, "Signature Building")
            .GetTransform();
    const Vector3 size = _home ? _home->Size.ToUnit3F() : Vector3();
    // Moves the building back by half its scaled size, so that its middle lies on the parent: a
    // size of 20 at scale 0.5 is moved by -5 and reaches from -5 to 5. The size is that of the
    // default building, also for a decoded signature. Without a default building it is not moved.
    building.SetLocalPosition(size * (-_signatureSize / 2));
    building.SetLocalScale(Vector3::One * _signatureSize);
    // From so far away its own shadow is too coarse for it.
    for (MeshRenderer* part : building.Owner().GetComponentsInChildren<MeshRenderer>()) part->ReceiveShadows = false;
}

// Each placement gets an outer object and an entity of its own, all in the same group. Placements
// without a template are skipped.
void VillageExploreObjectFactory::CreateEmptyVillage(const Site& site) {
    CellGroundPlacements placements;
    _ground.GetEmptyVillage(site.Cell, placements);
    for (const CellGroundPlacement& placement : placements) {
        if (!placement.Template) continue;
        // The globe moves the outer one.
        SceneObject& object = SceneObject::Create(site.Cell.ToString(), &_root);
        Transform& decoration = Templates::Instantiate(*placement.Template, &object.GetTransform()).GetTransform();
        // The offset belongs on the inner object. SphericalTransformSystem overwrites place and
        // turn of the outer one, and an offset kept there would be lost at its next update.
        decoration.SetLocalPosition(placement.LocalPosition);
        decoration.SetLocalRotation(placement.LocalRotation);
        Attach(object, site);
    }
}

// Ties a scene object to an entity that holds its flat place, the centre of the cell.
// SphericalTransformSystem works out the object's place from that while the distortion is on, so
// moving the object directly does not last. To move it, change the component.
void VillageExploreObjectFactory::Attach(SceneObject& object, const Site& site) {
    const Entity entity =
        BuildEntity(Entities(),
                    Entities()
                        .CreateArchetype<ZoneCoordShared, CellCoordComponent, Transform, SphericalTransformComponent,
                                         RenderMember, HybridActiveComponent, NeedDestroyHybridComponent>())
            .SetZoneCoordShared(site.Zone)
            .SetCellCoordComponent(site.Cell)
            .Set(SphericalTransformComponent(site.Cell.Center().ToUnit3F()))
            .SetHybridActive(true)
            .SetRenderMember(site.Group, LOD::Detailed)
            .GetEntity();
    NimbSceneObjectEntity::AddComponent(object, _world, entity);
}

// The plate has no SphericalTransformComponent, so SphericalTransformSystem passes it over and its
// matrix stays at the flat centre of the cell. The player's own village differs in both mesh and
// material.
void VillageExploreObjectFactory::CreatePlate(const Site& site, bool isOwn) {
    BuildEntity(Entities(), Entities()
                                .CreateArchetype<ZoneCoordShared, CellCoordComponent, CellPlateComponent, RenderMesh,
                                                 RenderMember, LocalToWorld>())
        .SetZoneCoordShared(site.Zone)
        .SetCellCoordComponent(site.Cell)
        .SetRenderMesh((isOwn ? _assets.MyVillageSkinMesh : _assets.OtherVillageSkinMesh).Get(),
                       (isOwn ? _assets.MyVillageSkinMaterial : _assets.OtherVillageSkinMaterial).Get())
        .SetRenderMember(site.Group, LOD::Detailed)
        .SetLocalToWorld(Matrix4x4::TRS(site.Cell.Center().ToUnit3F(), Quaternion::Identity, Vector3::One));
}

// No matrix is set here. SphericalTransformSystem writes it from the flat place, turn and scale,
// so the light has its proper place only after that system has run with the distortion on.
void VillageExploreObjectFactory::CreateLight(const Site& site) {
    BuildEntity(Entities(),
                Entities()
                    .CreateArchetype<ZoneCoordShared, CellCoordComponent, RenderMember, LightRendererTagComponent,
                                     LocalToWorld, SphericalTransformComponent>())
        .SetZoneCoordShared(site.Zone)
        .SetCellCoordComponent(site.Cell)
        .SetRenderMember(site.Group, LOD::Detailed)
        .SetSphericalTransformComponent(site.Cell.Center().ToUnit3F(), lightRotation, Vector3::One * lightSize);
}

}
