/*
 * Times three steps of drawing many boxes: copying their matrices, submitting them as instances
 * and testing them against a frustum. Places supplies the same grid to each. The plain copy is the
 * measure for submission, which has to hand over the same matrices, and the counters show draws
 * and uploaded bytes per frame.
 */
#include <benchmark/benchmark.h>

#include <cstring>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Frustum.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Engine {
namespace {

constexpr int BoxCount = 100'000;

std::vector<Matrix4x4> Places() {
    std::vector<Matrix4x4> places;
    for (int i = 0; i < BoxCount; ++i) {
        // A row holds 316 boxes, close to the square root of 100,000, so the grid is nearly
        // square. Index 1000 lands at x = 52 - 158 = -106 and z = 3.
        places.push_back(Matrix4x4::Translate({static_cast<float>(i % 316) - 158, 0, static_cast<float>(i / 316)}));
    }
    return places;
}

void CopyMatrices(benchmark::State& state) {
    const std::vector<Matrix4x4> places = Places();
    std::vector<Matrix4x4> copy(places.size());
    for ([[maybe_unused]] auto _ : state) {
        std::memcpy(copy.data(), places.data(), places.size() * sizeof(Matrix4x4));
        benchmark::ClobberMemory();
    }
    state.SetItemsProcessed(state.iterations() * BoxCount);
}

// What one frame costs until the card begins its work, and with a camera also that work.
template <bool HasCamera>
void DrawInstances(benchmark::State& state) {
    // Opened first and therefore destroyed last, after the material. The small target keeps the
    // work per pixel low.
    const auto context = GraphicsContext::OpenOffscreen(64, 64);
    if (HasCamera) SceneObject::Create<Camera>("Camera").ClearFlags = CameraClearFlags::SolidColor;
    Material material("Nimb/NimbTofu");
    material.EnableInstancing = true;
    const std::vector<Matrix4x4> places = Places();
    // The statistics run on across frames, so the loop's share is the difference between two
    // readings, divided by the number of frames.
    const DrawStatistics before = GraphicsDevice::Current().Statistics();
    for ([[maybe_unused]] auto _ : state) {
        Graphics::DrawMeshInstanced(Mesh::Cube(), material, places);
        Graphics::RenderFrame();
        // Pixels can be read only once they are drawn, so this makes the frame wait for the card.
        if (HasCamera) context->ReadPixels();
    }
    const DrawStatistics after = GraphicsDevice::Current().Statistics();
    const auto frames = static_cast<double>(state.iterations());
    state.SetItemsProcessed(state.iterations() * BoxCount);
    state.counters["draws"] = static_cast<double>(after.Draws - before.Draws) / frames;
    state.counters["bytes"] = static_cast<double>(after.UploadedBytes - before.UploadedBytes) / frames;
    FrameLoop::Shutdown();
}

void CullBoxes(benchmark::State& state) {
    const Frustum frustum(Matrix4x4::Perspective(60, 1.8f, 1, 500));
    std::vector<Bounds> boxes;
    // The boxes are built beforehand, which leaves only the tests in the loop.
    for (const Matrix4x4& place : Places()) boxes.push_back({place.Position(), Vector3::One});
    for ([[maybe_unused]] auto _ : state) {
        int visible = 0;
        // A hit adds 1. The sum is handed on below, so the compiler can't leave out the tests.
        for (const Bounds& box : boxes) visible += frustum.Intersects(box);
        benchmark::DoNotOptimize(visible);
    }
    state.SetItemsProcessed(state.iterations() * BoxCount);
}

BENCHMARK(CopyMatrices)->Name("Copy 100,000 matrices");
BENCHMARK(DrawInstances<false>)->Name("Submit 100,000 instances");
BENCHMARK(DrawInstances<true>)->Name("Submit and draw 100,000 instances");
BENCHMARK(CullBoxes)->Name("Cull 100,000 boxes");

}
}
