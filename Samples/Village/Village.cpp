/*
 * Builds the sample village scenes, which differ in the VillageLook they pass to BuildVillage.
 * That function binds data, art and player to the scene's container in an order where later steps
 * resolve what earlier ones bound, then installs and builds the camera and world parts. Last it
 * creates a VillageView, which reads the look from a static field, sets time and camera, and
 * enters roaming or exploring. Without loaded art the first run stops early, and the scene is
 * built when it is loaded again.
 */
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Structures/StructureInstaller.h"
#include "Data/Structures/VillageFiles.h"
#include "Data/Tables/Blocks/BlockCustomColliderTable.h"
#include "Data/Tables/Blocks/BlockTemplateTable.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Data/Tables/GeneralTableContainer.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/Continents.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Data/Texts/TextInstaller.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Assets/AssetBundlesForMainScene.h"
#include "Framework/Assets/AssetInstaller.h"
#include "Framework/Pins/PinInstaller.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/System/SystemInstaller.h"
#include "Game/Travel/Focus/SignatureBlingEffects.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/RecordCollection.h"
#include "Model/Records/Village/GiftRecords.h"
#include "Network/World/CellSimpleRepo.h"
#include "Samples/Village/SampleIsland.h"
#include "Samples/Village/VillageServices.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Handlers/CameraHandlerFactory.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"
#include "World/Catalogs/PipoStreetDetailBuilder.h"
#include "World/Core/Components/StreetLife.h"
#include "World/Core/PipoControlWorldSettings.h"
#include "World/Core/RenderMaskManager.h"
#include "World/Core/RoamingSystems.h"
#include "World/DayNight/Time/DayNightTime.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Streaming/CellStreamer.h"
#include "World/Streaming/WorldManager.h"
#include "World/StreetLife/Walkers/StreetPipoLODSystem.h"

// The sample world's own village and its neighbours, without a server.
namespace Nimb::Samples {

namespace {

// Two in each shop, as long as there are residents.
void EmployResidents(Model::RecordCollection& player, int residentCount) {
    // Keys of residents run from 1 to residentCount and nobody is placed twice. With five
    // residents and three shops, the shops get 1 and 2, 3 and 4, and then 5 alone. Shops after
    // that stay empty.
    int next = 1;
    for (const auto& shop : player.VillageRecord.SegmentRecordSet.Shops()) {
        for (int slot = 0; slot < 2 && next <= residentCount; ++slot) {
            player.ShopProductionRecord.PlacePipoInSegmentSlot(shop->Guid, {player.User.Mid, PerkKey(next++)}, slot,
                                                               false);
        }
    }
}

// As much of the player as a village shows.
void BindPlayer(Container& container, const SampleIsland& island) {
    auto player = Model::RecordCollection::CreateEmpty(
        Model::UserRecord(SampleIsland::PlayerMid(), "Mira", Level(5), {}, Level::One));
    player.VillageRecord = Model::VillageRecord(*island.Village(1), WorldId(1));
    // The table of residents is resolved here, so BindData has to run before this function.
    EmployResidents(player, container.Resolve<Data::PerkPipoDetailTable>().Count());
    container.BindValue(std::move(player));
    // From here on the records are reached through the container, since the local player has been
    // moved from. The references bound below point into the bound collection, which outlives this
    // function, and so everyone who resolves a part sees the same records.
    auto& records = container.Resolve<Model::RecordCollection>();
    Model::VillageRecord& village = records.VillageRecord;
    container.BindSingle(records.User);
    container.BindSingle(records.Wallet);
    container.BindSingle(records.PerkPipoRecordSet);
    container.BindSingle(records.ShopProductionRecord);
    container.BindSingle(records.CleanRobotRecordSet);
    container.BindSingle(records.User.Mid).WithId("PlayerMid");
    container.BindSingle(village);
    container.BindSingle(village.SegmentRecordSet);
    container.BindSingle(village.PipoMannequinRecordSet);
    container.BindSingle(village.SiteCleanRecordSet);
    container.BindSingle(village.SiteGroupUnlockRecord);

    auto login = std::make_shared<Model::LoginResult>();
    login->IslandTitle = IslandTitle("Sample");
    container.BindSingle(login);
    // The translator is centred on the zone of the player's village. VillageView later uses it to
    // turn the village's cell into a place in the scene.
    container.BindValue(CoordTranslator(village.CellCoord().GetZoneCoord()));
    container.BindResolveSingle<ICoordTranslator, CoordTranslator>(
        [](CoordTranslator& found) -> auto& { return found; });
    // The layout is picked by the name in the village record when it is resolved. The repo gives
    // it out as const while the binding wants a mutable reference, hence the cast.
    container.BindResolveSingle<VillageLayout, Data::VillageLayoutRepo>(
        [&village](auto& layouts) -> auto& { return const_cast<VillageLayout&>(layouts[village.LayoutName()]); });
    container.BindValue(Model::GameEventBus());
    container.BindSingle<Data::PreferenceCollection>().WithArguments(records.User.Mid);
}

// All that features put over the villages of others.
void BindDecorations(Container& container) {
    container.BindSingle<Model::VillageDecoParticleActiveFlag>();
    container.BindSingle<Model::SendSpecialBlockGiftAvailableRecord>();
    // BuildVillage keeps just the camera and world parts from the full list, so these two have to
    // be installed by name.
    for (const char* part : {"Gains", "SignatureBlingEffects"}) {
        Framework::MainSceneParts::InstallPart(part, container);
    }
    Framework::PinInstaller::InstallBindings(container, nullptr, nullptr);
}

// The defaults give the plain village view, and each scene names just the fields in which it
// differs. Fields must be named in the order of declaration, as designated initializers demand.
struct VillageLook {
    float Distance = 320;
    // Within the cell.
    CMeter2 Place{620, 130};
    // In degrees. It looks at the sea unless told otherwise.
    float Spin = 210;
    // Looks at people in the streets, who have faces then.
    bool FollowsPeople = false;
    // Of the day that has passed.
    float Progress = 0;
    // From high above.
    bool IsExploring = false;
    // As if they were far away.
    bool HasPlainBuildings = false;
    // The kind of one that is still being put up.
    std::string BuildingAtWork = {};
    // Light rises around the player's home.
    bool HighlightsHome = false;
};

// Looks at the middle of the village, and follows the fingers from there.
class VillageView : public Component {
public:
    // Creating a component takes no arguments for it, so the look is passed through this static
    // field. It has to be set before the view is created, and a later scene overwrites it.
    static inline VillageLook Look;

    void OnStart() override {
        _time.SetProgress(Look.Progress);
        _times->Push(_time);
        // Place is an offset in metres that is added to the floating position of the village's
        // cell.
        const XZ place(_coords->ToFloating(_village->CellCoord()) + Look.Place);
        _arm->SetRootPosition(place);
        if (Look.HasPlainBuildings) _masks->SetOverride(RenderMask::Simple | RenderMask::Basic, *this);
        if (Look.IsExploring) {
            // Exploring leaves before a camera handler is made. The handler stays empty, which
            // OnUpdate checks for.
            _worlds->EnterExploreAsync();
            return;
        }
        // Captured after the root has been placed, so the state starts from that place, and just
        // spin, tilt and distance are replaced.
        CameraState state = _arm->CaptureState();
        state.RootSpin = Look.Spin;
        state.ElbowTilt = 45;
        state.CameraDistance = Look.Distance;
        _camera = _cameras->Create((*_configs)[CameraConfigKeys::MyVillage], Game::CameraHandlerOptions(state));
        // The handler is owned by this component, and control of the camera goes to it before
        // roaming begins.
        _ownership->GiveTo(*_camera);
        _worlds->EnterRoamingAsync();
    }
    // Each frame moves the camera to the first pedestrian found and sets tilt and distance anew,
    // so changes made to these by the fingers don't last. The spin comes from the arm's current
    // state and is kept. As long as the streets are empty the camera stays where it is.
    void OnUpdate() override {
        if (!Look.FollowsPeople || !_camera) return;
        const EntityQuery people(_world->Entities(), With<const Game::PedestrianComponent, const LocalToWorld>());
        const NativeArray<Entity> found = people.ToEntities();
        if (found.Length() == 0) return;
        CameraState state = _arm->CaptureState();
        state.RootPosition = XZ(_world->Entities().GetComponent<LocalToWorld>(found[0]).Value.Position());
        // Flatter than the 45 degrees of the other views, so that faces are seen from the front
        // rather than from above.
        state.ElbowTilt = 25;
        state.CameraDistance = Look.Distance;
        _camera->ResetCameraState(state);
    }
    // The fields listed here are filled by injection. A new injected field has to be added to this
    // list, or its pointer stays null.
    static void Describe(ComponentRecord<VillageView>& record) {
        using Self = VillageView;
        record.Injects<&Self::_worlds, &Self::_cameras, &Self::_ownership, &Self::_configs, &Self::_village,
                       &Self::_coords, &Self::_arm, &Self::_times, &Self::_masks, &Self::_world>();
    }

private:
    Game::WorldManager* _worlds = nullptr;
    Game::CameraHandlerFactory* _cameras = nullptr;
    Game::CameraOwnership* _ownership = nullptr;
    Data::CameraConfigTable* _configs = nullptr;
    const Model::VillageRecord* _village = nullptr;
    const ICoordTranslator* _coords = nullptr;
    Game::CameraArm* _arm = nullptr;
    Game::DayNightTimeProvider* _times = nullptr;
    Named<Game::RenderMaskManager, "WorldRoaming"> _masks;
    Named<World, "WorldRoaming"> _world;
    Game::FixedDayNightTime _time;
    Engine::Owned<Game::SimpleCameraHandler> _camera;
};

// Needed just for views that are close to people. The catalog, the builder and the settings are
// bound before the system that is bound eagerly.
void GivePeopleFaces(Container& container) {
    container.BindSingle(*AssetCatalog::Instance().Load<Game::PipoStreetDetailCatalog>("PipoStreetDetailCatalog"));
    container.BindSingle<Game::PipoStreetDetailBuilder>();
    container.BindSingle<Game::PipoControlWorldSettings>();
    Game::RoamingSystems::Bind<Game::StreetPipoLODSystem>(container).Eager();
}

void HighlightHome(Container& container) {
    // Static, so that the flag's owner outlives this call and is the same one each time.
    static const FlagOwner home("Home");
    container.Resolve<Game::SignatureBlingEffectVisibleFlag>().SetShow(home);
    const Model::SegmentRecordSet& segments = container.Resolve<Model::SegmentRecordSet>();
    // The signature building is dereferenced without a check, so the player's village must have
    // one.
    container.Resolve<Game::RectLightWallBlingEffectFactory>().Create(*segments.Signature());
}

void BuildVillage(Scene& scene, VillageLook look) {
    Container& container = scene.GetContainer();
    // While the art is missing, HasArt has already started to load it and will load this scene
    // again by name. Going on would make BindArt resolve bundles that aren't bound yet.
    if (!HasArt(scene)) return;
    Framework::SystemInstaller::InstallInterface(container, Framework::SystemInstaller::Behind::World);
    container.BindInterfacesAndSelfSingle<SampleIsland>();
    SampleIsland& island = container.Resolve<SampleIsland>();
    // Has to come before BindPlayer, which makes the village record from the island's village. A
    // state changed later might not reach the record.
    if (!look.BuildingAtWork.empty()) island.PutUp(look.BuildingAtWork);
    // Needs the island's folder, which its constructor has filled by now.
    BindData(container, island);
    BindArt(container);
    BindPlayer(container, island);
    container.BindInterfacesSingle<Network::CellSimpleRepo>();
    BindDecorations(container);
    std::vector<std::string> parts = Framework::MainSceneParts::Names();
    // Keeps "Camera" and all names that begin with "World". "World.Meshes" would stay, for
    // example, and "Gains" would go.
    std::erase_if(parts, [](const std::string& part) { return part != "Camera" && !part.starts_with("World"); });
    // All parts are installed before the first one is built, so a part can resolve what another
    // one binds, whatever their order.
    for (const std::string& part : parts) Framework::MainSceneParts::InstallPart(part, container);
    for (const std::string& part : parts) Framework::MainSceneParts::BuildPart(part, scene);
    if (look.FollowsPeople) GivePeopleFaces(container);
    if (look.HighlightsHome) HighlightHome(container);
    // The look is moved away here, so everything that reads it must stand above. The view is
    // created after it.
    VillageView::Look = std::move(look);
    SceneObject::Create<VillageView>("View");
}

// Distance, place and spin have no effect on the camera's state here, since the view leaves that
// to exploring.
const RegisterScene registeredIsland("island", [](Scene& scene) { BuildVillage(scene, {.IsExploring = true}); });
const RegisterScene registeredVillage("village", [](Scene& scene) { BuildVillage(scene, {.Distance = 320}); });
const RegisterScene registeredVillageNear("village-near", [](Scene& scene) { BuildVillage(scene, {.Distance = 120}); });
// Close to the ground and moved from the default place by 74 metres along one axis and 8 along the
// other.
const RegisterScene registeredVillageCrossing("village-crossing", [](Scene& scene) {
    BuildVillage(scene, {.Distance = 55, .Place = {546, 138}});
});
// At 16 metres the view would show little at the default place. It follows a pedestrian as soon as
// there is one.
const RegisterScene registeredVillagePeople("village-people", [](Scene& scene) {
    BuildVillage(scene, {.Distance = 16, .FollowsPeople = true});
});
// The same place as it looks until all buildings have their details.
const RegisterScene registeredVillageBoxes("village-boxes", [](Scene& scene) {
    BuildVillage(scene, {.Distance = 120, .HasPlainBuildings = true});
});
// The key must match a building in the first village. Otherwise PutUp finds nothing and the scene
// looks like "village-near".
const RegisterScene registeredVillageSite("village-site", [](Scene& scene) {
    BuildVillage(scene, {.Distance = 120, .BuildingAtWork = "sWorkshop"});
});
const RegisterScene registeredVillageHighlight("village-highlight", [](Scene& scene) {
    BuildVillage(scene, {.Distance = 160, .HighlightsHome = true});
});
const RegisterScene registeredVillageFar("village-far", [](Scene& scene) { BuildVillage(scene, {.Distance = 900}); });
// From as far as players can see in their village, over the land behind it.
const RegisterScene registeredVillages("villages", [](Scene& scene) {
    // A spin of 30 is half a turn from the default 210, so the camera looks the opposite way, from
    // a place farther along the second axis.
    BuildVillage(scene, {.Distance = 1000, .Place = {620, 900}, .Spin = 30});
});
// The same view as "village", with just the time of day changed, so that the light can be
// compared. The night scene below does the same.
const RegisterScene registeredVillageDusk("village-dusk", [](Scene& scene) {
    BuildVillage(scene, {.Distance = 320, .Progress = 0.38f});
});
const RegisterScene registeredVillageNight("village-night", [](Scene& scene) {
    BuildVillage(scene, {.Distance = 320, .Progress = 0.58f});
});

}

}
