/*
 * Tests what props, areas and block colliders look like once they are made. The PropLooks fixture
 * fills a container with the game's own tables and templates, and its Make runs
 * StockAppearanceFactory to the end for one stock. The last test does without the fixture and
 * writes its own small tables, so that the expected sizes can be worked out by hand.
 */
#include <gmock/gmock.h>

#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Engine/Core/Tests/HeardLog.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Sound/Sound.h"
#include "Features/MultiPlay/Model/Maps/PlayMapRuntimeAsset.h"
#include "Features/MultiPlay/Props/PlayMapInstanceColliderFactory.h"
#include "Features/MultiPlay/Props/PlayPropTypeChecker.h"
#include "Features/MultiPlay/Props/StockAppearanceFactory.h"
#include "Features/MultiPlay/Props/Tests/PropServices.h"
#include "World/Meshes/BlockComponentRepo.h"

namespace Nimb::Game {

namespace {

class PropLooks : public testing::Test {
protected:
    PropLooks() {
        Sound::LoadProgramBanks();
        container.BindSingle(PropServices::Load<PlayMapRuntimeAsset>("PlayMapRuntimeAsset"));
        container.BindSingle<BlockCustomColliderCache>();
        container.BindSingle<PlayMapInstanceColliderFactory>();
        container.BindSingle<StockAppearanceFactory>();
        container.BindSingle<PlayPropTypeChecker>();
    }
    ~PropLooks() override {
        // Members are destroyed after this body, services before container. Disposing here lets
        // the bound objects go while the clock and rails in services still exist.
        container.Dispose();
        FrameLoop::Shutdown();
    }

    SceneObject* Make(std::string type, std::string appearance, Transform& parent) {
        const PlayPropStockPacked stock{PlayStockKey(1), "Thing", std::move(type), std::move(appearance), {}};
        return PropServices::Wait(container.Resolve<StockAppearanceFactory>().Create(stock, 5, parent, {}));
    }

    // Has to be declared before services, whose constructor binds into it.
    Container container;
    PropServices services{container};
};

}

TEST_F(PropLooks, OfTheGameCanBeTouchedAndNamed) {
    const HeardLog log;
    // Goes through the real table, so a new appearance is tested without a change here. The trace
    // tells which key failed.
    for (const PlayPropAppearanceInfo& info : container.Resolve<PlayPropAppearanceTable>()) {
        SCOPED_TRACE(info.Key.ToString());
        SceneObject& thing = SceneObject::Create("Thing");
        const SceneObject* looks = Make("Prop", info.Key.ToString(), thing.GetTransform());
        ASSERT_NE(nullptr, looks);
        EXPECT_NE(nullptr, looks->GetComponentInChildren<Collider>());
        // Searched from the parent, not from looks: a prop without behaviours to name has its
        // identifier on the parent.
        EXPECT_NE(nullptr, thing.GetComponentInChildren<BlockComponentIdentifier>());
        // Behaviours that nobody has named throw when they start.
        FrameLoop::Run(0.01f);

        const auto interaction = PropServices::Wait(container.Resolve<PlayPropTypeChecker>().CheckType(info.Key));
        // Holds the table against the templates: info is what the table says, interaction is what
        // the triggers in the template allow.
        EXPECT_EQ(info.IsInteractableWithPipo(), interaction != SupportedInteractionType::None);
        // The checker gives Enter and Exit together or not at all, so Exit alone tells these props
        // from the OneShot ones.
        EXPECT_EQ(info.InteractionType == PlayPropInteractionType::Enter,
                  Overlaps(interaction, SupportedInteractionType::Exit));
        DestroyImmediate(&thing);
    }
    // The type checker only logs a failed load and goes on, so an empty log is what shows that
    // there was none.
    EXPECT_EQ("", log.Text());
}

TEST_F(PropLooks, OfAreasAreThereAtOnceAsABox) {
    SceneObject& thing = SceneObject::Create("Thing");
    thing.GetTransform().SetLocalScale({2, 0.25f, 1});
    Make("Area", "Invisible", thing.GetTransform());
    const auto* box = thing.GetComponentInChildren<BoxCollider>();
    ASSERT_NE(nullptr, box);
    EXPECT_TRUE(box->IsTrigger);
    // Divided by the parent's scale this is a cube of 8: 16 / 2, 2 / 0.25 and 8 / 1. Its center is
    // at half the height of 2, so the box stands on the parent's position.
    EXPECT_EQ((Vector3{16, 2, 8}), box->WorldBounds().Size());
    EXPECT_EQ((Vector3{0, 1, 0}), box->WorldBounds().Center);

    HeardLog log;
    // The type is refused before the appearance is read, so the number does not matter.
    EXPECT_EQ(nullptr, Make("Pipo", "1", thing.GetTransform()));
    EXPECT_EQ("[StockAppearanceFactory] 지원하지 않는 Stock 타입입니다: Pipo\n", log.Take());
}

TEST(PropColliders, AreAsLargeAsTheirBlocks) {
    // Block 3 has the floor of block 1 and a ControlModeArtAsset besides, which is all that sets
    // them apart.
    const auto blocks = TableLoadUtils::ParseTable<BlockDetailTable>(R"([
        {"Key": 1, "ArtAsset": "Floor", "TemplateKey": "Floor"}, {"Key": 2, "ArtAsset": "Post", "TemplateKey": "Post"},
        {"Key": 3, "ArtAsset": "Floor", "TemplateKey": "Floor", "ControlModeArtAsset": "Lift"}])");
    BlockTemplateInfo floor = BlockTemplateInfo::CreateDefault("Floor"),
                      post = BlockTemplateInfo::CreateDefault("Post");
    floor.Size = {4, 4, 0};
    post.Size = {2, 2, 4};
    post.Offset = {1, 1};
    post.IsBuildingPart = true;
    const BlockTemplateTable templates({floor, post});
    const BlockCustomColliderTable colliders;
    const BlockRichTable richTable(*blocks, templates, colliders);
    const BlockCustomColliderLoader customColliders(richTable);
    BlockCustomColliderCache cache(customColliders);
    PlayMapInstanceColliderFactory factory(richTable, cache);

    SceneObject& parent = SceneObject::Create("Thing");
    // The template's third number is the height, which is y in the box: {2, 2, 4} becomes {2, 4,
    // 2}, with its center at y = 2. The floor has no height and gets a box 0.2 thick, with its
    // center at 0.1. Block 3 gets no box when played, as its own template brings the collider, but
    // gets the floor's box when edited.
    const struct {
        int Block;
        ColliderUse Use;
        std::optional<Vector3> Size, Center;
    } cases[] = {{1, ColliderUse::Played, Vector3{4, 0.2f, 4}, Vector3{0, 0.1f, 0}},
                 {2, ColliderUse::Played, Vector3{2, 4, 2}, Vector3{0, 2, 0}},
                 {3, ColliderUse::Played, {}, {}},
                 {3, ColliderUse::Edited, Vector3{4, 0.2f, 4}, Vector3{0, 0.1f, 0}}};
    for (const auto& [block, use, size, center] : cases) {
        // No frames are run before GetResult, so the task has to be complete when CreateCollider
        // returns.
        const SceneObject* object =
            factory.CreateCollider(BlockKey(block), parent.GetTransform(), DisguiseColliderLayer, use).GetResult();
        // Checked before the box, since a block without one still gets an object on the layer
        // asked for.
        EXPECT_EQ(DisguiseColliderLayer, object->Layer);
        const auto* box = object->GetComponent<BoxCollider>();
        ASSERT_EQ(size.has_value(), box != nullptr);
        if (!box) continue;
        EXPECT_EQ(*size, box->Size());
        EXPECT_EQ(*center, box->Center());
    }
    FrameLoop::Shutdown();
}

}
