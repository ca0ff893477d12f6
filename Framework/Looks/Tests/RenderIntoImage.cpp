/*
 * Checks that scene objects under a canvas image are drawn into a texture of the image's size, and
 * that this texture follows the image as it is moved, resized and hidden. The fixture opens one
 * graphics context for the whole suite and sets up a camera on which pixels and canvas units
 * agree. The first test renders and reads pixels back; the second checks the drawing order alone.
 */
#include "Framework/Looks/Images/RenderIntoImageBehaviour.h"

#include "Base/Interface/WorldScreenShotService.h"
#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"
#include "Framework/Looks/Tests/LooksTest.h"

namespace Nimb::Framework {

// Draws with a real graphics device, into memory.
class RenderIntoImage : public LooksTest {
protected:
    static void SetUpTestSuite() { context = GraphicsContext::OpenOffscreen(64, 64); }
    static void TearDownTestSuite() { context.reset(); }

    // One pixel is one unit of the canvas.
    RenderIntoImage() {
        camera.IsOrthographic = true;
        // The size is half the height of the view, so 2 * 32 units fall on the 64 pixels of the
        // context.
        camera.OrthographicSize = 32;
        camera.GetTransform().SetPosition({0, 0, -100});
        canvas.SetWorldCamera(&camera);
    }
    MeshRenderer& AddCube(const char* name, Vector3 position) {
        auto& cube = SceneObject::Create<MeshRenderer>(name, &root.GetTransform());
        cube.Owner().AddComponent<MeshFilter>().SharedMesh = Mesh::Cube();
        cube.SetSharedMaterial(&material);
        cube.GetTransform().SetLocalPosition(position);
        cube.GetTransform().SetLocalScale({4, 4, 4});
        return cube;
    }

    static inline std::unique_ptr<GraphicsContext> context;
    Camera& camera = SceneObject::Create<Camera>("camera");
    SceneObject& root = SceneObject::Create("root");
    Material material{"Hidden/InternalErrorShader"};
};

// The image covers x 0 to 20 and y 0 to 10. The cube at (14, 5) spans 12 to 16 and 3 to 7, so (13,
// 4) is filled while (10, 5) and (14, 1) stay clear. The other cube lies outside.
TEST_F(RenderIntoImage, ShowsWhatLiesUnderTheImage) {
    objects["root"] = &root.GetTransform();
    AddCube("seen", {14, 5, 0});
    AddCube("beside", {-14, 5, 0});
    auto& image = Add<RawImage>("image", {20, 10});
    image.Rectangle().SetAnchoredPosition({10, 5});
    Make<RenderIntoImageBehaviour>(R"({"_renderRoot": "root"})", &image.Owner());
    Frames(1);
    camera.Render();
    const Handle<Texture> first = image.Texture;
    ASSERT_TRUE(first);
    Texture2D copy(first->Width(), first->Height());
    WorldScreenShotService::TakeScreenShotTexture2D(dynamic_cast<RenderTexture&>(*first), copy);
    const Image picture = copy.Pixels();
    EXPECT_EQ(20, picture.Width);
    EXPECT_EQ(10, picture.Height);
    EXPECT_EQ(255, picture.At(14, 5).a);
    EXPECT_EQ(255, picture.At(13, 4).a);
    EXPECT_EQ(0, picture.At(10, 5).a);
    EXPECT_EQ(0, picture.At(14, 1).a);

    // A shift by part of a pixel keeps the same texture.
    image.Rectangle().SetAnchoredPosition({10.4f, 5});
    Frames(1);
    EXPECT_EQ(first, image.Texture);
    // An image without width has no texture at all, and gets a new one once it has a size again.
    image.Rectangle().SetSize({0, 10});
    Frames(1);
    EXPECT_FALSE(image.Texture);
    image.Rectangle().SetSize({30, 10});
    Frames(1);
    EXPECT_EQ(30, image.Texture->Width());
    image.Owner().SetActive(false);
    Frames(1);
    // Hiding the image also takes the helper off the camera.
    EXPECT_EQ(nullptr, camera.GetComponent<RenderIntoImageCameraInjection>());
    EXPECT_EQ("", TakeLog());
}

TEST_F(RenderIntoImage, DrawsFromBackToFront) {
    std::vector<Renderer*> renderers{&AddCube("unseen", {}), &AddCube("near", {0, 0, 1}), &AddCube("far", {0, 0, 5})};
    renderers[0]->SetSharedMaterial(nullptr);
    // Taken before sorting, as that reorders the vector. The camera looks along z, so z = 5 is
    // farther than z = 1 and comes first. The renderer without a material must not take either
    // place.
    Renderer* const near = renderers[1];
    Renderer* const far = renderers[2];
    RenderIntoImageCameraInjection::SortRenderers(renderers, true);
    EXPECT_EQ(far, renderers[0]);
    EXPECT_EQ(near, renderers[1]);
}

}
