/*
 * Times drawing, layout and list scrolling on a canvas with 1,000 buttons. Each benchmark builds
 * its own Screen, whose constructor runs one frame so that first-time work stays out of the loop,
 * and whose destructor shuts the frame loop down. Drawing is measured through the camera alone,
 * layout through whole frames, and scrolling by calling the list directly.
 */
#include "Engine/Interface/Canvas.h"

#include <benchmark/benchmark.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Interface/CanvasPicture.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Engine {
namespace {

constexpr int ButtonCount = 1000;

// A screen that is far fuller than any of the game: each button is a shape and a text in a layout.
class Screen {
public:
    // The members below are set up before this body runs, so camera and canvas already exist. It
    // makes 100 rows of 10 buttons.
    Screen() {
        camera.IsOrthographic = true;
        canvas.RenderMode = CanvasRenderMode::ScreenSpaceCamera;
        canvas.SetWorldCamera(&camera);
        for (int i = 0; i < ButtonCount / 10; ++i) {
            Transform& row = Controls::AddRow("row", canvas.GetTransform()).GetTransform();
            for (int j = 0; j < 10; ++j) buttons.push_back(&Controls::AddButton("button", row, "Restore this land"));
        }
        FrameLoop::Run(0.016f);
    }
    // The shutdown reaches beyond this object, so two screens should not be alive at the same
    // time.
    ~Screen() { FrameLoop::Shutdown(); }

    // These are references to scene objects. A const Screen therefore still allows its camera,
    // canvas and buttons to be changed, which the benchmarks rely on.
    Camera& camera = SceneObject::Create<Camera>("camera");
    Canvas& canvas = SceneObject::Create<Canvas>("canvas");
    std::vector<Button*> buttons;
};

// The least that drawing takes: handing over all vertices.
void CopyVertices(benchmark::State& state) {
    const Screen screen;
    std::vector<ShownGraphic> shown;
    std::vector<CanvasBatch> batches;
    // Batches are made once, outside the loop, so what is timed is copying them and not building
    // them.
    MakeBatches(screen.canvas, shown, batches);
    for ([[maybe_unused]] auto _ : state) {
        auto copy = batches;
        benchmark::DoNotOptimize(copy.data());
    }
    state.SetItemsProcessed(state.iterations() * ButtonCount);
}

void DrawScreen(benchmark::State& state) {
    const Screen screen;
    for ([[maybe_unused]] auto _ : state) screen.camera.Render();
    state.SetItemsProcessed(state.iterations() * ButtonCount);
}

void DrawChangedScreen(benchmark::State& state) {
    const Screen screen;
    float size = 1;
    for ([[maybe_unused]] auto _ : state) {
        // Switches between 2 and 1, so the scale differs from that of the pass before and no
        // button keeps its old place.
        size = 3 - size;
        for (Button* button : screen.buttons) button->GetTransform().SetLocalScale(Vector3::One * size);
        screen.camera.Render();
    }
    state.SetItemsProcessed(state.iterations() * ButtonCount);
}

BENCHMARK(CopyVertices)->Name("Draw 1,000 buttons, copied vertices");
BENCHMARK(DrawScreen)->Name("Draw 1,000 buttons, canvas");
BENCHMARK(DrawChangedScreen)->Name("Draw 1,000 buttons that all change, canvas");

void RunFrames(benchmark::State& state) {
    const Screen screen;
    for ([[maybe_unused]] auto _ : state) FrameLoop::Run(0.016f);
    state.SetItemsProcessed(state.iterations() * ButtonCount);
}

void ChangeTexts(benchmark::State& state) {
    const Screen screen;
    int number = 0;
    for ([[maybe_unused]] auto _ : state) {
        // Steps of 100 pick the ten buttons 0, 100, up to 900. The number keeps rising, so a
        // button never gets the text it already has: it shows 1 in the first pass and 11 in the
        // second.
        for (std::size_t i = 0; i < screen.buttons.size(); i += 100) {
            screen.buttons[i]->GetComponentInChildren<UIText>()->Text = std::to_string(++number);
        }
        FrameLoop::Run(0.016f);
    }
    state.SetItemsProcessed(state.iterations() * ButtonCount);
}

BENCHMARK(RunFrames)->Name("Lay out 1,000 buttons, nothing changes");
BENCHMARK(ChangeTexts)->Name("Lay out 1,000 buttons, ten texts change");

void ScrollList(benchmark::State& state) {
    Screen screen;
    ListView& list = Controls::AddListView("list", screen.canvas.GetTransform());
    UIText& row = Controls::AddText("row", list.GetTransform(), "");
    row.Rectangle().SetAnchorMin({0, 1});
    // The height of 50 matches the shift in the loop below, so one pass moves the list by exactly
    // one row. Change both together.
    row.Rectangle().SetSizeDelta({0, 50});
    list.ItemTemplates = {{row.Owner()}};
    // The callback takes a cell from the view, fills it for the index and hands it back.
    list.Initialize(100'000, [](ListView& view, int index) {
        ListViewItem& item = view.NewListViewItem();
        item.GetComponent<UIText>()->Text = std::to_string(index);
        return &item;
    });
    for ([[maybe_unused]] auto _ : state) {
        list.Scroll().ShiftContent({0, 50});
        // Called directly instead of running a frame, which would add the layout of the 1,000
        // buttons to the time.
        list.OnLateUpdate();
    }
    // Shows whether cells are used again: the number should stay far below 100,000.
    state.counters["cells"] = list.CreatedItemCount();
}
BENCHMARK(ScrollList)->Name("Scroll a list of 100,000 rows by one");

}
}
