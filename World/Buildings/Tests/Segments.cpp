/*
 * Checks what becomes of a segment from its building to its end: where it stands, how high it is,
 * which lights, residents and blocks it gets, when it is hidden and what is left after it is
 * destroyed. The tests build through the fixture or straight through the factory, then find the
 * scene object by guid and the entities by its render group or by a query. The last test needs no
 * building at all and only steps through the material state.
 */
#include "Engine/Entities/Transforms/Transforms.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Buildings/SegmentRespawnService.h"
#include "World/Buildings/Tests/SegmentTest.h"
#include "World/Core/Components/Blocks.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/PlacedPipos.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"

namespace Nimb::Game {

class Segments : public SegmentTest {};

// The house always fills the ground from its low corner at (36, 0, 48), while its origin moves to
// another corner with each turn. At 90 degrees local x runs towards lower z and local z towards
// higher x: from (36, 0, 72) the far corner is (36 + 12, 0, 72 - 24) = (48, 0, 48), so the house
// covers 12 by 24.
TEST_F(Segments, StandWhereTheyWereTurned) {
    const struct {
        RotationCW4 rotation;
        Vector3 origin, min, max;
    } cases[] = {
        {RotationCW4::_0, {36, 0, 48}, {36, 0, 48}, {60, 0, 60}},
        {RotationCW4::_90, {36, 0, 72}, {36, 0, 48}, {48, 0, 72}},
        {RotationCW4::_180, {60, 0, 60}, {36, 0, 48}, {60, 0, 60}},
        {RotationCW4::_270, {48, 0, 48}, {36, 0, 48}, {48, 0, 72}},
    };
    for (const auto& [rotation, origin, min, max] : cases) {
        SegmentSceneObject& house = Build(House(), rotation);
        EXPECT_EQ(origin, house.GetTransform().Position());
        // The corner across from the origin, wherever it has turned.
        const Vector3 across = house.GetTransform().TransformPoint({24, 0, 12});
        // After a turn neither corner need be the lower one on both axes, so the bounds are put
        // together axis by axis.
        const Vector3 low = Min(origin, across), high = Max(origin, across);
        // The turned corner is rounded, hence the tolerance; the origin above has to match
        // exactly.
        EXPECT_LT((low - min).Length() + (high - max).Length(), 0.01f) << static_cast<int>(rotation);
        // The next case builds with the same guid.
        Destroy();
    }
}

TEST_F(Segments, AreAsHighAsTheirBlocks) {
    // The expected tops fit 14 plus the height in metres, rounded half to even: 0.5 gives 0, while
    // 1.5 and 2.5 both give 2.
    for (const auto& [doubledHeight, height] : {std::pair{0, 14}, {1, 14}, {3, 16}, {5, 16}}) {
        const Entity house = Build(House(doubledHeight)).RenderGroupEntity();
        EXPECT_EQ(height, entities.GetComponent<RenderBounds>(house).Max.y);
        Destroy();
    }
}

TEST_F(Segments, LightTheGroundBelowTheirLamps) {
    SegmentAppearanceDef house = House();
    const auto lampAt = [](int x, int height) { return BlockNode(BlockKey(9), BlockCoord3(x, 4, height)); };
    // Only the first lamp lies low enough to light the ground. The second is 20 metres up, and the
    // last block is no lamp.
    house.CustomStructure =
        StructureModel({lampAt(20, 0), lampAt(4, 40), BlockNode(BlockKey(1), BlockCoord3(4, 4, 0))});
    Build(house);
    std::vector<Vector3> lights;
    EntityQuery(entities, With<const LightRendererTagComponent, const LocalToWorld>())
        .ForEach([&](const LocalToWorld& place) { lights.push_back(place.Value.Position()); });
    // The low lamp gives three lights at one place: 20 half metres along x from 36 is 46, 4 along
    // z from 48 is 50, and the height is that of the ground. A light from the high lamp would
    // stand at x = 38.
    EXPECT_EQ((std::vector<Vector3>(3, {46, 0, 50})), lights);
    Destroy();
    // The lights are entities of their own and have to go with the house.
    EXPECT_EQ(0, Count<LightRendererTagComponent>());
}

TEST_F(Segments, ShowATemplateWhileTheirBlocksAreSecret) {
    SegmentAppearanceDef house = House();
    house.SceneTemplateName = "Hut";
    house.IsClosed = true;
    // Has to be set before the factory runs, which puts the scaffold below the segment's object.
    boxes.SimpleConstructionBoxTemplate = Templates::Create("Scaffold");
    factory.Create(cell, guid, BuildingKey("aHouse"), {}, house, false);
    const Transform& object = getter.Get(guid)->GetTransform();
    EXPECT_TRUE(object.Find("Scaffold") && object.Find("Hut"));
    // The middle of the footprint: half of 24 and half of 12.
    EXPECT_EQ(Vector3(12, 0, 6), object.Find("Hut")->LocalPosition());
    const Entity group = object.GetComponent<SegmentSceneObject>()->RenderGroupEntity();
    // The house does have a block, but it must not reach the render group while the house is
    // closed.
    EXPECT_TRUE(entities.GetBuffer<BlockBufferElement>(group).empty());
    EXPECT_EQ(LOD::Basic, entities.GetComponent<RenderMember>(group).LOD);
}

TEST_F(Segments, HoldResidentsAndEmptyMannequins) {
    SegmentAppearanceDef house = House();
    // Three placements, of which only the middle one gets a perk and thereby a resident.
    house.MannequinPlacements.resize(3);
    house.MannequinPlacements[1].PerkKey = PerkKey(7);
    const Entity group = Build(house).RenderGroupEntity();
    // The block of the house and one for each of the two placements without a perk. The resident
    // is an entity of its own instead.
    EXPECT_EQ(3u, entities.GetBuffer<BlockBufferElement>(group).size());
    // Stops the test here if the count is wrong, since the singleton below needs exactly one.
    ASSERT_EQ(1, Count<PlacedPipoComponent>());
    const Entity resident = entities.GetSingletonEntity<PlacedPipoComponent>();
    EXPECT_EQ(PerkKey(7), entities.GetComponent<PlacedPipoComponent>(resident).Appearance);
    // The resident is culled together with the render group of its house.
    EXPECT_EQ(group, entities.GetComponent<CulledIfTargetIsCulledComponent>(resident).Target);
}

TEST_F(Segments, GoWithAllThatBelongsToThem) {
    SegmentAppearanceDef house = House();
    house.MannequinPlacements.resize(1);
    house.MannequinPlacements[0].PerkKey = PerkKey(7);
    // The handle turns false once the object is gone, so it can be asked after the destruction.
    const Handle<SceneObject> object = Build(house).Owner();
    Frames(2);
    // Drops what building has logged, so that the later check sees only what comes of the
    // destruction.
    TakeLog();
    Destroy();
    EXPECT_EQ(0, Count<SegmentGuidComponent>());
    // The entities are gone at once, but the scene object is only looked for after some frames.
    Frames(2);
    EXPECT_FALSE(object);
    EXPECT_EQ("", TakeLog());
    // Destroying what is already gone does no harm beyond a line in the log.
    Destroy();
    EXPECT_EQ("[SegmentDestroySystem] 파괴하려는 세그먼트의 렌더그룹이 없습니다. 파괴요청을 무시합니다.\n", TakeLog());
}

TEST_F(Segments, StayHiddenUntilNobodyHidesThem) {
    SegmentSceneObject& house = Build(House());
    // Reads the component anew each time, as the mask changes between the calls.
    const auto mask = [&] { return entities.GetComponent<RenderGroup>(house.RenderGroupEntity()).DefaultMask; };
    house.IncreaseHideCount();
    house.IncreaseHideCount();
    // Two were hiding and one is left, so the house stays culled; only a count of 0 shows it
    // again.
    house.DecreaseHideCount();
    EXPECT_EQ(RenderMask::Culled, mask());
    house.DecreaseHideCount();
    EXPECT_EQ(RenderMask::Basic, mask());
}

TEST_F(Segments, StayHiddenWhenTheyAreBuiltAnew) {
    const Handle<SegmentSceneObject> previous = Build(House());
    // Hides by guid, not by object, so it also holds for the object that takes the place of this
    // one.
    Subscription hidden = getter.Hide(guid);
    CoordTranslator coords(GZone2(0, 0));
    container.BindSingle<ICoordTranslator>(coords);
    auto record = std::make_shared<SegmentRecord>();
    record->Guid = guid;
    record->BuildingKey = BuildingKey("aHouse");
    record->Structure = House().CustomStructure;
    container.Resolve<SegmentRespawnService>().RespawnSegment(GCell2(0, 0), record, nullptr);
    const auto* next = getter.Get(guid)->GetComponent<SegmentSceneObject>();
    EXPECT_NE(previous.Get(), next);
    EXPECT_TRUE(next->IsHidden());
    // Ends the hiding that was asked for before the respawn, and the new object must follow.
    hidden.Dispose();
    EXPECT_FALSE(next->IsHidden());
}

TEST_F(Segments, OfThePlayerShowTheirBlocksAfterThoseOfOthers) {
    boxes.SimpleConstructionBoxTemplate = Templates::Create("Scaffold");
    SegmentAppearanceDef house = House();
    house.IsClosed = true;
    // Somebody else's closed segment comes first, under a guid of its own. It must have no effect
    // on the site that follows.
    factory.Create(cell, SegmentGuid(Guid::New()), BuildingKey("aHouse"), {}, house, false);
    SegmentRecord site;
    site.Guid = guid;
    site.BuildingKey = BuildingKey("aHouse");
    site.State = SegmentState::UnderConstruction;
    site.Structure = house.CustomStructure;
    // Respawned under construction, the site shows its one block, unlike the closed house that is
    // created above.
    factory.Respawn(cell, site, nullptr);
    const Entity group = getter.Get(guid)->GetComponent<SegmentSceneObject>()->RenderGroupEntity();
    EXPECT_EQ(1u, entities.GetBuffer<BlockBufferElement>(group).size());
}

TEST_F(Segments, ShowTheStrongestForm) {
    using enum SegmentMaterialType;
    SegmentMaterialState state;
    // The calls tell whether the current form has changed. Effect goes before PostTransparent, and
    // that before Fade; a weaker form is remembered until the stronger ones are off.
    EXPECT_TRUE(state.EnableFade());
    EXPECT_TRUE(state.EnableEffect());
    EXPECT_FALSE(state.EnablePostTransparent());
    // Effect is counted: enabled twice, it has to be disabled twice before PostTransparent, asked
    // for in the meantime, comes up.
    EXPECT_FALSE(state.EnableEffect());
    EXPECT_FALSE(state.DisableEffect());
    EXPECT_EQ(Effect, state.Current);
    EXPECT_TRUE(state.DisableEffect());
    EXPECT_EQ(PostTransparent, state.Current);
    EXPECT_TRUE(state.DisablePostTransparent());
    EXPECT_EQ(Fade, state.Current);
}

}
