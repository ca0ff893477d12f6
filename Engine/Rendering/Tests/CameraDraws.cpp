/*
 * Checks which draws a frame produces, in what order and for which camera. The tests fill a scene
 * or queue draws through Graphics, then call Counts, which renders a frame and returns the number
 * of instances of each recorded draw. The records stay in the recorder until the next call, so a
 * test can look at cameras, matrices and properties afterwards. The fixture supplies a camera, an
 * opaque material with instancing and a transparent one.
 */
#include <gmock/gmock.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/DrawRecorder.h"
#include "Engine/Rendering/Light.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Rendering/SkinnedMeshRenderer.h"
#include "Engine/Rendering/SpriteRenderer.h"

namespace Nimb::Engine {
namespace {

using testing::ElementsAre;

// Runs without a graphics context: what counts are the draws that would reach the card.
class CameraDraws : public testing::Test {
protected:
    void SetUp() override {
        camera.ClearFlags = CameraClearFlags::SolidColor;
        boxes.EnableInstancing = true;
    }
    void TearDown() override { FrameLoop::Shutdown(); }

    // Clearing first keeps draws of an earlier frame, or of a direct Camera::Render, out of the
    // numbers.
    std::vector<int> Counts() {
        recorder.Draws.clear();
        Graphics::RenderFrame();
        std::vector<int> counts;
        for (const RecordedDraw& draw : recorder.Draws) counts.push_back(draw.Count);
        return counts;
    }
    MeshRenderer& AddBox(const char* name, Vector3 position, Material& material) {
        MeshRenderer& renderer = SceneObject::Create<MeshRenderer>(name);
        renderer.Owner().AddComponent<MeshFilter>().SharedMesh = &Mesh::Cube();
        renderer.GetTransform().SetPosition(position);
        renderer.SetSharedMaterial(&material);
        return renderer;
    }

    Camera& camera = SceneObject::Create<Camera>("Camera");
    Material boxes{"Nimb/NimbTofu"};
    Material glass{"Nimb/TextureOnlyTransparent"};
    DrawRecorder recorder;
};

TEST_F(CameraDraws, BatchesHoldUpTo1023Instances) {
    const std::vector<Matrix4x4> matrices(1024, Matrix4x4::Identity);
    Graphics::DrawMeshInstanced(Mesh::Cube(), boxes, std::span(matrices).first(1023));
    EXPECT_THAT(Counts(), ElementsAre(1023));
    // One matrix more than a batch holds, so a second draw takes the last one.
    Graphics::DrawMeshInstanced(Mesh::Cube(), boxes, matrices);
    EXPECT_THAT(Counts(), ElementsAre(1023, 1));
    // They lasted one frame.
    EXPECT_THAT(Counts(), ElementsAre());
}

TEST_F(CameraDraws, WithoutInstancingEveryInstanceIsADrawWithoutProperties) {
    boxes.EnableInstancing = false;
    MaterialPropertyBlock properties;
    properties.SetFloat("_Alpha", 1);
    // Three matrices become three draws of one, and the block passed with them is left out.
    Graphics::DrawMeshInstanced(Mesh::Cube(), boxes, std::vector(3, Matrix4x4::Identity), {.Properties = &properties});
    EXPECT_THAT(Counts(), ElementsAre(1, 1, 1));
    EXPECT_FALSE(recorder.Draws.front().Properties.Has("_Alpha"));
}

TEST_F(CameraDraws, GoToTheCamerasThatTheyAreFor) {
    Camera& pins = SceneObject::Create<Camera>("Pins");
    pins.ClearFlags = CameraClearFlags::Depth;
    pins.CullingMask = 1 << 10;
    pins.Depth = -1;
    Graphics::DrawMesh(Mesh::Cube(), boxes, Matrix4x4::Identity);
    Graphics::DrawMesh(Mesh::Quad(), boxes, Matrix4x4::Identity, {.Layer = 10});
    Graphics::DrawMesh(Mesh::Quad(), glass, Matrix4x4::Identity, {.Camera = &camera});
    // A lower depth renders first, so the quad on layer 10 is the first draw, for the pins camera.
    // The other camera then draws the cube, the same quad and at last the glass, which is
    // transparent.
    ASSERT_THAT(Counts(), ElementsAre(1, 1, 1, 1));
    EXPECT_EQ(recorder.Draws[0].Camera, &pins);
    EXPECT_EQ(recorder.Draws[0].Mesh, &Mesh::Quad());
    EXPECT_EQ(recorder.Draws[1].Mesh, &Mesh::Cube());
    EXPECT_EQ(recorder.Draws[2].Material, &boxes);
    EXPECT_EQ(recorder.Draws[3].Material, &glass);
}

TEST_F(CameraDraws, DrawsMadeWhileAPictureIsTakenEndWithIt) {
    const Subscription drawing = Camera::OnAnyPreCull().Subscribe([this](Camera& rendering) {
        Graphics::DrawMesh(Mesh::Cube(), boxes, Matrix4x4::Identity, {.Camera = &rendering});
    });
    // This picture is taken outside a frame. If its cube were kept, the frame below would show
    // two.
    camera.Render();
    EXPECT_THAT(Counts(), ElementsAre(1));
}

TEST_F(CameraDraws, OpaqueComesNearToFarAndTransparentFarToNear) {
    AddBox("far", {0, 0, 20}, boxes);
    AddBox("near glass", {0, 0, 5}, glass);
    AddBox("far glass", {0, 0, 9}, glass);
    AddBox("near", {0, 0, 10}, boxes);
    AddBox("behind", {0, 0, -10}, boxes);
    AddBox("other layer", {0, 0, 10}, boxes).Owner().Layer = 5;
    // A mask of 1 is layer 0, which leaves out the box on layer 5.
    camera.CullingMask = 1;
    Counts();
    std::vector<float> distances;
    for (const RecordedDraw& draw : recorder.Draws) distances.push_back(draw.Matrices.front().Position().z);
    EXPECT_THAT(distances, ElementsAre(10, 20, 9, 5));
}

TEST_F(CameraDraws, ObjectsBehindTheCameraStillThrowShadows) {
    Light& sun = SceneObject::Create<Light>("Sun");
    sun.Shadows = LightShadows::Hard;
    sun.GetTransform().SetEulerAngles({45, 0, 0});
    // With the light at 45 degrees and a cube 1 high, WithShadow uses a depth of 12 and moves the
    // box 12 down and 12 ahead, to z = 9. So it reaches into the view although the box stands
    // behind it.
    AddBox("behind", {0, 3, -3}, boxes);
    EXPECT_THAT(Counts(), ElementsAre(1));
    sun.Owner().SetActive(false);
    EXPECT_THAT(Counts(), ElementsAre());
}

TEST_F(CameraDraws, OwnMaterialsChangeNothingElse) {
    MeshRenderer& first = AddBox("first", {0, 0, 5}, boxes);
    first.OwnMaterial().SetRenderQueue(TransparentQueue);
    EXPECT_EQ(first.SharedMaterial(), &first.OwnMaterial());
    EXPECT_EQ(boxes.RenderQueue(), GeometryQueue);
    // The own material goes with its renderer, so a copy must not depend on it.
    const auto* copy = Templates::Instantiate(first.Owner()).GetComponent<MeshRenderer>();
    // The original goes before the check, so a copy still pointing to its material would be found
    // out.
    DestroyImmediate(&first.Owner());
    EXPECT_EQ(copy->SharedMaterial(), &boxes);
    EXPECT_THAT(Counts(), ElementsAre(1));
}

TEST_F(CameraDraws, SkinnedMeshesFollowTheirBones) {
    Mesh mesh;
    const std::vector quad = {MeshInstance{&Mesh::Quad()}};
    mesh.Combine(quad);
    // The left side stays, the right side goes with the second bone.
    mesh.SetBoneWeights({{{0}, {1}}, {{0}, {1}}, {{1}, {1}}, {{1}, {1}}});
    auto& figure = SceneObject::Create<SkinnedMeshRenderer>("Figure");
    Transform& bone = SceneObject::Create("Bone", &figure.GetTransform()).GetTransform();
    bone.SetLocalPosition({2, 0, 0});
    figure.SharedMesh = &mesh;
    figure.Bones = {&figure.GetTransform(), &bone};
    figure.SetSharedMaterial(&boxes);
    figure.UpdateWhenOffScreen = true;
    figure.GetTransform().SetPosition({0, 0, 5});
    // The right corners lie at 0.5 and the bone adds 2, which makes 2.5.
    EXPECT_EQ(figure.WorldBounds(), Bounds::FromCorners({-0.5f, -0.5f, 5}, {2.5f, 0.5f, 5}));
    // Previews change figures between two pictures of one frame.
    bone.SetLocalPosition({3, 0, 0});
    // Nothing but a bone matrix has changed, which is enough for Bend to compute again.
    EXPECT_EQ(figure.WorldBounds(), Bounds::FromCorners({-0.5f, -0.5f, 5}, {3.5f, 0.5f, 5}));
    EXPECT_THAT(Counts(), ElementsAre(1));
}

TEST_F(CameraDraws, OneBrokenRendererDoesNotSpoilThePicture) {
    Mesh broken;
    broken.Combine(std::vector{MeshInstance{&Mesh::Quad()}});
    auto& figure = SceneObject::Create<SkinnedMeshRenderer>("Figure");
    figure.GetTransform().SetPosition({0, 0, 5});
    figure.SharedMesh = &broken;
    // From here on Vertices throws, and so does Bend. At first that happens when the figure is
    // collected, later, with UpdateWhenOffScreen, already when its bounds are asked for.
    broken.MakeNonReadable();
    AddBox("Box", {0, 0, 5}, boxes);
    EXPECT_THAT(Counts(), ElementsAre(1));
    figure.UpdateWhenOffScreen = true;
    EXPECT_THAT(Counts(), ElementsAre(1));
}

TEST_F(CameraDraws, SpritesTakeTheirSizeAndPartOfTheTexture) {
    Texture2D atlas(200, 100);
    Sprite sprite(atlas, {100, 0, 100, 50}, {0, 0}, 50);
    auto& renderer = SceneObject::Create<SpriteRenderer>("Sprite");
    renderer.Sprite = &sprite;
    renderer.GetTransform().SetPosition({0, 0, 5});
    EXPECT_EQ(renderer.WorldBounds(), Bounds::FromCorners({0, 0, 5}, {2, 1, 5}));
    ASSERT_THAT(Counts(), ElementsAre(1));
    // The rectangle starts at 100 of 200 pixels and covers 50 of 100 in height, hence 0.5 for the
    // left edge, width and height.
    EXPECT_EQ(recorder.Draws[0].Properties.GetVector("_Uv"), (Vector4{0.5f, 0, 0.5f, 0.5f}));
    EXPECT_EQ(recorder.Draws[0].Properties.GetTexture("_MainTex"), &atlas);
}

// Shows the stage from the culling to the end of one camera's picture, and changes the target in
// between. The stage has to be set before the camera renders, as it is used without a test.
struct SwitchingCallbacks : Component, ICameraCallbacks {
    void OnPreCull() override { stage->SetActive(true); }
    void OnPreRender() override { GetComponent<Camera>()->TargetTexture = target; }
    void OnPostRender() override { stage->SetActive(false); }
    SceneObject* stage = nullptr;
    Handle<RenderTexture> target;
};

TEST_F(CameraDraws, CallbacksShowObjectsToOneCameraAndChangeItsTarget) {
    SceneObject::Create<Camera>("Other").ClearFlags = CameraClearFlags::SolidColor;
    const auto target = MakeOwned<RenderTexture>(RenderTextureDescription{8, 8});
    auto& callbacks = camera.Owner().AddComponent<SwitchingCallbacks>();
    callbacks.stage = &AddBox("stage", {0, 0, 5}, boxes).Owner();
    callbacks.target = target.get();
    // Hidden at first, or the other camera could draw it before the callbacks have run.
    callbacks.stage->SetActive(false);
    EXPECT_THAT(Counts(), ElementsAre(1));
    EXPECT_EQ(recorder.Draws.front().Camera, &camera);
    EXPECT_EQ(camera.PixelWidth(), 8);
}

TEST_F(CameraDraws, PointsGoToTheScreenAndBack) {
    camera.GetTransform().SetPosition({1, 2, 3});
    camera.GetTransform().SetEulerAngles({30, 40, 0});
    for (const bool isOrthographic : {false, true}) {
        camera.IsOrthographic = isOrthographic;
        const Vector3 ahead = camera.GetTransform().TransformPoint({0, 0, 7});
        // The third number is the distance ahead, not a depth between 0 and 1.
        EXPECT_LT(Distance(camera.WorldToScreenPoint(ahead), {640, 360, 7}), 0.01f);
        const Vector3 aside = camera.GetTransform().TransformPoint({1, 2, 7});
        EXPECT_GT(camera.WorldToScreenPoint(aside).x, 640);
        EXPECT_GT(camera.WorldToScreenPoint(aside).y, 360);
        EXPECT_LT(Distance(camera.ScreenToWorldPoint(camera.WorldToScreenPoint(aside)), aside), 0.001f);
        const Ray ray = camera.ScreenPointToRay(camera.WorldToScreenPoint(aside));
        // The cross product grows with the distance of the point from the ray, and is zero on it.
        EXPECT_LT(Cross(ray.Direction, aside - ray.Origin).Length(), 0.001f);
    }
}

}
}
