/*
 * Tests how previews of buildings and blocks are framed, and how a preview image turns, zooms and
 * owns its stage. The settings tests read JSON into a settings object and compare what Get
 * returns. The image tests build a stage and an image from templates, hand finger events straight
 * to the components and read the result from the stage: the angles of its camera pivot and the
 * last zoom it was given.
 */
#include "Base/Scenes/EngineApp.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Renderer.h"
#include "Game/Previews/Blocks/BlockPreviewSettings.h"
#include "Game/Previews/Buildings/BuildingPreviewSettings.h"
#include "Game/Previews/Stages/PreviewSelfRotateBehaviour.h"

namespace Nimb::Game {

// Fills the settings in place through their JsonForm, so a test can write an asset as plain JSON.
template <class T>
void ReadAsset(std::string_view text, T& settings) {
    ReadSettings(text, {}, [&](JsonReader& reader) { JsonForm<T>::Read(reader, settings); });
}

TEST(PreviewSettings, SizeAndHeightSayFromWhereABuildingIsSeen) {
    BuildingPreviewSettings settings;
    ReadAsset(R"({"_cameraBySegmentSize":[{"SegmentSize":4,"FocusHeight":8,"CameraDistance":300},
        {"SegmentSize":2,"FocusHeight":5,"CameraDistance":150}],
        "_exclusiveSettings":[{"BuildingKey":"sTower","CameraSetting":{"FocusHeight":9,"CameraDistance":77}}],
        "_cameraBySegmentHeight":[{"SegmentHeight":0,"FocusHeight":99},{"SegmentHeight":20,"FocusHeight":12},
        {"SegmentHeight":40,"FocusHeight":24}]})",
              settings);
    const HeardLog log;
    struct Case {
        const char* Building;
        UChunk2 Size;
        float Height, Distance, FocusHeight;
    };
    // The larger side picks the smallest segment that holds it, whatever the order of the list:
    // {1, 2} takes 2, {3, 1} takes 4. The building's own entry goes before that. A height segment
    // then replaces only the focus height, from its own height on: 39 still takes the 12 of
    // segment 20, and 40 takes the 24. The segment of height 0 changes nothing, or a height of 10
    // would give 99.
    for (const Case& one : {Case{"sShop", {1, 2}, 10, 150, 5},
                            {"sShop", {3, 1}, 10, 300, 8},
                            {"sShop", {2, 2}, 39, 150, 12},
                            {"sShop", {2, 2}, 40, 150, 24},
                            {"sTower", {1, 1}, 10, 77, 9},
                            {"sTower", {1, 1}, 20, 77, 12},
                            // Too large for all of them, and so seen as the first one says.
                            {"sShop", {5, 1}, 40, 300, 8}}) {
        const auto setting = settings.Get(one.Size, BuildingKey(one.Building), one.Height);
        EXPECT_EQ(one.Distance, setting.CameraDistance) << one.Building << one.Size.ToString() << one.Height;
        EXPECT_EQ(one.FocusHeight, setting.FocusHeight) << one.Building << one.Size.ToString() << one.Height;
    }
}

TEST(PreviewSettings, LargeBlocksAreSeenFromFurtherAway) {
    BlockPreviewSettings settings;
    ReadAsset(R"({"_defaultSettings":{"OrthographicSize":4},"_rowItems":[{"BlockKey":7,"OffsetY":1.5}]})", settings);
    EXPECT_FLOAT_EQ(4, settings.Get(BlockKey(1), {4, 8, 6}).CameraSetting.OrthographicSize);
    // Width and depth weigh differently: 12 along x widens the view from 4 to 6, 12 along z to 8,
    // while {4, 8, 6} above stays at 4.
    EXPECT_FLOAT_EQ(6, settings.Get(BlockKey(1), {12, 4, 4}).CameraSetting.OrthographicSize);
    EXPECT_FLOAT_EQ(8, settings.Get(BlockKey(1), {4, 4, 12}).CameraSetting.OrthographicSize);
    // The row of block 7 is found by its key, whatever the size.
    EXPECT_FLOAT_EQ(1.5f, settings.Get(BlockKey(7), {12, 12, 12}).OffsetY);
}

namespace {

// A stage that only notes the zoom it is asked for, so the tests can read the factor itself. Show
// makes an object its content the way a real stage would, by way of Adopt.
struct PlainStage : PreviewStage {
    float Zoom = 1;
    void Show(SceneObject& content) {
        _contentRoot = content.GetTransform();
        Adopt(content);
    }
    Vector3 View() const { return _cameraTransform->GetTransform().LocalEulerAngles(); }
    void ZoomCamera(float value) override { Zoom = value; }
    static void Describe(ComponentRecord<PlainStage>& record) { record.Extends<PreviewStage>(); }
};
// ItsStage throws if the stage is of another type. The stage itself comes from SetStageTemplate in
// MakePreview.
struct PlainPreview : PreviewImage {
    PlainStage& ItsStage() { return dynamic_cast<PlainStage&>(Stage()); }
    const char* StageAddress() const override { return "Given"; }
    static void Describe(ComponentRecord<PlainPreview>& record) { record.Extends<PreviewImage>(); }
};
const RegisterComponent<PlainStage> registeredPlainStage;
const RegisterComponent<PlainPreview> registeredPlainPreview;

}

class PreviewImages : public FrameTest {
protected:
    void TearDown() override {
        FrameTest::TearDown();
        ApplicationState::SetIsQuitting(false);
        // Read after the base has torn down, so a message logged while the objects go fails the
        // test too.
        EXPECT_EQ("", TakeLog());
    }
    static SceneObject* FindAsset(std::string_view, const WantedObject&) { return nullptr; }
    PlainPreview& MakePreview() {
        // The pivot starts at a pitch of 18 and a yaw of 210, the numbers from which the expected
        // angles below are counted.
        SceneObject& stage = ReadTemplate("Stage", R"({"components":{"PlainStage":{"_cameraTransform":"Pivot"}},
            "children":{"Pivot":{"rotation":[18,210,0],"components":{"SimpleCameraTransform":{}}}}})",
                                          &FindAsset);
        SceneObject& image = ReadTemplate("Image", R"({"rect":{"size":[200,100]},"components":{"RawImage":{},
            "PlainPreview":{"_enableZoom":true},"PreviewSelfRotateBehaviour":{}}})",
                                          &FindAsset);
        auto& preview =
            Templates::Instantiate(*image.GetComponent<PlainPreview>(), nullptr, Scenes::Active().GetContainer());
        preview.SetStageTemplate(stage);
        return preview;
    }
    // Moves Position along with Delta, since the zoom depends on where both fingers are.
    void Drag(PointerEventData& finger, Vector2 way) const {
        finger.Delta = way;
        finger.Position += way;
        preview.OnDrag(finger);
    }

    PlainPreview& preview = MakePreview();
    // Has to come after preview, from which it is taken: members are built in the order of their
    // declaration.
    PlainStage& stage = preview.ItsStage();
    PointerEventData first, second;
};

TEST_F(PreviewImages, OneFingerTurnsAndTwoZoom) {
    preview.OnBeginDrag(first);
    Drag(first, {40, -20});
    // 40 to the right turns the yaw by 20, from 210 to 230, and 20 down raises the pitch by 5,
    // from 18 to 23. A long way up then stops at a pitch of 10.
    EXPECT_FLOAT_EQ(230, stage.View().y);
    EXPECT_NEAR(23, stage.View().x, 0.01f);
    Drag(first, {0, 5000});
    EXPECT_NEAR(10, stage.View().x, 0.01f) << "Never from below.";

    preview.OnBeginDrag(second);
    second.Position = first.Position + Vector2{100, 0};
    // The fingers go from 100 to 300 apart, which zooms to 1.5 and leaves the yaw alone. However
    // far they spread after that, the zoom ends at 3.
    Drag(second, {200, 0});
    EXPECT_FLOAT_EQ(230, stage.View().y);
    EXPECT_FLOAT_EQ(1.5f, stage.Zoom);
    Drag(second, {90000, 0});
    EXPECT_FLOAT_EQ(3, stage.Zoom);
    preview.OnEndDrag(second);
    Drag(first, {-40, 0});
    EXPECT_FLOAT_EQ(210, stage.View().y);
}

TEST_F(PreviewImages, TurnByThemselvesUntilAFingerHoldsThem) {
    auto& turning = *preview.GetComponent<PreviewSelfRotateBehaviour>();
    Frames(20);
    const float before = stage.View().y;
    EXPECT_LT(before, 209.5f);
    // Only the turning component hears of this drag, not the preview, so any change of the angle
    // is its own doing.
    turning.OnBeginDrag(first);
    Frames(5);
    EXPECT_FLOAT_EQ(before, stage.View().y);
    // To the right, against the turning by itself, which lowers the yaw. A rise can therefore only
    // come from the fling.
    first.Delta = {30, 0};
    turning.OnEndDrag(first);
    Frames(2);
    EXPECT_GT(stage.View().y, before + 5) << "It goes on as it was flung.";
}

TEST_F(PreviewImages, StayWhereTheyWereZoomed) {
    auto& turning = *preview.GetComponent<PreviewSelfRotateBehaviour>();
    turning.OnBeginDrag(first);
    turning.OnBeginDrag(second);
    const float before = stage.View().y;
    // Opposite ways, as after a pinch. Taken as a fling, a delta of 30 would turn the stage by
    // more than 5 degrees in two frames, as in the test above; half a degree leaves room for the
    // slow turning.
    first.Delta = {-30, 0};
    second.Delta = {30, 0};
    turning.OnEndDrag(first);
    turning.OnEndDrag(second);
    Frames(2);
    EXPECT_NEAR(before, stage.View().y, 0.5f);
}

TEST_F(PreviewImages, EachPartOfAMeshKeepsItsMaterial) {
    auto& renderer = SceneObject::Create("Tower").AddComponent<MeshRenderer>();
    Material roof("Nimb/Flat"), walls("Nimb/Flat");
    roof.SetFloat("_Height", 1);
    walls.SetFloat("_Height", 2);
    // The empty slot must stay: without it the walls would move to index 1 and be drawn on the
    // wrong part.
    renderer.SetSharedMaterials({roof, nullptr, walls});
    stage.Show(renderer.Owner());
    const auto materials = renderer.SharedMaterials();
    ASSERT_EQ(3u, materials.size());
    EXPECT_FALSE(materials[1]);
    EXPECT_EQ(2, materials[2]->GetFloat("_Height"));
}

TEST_F(PreviewImages, TheStageComesAndGoesWithTheImage) {
    const Handle<PlainStage> there = stage;
    EXPECT_EQ(200, preview.GetComponent<RawImage>()->Texture->Width());
    preview.Owner().GetRectTransform().SetSize({300, 100});
    EXPECT_EQ(300, preview.GetComponent<RawImage>()->Texture->Width());
    preview.Owner().SetActive(false);
    EXPECT_FALSE(there->Owner().IsActiveSelf());
    Destroy(&preview.Owner());
    // Destroy takes effect with the frame, so the handle is asked only after one has run.
    Frames(1);
    EXPECT_FALSE(there);
}

}
