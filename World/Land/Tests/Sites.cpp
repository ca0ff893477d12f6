/*
 * Checks the sites of a village: ground skins, edges, props, tap targets, the lines around
 * cleanable sites and groups, and the update after a level change. SitesTest builds the factories
 * over a layout of sixteen sites and reads the entities back; MyVillageTest adds the records, the
 * storage and the factory of the player's own village. Storage and conditions work from the same
 * owned and unlocked records, so a test changes a record first, then tells the storage or the
 * factory. A village changed step by step has to end up like one built that way at once.
 */
#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Records/NPCVillageFiles.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Data/Tables/Village/ResourcePropRichTable.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Data/Tables/Village/SiteGroupTable.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/TemplateReader.h"
#include "Framework/Assets/AssetCatalogUtils.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/SiteRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "World/Catalogs/SiteDecoBlueprints.h"
#include "World/Core/Components/Land.h"
#include "World/Core/Components/RaycastTargets.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"
#include "World/Land/CleanableSiteFactory.h"
#include "World/Land/CleanableSiteStorage.h"
#include "World/Land/ColliderFactory.h"
#include "World/Land/MyVillageSiteFactory.h"
#include "World/Land/MyWorldUpdateDaemon.h"
#include "World/Land/SiteCleanConditionChecker.h"
#include "World/Land/SiteEdgeFactory.h"
#include "World/Land/SiteFactory.h"
#include "World/Land/SiteGroupLineFactory.h"
#include "World/Land/SitePropFactory.h"
#include "World/Land/SitePropTransparencyService.h"
#include "World/Land/SiteSkinFactory.h"
#include "World/Land/SiteVisibleServices.h"
#include "World/Land/Tests/LandTest.h"

namespace Nimb::Game {

namespace {

// No site lies in a restricted area here, so the empty keys of the other two methods have no
// meaning.
struct NoAreas : IRestrictAreaChecker {
    std::optional<RestrictAreaKey> TryGetRestrictArea(VillageSiteIndex) const override { return std::nullopt; }
    ResourcePropKey GetCorePropKey(RestrictAreaKey) const override { return {}; }
    VillageSiteIndex GetCorePropSiteIndex(RestrictAreaKey) const override { return {}; }
};

// On each site of the first two groups, something has to be collected three times.
struct Props {
    std::shared_ptr<ResourcePropTable> All = TableLoadUtils::ParseTable<ResourcePropTable>(
        R"([{"Key": 1, "Blueprint": {"Default": "Rock", "CompleteCollect": "Stumps"}}])");
    std::shared_ptr<ResourcePropGroupTable> Groups =
        TableLoadUtils::ParseTable<ResourcePropGroupTable>(R"([{"GroupKey": 1, "PropKeys": [1]}])");
    std::shared_ptr<ResourcePropCollectTable> Collects = TableLoadUtils::ParseTable<ResourcePropCollectTable>(
        R"([{"SiteGroupIndex": 0, "ResourceProp": [{"GroupKey": 1, "Reward": 1}]},
            {"SiteGroupIndex": 1, "ResourceProp": [{"GroupKey": 1, "Reward": 1}]}])");
    std::shared_ptr<ResourcePropCollectRewardTable> Rewards =
        TableLoadUtils::ParseTable<ResourcePropCollectRewardTable>(R"([{"Key": 1, "CollectingCount": 3}])");
    // Rich is built from the tables and Areas, so it has to be declared after them.
    NoAreas Areas;
    ResourcePropRichTable Rich{*Groups, *Collects, *Rewards, Areas};
};

}

// A village of four rows of four sites, in four groups, of which the first two are unlocked.
class SitesTest : public LandTest {
protected:
    // One rock at first, and two stumps when all is collected.
    SiteDecoBlueprintAssetBundle LoadBlueprints() {
        // Called from the initialiser of blueprints, so it may use what LandTest holds but no
        // member declared later. The folder has to exist first, as ofstream does not create one
        // and the text would be lost silently.
        std::filesystem::create_directories(folder / "Art/Sites");
        const auto write = [&](const char* path, std::string_view text) {
            std::ofstream(folder / "Art" / path) << text;
        };
        write("manifest.json", R"({"assets": [
            {"address": "Placeholder", "type": "AssetGroupPlaceholder", "bundle": "Sites"},
            {"address": "Thing", "type": "Template", "file": "Thing.prefab"},
            {"address": "Rock", "type": "SiteDecoBlueprint", "file": "Rock.asset", "bundle": "Sites"},
            {"address": "Stumps", "type": "SiteDecoBlueprint", "file": "Stumps.asset", "bundle": "Sites"}]})");
        write("Thing.prefab", R"({"components": {"MeshFilter": {}, "MeshRenderer": {}}})");
        write("Sites/Rock.asset", R"({"Templates": ["Thing"], "SiteDecoPlacements": [{"LocalPosition": [5, 0, 1]}]})");
        write("Sites/Stumps.asset", R"({"Templates": ["Thing"], "SiteDecoPlacements": [{}, {}]})");
        AssetCatalog::Instance().AddFolder(folder / "Art");
        // Loading goes on from frame to frame, so frames are run until it is completed.
        const auto bundle = AssetCatalogUtils::LoadAssetBundleAsync("Placeholder");
        while (!bundle.IsCompleted()) Frames(1);
        return SiteDecoBlueprintAssetBundle(bundle.GetResult());
    }

    static SiteCleanRecordSet Owned(std::vector<int> sites) {
        SiteCleanRecordSetSerde file;
        for (const int site : sites) file.CleanedSites.emplace_back(site);
        return SiteCleanRecordSet(file);
    }
    void Create(const SiteCleanRecordSet& owned, const SiteSet& restricted = {}) {
        // The factory takes restricted land both as sites and as chunks. The chunks are derived
        // here so that the two agree: three sites of 2 by 2 chunks give twelve.
        ChunkSet chunks;
        for (const VillageSiteIndex site : restricted) {
            for (const CChunk2& chunk : layout[site].Rect()) chunks.insert(chunk);
        }
        sites.Create(cell, layout, owned, unlocked, restricted, chunks);
    }
    void Clear() { world.Entities().DestroyEntities(QueryCell(world.Entities(), cell)); }

    // The skins and edges, without regard to the order in which they were made.
    std::multiset<std::string> Ground() {
        // One line of text stands for one piece. A multiset keeps equal lines, so a piece made
        // twice is noticed. Rounding removes float noise, and the rounded forward direction still
        // tells quarter turns apart. The mesh is written as an address, so lines can be compared
        // within one run but not with stored text.
        std::multiset<std::string> ground;
        EntityQuery pieces(world.Entities(), With<const SiteSkinTypeShardComponent, const LocalToWorld,
                                                  const VillageSiteIndexComponent, const RenderMember>());
        pieces.ForEach([&](Entity piece, const LocalToWorld& place, const VillageSiteIndexComponent& site) {
            const Vector3 position = place.Value.Position(), forward = place.Value.MultiplyVector({0, 0, 1});
            const auto type = world.Entities().GetComponent<SiteSkinTypeShardComponent>(piece).SkinType;
            const Mesh* mesh = world.Entities().GetComponent<RenderMesh>(piece).Mesh.Get();
            std::ostringstream text;
            text << site.Value.GetValue() << " " << static_cast<int>(type) << " " << mesh << " "
                 << std::lround(position.x) << " " << std::lround(position.z) << " " << std::lround(forward.x) << " "
                 << std::lround(forward.z);
            ground.insert(text.str());
        });
        return ground;
    }
    int CountTargets(RaycastTargetType type) {
        int count = 0;
        EntityQuery(world.Entities(), With<const RaycastTargetComponent>())
            .ForEach([&](const RaycastTargetComponent& target) { count += target.TargetType == type; });
        return count;
    }

    // The members build on one another from here down: blueprints needs props, propFactory needs
    // blueprints and materials, and sites needs propFactory. In another order they would use
    // objects that do not exist yet.
    const VillageLayout layout = LayoutOfSquares().Make();
    // Bits 0 and 1 stand for groups 0 and 1, which hold the sites 0 to 7.
    SiteGroupUnlockRecord unlocked{SiteGroupBitField(3)};
    Props props;
    SiteDecoBlueprintRepo blueprints{LoadBlueprints(), *props.All};

    const PrimitiveMeshCatalog& primitives = Settings<PrimitiveMeshCatalog>(R"({"Quad": "mesh"})");
    const RoamingWorldMaterialCatalog& materials = Settings<RoamingWorldMaterialCatalog>(
        R"({"SiteMaterialCatalog": "siteMaterials", "SiteGroupMaterialCatalog": "groupMaterials"})");
    const SiteEdgeCatalog& edgeArt = Settings<SiteEdgeCatalog>(
        R"({"StraightTemplate": "edge", "InnerCornerTemplate": "inner", "OuterCornerTemplate": "outer"})");

    SitePropFactory& propFactory = world.CreateSystem<SitePropFactory>(
        blueprints, materials, Settings<VillageRoamingObjectCatalog>("{}"), props.Rich, props.Areas);
    SiteFactory& sites =
        world.CreateSystem<SiteFactory>(world.CreateSystem<SiteSkinFactory>(primitives, materials), propFactory,
                                        world.CreateSystem<SiteEdgeFactory>(edgeArt, edgeArt));
};

TEST_F(SitesTest, CleaningStepByStepLooksAsIfTheVillageWasBuiltSo) {
    // Restricted land lies both among the cleaned sites (6) and beside them (7 and 11), so the
    // comparison covers both cases.
    const SiteSet restricted{VillageSiteIndex(6), VillageSiteIndex(7), VillageSiteIndex(11)};
    Create(Owned({0, 1, 2, 4, 6, 10}), restricted);
    const std::multiset<std::string> expected = Ground();
    // Two empty sets would be equal as well.
    EXPECT_FALSE(expected.empty());
    Clear();
    Create(Owned({0, 1, 4}), restricted);
    // Site 2 touches 1, 6 touches 2 and 10 touches 6, so with each step the border moves and
    // pieces made earlier may have to go. The skin comes before the edge.
    for (const int index : {2, 6, 10}) {
        const SiteLayout& site = layout[VillageSiteIndex(index)];
        sites.CreateSiteSkin(sites.TryGetSiteEntity(cell, site.Index), cell, site);
        sites.AddSiteEdge(cell, layout, site);
    }
    EXPECT_EQ(expected, Ground());
}

TEST_F(SitesTest, BordersHaveCornersWhereTheyTurn) {
    // Four chunks in a square, of which each has two sides and a corner outside.
    Create(Owned({5}));
    EXPECT_EQ(1u + 8 + 4, Ground().size());
    Clear();
    // The chunk beside both sites is not owned, but lies in the corner between them.
    Create(Owned({0, 1, 4}));
    // The three sites form an L with an outline of 8 site sides, thus 16 straight pieces; it turns
    // outwards five times and inwards once.
    EXPECT_EQ(3u + 16 + 5 + 1, Ground().size());
}

TEST_F(SitesTest, PropsShowWhatIsLeftToCollect) {
    SiteCleanRecordSet owned = Owned({0});
    // Site 1 is collected to the end but not cleaned, so it shows the two stumps. Site 2 is
    // cleaned and shows nothing, as does site 0.
    owned.Update(VillageSiteIndex(1), 3, false);
    owned.Update(VillageSiteIndex(2), 3, true);
    Create(owned);
    // One on each of the thirteen sites that nobody has touched.
    EXPECT_EQ(13 + 2, Count<SitePropComponent>());
    const std::vector<Matrix4x4> places = Places<SitePropComponent>();
    // Site 7 is in column 3 of row 1, and sites are 24 metres wide; the rock's own offset of 5, 0,
    // 1 comes on top.
    EXPECT_EQ(1, std::ranges::count(places, Vector3(24 * 3 + 5, 0, 24 + 1), &Matrix4x4::Position));

    const SiteLayout& site = layout[VillageSiteIndex(4)];
    sites.UpdateSiteProp(cell, site, SiteCleanRecord(site.Index, 3, false));
    // Two stumps replace the rock of site 4: 15 - 1 + 2 = 16.
    EXPECT_EQ(16, Count<SitePropComponent>());
    // Nothing was created on cell {0, 0}, so the call finds no site entity and leaves a log line.
    sites.UpdateSiteProp({0, 0}, site, SiteCleanRecord(site.Index, 3, false));
    EXPECT_EQ("[SiteFactory] 4에 해당하는 SiteEntity를 찾지 못했습니다.\n", TakeLog());
    SiteDecoVisibleService(world.Entities()).SetVisible(false);
    EntityQuery(world.Entities(), With<const SitePropComponent, const RenderMember>())
        .ForEach([](const RenderMember& member) { EXPECT_EQ(LOD::Culled, member.LOD); });
}

TEST_F(SitesTest, AChosenPropCanMoveAndHasAFloor) {
    SceneObject& original = ReadTemplate("Select", R"({"components": {"SSOutlineFeed": {}}, "children": {
        "Props": {"components": {"Animator": {}}},
        "Floor": {"components": {"ResizableGroupBehaviour": {"_resizableComponents": ["Floor/Area:ResizableScalingObject"]}}},
        "Floor/Area": {"components": {"ResizableScalingObject": {}}}}})",
                                         {});
    objects["root"] = &original;
    // This local hides the fixture's props, which is why the tables are reached as
    // SitesTest::props below.
    auto& props = world.CreateSystem<SitePropFactory>(
        blueprints, materials, Settings<VillageRoamingObjectCatalog>(R"({"SelectSitePropRoot": "root"})"),
        SitesTest::props.Rich, SitesTest::props.Areas);
    const SiteLayout& site = layout[VillageSiteIndex(1)];
    for (const char* name : {"Rock", "Stumps"}) {
        const auto& blueprint = blueprints.Get(SiteDecoBlueprintKey(name));
        // Thing.prefab has a MeshFilter without a mesh, so the placements get the fixture's mesh
        // before an object is made from them. They are reached through a const reference, hence
        // the cast.
        for (const MeshMatrix& placement : blueprint.MeshPlacements) const_cast<MeshMatrix&>(placement).Mesh = mesh;
    }
    // With 0 collected the Rock is shown; with 3, further down, the two Stumps.
    const auto shown =
        props.CreateSelectSitePropSceneObject(nullptr, site, 0, {.PlayAnimation = true, .ShowFloor = true});
    EXPECT_EQ(Vector3(24, 0, 0), shown.Object.GetTransform().LocalPosition());
    EXPECT_EQ(Vector3(5, 0, 1), shown.MeshParent.GetChild(0).GetChild(0).LocalPosition());
    const Transform& floor = *shown.Object.GetTransform().Find("Floor");
    // 12 is the middle of a site of 24 metres, and the scale of the area below is the site's size
    // in chunks.
    EXPECT_EQ(Vector3(12, 0, 12), floor.LocalPosition());
    EXPECT_EQ(Vector3(2, 1, 2), floor.GetChild(0).LocalScale());
    // ShowOutline was left out, so the outline is off; the second object swaps the options.
    EXPECT_FALSE(shown.Object.GetComponent<SSOutlineFeed>()->IsEnabled());
    EXPECT_TRUE(shown.MeshParent.GetComponent<Animator>()->IsEnabled());
    const auto still = props.CreateSelectSitePropSceneObject(nullptr, site, 3, {.ShowOutline = true});
    EXPECT_FALSE(still.MeshParent.GetComponent<Animator>()->IsEnabled());
    EXPECT_EQ(2u, still.Object.GetComponent<SSOutlineFeed>()->Renderers.size());
}

TEST_F(LandTest, PropsAreSeenThroughTogether) {
    Material normal{"Nimb/NimbPalette"}, dimmed{"Nimb/NimbPalette"};
    objects["normal"] = &normal, objects["dimmed"] = &dimmed;
    objects["siteMaterials"] =
        &Settings<SiteMaterialCatalog>(R"({"SitePropNormal": "normal", "SitePropDimmed": "dimmed"})");
    // Activating changes the shared materials themselves, so Dispose has to give them back their
    // shader and set _Transparency to 1.
    SitePropTransparencyService service(
        Settings<RoamingWorldMaterialCatalog>(R"({"SiteMaterialCatalog": "siteMaterials"})"), GlobalShaderCatalog());
    const Handle<Shader> opaque = normal.Shader;
    service.SetAlpha(0.5f);
    EXPECT_TRUE(service.Activate());
    // The result tells whether the call switched anything: it is false while the service is active
    // already, and also after Dispose.
    EXPECT_FALSE(service.Activate());
    service.SetAlpha(0.5f);
    EXPECT_EQ(0.5f, normal.GetFloat("_Transparency"));
    EXPECT_EQ(0.5f, dimmed.GetFloat("_Alpha"));
    service.Dispose();
    EXPECT_EQ(opaque, normal.Shader);
    EXPECT_EQ(opaque, dimmed.Shader);
    EXPECT_EQ(1, normal.GetFloat("_Transparency"));
    EXPECT_FALSE(service.Activate());
}

// The same with the services that the player's own village has.
class MyVillageTest : public SitesTest {
protected:
    MyVillageTest() {
        user.Level = Level(1);
        factory.Create(cell, VillageLayoutName("Squares"), layout, user, owned, unlocked, {}, {});
    }
    void Clean(int site) {
        // The order matters: the storage works out from the record which sites can be cleaned
        // next, and the factory then draws what the storage holds.
        owned.Update(VillageSiteIndex(site), 3, true);
        storage.UpdateAfterExpand(VillageSiteIndex(site));
        factory.UpdateSiteCleaned(cell, layout, layout[VillageSiteIndex(site)], owned.GetOwnedSites(),
                                  storage.GetSiteLayouts());
    }

    // These are the four sites of group 0. The record comes before conditions and storage, which
    // are built from it and follow its later updates.
    SiteCleanRecordSet owned = Owned({0, 1, 4, 5});
    UserRecord user;
    SiteCleanConditionChecker conditions{layout, owned, unlocked};
    CleanableSiteStorage storage{layout, owned, conditions, props.Rich};
    // One level for each group: group 2 opens at level 1, group 3 at 9.
    std::shared_ptr<SiteGroupTable> siteGroups =
        TableLoadUtils::ParseTable<SiteGroupTable>(R"([{"Layout": "Squares", "UnlockLevel": [0, 0, 1, 9]}])");
    MyVillageSiteFactory& factory = world.CreateSystem<MyVillageSiteFactory>(
        world.CreateSystem<ColliderFactory>(), sites,
        world.CreateSystem<CleanableSiteFactory>(Settings<CleanableSiteCatalog>(
            R"({"StraightTemplate": "edge", "CornerTemplate": "edge", "_3WayTemplate": "edge", "_4WayTemplate": "edge"})")),
        world.CreateSystem<SiteGroupLineFactory>(materials, Settings<SiteGroupMeshCatalog>("{}"), *siteGroups),
        Optional<CleanableSiteStorage>{&storage});
};

TEST_F(MyVillageTest, LandIsRestoredSiteBySite) {
    // Sites 2, 3, 6 and 7 are unlocked but not owned; the eight sites of groups 2 and 3 are
    // targets for their locked group instead.
    EXPECT_EQ(4, CountTargets(RaycastTargetType::Site2D));
    EXPECT_EQ(8, CountTargets(RaycastTargetType::SiteGroup2D));
    EXPECT_EQ(0, Count<CleanableSiteComponent>());
    // Each site of group 1 still has something to collect, so none can be cleaned yet and no lines
    // are drawn.
    EXPECT_EQ(4u, storage.GetCollectingSiteIndices().size());

    int updates = 0;
    const Subscription updated = storage.OnUpdated.Subscribe([&] { ++updates; });
    owned.Update(VillageSiteIndex(2), 3, false);
    storage.UpdateAfterResourcePropCollectComplete(VillageSiteIndex(2));
    EXPECT_EQ(1, updates);
    EXPECT_TRUE(storage.GetSiteIndices().contains(VillageSiteIndex(2)));
    factory.RegenerateCleanableSiteLines(cell, layout, owned.GetOwnedSites(), storage.GetSiteLayouts());
    // Three sides of two chunks, and the two corners that do not touch the own land.
    EXPECT_EQ(6 + 2, Count<CleanableSiteComponent>());

    Clean(2);
    EXPECT_EQ(3, CountTargets(RaycastTargetType::Site2D));
    EXPECT_EQ(0, Count<CleanableSiteComponent>());
    // The neighbours 3 and 6 still have props to collect, so no further site becomes cleanable.
    EXPECT_TRUE(storage.GetSiteLayouts().empty());
}

TEST_F(MyVillageTest, UnlockedGroupsCanBeTappedSiteBySite) {
    unlocked.Unlock(SiteGroupIndex(2));
    factory.UnlockSiteGroup(cell, SiteGroupIndex(2), VillageLayoutName("Squares"), layout, user, unlocked);
    // The four sites of group 2 change from group targets to site targets.
    EXPECT_EQ(8, CountTargets(RaycastTargetType::Site2D));
    EXPECT_EQ(4, CountTargets(RaycastTargetType::SiteGroup2D));
    // Nothing has to be collected there, so the two sites beside the own land can be cleaned at once.
    EXPECT_EQ(2u, storage.GetSiteIndices().size());
    // Sites 8 and 9 have eight chunk sides away from the own land and share two more, which are
    // drawn once. The three corners are on the far side: its two ends and the point where the
    // shared side meets it.
    EXPECT_EQ(10 + 3, Count<CleanableSiteComponent>());
    // The three unlocked groups form an L, whose outline is eight group sides long.
    EXPECT_EQ(8, Count<OwnedSiteGroupLineTagComponent>());
    // Done means that neighbours are looked at: site 8 touches the owned site 4, while 12 touches
    // 8 and 13, which are not owned. Site 15 fails on its locked group even with that check
    // skipped.
    EXPECT_EQ(std::nullopt,
              conditions.FindObstacle(layout[VillageSiteIndex(8)], SiteCleanConditionChecker::AdjacentCheck::Done));
    EXPECT_EQ(SiteCleanImpossibleReason::NotOwnAdjacentSite,
              conditions.FindObstacle(layout[VillageSiteIndex(12)], SiteCleanConditionChecker::AdjacentCheck::Done));
    EXPECT_EQ(SiteCleanImpossibleReason::NotOwnSiteGroup,
              conditions.FindObstacle(layout[VillageSiteIndex(15)], SiteCleanConditionChecker::AdjacentCheck::Skipped));
}

TEST_F(MyVillageTest, ChangesWhileThePlayerIsElsewhereShowWithTheNextVisit) {
    Clear();
    unlocked.Unlock(SiteGroupIndex(2));
    factory.UnlockSiteGroup(cell, SiteGroupIndex(2), VillageLayoutName("Squares"), layout, user, unlocked);
    Clean(2);
    // The cell is empty, so neither call may create parts of a village there; the changes live on
    // in the records.
    EXPECT_EQ(0, Count<CellCoordShared>());
    // Some sites may have left the layout since they were cleaned.
    owned.Update(VillageSiteIndex(99), 0, true);
    factory.Create(cell, VillageLayoutName("Squares"), layout, user, owned, unlocked, {}, {});
    // Three unlocked groups have 12 sites, less the owned 0, 1, 2, 4 and 5. Site 99 is outside the
    // layout and must not disturb the count.
    EXPECT_EQ(7, CountTargets(RaycastTargetType::Site2D));
}

TEST_F(MyVillageTest, SeveralCausesInAFrameLeadToOneDrawing) {
    GameEventBus events;
    TransactionNotifier notifier;
    CoordTranslator coords{GZone2()};
    VillageRecord village;
    // The village gets the geographic position of the cell, so that translating it back leads to
    // the cell where the entities stand.
    village.Simple = {VillageGuid(), coords.ToGeo(cell), VillageLayoutName("Squares"), {}, {}};
    container.BindSingle(events), container.BindSingle(notifier), container.BindSingle<ICoordTranslator>(coords);
    container.BindSingle(village), container.BindSingle(user), container.BindSingle(unlocked);
    container.BindSingle(factory), container.BindSingle(const_cast<VillageLayout&>(layout));
    int updates = 0;
    const Subscription updated = storage.OnUpdated.Subscribe([&] { ++updates; });
    Make<MyWorldUpdateDaemon>();
    events.OnLevelChangeComplete(Level(2));
    // Nothing is redrawn inside the event call; the work waits for a later frame.
    EXPECT_EQ(0, updates);
    Frames(2);
    EXPECT_EQ(1, updates);
    unlocked.Unlock(SiteGroupIndex(2));
    events.OnLevelChangeComplete(Level(3));
    Frames(2);
    // Unlocking and the level change fall in one frame and add a single update.
    EXPECT_EQ(2, updates);
    EXPECT_EQ(8, Count<OwnedSiteGroupLineTagComponent>());
}

TEST_F(SitesTest, LinesBetweenGroupsAreDrawnOnce) {
    using enum SiteGroupLineFactory::Borders;
    const auto count = [&](std::uint64_t groups, SiteGroupLineFactory::Borders borders) {
        return SiteGroupLineFactory::CalculateLines(layout, SiteGroupBitField(groups), borders).size();
    };
    // Lines are whole group sides: two groups side by side have an outline of 6, and All adds the
    // side between them once, which makes 7. Four groups have 8 outside and 4 between.
    EXPECT_EQ(4u, count(1, OutlineOnly));
    EXPECT_EQ(6u, count(3, OutlineOnly));
    EXPECT_EQ(7u, count(3, All));
    EXPECT_EQ(12u, count(15, All));
    EXPECT_EQ(0u, count(0, All));
    // Three groups around a corner.
    const VillageLayout meeting = LayoutOfSquares{.GroupsMeetAtCorners = true}.Make();
    EXPECT_EQ(8u, SiteGroupLineFactory::CalculateLines(meeting, SiteGroupBitField(7), OutlineOnly).size());
    // Groups 1 and 2 are neighbours in this layout but touch at a corner alone, so both keep their
    // four sides.
    EXPECT_EQ(2u * 4, SiteGroupLineFactory::CalculateLines(meeting, SiteGroupBitField(6), OutlineOnly).size());
}

}
