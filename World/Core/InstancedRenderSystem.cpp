/*
 * Draws the visible instances of many entities with few calls. The list of chunks is rebuilt only
 * when entities come or go, but in each drawn frame two passes run over it: the first counts what
 * is visible in each chunk, the second copies matrices and shader values into the part of the
 * shared arrays that the counts gave the chunk. Draw then joins neighbouring chunks that look
 * alike into batches. The subclasses decide whether an entity yields one instance or a buffer of
 * them.
 */
#include "World/Core/InstancedRenderSystem.h"

#include <algorithm>

#include "Engine/Entities/RenderMesh.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/RenderMaskProvider.h"
#include "World/Core/VisibilityTest.h"

namespace Nimb::Game {
namespace {

// Calls the work for each chunk, on as many threads as so many entities or instances are worth.
template <class Chunks, class Work>
void ForEachChunk(Chunks& chunks, int itemCount, const Work& work) {
    constexpr int WorthAThread = 1024;
    // Little work stays on the calling thread. This also keeps a count of zero away from the
    // division below.
    if (itemCount <= WorthAThread) {
        std::ranges::for_each(chunks, work);
        return;
    }
    const int chunkCount = static_cast<int>(chunks.size());
    // The batch size is the number of chunks that hold about 1024 items together: 40 chunks with
    // 10,000 items give 40 * 1024 / 10,000 = 4. Fuller chunks would give 0, hence the lower bound
    // of 1.
    ScheduleAndComplete([&](int i) { work(chunks[static_cast<std::size_t>(i)]); }, chunkCount,
                        std::max(1, chunkCount * WorthAThread / itemCount));
}

}

void InstancedRenderSystem::OnUpdate() {
    if (!ActiveCamera || !ActiveCamera->SeesLayer(0)) return;
    // What moves the entities may still be at work.
    Entities().CompleteAllJobs();
    // The list holds plain pointers to chunks, so it has to be renewed before any use once the
    // order has changed. An empty _seenOrder differs from every version and forces this too.
    if (_seenOrder != OrderVersion()) FindChunks();
    if (_chunks.empty()) return;
    CollectVisible();
    Draw();
}

void InstancedRenderSystem::FindChunks() {
    _chunks.clear();
    _entityCount = 0;
    for (const Chunk* chunk : DrawnEntities().Chunks()) {
        _chunks.push_back({chunk, chunk->SharedIndex<RenderMesh>(), HasProperties(*chunk)});
        _entityCount += chunk->Count();
    }
    // Draw only joins neighbours, so chunks with the same mesh and the same use of properties have
    // to stand side by side.
    std::ranges::stable_sort(_chunks, {},
                             [](const DrawnChunk& chunk) { return std::pair(chunk.RenderMesh, chunk.HasProperties); });
    _seenOrder = OrderVersion();
}

void InstancedRenderSystem::CollectVisible() {
    // One test serves both passes. If they disagreed about a single row, a chunk would write into
    // the part of the next one.
    const VisibilityTest test(Entities(), _renderMask.ElementMask);
    ForEachChunk(_chunks, _entityCount, [&](DrawnChunk& chunk) { chunk.Count = CountVisible(*chunk.Source, test); });
    int total = 0;
    // Each start is the sum of the counts before it: counts of 3, 0 and 5 give starts of 0, 3 and
    // 3 and a total of 8.
    for (DrawnChunk& chunk : _chunks) chunk.Start = std::exchange(total, total + chunk.Count);
    const auto size = static_cast<std::size_t>(total);
    // The arrays grow but never shrink. What lies beyond the total is left from earlier frames and
    // is not drawn, since Draw goes by the counts.
    if (_matrices.size() < size) {
        _matrices.resize(size);
        _properties.resize(size);
    }
    // No two chunks share a place in the arrays, so the threads need no lock.
    ForEachChunk(_chunks, total, [&](DrawnChunk& chunk) {
        // An empty chunk at the end may start just past the last element, where there is nothing
        // to take the address of.
        if (chunk.Count == 0) return;
        CopyVisible(*chunk.Source, test, &_matrices[static_cast<std::size_t>(chunk.Start)]);
        if (chunk.HasProperties) {
            CopyProperties(*chunk.Source, test, &_properties[static_cast<std::size_t>(chunk.Start)]);
        }
    });
}

// A chunk goes into a draw as a whole. Only one with more instances than any draw can have is divided.
void InstancedRenderSystem::Draw() {
    const DrawnChunk* look = nullptr;
    int start = 0, count = 0;
    const auto flush = [&] {
        if (count > 0) DrawBatch(*look, start, count);
        // Moves on to the next run even when DrawBatch drew nothing for want of a mesh or
        // material, so later runs still find their own matrices.
        start += std::exchange(count, 0);
    };
    for (const DrawnChunk& chunk : _chunks) {
        if (chunk.Count == 0) continue;
        // Has to come before look changes, because flush draws the waiting instances with the old
        // one.
        if (look && !look->LooksLike(chunk)) flush();
        look = &chunk;
        for (int left = chunk.Count; left > 0;) {
            // If a draw could hold 100, chunks of 60 and 70 would go out as two draws, since
            // together they are too many. A chunk of 250 would become 100, 100 and 50, and the
            // last 50 would wait for more of the same look.
            if (count + left > Graphics::LargestBatch) flush();
            const int taken = std::min(left, Graphics::LargestBatch);
            count += taken;
            left -= taken;
        }
    }
    flush();
}

void InstancedRenderSystem::DrawBatch(const DrawnChunk& look, int start, int count) {
    const RenderMesh& mesh = Entities().GetShared<RenderMesh>(look.RenderMesh);
    if (!mesh.Mesh || !mesh.Material) return;
    const auto first = static_cast<std::size_t>(start), length = static_cast<std::size_t>(count);
    DrawOptions options{.SubMesh = mesh.SubMesh,
                        .Shadows = mesh.ShadowCasting,
                        .ReceiveShadows = mesh.ReceiveShadows,
                        .Camera = ActiveCamera};
    // One chunk can answer for the whole run, since LooksLike keeps chunks with and without
    // properties apart. Places of chunks without them hold no meaningful values.
    if (look.HasProperties) {
        _propertyBlock.SetVectorArray("_Uv", std::span(_properties).subspan(first, length));
        options.Properties = &_propertyBlock;
    }
    Graphics::DrawMeshInstanced(*mesh.Mesh, *mesh.Material, std::span(_matrices).subspan(first, length), options);
}

EntityQuery MeshPropertyRenderSystem::DrawnEntities() const {
    return Query(With<const LocalToWorld, const RenderMesh>().Without<StashedComponent>());
}

ChangeVersion MeshPropertyRenderSystem::OrderVersion() const { return Entities().OrderVersion<LocalToWorld>(); }

int MeshPropertyRenderSystem::CountVisible(const Chunk& chunk, const VisibilityTest& test) const {
    int count = 0;
    test.ForEachVisible(chunk, [&count](std::size_t) { ++count; });
    return count;
}

void MeshPropertyRenderSystem::CopyVisible(const Chunk& chunk, const VisibilityTest& test, Matrix4x4* matrices) const {
    const auto places = chunk.Read<LocalToWorld>();
    test.ForEachVisible(chunk, [&](std::size_t row) { *matrices++ = places[row].Value; });
}

bool MeshPropertyRenderSystem::HasProperties(const Chunk& chunk) const { return chunk.Has<MaterialProperty>(); }

void MeshPropertyRenderSystem::CopyProperties(const Chunk& chunk, const VisibilityTest& test,
                                              Vector4* properties) const {
    const auto values = chunk.Read<MaterialProperty>();
    // Goes through the rows as CopyVisible does, so that the value and the matrix of an instance
    // have the same index.
    test.ForEachVisible(chunk, [&](std::size_t row) { *properties++ = values[row].Value; });
}

EntityQuery MeshBufferRenderSystem::DrawnEntities() const {
    return Query(With<const LocalToWorldBuffer, const RenderMesh>().Without<StashedComponent>());
}

ChangeVersion MeshBufferRenderSystem::OrderVersion() const { return Entities().OrderVersion<LocalToWorldBuffer>(); }

int MeshBufferRenderSystem::CountVisible(const Chunk& chunk, const VisibilityTest& test) const {
    const auto buffers = chunk.Read<LocalToWorldBuffer>();
    std::size_t count = 0;
    // Counts instances, not entities: visible rows with 3, 0 and 4 matrices need room for 7.
    test.ForEachVisible(chunk, [&](std::size_t row) { count += buffers[row].size(); });
    return static_cast<int>(count);
}

void MeshBufferRenderSystem::CopyVisible(const Chunk& chunk, const VisibilityTest& test, Matrix4x4* matrices) const {
    const auto buffers = chunk.Read<LocalToWorldBuffer>();
    test.ForEachVisible(chunk, [&](std::size_t row) {
        for (const LocalToWorldBuffer& place : buffers[row]) *matrices++ = place.Value;
    });
}

bool MeshBufferRenderSystem::HasProperties(const Chunk& chunk) const { return chunk.Has<MaterialPropertyBuffer>(); }

void MeshBufferRenderSystem::CopyProperties(const Chunk& chunk, const VisibilityTest& test, Vector4* properties) const {
    const auto buffers = chunk.Read<LocalToWorldBuffer>();
    const auto values = chunk.Read<MaterialPropertyBuffer>();
    test.ForEachVisible(chunk, [&](std::size_t row) {
        // Runs to the length of the matrix buffer, since that is what was counted. The property
        // buffer therefore needs a value for each matrix.
        for (std::size_t i = 0; i < buffers[row].size(); ++i) *properties++ = values[row].at(i).Value;
    });
}

}
