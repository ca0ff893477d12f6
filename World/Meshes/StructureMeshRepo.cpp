/*
 * Shares combined meshes between borrowers by key. An entry sits in _borrowed while it has users;
 * the last Return moves it to _unused, from where a new borrower can take it back until Tick or
 * low memory destroys it. Borrowing goes by the key alone and does not compare blocks, so a key
 * should come from FindKey. After Dispose, borrowing gives an empty result and returns are
 * ignored.
 */
#include "World/Meshes/StructureMeshRepo.h"

#include <algorithm>

#include "Base/Scenes/EngineApp.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Tasks/FrameTime.h"
#include "World/Core/Components/Blocks.h"
#include "World/Meshes/StructureMeshCombiner.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger structureMeshLogger{"StructureMeshRepo"};
// In seconds.
constexpr double structureDestroyDelay = 60;

std::vector<BlockNode> NodesOf(std::span<const BlockBufferElement> blocks) {
    std::vector<BlockNode> nodes;
    nodes.reserve(blocks.size());
    for (const BlockBufferElement& block : blocks) nodes.push_back(block.ToBlockNode());
    return nodes;
}

int VertexCountOf(const MeshCombineResult& meshes) {
    int count = 0;
    for (const MeshAndMaterial& item : meshes) count += item.Mesh->VertexCount();
    return count;
}

}

StructureMeshRepo::StructureMeshRepo(StructureMeshCombiner& combiner, EngineApp& engineApp) : _combiner(combiner) {
    _subscriptions += engineApp.OnLowMemory.Subscribe([this] { DestroyAllUnusedMeshes(); });
}

// Compares block by block in order, so the same blocks in another order count as others. Unused
// entries hold their key too.
bool StructureMeshRepo::HoldsOthers(int key, std::span<const BlockNode> blocks) const {
    const auto borrowed = _borrowed.find(key);
    const auto unused = std::ranges::find(_unused, key, [](const auto& entry) { return entry->Key; });
    const Entry* held = borrowed != _borrowed.end() ? borrowed->second.get()
                        : unused != _unused.end()   ? unused->get()
                                                    : nullptr;
    return held && !std::ranges::equal(held->Blocks, blocks);
}

int StructureMeshRepo::FindKey(int hash, std::span<const BlockBufferElement> blocks) const {
    const std::vector<BlockNode> nodes = NodesOf(blocks);
    // Unsigned, because stepping past the end then wraps instead of overflowing: a hash of -1
    // whose place is taken goes on to 0, which is skipped, and ends at 1 if that is free.
    auto key = static_cast<unsigned>(hash);
    while (key == 0 || HoldsOthers(static_cast<int>(key), nodes)) ++key;
    return static_cast<int>(key);
}

const MeshCombineResult* StructureMeshRepo::TryBorrowCached(int key) {
    const auto borrowed = _borrowed.find(key);
    if (borrowed != _borrowed.end()) {
        ++borrowed->second->UserCount;
        return &borrowed->second->Meshes;
    }
    const auto unused = std::ranges::find(_unused, key, [](const auto& entry) { return entry->Key; });
    if (unused == _unused.end()) return nullptr;
    auto entry = std::move(*unused);
    _unused.erase(unused);
    entry->UserCount = 1;
    // Only the pointer changes containers. The entry stays at its address, so references to its
    // meshes outlast moves and rehashing.
    return &_borrowed.emplace(key, std::move(entry)).first->second->Meshes;
}

const MeshCombineResult& StructureMeshRepo::Add(int key, MeshCombineResult meshes, std::vector<BlockNode> blocks) {
    auto entry = std::make_unique<Entry>(key, std::move(meshes), std::move(blocks), 1);
    // emplace leaves an existing entry alone, so callers first make sure with TryBorrowCached that
    // the key is free.
    return _borrowed.emplace(key, std::move(entry)).first->second->Meshes;
}

const MeshCombineResult& StructureMeshRepo::Borrow(int key, std::span<const BlockNode> blocks) {
    if (_isDisposed) return _nothing;
    if (const MeshCombineResult* cached = TryBorrowCached(key)) return *cached;
    return Add(key, _combiner.CombineMeshImmediately(blocks), {blocks.begin(), blocks.end()});
}

const MeshCombineResult& StructureMeshRepo::Borrow(int key, std::span<const BlockBufferElement> blocks) {
    return Borrow(key, std::span<const BlockNode>(NodesOf(blocks)));
}

Task<const MeshCombineResult*> StructureMeshRepo::BorrowAsync(int key, std::vector<BlockBufferElement> blocks,
                                                              CancellationToken token) {
    if (_isDisposed) co_return &_nothing;
    if (const MeshCombineResult* cached = TryBorrowCached(key)) co_return cached;
    MeshCombineResult meshes = co_await _combiner.CombineMeshAsync(blocks, token);
    // The repo may have been disposed during the wait, and must then stay empty.
    if (_isDisposed) co_return &_nothing;
    // Another borrower may have been faster.
    if (const MeshCombineResult* cached = TryBorrowCached(key)) co_return cached;
    co_return &Add(key, std::move(meshes), NodesOf(blocks));
}

void StructureMeshRepo::Return(int key) {
    if (_isDisposed) return;
    const auto found = _borrowed.find(key);
    if (found == _borrowed.end()) {
        structureMeshLogger.Error("빌린 적이 없는 메쉬를 반납하려했습니다.");
        return;
    }
    // With two borrowers, the first return leaves a count of 1 and the entry stays where it is.
    if (--found->second->UserCount > 0) return;
    // The delay is the same for all entries, so pushing at the back keeps the queue sorted by
    // DestroyTime, and Tick needs to look at the front only.
    found->second->DestroyTime = Time::UnscaledNow() + structureDestroyDelay;
    // Moved out before the erase, which would otherwise destroy the meshes.
    _unused.push_back(std::move(found->second));
    _borrowed.erase(found);
}

Task<int> StructureMeshRepo::CalculateVertexCountAsync(int key, std::vector<BlockBufferElement> blocks,
                                                       CancellationToken token) {
    // Only borrowed meshes are looked up; for unused ones the combiner counts anew. No user count
    // changes here.
    const auto found = _borrowed.find(key);
    if (found != _borrowed.end()) return Task<int>::FromResult(VertexCountOf(found->second->Meshes));
    return _combiner.CalculateVertexCountAsync(std::move(blocks), std::move(token));
}

int StructureMeshRepo::CalculateVisibleVertexCount() const {
    int count = 0;
    for (const auto& [key, entry] : _borrowed) count += entry->UserCount * VertexCountOf(entry->Meshes);
    return count;
}

void StructureMeshRepo::Tick() {
    // One at a time, so that many returns at once do not cost a long frame.
    if (!_unused.empty() && _unused.front()->DestroyTime <= Time::UnscaledNow()) _unused.pop_front();
}

void StructureMeshRepo::Dispose() {
    _subscriptions.Dispose();
    _isDisposed = true;
    // This destroys meshes that are still borrowed too, so references handed out earlier must not
    // be used any more.
    _borrowed.clear();
    _unused.clear();
}

}
