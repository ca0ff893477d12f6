/*
 * Checks what build mode draws: the line around a selected block, the near plane of the camera,
 * and the beam and ground that mark a plot. The line's bounds come from the outline feed, while
 * the block's bounds are worked out separately from its meshes and its place, so a line that lags
 * behind shows up as a distance. SetUp has already entered build mode when a test begins. The plot
 * marks are created by hand, once for each option, while a recorder collects the draws.
 */
#include <gmock/gmock.h>

#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/DrawRecorder.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"
#include "Features/BuildMode/Editing/Effects/SegmentBoundaryRenderer.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetEventBus.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/Display/StructureRenderSystem.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Server/Tests/BuildingTest.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"

namespace Nimb::Server {

using namespace Nimb::Game;

class BuildingLooks : public BuildingTest {
protected:
    static constexpr BlockKey window{200};

    void SetUp() override {
        BuildingTest::SetUp();
        EnterBuildMode();
    }
    static Transform& Root() { return Edit().Resolve<IStructureRootProvider>().Get(); }
    // Takes the feed that was added last, so a block must be selected before this is called.
    static const SSOutlineFeed& Line() { return *SSOutlineFeed::Container().back(); }
    static Bounds PlaceOfLine() {
        // Starts from the first renderer, because an empty box at the origin would stretch the
        // union. The feed must therefore hold at least one renderer.
        Bounds place = Line().Renderers.front()->WorldBounds();
        for (const auto& renderer : Line().Renderers) place = place.Encapsulating(renderer->WorldBounds());
        return place;
    }
    // Where the window is drawn.
    static Bounds PlaceOfWindow() {
        // The selected place is relative to the structure, and the root's matrix carries it into
        // the world, where the line is measured.
        const Matrix4x4 place = Root().LocalToWorldMatrix() * *Edit().Resolve<StructureRenderSystem>().SelectedPlace();
        const BlockMeshPair meshes = BlockMeshCache(Edit().Resolve<BlockTemplateLoader>()).Load(window);
        // A block may have an opaque mesh, a transparent one or both. The box starts with
        // whichever exists and then grows to take in the transparent part.
        Bounds bounds = (meshes.MeshOpaque ? meshes.MeshOpaque : meshes.MeshTransparent)->Bounds;
        if (meshes.MeshTransparent) bounds = bounds.Encapsulating(meshes.MeshTransparent->Bounds);
        return TransformBounds(bounds, place);
    }
    static void ExpectLineAroundWindow(const char* when) {
        Rest();
        const Bounds line = PlaceOfLine(), seen = PlaceOfWindow();
        EXPECT_LT(Distance(seen.Center, line.Center), 0.05f) << when;
        EXPECT_LT(Distance(seen.Extents, line.Extents), 0.05f) << when;
    }
};

TEST_F(BuildingLooks, TheLineAroundABlockGoesWithIt) {
    // Counted before anything is selected, so that the last check can tell whether deselecting
    // took the line away again.
    const std::size_t others = SSOutlineFeed::Container().size();
    Place(cube, {2, 2, 0});
    const BlockTransform turned({2, 2, 4}, {Dir3::Up, 1});
    Structure().Groups().SelectMinimumGroup(Structure().AddBlock(window, turned, Base::EditedBlockId::Undefined));
    ExpectLineAroundWindow("Turned and on top of another.");
    Edit().Resolve<EditWheelWidgetEventBus>().ConfirmRotate(1);
    ExpectLineAroundWindow("After another turn.");
    const Color fitting = Line().Color;
    // Blue outweighs red while the block fits. Further down, in the air, it must be the other way
    // round.
    EXPECT_GT(fitting.b, fitting.r);

    Structure().Move(BlockTransform({6, 10, 8}, {Dir3::Up, 3}));
    ExpectLineAroundWindow("In the air.");
    EXPECT_GT(Line().Color.r, Line().Color.b) << "Nothing holds it there.";
    Structure().Groups().Deselect();
    Rest();
    EXPECT_EQ(others, SSOutlineFeed::Container().size());
}

TEST_F(BuildingLooks, NoBlockIsCutOffBeforeTheCamera) {
    const auto& camera = Services().Resolve<Camera>("WorldCamera");
    EXPECT_LT(camera.NearClipPlane, 4);
    Leave();
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_GT(camera.NearClipPlane, 4) << "Far things would flicker.";
}

TEST_F(BuildingLooks, PlotsHaveOnlyTheMarksThatTheirActivityWants) {
    // The beam of light, and the plot's own ground.
    const auto marksWithout = [](BuildModeOptions leftOut) {
        // Counted before the marks exist, so a ground that they create shows up as an additional
        // child of the root.
        const int grounds = Root().ChildCount();
        SegmentBoundaryRenderer::Plot plot = Edit().Resolve<SegmentBoundaryRenderer::Plot>();
        // The options keep the address of the parameter, so they are valid only until this lambda
        // returns.
        plot.Options = {&leftOut};
        const auto marks = Edit().Instantiate<SegmentBoundaryRenderer>(plot);
        // Drawn before the recorder exists, so this frame adds nothing to the recorded draws.
        Graphics::RenderFrame();
        const DrawRecorder recorder;
        marks->LateTick();
        Graphics::RenderFrame();
        const auto isBeam = [](const Matrix4x4& place) {
            constexpr float height = 500;
            return std::ranges::any_of(std::array{Vector3(1, 0, 0), Vector3(0, 0, 1)}, [&](const Vector3& edge) {
                // MultiplyVector ignores the position, so only the stretch counts: a unit edge
                // along x or z that becomes 500 long, within 0.1, belongs to the beam.
                return std::abs(place.MultiplyVector(edge).Length() - height) < 0.1f;
            });
        };
        const bool isHighlighted = std::ranges::any_of(
            recorder.Draws, [&](const RecordedDraw& draw) { return std::ranges::any_of(draw.Matrices, isBeam); });
        return std::pair(isHighlighted, Root().ChildCount() > grounds);
    };
    using enum BuildModeOptions;
    EXPECT_EQ(std::pair(true, true), marksWithout(None));
    EXPECT_EQ(std::pair(false, true), marksWithout(DisableHighlight));
    EXPECT_EQ(std::pair(true, false), marksWithout(DisableSegmentSkinCreation));
}

}
